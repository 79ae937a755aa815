#pragma once
#include "core/Game.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

// One of several buttons of which always one is selected. Its kinds show that in their own ways.
class UISelectButtonBase : public UiBehaviour {
public:
    Event<int> OnButtonSelected;  // by a tap, with its place in the group

    void Init(int index);
    void SetButtonSelected(bool isSelected);
    bool IsSelected() const { return selected; }
    void SetInteractable(bool interactable) { button->isInteractable = interactable; }
    void SetButtonSprite(Ref<Sprite> sprite);

protected:
    virtual void OnButtonClicked();
    virtual void ShowSelected(bool isSelected) = 0;

    int index = 0;

private:
    Ref<Button> button;
    bool selected = false;

    REFLECT(UISelectButtonBase, UiBehaviour, Own(button))
};

}

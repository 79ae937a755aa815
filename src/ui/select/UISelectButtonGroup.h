#pragma once
#include "core/Game.h"

namespace Orbwell {

class UISelectButtonBase;

// Keeps exactly one of its buttons selected.
class UISelectButtonGroup : public Behaviour {
public:
    Event<> OnSelectChanged;  // by a tap
    std::vector<Ref<UISelectButtonBase>> GroupButtons;

    // The first one, where there is none of that number.
    void SetUp(int selectedIndex);

    // Without an event.
    void UpdateGroup(int index);

    int CurrentSelectIndex() const { return currentSelectIndex; }
    void SetInteractable(bool interactable);

    // ---- Only other editions call these

    bool Interactable() const { return interactable; }

private:
    void OnSelected(int index);

    bool interactable = true;
    int currentSelectIndex = 0;

    REFLECT(UISelectButtonGroup, Behaviour, GroupButtons, interactable, Bindings(OnSelectChanged))
};

}

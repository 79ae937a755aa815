#pragma once
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

// A tab of a window. The selected one lies over the others, and can't be tapped.
class WindowTab : public Behaviour {
public:
    void Select(bool isSelected) {
        selectedObj->SetActive(isSelected);
        button->isInteractable = !isSelected;
        if (isSelected) Object().SetAsLastSibling();
    }

private:
    Ref<GameObject> selectedObj;
    Ref<Button> button;

    REFLECT(WindowTab, Behaviour, selectedObj, Own(button))
};

}

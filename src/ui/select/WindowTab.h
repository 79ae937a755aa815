#pragma once
#include "core/Game.h"

namespace Orbwell {

// A tab of a window. The selected one lies over the others, and there is nothing to tap on it.
class WindowTab : public Behaviour {
public:
    void Select(bool isSelected) {
        selectedObj->SetActive(isSelected);
        button->SetActive(!isSelected);
        if (isSelected) Object().SetAsLastSibling();
    }

private:
    Ref<GameObject> selectedObj, button;

    REFLECT(WindowTab, Behaviour, selectedObj, button)
};

}

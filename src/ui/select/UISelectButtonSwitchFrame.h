#pragma once
#include "ui/select/UISelectButtonBase.h"

namespace Orbwell {

// A state of a switch. Only the selected one is seen, and a tap on it selects the next.
class UISelectButtonSwitchFrame : public UISelectButtonBase {
private:
    void ShowSelected(bool isSelected) override { Object().SetActive(isSelected); }
    void OnButtonClicked() override;

    Ref<UISelectButtonSwitchFrame> nextButton;

    REFLECT(UISelectButtonSwitchFrame, UISelectButtonBase, Optional(nextButton))
};

}

#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// A dialog that only its buttons can close: the back key presses one of them.
class ButtonInputOnlyDialog : public DialogBase {
public:
    void ChangeEnabledAllButtons(bool enabled);
    void EscapeClose() override { escapeInputHandlingButton->Click(); }

protected:
    void OnInit() override { buttons = Object().FindComponents<Button>(); }

private:
    Ref<Button> escapeInputHandlingButton;
    std::vector<Ref<Button>> buttons;

    REFLECT(ButtonInputOnlyDialog, DialogBase, escapeInputHandlingButton)
};

}

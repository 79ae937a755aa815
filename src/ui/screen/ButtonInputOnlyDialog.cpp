/*
 * Switches the buttons gathered in OnInit on or off together, skipping null references.
 */
#include "ui/screen/ButtonInputOnlyDialog.h"

namespace Orbwell {

void ButtonInputOnlyDialog::ChangeEnabledAllButtons(bool enabled) {
    for (const Ref<Button>& button : buttons)
        if (button) button->SetEnabled(enabled);
}

}

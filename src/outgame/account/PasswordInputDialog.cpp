#include "outgame/account/PasswordInputDialog.h"
#include "engine/ui/control/InputField.h"

namespace Orbwell {

void PasswordInputDialog::OnOpen() { inputField->SetText({}); }

void PasswordInputDialog::OnTapOK() {
    if (!IsOpened()) return;
    onTapOkAction(inputField->Text());
    CloseDialog();
}

void PasswordInputDialog::OnClickClose() {
    if (!IsOpened()) return;
    onTapCloseAction();
    CloseDialog();
}

}

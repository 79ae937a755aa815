/*
 * Asks for the parents' password in a shared dialog and turns the tap that ends it into the reply:
 * the typed text on OK, a failure on close.
 */
#include "outgame/account/PasswordInputDialog.h"
#include "core/ui/CommonUIManager.h"
#include "engine/ui/control/InputField.h"
#include "outgame/option/UserSettingRequest.h"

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

// Also in a stage, which sells more shots.
Ask<std::string> AskForParentPassword() {
    return Ask<std::string>([](Reply<std::string> reply) {
        if (!StoredUserSetting().IsParentPassword) return reply("");
        PasswordInputDialog& dialog = CommonUIManager::I()->Common<PasswordInputDialog>();
        if (!dialog.OpenDialog()) return reply.Fail();  // it still belongs to the last question
        // Both actions are replaced only after OpenDialog has succeeded, so a refused second
        // question can't take over the reply of the first.
        dialog.onTapOkAction = reply;
        dialog.onTapCloseAction = [reply] { reply.Fail(); };
    });
}

}

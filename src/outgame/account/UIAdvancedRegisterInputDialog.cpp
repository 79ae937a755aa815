/*
 * Collects a password twice and requests a migration number for it. Each edit of either field
 * repeats the length check, which switches the OK button on or off. A successful answer closes the
 * dialog and passes the number and its expiry on to onSuccess.
 */
#include "outgame/account/UIAdvancedRegisterInputDialog.h"
#include "engine/base/Utf8.h"
#include "engine/ui/control/InputField.h"
#include "model/account/AdvancedAccountMigrationNumber.h"
#include "net/NetworkManager.h"
#include "platform/native/Native.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr int MIN_LENGTH = 8;

void UIAdvancedRegisterInputDialog::OnInit() {
    for (const auto& field : {passwordField, confirmField})
        field->onValueChanged.Add(this, &UIAdvancedRegisterInputDialog::UpdateButton);
    // No edit has happened yet, so the button's first state has to be set here.
    UpdateButton();
}

bool UIAdvancedRegisterInputDialog::CheckIsValid() const {
    return Utf8::Length(passwordField->Text()) >= MIN_LENGTH && Utf8::Length(confirmField->Text()) >= MIN_LENGTH;
}

// The new text is ignored, since both fields report here and the check reads them both.
void UIAdvancedRegisterInputDialog::UpdateButton(std::string) { okButton->isInteractable = CheckIsValid(); }

void UIAdvancedRegisterInputDialog::OnClickOk() {
    if (!TakeTap()) return;
    Net::AdvancedAccountCreateMigrationNumberApi api;
    api.Param.GameServiceId = Native::getGameServicePlayerId();
    api.Param.Password = passwordField->Text();
    api.Param.ConfirmPassword = confirmField->Text();
    api.HoldWhileSent(&Waiting::Shielded);  // a second tap would make the first number worthless
    api.onSuccess.Add(this, [this](Net::AdvancedAccountMigrationNumberResponse& response) {
        SetPrevUI({});
        CloseSilently();
        onSuccess(response.MigrationNumber, response.ExpireAt);
    });
    Net::NetworkManager::I()->Request(api);
}

}

/*
 * Shows a picture and starts the login on a tap. The answer comes back to OnCompletedKoloLogin,
 * which tells the player of it in a message box.
 */
#include "scenes/transfer/UITitleKoloLoginDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Graphic.h"
#include "platform/kolo/KoloManager.h"
#include "social/ExternalAccounts.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void UITitleKoloLoginDialog::OnOpen() {
    // Switched off before the loading begins, so that no empty picture shows meanwhile.
    descriptionImage->SetEnabled(false);
    LoadPicture(*descriptionImage, KoloManager::KoloLoginTipsAssetPath);
}

void UITitleKoloLoginDialog::OnClickKoloLogin() {
    if (IsOpened()) StartRoutine(ExternalAccounts::LogInToKolo({this, &UITitleKoloLoginDialog::OnCompletedKoloLogin}));
}

void UITitleKoloLoginDialog::OnCompletedKoloLogin(bool isSuccess) {
    // Success and failure differ only in text and sound: OK closes this dialog after either.
    MessageBox::Tell(TextOf(isSuccess ? Message::EX_G_TITLE_LOGIN_SUCCESS : Message::EX_G_TITLE_LOGIN_FAILED),
                     {.sound = isSuccess ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE,
                      .buttons = Dialog::ButtonType::OK,
                      .onOk = {this, [this] { CloseSilently(); }}});
}

}

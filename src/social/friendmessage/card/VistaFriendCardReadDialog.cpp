/*
 * Shows a received card: Load asks for the message by its id, and the answer brings the picture,
 * the sign for a new card, the effect and the sound together. OnClickOk closes the dialog, also
 * for EscapeClose, and OnClose puts the effect out.
 */
#include "social/friendmessage/card/VistaFriendCardReadDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "outgame/map/SE_ID.h"

namespace Orbwell {

Routine VistaFriendCardReadDialog::Load() {
    Net::FriendMessageReadApi api;
    api.Param.UserFriendMessageId = UserFriendMessageId;
    api.Param.IsTutorial = IsTutorial;
    const auto show = [this](const Net::FriendMessageReadResponse& response) {
        LoadPicture(*contentImage, response.UserFriendMessage->BackgroundAssetName);
        newLogoRoot->SetActive(response.UserFriendMessage->IsNewItem);
        // Not before the answer, so a request that fails brings neither effect nor sound.
        effect->SetActive(true);
        PlaySE(SE_ID::GET_SHOP);
    };
    return OpenWith(api, show, &Waiting::Shaded);
}

// Also while it still opens.
void VistaFriendCardReadDialog::OnClickOk() {
    if (IsUnloaded()) return;
    PlayOpenSE();
    CloseDialog();
}

void VistaFriendCardReadDialog::OnClose() {
    FriendMessageDialog::OnClose();
    effect->SetActive(false);
}

}

/*
 * Shows the server's offer to send several friend requests at once, and carries it out. SetUp
 * fills in text and picture before the dialog opens. OnExecute then starts Execute, which sends,
 * reports how many went out and closes. While it runs, a second tap and the close button do
 * nothing.
 */
#include "social/friends/UIFriendRequestAutoSendDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/Label.h"
#include "model/social/FriendRequest.h"
#include "social/friends/FriendRequests.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

Routine UIFriendRequestAutoSendDialog::SetUp() {
    const auto offer = Data().FriendRequestAutoSend;
    if (!offer) co_return;
    description->text = Format(offer->DescriptionText, offer->SendCount);
    const auto picture = co_await LoadOptional<Sprite>(offer->ImageAssetPath);
    Utility::DrawSprite(*dialogImage, picture.value, true);
    dialogImage->Object().SetActive(bool(picture.value));
}

void UIFriendRequestAutoSendDialog::OnExecute() {
    if (!IsOpened() || execution.IsRunning()) return;
    PlayOpenSE();
    execution = StartRoutine(Execute());
}

Routine UIFriendRequestAutoSendDialog::Execute() {
    const auto successes =
        co_await RequestRecommendedFriends(Data().FriendRequestAutoSend->SendCount, &Waiting::Shaded);
    // Without an answer the dialog stays open for another try. A count of 0 is still an answer and
    // gets the failure text.
    if (!successes) co_return;
    const std::string text = successes.value == 0 ? "申请好友失败" : Format("向{0}人申请了好友", successes.value);
    PlayOpenSE();
    // Waits until the message is closed, so that this dialog goes only after it.
    co_await Ask<>([&](auto closed) {
        MessageBox::Tell(text,
                         {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = Dialog::ButtonType::OK, .onClosed = closed});
    });
    CloseDialog();
}

void UIFriendRequestAutoSendDialog::OnCloseButton() {
    if (IsOpened() && !execution.IsRunning()) CloseDialog();
}

}

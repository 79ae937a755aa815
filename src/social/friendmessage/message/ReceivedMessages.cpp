/*
 * Shows received messages: one at a time in a dialog, or as a list in pages. The list's Load
 * fetches the messages, ShowList stores them with their friends and sets the pages, and ShowPage
 * deals them out to a fixed set of items, which load their content by themselves. A press on an
 * item opens the detail dialog. That and the receive dialog build on FriendMessageReadView, and
 * add a badge count or a sound and an effect.
 */
#include "social/friendmessage/message/ReceivedMessages.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "engine/base/Format.h"
#include "engine/template/Templates.h"
#include "engine/ui/Label.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/SE_ID.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friendmessage/message/MessagePicture.h"
#include "ui/paging/UIPageSlider.h"

namespace Orbwell {

// ---- One

void FriendMessageReadView::Setup(int newUserFriendMessageId, bool isInTutorial) {
    userFriendMessageId = newUserFriendMessageId;
    isTutorial = isInTutorial;
}

Routine FriendMessageReadView::Load() {
    Net::FriendMessageReadApi api;
    api.Param.UserFriendMessageId = userFriendMessageId;
    api.Param.IsTutorial = isTutorial;
    return OpenWith(std::move(api), {this, &FriendMessageReadView::ShowMessage});
}

// The dialog opens while the picture is still being drawn.
void FriendMessageReadView::ShowMessage(const Net::FriendMessageReadResponse& response) {
    content->Show(MessageParts::Of(*response.UserFriendMessage));
}

void UIFriendMessageDetailDialogView::ShowMessage(const Net::FriendMessageReadResponse& response) {
    FriendMessageMiniBanner::UpdateBadgeCount(response.FriendMessageMiniBanner);
    FriendMessageReadView::ShowMessage(response);
}

void UIFriendMessageReceiveDialogView::ShowMessage(const Net::FriendMessageReadResponse& response) {
    FriendMessageReadView::ShowMessage(response);
    PlaySE(SE_ID::GET_SHOP);
}

Routine UIFriendMessageReceiveDialogView::Load() {
    co_await FriendMessageReadView::Load();
    Utility::SetActiveSceneObject(effect, true);
}

// ---- A place of the list

void UIFriendMessageListItemView::Show(Shared<Net::UserFriendMessage> newMessage) {
    message = std::move(newMessage);
    // Also stops a drawing for the message that stood here before.
    contentImage->Clear();
    userNameLabel->SetEnabled(false);
    Utility::SetActiveAllSceneObject({bestFriendState, normalFriendState, unreadState}, false);
    Object().SetActive(bool(message));
    if (message) RestartRoutine(loading, Load());
}

// It stays blank where the sender is no friend any more. It can be read all the same.
Routine UIFriendMessageListItemView::Load() {
    const auto sender = Data<FriendData>().Get(message->FromUserId);
    if (!sender) co_return;
    // The name and the signs wait for the drawing and then appear with the picture. They also
    // appear if the drawing ends without one.
    contentImage->Show(MessageParts::Of(*message));
    while (contentImage->IsRendering()) co_await NextFrame();
    userNameLabel->text = sender->Name;
    userNameLabel->SetEnabled(true);
    bestFriendState->SetActive(sender->IsBestFriend);
    normalFriendState->SetActive(!sender->IsBestFriend);
    unreadState->SetActive(message->IsNewItem);
}

void UIFriendMessageListItemView::OnClick() {
    // Keeps a second press from opening another dialog while the first still loads.
    if (opening.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    auto& detail = Instantiate<UIFriendMessageDetailDialogView>(OutGameUI::I()->OutgameDialog()->Object());
    detail.Setup(message->Id, false);
    // The entry is shared with the list, so the unread sign stays away when its page is shown
    // again.
    message->IsNewItem = false;
    unreadState->SetActive(false);
    opening = StartRoutine(detail.Load());
}

// ---- The list

void UIFriendMessageListDialogView::OnInit() {
    pageSlider->OnPaging.Add(this, &UIFriendMessageListDialogView::ShowPage);
}

Routine UIFriendMessageListDialogView::Load() {
    Net::FriendMessageListApi api;
    api.Param.FriendMessageId = friendMessageId;
    return OpenWith(std::move(api), {this, &UIFriendMessageListDialogView::ShowList});
}

void UIFriendMessageListDialogView::ShowList(const Net::FriendMessageListResponse& response) {
    messages = response.UserFriendMessages;
    // Before ShowPage, as the items look up their senders here and stay blank for those they don't
    // find.
    Data<FriendData>().Save(response.Friends);
    const int count = int(messages.size());
    const DateTime end = response.FriendMessage->AccessEndAt;
    inventoryCountsLabel->text = std::to_string(count);
    accessEndAtLabel->text = Format(accessEndAtFormat, end.Month(), end.Day(), end.Hour(), end.Minute());
    emptyStateObject->SetActive(count == 0);
    // Rounds up: with 3 items to a page, 7 messages give (7 + 2) / 3 = 3 pages, 6 give 2 and none
    // gives 0. items must not be empty, or this divides by zero.
    pageSlider->SetSize((count + int(items.size()) - 1) / int(items.size()));
    ShowPage(0);
}

void UIFriendMessageListDialogView::ShowPage(int page) {
    // Page 2 with 3 items begins at 6. Of 7 messages the first item gets the last one, and the
    // other two get null and hide.
    std::size_t next = std::size_t(page) * items.size();
    for (const auto& item : items) {
        item->Show(next < messages.size() ? messages.Share(next) : nullptr);
        ++next;
    }
}

}

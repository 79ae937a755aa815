/*
 * Lets the player pick a friend, by a row or by chance, and sends the pomm to that friend's
 * street. Both ways meet in Choose, which either starts the sending or, where a pomm is still with
 * that friend, asks whether to go and greet that one. CanChoose guards the buttons: nothing is
 * taken before the window is fully open or while a sending runs. The caller hears the outcome
 * through onSent or onLeft.
 */
#include "town/outing/UI_StreetQuestRequestWindow.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "data/save/SaveData.h"
#include "engine/base/Random.h"
#include "model/banner/MiniBanner.h"
#include "model/social/Friend.h"
#include "social/friendmessage/FriendMessageCampaign.h"
#include "social/friends/UIFriendSortButton.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetVisit.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void UI_StreetQuestRequestWindow::SetUpOpen(Shared<Net::UserChara> newPomm, FriendList newFriends, Action<> whenSent,
                                            Action<> whenLeft) {
    // A call while the window is still up changes nothing, so the pomm and the actions of the
    // first caller stay.
    if (!IsClosed()) return;
    pomm = std::move(newPomm);
    friendList = std::move(newFriends);
    onSent = std::move(whenSent);
    onLeft = std::move(whenLeft);
    currentSortType = FriendSortType(SaveData::GetInt(SaveData::Key::FriendSortType));
    friendListScrollList->ResetContentPosition();
    ShowFriends();
    OpenDialogPopUp();
}

void UI_StreetQuestRequestWindow::OnClickClose() {
    if (!CanChoose()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

void UI_StreetQuestRequestWindow::OnClose() {
    // The order is written once at closing, and only if it differs from the saved one, however
    // often the player has switched it meanwhile.
    if (SaveData::GetInt(SaveData::Key::FriendSortType) == int(currentSortType)) return;
    SaveData::SetInt(SaveData::Key::FriendSortType, {}, int(currentSortType));
    SaveData::Save();
}

// ---- The list

void UI_StreetQuestRequestWindow::ShowFriends() {
    // Sorting comes before Init, because the rows fetch their friends from friendList by index.
    FriendsComparer::SortBy(friendList, currentSortType);
    sortButton->SetSortType(currentSortType);
    friendListScrollList->Init(int(friendList.size()), [this](int index, UI_StreetQuestRequestFriendListItem& row) {
        const auto user = friendList[std::size_t(index)];
        // The action holds the friend himself and not the index, which would point to somebody
        // else after another sort.
        return row.Setup(user, {this, [this, user] { Choose(user, false); }});
    });
}

// The friends' own window has one order more, which it shares with this one.
void UI_StreetQuestRequestWindow::OnClickSortButton() {
    if (!CanChoose()) return;
    PlayOpenSE();
    // Steps through the orders and starts again at LatestFriendTime when the next one would be
    // TicketExpire or beyond. A saved order beyond it also falls back there at the first press.
    const int next = int(currentSortType) + 1;
    currentSortType =
        next < int(FriendSortType::TicketExpire) ? FriendSortType(next) : FriendSortType::LatestFriendTime;
    ShowFriends();
}

// ---- Choosing

void UI_StreetQuestRequestWindow::OnRandomButton() {
    if (!CanChoose()) return;
    PlayOpenSE();
    // Works on a copy, so the friends who still rest are missing from the draw but not from the
    // list on screen.
    FriendList candidates = friendList;
    std::erase_if(candidates, [](const Shared<Net::Friend>& user) {
        const auto rest = StreetManager::I()->IntervalFriends.Get(user->UserId);
        return rest && rest->RemainInterval() > 0;
    });
    if (candidates.empty())
        MessageBox::Tell(TextOf(Message::TOWN_FRIEND_SEND_POMM_NUM_LIMIT), {.sound = SE_ID::APPEAR_MENU_WINDOW});
    else Choose(candidates[std::size_t(GameRandom().Range(0, int(candidates.size())))], true);
}

// Where one of his pomms still waits to be fetched home, the player is led to that one. Only who chooses his friend
// himself sends a message along.
void UI_StreetQuestRequestWindow::Choose(Shared<Net::Friend> user, bool isRandom) {
    // The rows come straight here without a check of their own, unlike the random button.
    if (!CanChoose()) return;
    const auto street = StreetManager::I();
    const auto quest = street->RequestCharaQuest.GetQuestByFriend(user->UserId);
    if (!quest) {
        // While this handle runs CanChoose is false, so a second press can't send the pomm twice.
        sending = StartRoutine(Send(user, !isRandom && street->IsAvailableFriendMessageFriend(*user)));
        return;
    }
    // Takes the CharaId by value, since the answer comes after this method has returned.
    const auto greet = [this, charaId = quest->CharaId] {
        CloseDialogPopDown({}, onLeft);
        StreetVisit::Greet(charaId);
    };
    MessageBox::Confirm(TextOf(isRandom ? Message::TOWN_RANDOM_FRIEND_SEND_POMM_BACK_TO_CHECK
                                        : Message::TOWN_FRIEND_SEND_POMM_BACK_TO_CHECK),
                        {this, greet});
}

// After a refusal he can choose again.
Routine UI_StreetQuestRequestWindow::Send(Shared<Net::Friend> user, bool hasMessage) {
    // Handed along with the order instead of being run here, so the end of the routine alone
    // doesn't close the window.
    const auto leave = [this] {
        onSent();
        CloseDialogPopDown();
    };
    const PommForFriend sent{user, pomm, {this, leave}};
    // hasMessage may be true only while the street's Top has a FriendMessageMiniBanner, for the
    // form is opened with its message.
    if (hasMessage)
        co_await OpenFriendMessageForm(StreetManager::I()->Top().FriendMessageMiniBanner->FriendMessage, sent);
    else co_await OrderToFriend(sent);
}

}

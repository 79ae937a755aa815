/*
 * Lists the friends who can be asked for help with one mission, and sends the request. OpenDialog
 * takes the caller's shared record, sorts the friends and starts a routine that updates texts and
 * buttons each second until OnClose stops it. Send asks for confirmation, calls the server, writes
 * the answer into the record, and only then tells the caller and closes. Whether a request may be
 * sent depends on two things everywhere: the number of requests still open, and the release time
 * of the friend or of the request to all.
 */
#include "events/bingo/friends/UIBingoEventFriendListDialog.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/save/SaveData.h"
#include "engine/ui/Label.h"
#include "events/bingo/friends/MissionRequestConfirmDialog.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

using SortType = UIBingoEventFriendListDialog::BingoFriendSortType;

static const TimeManager& ServerClock() { return GlobalDataManager::I()->Time; }
// A remaining time of exactly 0 counts as over.
static bool IsOver(DateTime date) { return ServerClock().GetRemainingTime(date).TotalSeconds() <= 0; }

static std::string RequestText(DateTime releaseAt) {
    return IsOver(releaseAt) ? "发送请求" : "还剩 " + ServerClock().GetRemainTimeText(releaseAt);
}

// ---- A friend

bool UIBingoEventFriendListItem::Setup(Shared<Net::BingoEventFriend> friendOfEvent,
                                       UIBingoEventFriendListDialog& dialog) {
    // Tells the list whether the row now holds another friend than before; the first Setup of a
    // row counts as a change.
    const bool isOther = std::exchange(shown, friendOfEvent) != friendOfEvent;
    owner = dialog;
    plate->Show(*shown->Friend);
    completeCardCount->text = std::to_string(shown->CompleteCount);
    RefreshInteractable();
    return isOther;
}

void UIBingoEventFriendListItem::RefreshInteractable() {
    // UpdateDisplay goes through the whole pool, which may hold rows that have not been given a
    // friend.
    if (!shown) return;
    expiration->text = RequestText(shown->ReleaseAt);
    // A friend whose time is over still cannot be asked when no request is left, though the text
    // already offers to send one.
    button->isInteractable = IsOver(shown->ReleaseAt) && owner->RemainingRequestCount() > 0;
}

void UIBingoEventFriendListItem::OnClickButton() { owner->Request(shown->Friend); }

void UIBingoEventFriendListItem::OnClickBackGroundButton() {
    owner->PlayOpenSE();
    OutGameUI::I()->OutgameDialog()->OpenProfileDialog(shown->Friend->UserId, {.state = FriendWindowState::Readonly});
}

// ---- The list

void UIBingoEventFriendListDialog::OpenDialog(int event, Shared<Net::BingoEventMission> wanted,
                                              Shared<Net::BingoEventTop> top, Action<> onAnswer) {
    eventId = event;
    mission = wanted;
    bingo = top;
    onRequested = std::move(onAnswer);
    // The saved number is used as an index into the names in Sort, so a value out of range is
    // pulled back to the nearest valid one.
    currentSortType = std::clamp(SaveData::GetInt(SaveData::Key::BingoFriendSortType), 0, int(SortType::Max) - 1);
    friends = SharesOf(bingo->Friends);
    Sort();
    scrollView->Init(int(friends.size()), [this](int index, UIBingoEventFriendListItem& row) {
        // Rows look up their friend by index when they are filled, so after a new sort a Refresh
        // of the view is enough to show the new order.
        return row.Setup(friends[std::size_t(index)], *this);
    });
    notFriendText->SetActive(friends.empty());
    allFriendRequestButton->Object().SetActive(!friends.empty());
    UpdateDisplay();
    PlayOpenSE();
    DialogBase::OpenDialog();
    RestartRoutine(ticking, Tick());
}

// The largest first; then the larger id.
void UIBingoEventFriendListDialog::Sort() {
    const std::string names[] = {TextOf(Message::FRIEND_LIST_SORT_LOGIN_TIME),
                                 TextOf(Message::FRIEND_LIST_SORT_FRIEND_POINT),
                                 MessageManager::I()->GetSubMessage("50000_BINGO_FRIEND_LIST_SORT_COMPLETE")};
    sortButtonText->text = names[currentSortType];
    // The id settles ties, because this sort does not keep the order of equal elements: of two
    // friends with 5 complete cards, id 9 comes before id 7 each time.
    std::ranges::sort(friends, std::greater(), [type = SortType(currentSortType)](const auto& each) {
        const Net::Friend& who = *each->Friend;
        const std::int64_t key = type == SortType::LastLoginAt   ? who.LastLoginAt.UnixSeconds()
                                 : type == SortType::FriendPoint ? who.FriendPoint
                                                                 : each->CompleteCount;
        return std::pair(key, who.UserId);
    });
}

void UIBingoEventFriendListDialog::OnClickSort() {
    PlayOpenSE(SE_ID::SORT_MYPOMMU);
    // Steps through the sort types and returns to the first after the last. The choice is saved
    // when the dialog closes.
    currentSortType = (currentSortType + 1) % int(SortType::Max);
    Sort();
    scrollView->Refresh(int(friends.size()));
}

// ---- Time passes

int UIBingoEventFriendListDialog::RemainingRequestCount() const {
    // Expired requests free their place without word from the server: with a maximum of 3 and two
    // requests in the record, one of them expired, 2 are left.
    const auto open =
        std::ranges::count_if(bingo->RequestMissions, [](const auto& each) { return !IsOver(each.ExpireAt); });
    return bingo->MaxRequestMissionCount - int(open);
}

void UIBingoEventFriendListDialog::UpdateDisplay() {
    const int count = RemainingRequestCount();
    // Finds when the next place becomes free. If no request is open it stays at MAX, and the time
    // is then hidden.
    DateTime next = DateTime::MAX;
    for (const Net::BingoEventRequestMission& request : bingo->RequestMissions)
        if (!IsOver(request.ExpireAt)) next = std::min(next, request.ExpireAt);
    countRoot->SetActive(count > 0);
    timeRoot->SetActive(count < 1 && next < DateTime::MAX);
    remainingRequestCountText->text = std::to_string(count);
    remainingRequestTimeText->text = Format(InChinese("あと{0}"), ServerClock().GetRemainTimeText(next));
    allFriendRequestButtonText->text = RequestText(bingo->SharedRequestReleaseAt);
    allFriendRequestButton->isInteractable = count > 0 && IsOver(bingo->SharedRequestReleaseAt);
    // The rows depend on the clock and on the remaining count as well, so they are updated along
    // with the rest.
    for (const auto& row : scrollView->PoolItems()) row.Item->RefreshInteractable();
}

Routine UIBingoEventFriendListDialog::Tick() {
    while (true) {
        co_await Seconds(1);
        UpdateDisplay();
    }
}

void UIBingoEventFriendListDialog::OnClose() {
    ClosableDialog::OnClose();
    ticking.Stop();
    SaveData::SetInt(SaveData::Key::BingoFriendSortType, {}, currentSortType);
    SaveData::Save();
}

// ---- Asking

Routine UIBingoEventFriendListDialog::Send(Shared<Net::Friend> who) {
    const auto isSure = co_await confirmDialog->Confirm(*mission, who);
    // The first test covers a question that ended without an answer, the second a plain no.
    if (!isSure || !isSure.value) co_return;
    Net::EventRequestBingoMissionApi api;
    api.Param.EventId = eventId;
    api.Param.MissionId = mission->Id;
    // No friend means all of them, which is sent as 0.
    api.Param.ToUserId = who ? who->UserId : 0;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shade);
    if (!answer && !who) OnClickClose();  // nobody is left to ask
    if (!answer) co_return;
    bingo->RequestMissions = answer.value.RequestedMissions;
    bingo->Friends = answer.value.Friends;
    // A release time that is already past does not replace the one in the record.
    if (!IsOver(answer.value.SharedRequestReleaseAt))
        bingo->SharedRequestReleaseAt = answer.value.SharedRequestReleaseAt;
    // The caller redraws from the record here, so this has to follow the writes above.
    onRequested();
    OnClickClose();
}

}

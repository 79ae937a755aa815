/*
 * Fills one row of a friend list. Setup keeps the record and its tap actions, turns on the buttons
 * of the current page and leaves both ticket buttons to ShowTickets. The taps then run whatever
 * actions the last full Setup stored.
 */
#include "social/friends/UIFriendListItem.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "model/social/TicketRequest.h"
#include "outgame/hub/bar/CountBadge.h"
#include "ui/list/RowExit.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

using State = FriendWindowState;

static std::string TimeLeftUntil(DateTime end) {
    const TimeManager& clock = GlobalDataManager::I()->Time;
    return (clock.GetRemainingTime(end) > TimeSpan() ? "还剩" : "") + clock.GetRemainTimeText(end);
}

bool UIFriendListItem::Setup(Shared<Net::Friend> user, State state, FriendRowActions newActions) {
    // Returning here also leaves the former actions and page buttons in place, so they must still
    // fit that record.
    if (shown == user) return false;
    shown = user;
    actions = std::move(newActions);
    const bool isInResult = state == State::InGameResult;
    plate->Show(*user, !isInResult);
    friendListObjectRoot->SetActive(state == State::FriendListWindow);
    pendingObjRoot->SetActive(state == State::Pending);
    applyObjRoot->SetActive(state == State::Apply);
    searchObjectRoot->SetActive(state == State::SearchWindow || (isInResult && !user->IsFriend()));
    ShowTickets(*user);
    return true;
}

void UIFriendListItem::ShowTickets(const Net::Friend& user) {
    const auto& granted = user.AcceptedTicketRequests;
    ticketReceiveRectTransform->Object().SetActive(!granted.empty());
    ticketAcceptedBadge->Show(int(granted.size()));
    if (!granted.empty()) ticketReceiveRemainTimeText->text = TimeLeftUntil(granted[0].ExpireAt);

    ticketAcceptRectTransform->Object().SetActive(bool(user.ReceivedTicketRequest));
    if (!user.ReceivedTicketRequest) return;
    ticketAcceptRemainTimeText->text = TimeLeftUntil(user.ReceivedTicketRequest->ExpireAt);
    // Noted once, before the first move, since later the button may stand in the other's place and
    // its own would be lost.
    if (!ticketAcceptPosition) ticketAcceptPosition = ticketAcceptRectTransform->AnchoredPosition();
    ticketAcceptRectTransform->SetAnchoredPosition(granted.empty() ? ticketReceiveRectTransform->AnchoredPosition()
                                                                   : *ticketAcceptPosition);
}

Tween UIFriendListItem::PlayRemoveAnimation() {
    // Let go before the row starts out, so a tap during the animation no longer reaches this
    // friend's tickets.
    actions.ticketReceive = actions.ticketAccept = {};
    return PlayRowExit(Rectangle(), *canvasGroup);
}

}

/*
 * Turns a push from the server into a toast for the queue, or into nothing. The action number
 * picks a row of a table with the colour, icon, target and text, except where the push brings its
 * own text. Two kinds first ask the server whether what they tell of still stands, and are queued
 * from its answer; the others are queued at once. Toasts about friends, and those with their own
 * text, also fetch new counts for the badges.
 */
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "model/player/Badge.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "model/social/TicketRequest.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/toast/UINotificationMessage.h"
#include "platform/native/NativeReceiver.h"
#include "town/street/StreetManager.h"

namespace Orbwell {

// What the server's pushes are about, by their actions.
constexpr int OWN_TEXT = 1;
// These have names because EnqueueNotificationMessage treats them apart. Actions that need no more
// than their row stand in the table as bare numbers.
constexpr int TICKET_WANTED = 1002;
constexpr int FRIEND_IN_TOWN = 1003;
constexpr int NEW_FRIEND = 1004;
constexpr int FRIEND_REQUESTED = 1005;
constexpr int TEAM_CHEERS = 1010;

// The request may have been answered elsewhere since: then there is nothing left to tell.
template<class Api, class List>
static void IfAnyIsLeft(Behaviour& owner, List list, Action<> tell) {
    Api api;
    api.ignoreError = true;
    // List is a pointer to the member of the response that holds the requests, so one function
    // serves both kinds of answer. The toast is told from onSuccess alone: a request that fails
    // drops it.
    api.onSuccess.Add(&owner, [=](const typename Api::Response& response) {
        if (!(response.*list).empty()) tell();
    });
    Net::NetworkManager::I()->Request(api);
}

// What it tells of is counted on a key of the header or the footer. Only guests are counted when their toast ends. The
// answer is about friends: it needn't know of the player's other marks.
static void RefreshBadges() {
    Net::FriendListApi api;
    api.ignoreError = true;
    api.onSuccess.Add([](const Net::FriendListResponse& response) {
        // Looked up when the answer comes, not when it is asked for, as the out-game may have been
        // left in between.
        const auto hub = OutGameUI::I();
        if (!response.Badge || !hub) return;
        const Net::Badge& told = *response.Badge;
        Badges().FriendRequestCount = told.FriendRequestCount;
        Badges().TotalTicketRequestCount = told.TotalTicketRequestCount;
        // The larger count wins: with 3 known and 1 told it stays 3, with 5 told it becomes 5.
        Badges().SetUserPresentCount(std::max(Badges().PresentCount, told.PresentCount));
        hub->Footer()->UpdateFriendBadge();
    });
    Net::NetworkManager::I()->Request(api);
}

void UINotificationMessage::EnqueueNotificationMessage(const PushNotificationMessage& push) {
    struct Kind {
        int action;
        BaseType base;
        IconType icon;
        IconIntoType into;
        Message text;
    };
    static constexpr Kind KINDS[] = {
        {1001, BaseType::Blue, IconType::Ticket, IconIntoType::Friend, Message::NOTIFIICATION_MESSAGE_1},
        {TICKET_WANTED, BaseType::Blue, IconType::Ticket, IconIntoType::Friend, Message::NOTIFIICATION_MESSAGE_2},
        {FRIEND_IN_TOWN, BaseType::Orange, IconType::Orange, IconIntoType::MainStreet,
         Message::NOTIFIICATION_MESSAGE_3},
        {NEW_FRIEND, BaseType::Blue, IconType::Pink, IconIntoType::Friend, Message::NOTIFIICATION_MESSAGE_4},
        {FRIEND_REQUESTED, BaseType::Blue, IconType::Pink, IconIntoType::Friend, Message::NOTIFIICATION_MESSAGE_5},
        {1006, BaseType::Pink, IconType::Bingo, IconIntoType::BingoEvent, Message::NOTIFIICATION_MESSAGE_6},
        {1007, BaseType::Pink, IconType::Bingo, IconIntoType::BingoEvent, Message::NOTIFIICATION_MESSAGE_7},
        {1008, BaseType::Pink, IconType::Party, IconIntoType::PartyEvent, Message::NOTIFICATION_MESSAGE_8},
        {1009, BaseType::Pink, IconType::Jigsaw, IconIntoType::JigsawEvent, Message::NOTIFICATION_MESSAGE_9},
        {TEAM_CHEERS, BaseType::Pink, IconType::TeamMatch, IconIntoType::TeamMatchEvent,
         Message::NOTIFICATION_MESSAGE_10},
    };
    const auto action = ReadNumber<int>(push.action);
    // With empty arguments such a push goes on to the table, which has no row for it, and so makes
    // no toast.
    if (action == OWN_TEXT && !push.actionargs.empty()) {
        messageQueue.push_back({BaseType::Blue, IconType::Orange, IconIntoType::None, push.actionargs});
        return RefreshBadges();  // it may be about presents
    }
    const auto kind = std::ranges::find(KINDS, action, &Kind::action);
    if (kind == std::end(KINDS)) return;

    NotificationMessage toast{kind->base, kind->icon, kind->into, TextOf(kind->text)};
    if (action == FRIEND_IN_TOWN)
        toast.onCompleteAction = [] {
            // The street is looked up when the toast ends, since the player may have come or gone
            // while it waited in the queue. Without a street, the badge is counted up instead.
            if (const auto street = StreetManager::I()) street->StartRoutine(street->UpdateResponceCharaQuest());
            else Badges().AddFriendCharaQuestBadgeCount();
        };
    if (action == TEAM_CHEERS) toast.onCompleteAction = &EventTeamMatchTopManager::OnReceivePushNotification;
    // Keeps its own copy of the toast, because it may run after this function has returned. So
    // onCompleteAction must be set before this line; a later change to toast would be lost.
    const Action<> tell{this, [=, this] {
                            messageQueue.push_back(toast);
                            if (toast.iconIntoType == IconIntoType::Friend) RefreshBadges();
                        }};
    if (action == TICKET_WANTED)
        return IfAnyIsLeft<Net::TicketRequestListApi>(*this, &Net::TicketRequestListResponse::Requests, tell);
    if (action == FRIEND_REQUESTED)
        return IfAnyIsLeft<Net::FriendRequestReceivedApi>(*this, &Net::FriendRequestReceivedResponse::Friends, tell);
    // Counted when the push is handled, not when its toast is shown, which may be much later if a
    // dialog is open.
    if (action == NEW_FRIEND) ++GlobalDataManager::I()->FriendCount;
    tell();
}

}

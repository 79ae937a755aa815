/*
 * Plays the friends' side of the ticket exchange, through three timed jobs and a set of answers to
 * the phone. When the player asks, each friend gets a TicketAskedAt stamp; GrantTickets turns the
 * stamp into an accepted request, and CollectTickets turns accepted requests into tickets. The
 * other way round, LetFriendAsk puts a wish on one friend and SendTicket fulfils it. Wishes and
 * grants lie on the Friend objects of the roster, while TicketWishes keeps the time of the next
 * wish.
 */
#include "model/player/Badge.h"
#include "model/player/TicketRecovery.h"
#include "model/player/User.h"
#include "model/social/TicketRequest.h"
#include "standin/StandIn.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Changes.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// Friends send each other tickets: whoever is asked for one may grant it.
namespace Orbwell {

using namespace Net;

constexpr double SECONDS_TO_GRANT = 30;
constexpr double SECONDS_TO_NEXT_WISH = 300;
constexpr double HOURS_TO_COLLECT = 24;
constexpr double HOURS_BETWEEN_REQUESTS = 3;
constexpr int POINTS = 10;  // for either side

// One time for the whole roster, not one per friend. An empty DateTime means that no wish is
// scheduled, which LetFriendAsk tells apart from a time that has come.
struct TicketWishes : Model<TicketWishes> {
    static TicketWishes& I() { return StandIn::I().Kept<TicketWishes>("ticket_wishes"); }
    DateTime NextAt;  // some time after the player has sent a ticket
};
SERIALIZER(TicketWishes, NextAt)

// In place of a wish that has run out, somebody soon has another.
static void LetTicketsRunOut() {
    const auto isOver = [](const TicketRequest& request) { return SecondsUntil(request.ExpireAt) == 0; };
    for (OtherPlayer& player : Roster::I().Players) {
        player.Who->AcceptedTicketRequests.RemoveIf(isOver);
        if (!player.Who->ReceivedTicketRequest || !isOver(*player.Who->ReceivedTicketRequest)) continue;
        player.Who->ReceivedTicketRequest = {};
        // Set anew for each wish that ends, so two that run out in one pass still leave a single
        // time, five minutes from now.
        TicketWishes::I().NextAt = DateTime::UtcNow().AddSeconds(SECONDS_TO_NEXT_WISH);
    }
}

// The last who had one may have left the player.
static void LetFriendAsk() {
    DateTime& next = TicketWishes::I().NextAt;
    const auto friends = Roster::I().Friends();
    const auto isWishing = [](const Friend& who) { return bool(who.ReceivedTicketRequest); };
    // Starts the wait when nothing else would. While a wish is open, its fulfilment or its end
    // sets the time, and a time already set must not be pushed back on each run.
    if (next == DateTime() && std::ranges::none_of(friends, isWishing))
        next = DateTime::UtcNow().AddSeconds(SECONDS_TO_NEXT_WISH);
    if (!TakeDue(next)) return;
    // The first friend in the list without a wish gets it, and the return ends the loop: one due
    // time brings one wish and one push. If each friend has a wish already, nothing happens.
    for (Friend& who : friends)
        if (!who.ReceivedTicketRequest) {
            who.ReceivedTicketRequest = std::make_shared<TicketRequest>(
                TicketRequest{.Id = int(ThePlayer().NewId()), .ExpireAt = DateTime::Now().AddHours(HOURS_TO_COLLECT)});
            return SendPush(PushTopic::TicketWanted);
        }
}

static void GrantTickets() {
    bool hasGranted = false;
    for (OtherPlayer& player : Roster::I().Players) {
        // A friend whose UserId divides by 3 doesn't grant: 7 and 8 do, 9 does not. The others
        // need 30 seconds: asked at 12:00:00, they are passed over at 12:00:29 and grant at
        // 12:00:30.
        if (!player.IsFriend() || player.TicketAskedAt == DateTime() || player.Who->UserId % 3 == 0 ||
            player.TicketAskedAt.AddSeconds(SECONDS_TO_GRANT) > DateTime::Now())
            continue;
        // One request brings one ticket. If the stamp stayed, each later run would grant another.
        player.TicketAskedAt = {};
        player.Who->AcceptedTicketRequests.Add(
            {.Id = int(ThePlayer().NewId()), .ExpireAt = DateTime::Now().AddHours(HOURS_TO_COLLECT)});
        hasGranted = true;
    }
    if (hasGranted) SendPush(PushTopic::TicketGranted);
}

// Throws instead of returning null, so callers use the result unchecked. An unknown id and a
// player who is no longer a friend meet the same refusal.
static Shared<Friend> FriendOf(int userId) {
    OtherPlayer* const player = Roster::I().Find(userId);
    if (!player || !player->IsFriend()) throw StandIn::Refusal{.message = "你们已经不是好友了"};
    return player->Who;
}

static void AskAllForTickets(const TicketRequestSendRequest&, TicketRequestSendResponse& response) {
    if (ThePlayer().User->TicketRequestSendableAt > DateTime::Now())
        throw StandIn::Refusal{.message = "还不能再次请求门票"};
    for (OtherPlayer& player : Roster::I().Players)
        if (player.IsFriend()) {
            // Overwrites an older stamp, so a friend who has not answered yet still grants one
            // ticket, counted from the new time.
            player.TicketAskedAt = DateTime::Now();
            ++response.SentFriendCount;
        }
    response.NextSendableAt = ThePlayer().User->TicketRequestSendableAt =
        DateTime::Now().AddHours(HOURS_BETWEEN_REQUESTS);
    response.MissionClearCount = Changes::CountBadges()->MissionClearCount;
}

static void SendTicket(const TicketRequestAcceptRequest& request, TicketRequestAcceptResponse& response) {
    const Shared<Friend> who = FriendOf(request.FriendUserId);
    // The friend may have a newer wish than the one the phone shows, so having a wish is not
    // enough: the id must match too.
    if (!who->ReceivedTicketRequest || who->ReceivedTicketRequest->Id != request.TicketRequestId)
        throw StandIn::Refusal{.message = "这个请求已经过期了"};
    // Once the wish is gone, sending again for the same id meets the refusal above and earns no
    // more points.
    who->ReceivedTicketRequest = {};
    who->FriendPoint += POINTS;
    TicketWishes::I().NextAt = DateTime::UtcNow().AddSeconds(SECONDS_TO_NEXT_WISH);
    response.UserFriend = who;
    response.MissionClearCount = Changes::CountBadges()->MissionClearCount;
}

static void CollectTickets(const TicketRequestReceiveRequest& request, TicketRequestReceiveResponse& response) {
    const Shared<Friend> who = FriendOf(request.FriendUserId);
    int count = 0;
    // Counts the grants that are still there, not the ids in the request, so an id sent twice
    // counts once. With three ids of which one has run out, count is 2, which makes 2 tickets and
    // 20 points.
    who->AcceptedTicketRequests.RemoveIf([&](const TicketRequest& granted) {
        const bool isCollected = std::ranges::count(request.TicketRequestIds, granted.Id) > 0;
        count += isCollected;
        return isCollected;
    });
    if (count == 0) throw StandIn::Refusal{.message = "这些门票已经过期了"};
    ThePlayer().Give({.Type = ItemType::Ticket, .Amount = count});
    who->FriendPoint += POINTS * count;
    response.UserFriend = who;
}

static void ListTicketRequests(const TicketRequestListRequest&, TicketRequestListResponse& response) {
    for (const OtherPlayer& player : Roster::I().Players) {
        const auto tell = [&](const TicketRequest& asked, TicketRequestState state) {
            response.Requests.Add(RequestTicket{
                .Id = asked.Id, .Friend = player.Who, .ExpireSec = SecondsUntil(asked.ExpireAt), .State = state});
        };
        if (player.Who->ReceivedTicketRequest) tell(*player.Who->ReceivedTicketRequest, TicketRequestState::Request);
        for (const TicketRequest& granted : player.Who->AcceptedTicketRequests)
            tell(granted, TicketRequestState::Accepted);
    }
}

static void NameGrantedTickets(const TicketAvailableAmountsRequest&, TicketAvailableAmountsResponse& response) {
    for (const Friend& giver : Roster::I().Friends())
        response.AcceptedTicketRequest += int(giver.AcceptedTicketRequests.size());
    // A type that the answer already names is left as it is.
    if (response.AcceptedTicketRequest > 0 && response.AvailableTicketType == ReceivableTicketType::None)
        response.AvailableTicketType = ReceivableTicketType::FriendRequest;
}

static void CountTicketRequests(Badge& badge) {
    // Both are summed up below, so they must start from zero whatever the badge held.
    badge.TicketRequestReceivedCount = badge.TicketRequestAcceptedCount = 0;
    for (const OtherPlayer& player : Roster::I().Players) {
        badge.TicketRequestReceivedCount += player.Who->ReceivedTicketRequest ? 1 : 0;
        badge.TicketRequestAcceptedCount += int(player.Who->AcceptedTicketRequests.size());
    }
    badge.TotalTicketRequestCount = badge.TicketRequestReceivedCount + badge.TicketRequestAcceptedCount;
}

static const StandIn::Scripts TICKET_REQUESTS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&LetTicketsRunOut);
    standIn.OnTime(&GrantTickets);
    standIn.OnTime(&LetFriendAsk);
    standIn.On<TicketRequestListApi>(&ListTicketRequests);
    standIn.On<TicketRequestSendApi>(&AskAllForTickets);
    standIn.On<TicketRequestAcceptApi>(&SendTicket);
    standIn.On<TicketRequestReceiveApi>(&CollectTickets);
    standIn.Also<TicketAvailableAmountsApi>(&NameGrantedTickets);
    standIn.OnCount(&CountTicketRequests);
});

}

/*
 * Clears expired tickets of four kinds out of the player's lists and, when he comes in, tells him
 * of those that will expire within three days. Both compare ExpireAt with the present time in UTC.
 */
#include <algorithm>
#include "engine/base/DateTime.h"
#include "model/account/UserTop.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"
#include "standin/world/Tickets.h"

// The tickets of which the player is warned when he comes in, until they expire.
namespace Orbwell {

constexpr int DAYS_OF_WARNING = 3;

template<class T>
static Net::List<T> SoonToExpire(const Net::List<T>& tickets) {
    const DateTime now = DateTime::UtcNow();
    Net::List<T> soon;
    for (std::size_t i = 0; i < tickets.size(); ++i) {
        // With three days of warning, a ticket with 2 days and 23 hours left is listed, one with
        // exactly 3 days isn't. One that has just expired is left out, too, in case DropExpired
        // hasn't removed it yet.
        const TimeSpan left = tickets[i].ExpireAt.ToUtc() - now;
        if (left > TimeSpan() && left < TimeSpan::FromDays(DAYS_OF_WARNING)) soon.Add(tickets.Share(i));
    }
    return soon;
}

// Else all that ever expired would stand in his lists, before those that are good.
static void DropExpired() {
    using enum Net::ItemType;
    // Each kind has a list with its own type of ticket, so the generic lambda is compiled for
    // each. A new kind that expires has to be added here and to the answer below.
    for (const Net::ItemType type : {CharaPlusTicket, BubbleBoxTicket, TreasureTicket, SpecialParadeTicket})
        WithTickets(ThePlayer(), type, [](auto& tickets) {
            // A ticket goes at the very moment of its ExpireAt, just when SoonToExpire stops
            // listing it.
            tickets.RemoveIf([](const auto& ticket) { return ticket.ExpireAt.ToUtc() <= DateTime::UtcNow(); });
        });
}

static const StandIn::Scripts EXPIRING_TICKETS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&DropExpired);
    standIn.Also<Net::UserTopApi>([](const auto&, Net::UserTopResponse& response) {
        const Player& player = ThePlayer();
        response.UserBubbleBoxTicketsWillExpire = SoonToExpire(player.UserBubbleBoxTickets);
        response.UserTreasureTicketsWillExpire = SoonToExpire(player.UserTreasureTickets);
        response.UserCharaPlusTicketsWillExpire = SoonToExpire(player.UserCharaPlusTickets);
        response.UserSpecialParadeTicketsWillExpire = SoonToExpire(player.UserSpecialParadeTickets);
    });
});

}

#include "model/inbox/TicketRecovery.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

// Tickets come back with time, or for coins.
namespace Orbwell {

static void Recover(const Net::TicketRecoverRequest& request, Net::TicketRecoverResponse&) {
    ThePlayer().Pay(Net::ItemType::Coin, request.UseCoin);
    ThePlayer().Give({.Type = Net::ItemType::Ticket, .Amount = request.RequireAmount});
}

static const StandIn::Scripts TICKETS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::TicketAvailableAmountsApi>([](auto&, auto&) {});
    standIn.On<Net::TicketRecoverApi>(&Recover);
});

}

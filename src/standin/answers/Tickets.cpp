#include "model/inbox/TicketRecovery.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/answers/Player.h"

// Tickets for coins, as long as there is no server.
namespace Orbwell {

static void Recover(const Net::TicketRecoverRequest& request, Net::TicketRecoverResponse& response) {
    response.User = StandIn::I().Kept<Player>("player").User;
    if (response.User->Coin < request.UseCoin) throw StandIn::Refusal{.message = "金币不足"};
    response.User->Coin -= request.UseCoin;
    response.User->TicketRemaining += request.RequireAmount;
}

static const StandIn::Scripts SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::TicketAvailableAmountsApi>([](auto&, auto&) {});
    standIn.On<Net::TicketRecoverApi>(&Recover);
});

}

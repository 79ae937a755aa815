/*
 * Keeps the player's stock of tickets. No timer runs here: Require first adds what has come back
 * since the last count and then refuses if nothing is there, and Spend goes through Require before
 * it takes one. Recover sells more for coins.
 */
#include "standin/answers/Tickets.h"
#include "model/inbox/TicketRecovery.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/answers/Player.h"

namespace Orbwell::StandInTickets {

// A full stock begins to refill when the next one is taken.
static void CountInThoseThatCameBack(Net::User& user) {
    const DateTime now = DateTime::UtcNow();
    const int interval = std::max(1, user.TicketRecoverInterval);
    const int missing = std::max(0, user.GetMaxRecoverableTicketCount() - user.TicketRemaining);
    // With an interval of 600 s, 3 missing and 1500 s gone, 2 come back. The start then moves on
    // by 1200 s, so the other 300 s still count for the next one.
    const int back =
        int(std::clamp((now - user.TicketRecoveryStartedAt).TotalSeconds() / interval, 0.0, double(missing)));
    user.TicketRecoveryStartedAt =
        back == missing ? now : user.TicketRecoveryStartedAt + TimeSpan::FromSeconds(back * interval);
    user.TicketRemaining += back;
}

void Require() {
    CountInThoseThatCameBack(*ThePlayer().User);
    if (ThePlayer().User->TicketRemaining < 1) throw StandIn::Refusal{.message = "门票不足"};
}

void Spend() {
    Require();
    --ThePlayer().User->TicketRemaining;
}

static void Recover(const Net::TicketRecoverRequest& request, Net::TicketRecoverResponse& response) {
    response.User = ThePlayer().User;
    if (response.User->Coin < request.UseCoin) throw StandIn::Refusal{.message = "金币不足"};
    response.User->Coin -= request.UseCoin;
    response.User->TicketRemaining += request.RequireAmount;
}

static const StandIn::Scripts TICKETS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::TicketAvailableAmountsApi>([](auto&, auto&) {});
    standIn.On<Net::TicketRecoverApi>(&Recover);
});

}

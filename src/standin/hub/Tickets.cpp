#include "model/player/TicketRecovery.h"
#include "model/player/User.h"
#include "model/shop/PassportEffectList.h"
#include "standin/StandIn.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// Tickets come back with time, or for coins.
namespace Orbwell {

struct TicketAlarm : Net::Model<TicketAlarm> {
    DateTime FullAt;  // by time alone
};
SERIALIZER(TicketAlarm, FullAt)

// In words that are still true behind a stage, which has taken one.
static void TellWhenFull() {
    if (!ThePlayer().User) return;
    DateTime& fullAt = StandIn::I().Kept<TicketAlarm>("ticket_alarm").FullAt;
    const bool isDue = TakeDue(fullAt);
    const Net::User& user = *ThePlayer().User;
    const int missing = std::max(0, user.GetMaxRecoverableTicketCount() - user.TicketRemaining);
    const DateTime next = user.TicketRecoveryStartedAt.ToUtc().AddSeconds(double(missing) * user.TicketRecoverInterval);
    if (next > DateTime::UtcNow()) fullAt = next;  // maybe again: he has just played
    else if (isDue) SendPush(PushTopic::OwnText, "门票都恢复好啦，快来玩吧！");
    else fullAt = {};
}

// While there was room for more, more have come back than the game would count from now on.
static void EndRoomForMore() {
    const auto& user = ThePlayer().User;
    if (!user || !user->RecoverableTicket) return;
    const DateTime end = user->RecoverableTicket->EndAt.ToUtc();
    if (end <= DateTime::UtcNow() && user->TicketRecoveryStartedAt.ToUtc() < end)
        ThePlayer().AmountOf(Net::ItemType::Ticket);  // counts them in
}

static void Recover(const Net::TicketRecoverRequest& request, Net::TicketRecoverResponse&) {
    ThePlayer().Pay(Net::ItemType::Coin, request.UseCoin);
    ThePlayer().Give({.Type = Net::ItemType::Ticket, .Amount = request.RequireAmount});
}

static void TellOfMoreRoom(const Net::PassportEffectListRequest&, Net::PassportEffectListResponse& response) {
    const Net::User& user = *ThePlayer().User;
    if (user.IsActiveRecoverableTicket())
        response.PassportEffects.Add(fmt::format("门票上限增加{}张", user.RecoverableTicket->Amount));
}

static const StandIn::Scripts TICKETS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&EndRoomForMore);
    standIn.OnTime(&TellWhenFull);
    standIn.On<Net::TicketAvailableAmountsApi>([](auto&, auto&) {});
    standIn.On<Net::TicketRecoverApi>(&Recover);
    standIn.Also<Net::PassportEffectListApi>(&TellOfMoreRoom);
});

}

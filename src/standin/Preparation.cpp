/*
 * Takes tickets and support items out of the kept player record, and sets the user's chara and the
 * favourite marks. Tickets that have come back are counted in only when one is spent, from the
 * start time and the interval. The changes go straight into the record, so undoing them after a
 * Refusal is left to the caller.
 */
#include "standin/Preparation.h"
#include "core/Constant.h"
#include "model/chara/CharaChange.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/shop/UserSupportItem.h"
#include "standin/Player.h"
#include "standin/StandIn.h"

namespace Orbwell::StandInPreparation {

static Player& ThePlayer() { return StandIn::I().Kept<Player>("player"); }

// Counts in those that have come back; the one that is on its way keeps its time.
static void Settle(Net::User& user) {
    const DateTime now = DateTime::UtcNow();
    const auto interval = TimeSpan::FromSeconds(user.TicketRecoverInterval);
    DateTime& start = user.TicketRecoveryStartedAt;
    // With an interval of 600 seconds and a start 1500 seconds ago, two tickets come back and the
    // start moves on by 1200, so the third has 300 behind it already.
    for (; user.TicketRemaining < Constant::MAX_TICKET_COUNT; ++user.TicketRemaining, start = start + interval)
        if (start.UnixSeconds() + user.TicketRecoverInterval > now.UnixSeconds()) return;
    start = now;
}

void SpendTicket() {
    Net::User& user = *ThePlayer().User;
    Settle(user);
    if (user.TicketRemaining < 1) throw StandIn::Refusal{.message = "门票不足"};
    // From an exactly full stock, Settle has just set the start to now, and the wait begins there.
    // If the stock is still full afterwards, nothing is on its way.
    if (--user.TicketRemaining >= Constant::MAX_TICKET_COUNT) user.TicketRecoveryStartedAt = {};
}

void SpendSupportItems(const Zelkor::Net::List<int>& itemIds) {
    for (Net::UserSupportItem& item : ThePlayer().UserSupportItems) {
        if (std::find(itemIds.begin(), itemIds.end(), item.ItemId) == itemIds.end()) continue;
        if (item.Amount < 1) throw StandIn::Refusal{.message = "道具不足"};
        --item.Amount;
    }
}

static void ChangeChara(const Net::CharaChangeRequest& request, Net::CharaChangeResponse& response) {
    Player& player = ThePlayer();
    for (Net::UserChara& chara : player.UserCharas) {
        // The request names the player's own record by Id, while the user holds its CharaId.
        if (chara.Id == request.UserCharaId) player.User->CharaId = chara.CharaId;
        for (const Net::CharaFavoriteStateApplier& mark : request.CharaFavoriteStateAppliers)
            if (mark.UserCharaId == chara.Id) chara.IsFavorite = mark.IsFavorite;
    }
    response.User = player.User;
    response.UserCharas = player.UserCharas;
}

static const StandIn::Scripts SCRIPTS([](StandIn& standIn) { standIn.On<Net::CharaChangeApi>(&ChangeChara); });

}

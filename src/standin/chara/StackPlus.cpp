#include "model/chara/CharaStackPlus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

// Puts copies on a pomm, for tickets or for gold.
namespace Orbwell {

// Those with the nearest dates. The game is told which they were.
static Net::List<Net::UserCharaPlusTicket> TakePlusTickets(Player& player, int count) {
    const auto before = player.UserCharaPlusTickets;
    Net::List<Net::UserCharaPlusTicket> used;
    for (std::size_t i = 0; i < before.size(); ++i) used.Add(before.Share(i));
    player.Pay(Net::ItemType::CharaPlusTicket, count);
    used.RemoveIf([&](const Net::UserCharaPlusTicket& ticket) {
        return std::ranges::count(player.UserCharaPlusTickets, ticket.Id, &Net::UserCharaPlusTicket::Id) > 0;
    });
    return used;
}

static void StackPlus(const Net::CharaStackPlusRequest& request, Net::CharaStackPlusResponse& response) {
    Player& player = ThePlayer();
    const auto pomm = std::ranges::find(player.UserCharas, request.UserCharaId, &Net::UserChara::Id);
    if (pomm == player.UserCharas.end() || request.PlusCount < 1) throw StandIn::Refusal{.message = "没有这个噗噗"};
    if (request.UseTicket) response.UserCharaPlusTickets = TakePlusTickets(player, request.PlusCount);
    else player.Pay(Net::ItemType::Gold, request.UseGold);
    response.ResultRewardChara = player.GivePomm(pomm->CharaId, request.PlusCount);
}

static const StandIn::Scripts STACK_PLUS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaStackPlusApi>(&StackPlus);
});

}

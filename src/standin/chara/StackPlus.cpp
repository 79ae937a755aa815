#include "model/chara/CharaStackPlus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// Puts copies on a pomm, for tickets or for gold.
namespace Orbwell {

static void StackPlus(const Net::CharaStackPlusRequest& request, Net::CharaStackPlusResponse& response) {
    Player& player = ThePlayer();
    const auto pomm = std::ranges::find(player.UserCharas, request.UserCharaId, &Net::UserChara::Id);
    if (pomm == player.UserCharas.end() || request.PlusCount < 1) throw StandIn::Refusal{.message = "没有这个噗噗"};
    if (!player.HasRoomForCopies(pomm->CharaId, request.PlusCount))
        throw StandIn::Refusal{.message = "它的加成已经满了"};
    if (request.UseTicket) {
        player.Require(Net::ItemType::CharaPlusTicket, request.PlusCount);
        response.UserCharaPlusTickets = TakeSoonest(player.UserCharaPlusTickets, std::size_t(request.PlusCount));
    } else player.Pay(Net::ItemType::Gold, request.UseGold);
    response.ResultRewardChara = player.GivePomm(pomm->CharaId, request.PlusCount);
}

static const StandIn::Scripts STACK_PLUS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaStackPlusApi>(&StackPlus);
});

}

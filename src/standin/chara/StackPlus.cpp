/*
 * Raises a pomm by one or more copies. StackPlus checks the pomm, the count and the room first,
 * then takes tickets or gold, and gives the copies last, so that a refused request gives nothing.
 */
#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaStackPlus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// Puts copies on a pomm, for tickets or for gold.
namespace Orbwell {

// While there is a discount for his kind, it is what the game tells of it.
static int PriceOfCopy(int charaId) {
    for (const Net::Chara& kind : Catalogue::Charas())
        if (kind.Id == charaId && kind.StackPlusDiscountEndAt.ToUtc() > DateTime::UtcNow())
            return kind.GoldForStackPlus;
    Net::UserTopResponse all;
    // Without a running discount the price is the same for all kinds and comes from the file.
    StandIn::I().ReadFile(Net::UserTopApi().Path, all);
    return all.RequiredGoldForStackPlus;
}

static void StackPlus(const Net::CharaStackPlusRequest& request, Net::CharaStackPlusResponse& response) {
    Player& player = ThePlayer();
    const auto pomm = std::ranges::find(player.UserCharas, request.UserCharaId, &Net::UserChara::Id);
    // A count below 1 is refused here because both the price and the number of tickets are worked
    // out from it.
    if (pomm == player.UserCharas.end() || request.PlusCount < 1) throw StandIn::Refusal{.message = "没有这只噗噗"};
    if (!player.HasRoomForCopies(pomm->CharaId, request.PlusCount))
        throw StandIn::Refusal{.message = "它的加成已经满了"};
    if (request.UseTicket) {
        player.Require(Net::ItemType::CharaPlusTicket, request.PlusCount);
        response.UserCharaPlusTickets = TakeSoonest(player.UserCharaPlusTickets, std::size_t(request.PlusCount));
    } else {
        // The game sends the sum that it has shown. At 500 a copy, 3 copies must come with 1500.
        // If a discount ended meanwhile, the sums differ and he is asked to look again rather than
        // charged another price.
        if (request.UseGold != PriceOfCopy(pomm->CharaId) * request.PlusCount)
            throw StandIn::Refusal{.message = "价格有变化，\n请重新打开看看吧"};
        player.Pay(Net::ItemType::Gold, request.UseGold);
    }
    response.ResultRewardChara = player.GivePomm(pomm->CharaId, request.PlusCount);
}

static const StandIn::Scripts STACK_PLUS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaStackPlusApi>(&StackPlus);
});

}

/*
 * Runs a wait of two minutes that ends in 150 coins. Begin starts it, the answer for the street
 * shows it, and Receive hands out the coins. One kept reward carries the state: null for a
 * newcomer, status 1 from the start until the coins are fetched, and 0 afterwards.
 */
#include "standin/town/CharaReward.h"
#include "model/edition/YbUserShare.h"
#include "model/player/RewardData.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/world/Newcomer.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int SECONDS_TO_REWARD = 120;
constexpr int COINS = 150;

SERIALIZER(CharaReward, Reward)

CharaReward& CharaReward::I() { return StandIn::I().Kept<CharaReward>("charareward"); }

Shared<Net::YbUserCharaReward> CharaReward::Begin() {
    // Status stays 1 beyond EndTime, so a reward that is ready but not fetched is returned as it
    // is and its time doesn't start over.
    if (Reward && Reward->Status == 1) return Reward;
    Reward = std::make_shared<Net::YbUserCharaReward>();
    Reward->Status = 1;
    Reward->EndTime = DateTime::Now().AddSeconds(SECONDS_TO_REWARD);
    return Reward;
}

static void Receive(const Net::YbUserCharaRewardReceiveRequest&, Net::YbUserCharaRewardReceiveResponse& response) {
    const auto reward = CharaReward::I().Reward;
    if (!reward || !reward->CanReceive()) throw StandIn::Refusal{.message = "还没有准备好"};
    // The pointer is shared with the kept record, so this closes the reward there, and the next
    // Begin makes a new one.
    reward->Status = 0;
    Net::Item coins;
    coins.Type = Net::ItemType::Coin;
    coins.Amount = COINS;
    response.TreasuresReward = {coins};
    response.ResultCharas = ThePlayer().Give(response.TreasuresReward);
}

static const StandIn::Scripts CHARA_REWARD_SCRIPTS([](StandIn& standIn) {
    ForNewcomers(standIn, [] { CharaReward::I().Reward = nullptr; });
    standIn.On<Net::YbUserCharaRewardReceiveApi>(&Receive);
    standIn.Also<Net::StreetTopApi>(
        [](const auto&, Net::StreetTopResponse& response) { response.YbUserCharaReward = CharaReward::I().Reward; });
});

}

/*
 * Sends parades and follows the points they take, the treasures they bring and the bubbles that
 * announce their rewards. It also checks the upper bound of the points.
 */
#include "data/DataWorld.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/StreetParade.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/AskStandIn.h"
#include "standin/town/Shopping.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using ParadesTest = DataWorld;

TEST_F(ParadesTest, TakeThePointsThatTheyCost) {
    ThePlayer().UserParadePoint->Point = 250;
    ThePlayer().UserTreasures = {};
    // Each parade takes 100 points: 250 become 150, then 50. The treasures were emptied before,
    // and each parade still has to bring exactly one.
    for (const int left : {150, 50}) {
        const auto parade = AskStandIn(Net::StreetParadeApi());
        EXPECT_EQ(parade.UserParadePoint->Point, left);
        EXPECT_EQ(parade.GetTreasures.size(), 1u);
        for (const Net::Item& reward : parade.Rewards)  // as many as he has seen go by
            if (reward.Type == Net::ItemType::Ticket || reward.Type == Net::ItemType::Treasure)
                EXPECT_EQ(parade.GetBubbleCount(reward.Type), reward.Amount);
    }
    // However many are given, the balance stops at 9999.
    EXPECT_EQ(GiveParadePoints(1'000'000)->Point, 9999);
}

}

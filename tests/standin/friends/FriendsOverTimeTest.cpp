#include "data/DataWorld.h"
#include "model/player/Badge.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/social/Friend.h"
#include "model/social/TicketRequest.h"
#include "standin/AskStandIn.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

using FriendsOverTimeTest = DataWorld;

TEST_F(FriendsOverTimeTest, TicketsAndWishesRunOutAndSomebodyWishesForOneAgain) {
    const auto open = [this](TimeSpan later) {
        now += later;
        const auto requests = AskStandIn(Net::TicketRequestListApi()).Requests;
        Net::Badge badge;
        StandIn::I().Count(badge);
        EXPECT_EQ(badge.TotalTicketRequestCount, int(requests.size()));
        return requests.size();
    };
    EXPECT_EQ(open({}), 5u);
    EXPECT_EQ(open(TimeSpan::FromHours(12)), 2u);
    EXPECT_EQ(open(TimeSpan::FromDays(60)), 0u);
    EXPECT_EQ(open(TimeSpan::FromHours(1)), 1u);
}

TEST_F(FriendsOverTimeTest, FriendsBeginTheCastlesWeekWithNothingAndComeBackToGetFurther) {
    AskStandIn(Net::TicketRequestListApi());
    now = DateTime::Now().Date().AddDays(4).ToUtc();  // a new week's first moment, where the player is
    std::string best;
    for (int day = 0; day < 4; ++day, now += TimeSpan::FromDays(1)) {
        const auto ranking = AskStandIn(Net::ScoreAttackFriendRankingApi()).RankingUsers;
        best += fmt::format("{}, ", ranking.empty() ? 0 : ranking[0].Score);
        for (const Net::Friend& who : Roster::I().Friends()) {
            EXPECT_LE(who.LastLoginAt.ToUtc(), now);
            EXPECT_LT((now - who.LastLoginAt.ToUtc()).TotalDays(), 3);
        }
    }
    EXPECT_EQ(best, "0, 106700, 160050, 213400, ");
}

}

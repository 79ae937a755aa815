/*
 * Shares again and again and counts the presents with the share's thank-you comment: three shares
 * in a day bring one each, a fourth brings none, and a day later the count goes on.
 */
#include "data/DataWorld.h"
#include "model/edition/YbShareUp.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"

using namespace Orbwell;

namespace {

using SharesTest = DataWorld;

TEST_F(SharesTest, ThreeADayBringATicket) {
    const auto share = [] {
        AskStandIn(Net::YbShareUpApi());
        return std::ranges::count(Presents::I().Waiting, "分享的谢礼", &Net::UserPresent::Comment);
    };
    for (const int tickets : {1, 2, 3, 3}) EXPECT_EQ(share(), tickets);
    now += TimeSpan::FromDays(1);
    EXPECT_EQ(share(), 4);
}

}

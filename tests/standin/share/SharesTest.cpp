#include "data/DataWorld.h"
#include "model/edition/YbShareUp.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"

using namespace Orbwell;

namespace {

using SharesTest = DataWorld;

TEST_F(SharesTest, ThreeADayBringATicket) {
    const std::size_t before = Presents::I().Waiting.size();
    for (const int tickets : {1, 2, 3, 3}) {
        AskStandIn(Net::YbShareUpApi());
        EXPECT_EQ(int(Presents::I().Waiting.size() - before), tickets);
    }
    now += TimeSpan::FromDays(1);
    AskStandIn(Net::YbShareUpApi());
    EXPECT_EQ(Presents::I().Waiting.size() - before, 4u);
}

}

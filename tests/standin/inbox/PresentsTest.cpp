#include "data/DataWorld.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"

using namespace Orbwell;

namespace {

using PresentsTest = DataWorld;
using Ids = std::vector<std::uint64_t>;

TEST_F(PresentsTest, TheLatestComesFirstAndWhatHasBeenThrownAwayHoldsNoneUp) {
    auto& waiting = Presents::I().Waiting;
    waiting = {};
    const auto send = [&](std::optional<DateTime> expireAt) {
        Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", expireAt);
        return waiting[waiting.size() - 1].Id;
    };
    const std::uint64_t old = send(now.AddHours(-25)), first = send({}), latest = send({});
    Ids listed;
    for (const auto& present : AskStandIn(Net::PresentListApi()).Presents) listed.push_back(present.Id);
    EXPECT_EQ(listed, (Ids{latest, first}));

    Net::PresentReceiveApi all;
    all.Param.Ids = {old, first, latest};  // of a list that was seen before
    const auto received = AskStandIn(all).ReceivedIds;
    EXPECT_EQ(Ids(received.begin(), received.end()), (Ids{first, latest}));
}

}

/*
 * Follows which games the street offers while they are played, within a day and from one day to
 * the next.
 */
#include "data/DataWorld.h"
#include "model/town/StreetGame.h"
#include "model/town/StreetTop.h"
#include "standin/AskStandIn.h"

using namespace Orbwell;

namespace {

using StreetGamesTest = DataWorld;

TEST_F(StreetGamesTest, EachComesOnceADay) {
    const auto offered = [] {
        const auto street = AskStandIn(Net::StreetTopApi());
        return std::tuple(street.TapGame ? street.TapGame->Id : 0, bool(street.BackgroundCharaGame),
                          street.HiddenChara->Count);
    };
    const auto play = [](int id, bool isAnnounced) {
        Net::MiniGameStartApi start;
        Net::MiniGameFinishApi finish;
        start.Param.Id = finish.Param.Id = id;
        finish.Param.Score = 1;
        if (isAnnounced) AskStandIn(start);
        AskStandIn(finish);
    };
    const auto first = offered();
    EXPECT_EQ(first, std::tuple(401, true, 2));
    play(401, true);
    // Id 302 is the hidden pomm, found twice a day: the count falls from 2 to 1 here and to 0 with
    // the next one. It finishes without a start, unlike the tap games 401 and 402.
    play(302, false);
    EXPECT_EQ(offered(), std::tuple(402, true, 1));
    for (const auto& [id, isAnnounced] : {std::pair(402, true), {301, false}, {302, false}}) play(id, isAnnounced);
    EXPECT_EQ(offered(), std::tuple(0, false, 0));
    now += TimeSpan::FromDays(1);
    EXPECT_EQ(offered(), first);
    // Only 401 is played on this day, so the next day goes on with 402.
    play(401, true);
    now += TimeSpan::FromDays(1);
    EXPECT_EQ(std::get<0>(offered()), 402) << "whoever plays once a day";
}

}

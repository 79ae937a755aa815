/*
 * Checks on which days the castle offers its treasure change and its training time, and that each
 * can be used once a day. The tests open the castle, move the shared clock and compare what the
 * map tells before and after a use.
 */
#include "data/DataWorld.h"
#include "model/map/AttractionTop.h"
#include "model/ranking/ScoreAttack.h"
#include "model/shop/LimitedTermItem.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "standin/AskStandIn.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/TrainingTime.h"
#include "standin/scoreattack/TreasureChange.h"

using namespace Orbwell;

namespace {

class TreasureChangeTest : public DataWorld {
protected:
    // The map's answer carries a transform only while the change can be used or is still to come.
    static bool IsTold() {
        Net::AttractionTopResponse map;
        map.Unpack(StandIn::I().Answer({.url = "/api/attraction/top?guideId=1"}).body);
        return !map.LotteryTreasureTransforms.empty();
    }
};

// Nothing is told on the first two days. After the game on the third it is told once more, as one
// day is left; after that on the fourth it is not.
TEST_F(TreasureChangeTest, EndsTheWeekWithAGameADayAndPromisesNoneAfterIt) {
    StandInMap::Castle().CanPlay = true;
    std::string days;
    for (int day = 0; day < 4; ++day, now += TimeSpan::FromDays(1)) {
        if (IsTold()) days += "told, ";
        if (StandInCastle::UseTreasureChange(1)) days += "used, ";
        days += IsTold() ? "once more; " : "no more; ";
    }
    EXPECT_EQ(days, "no more; no more; told, used, once more; told, used, no more; ");
}

// The castle has one sign, and that of a training comes first.
TEST_F(TreasureChangeTest, ATrainingIsToldOnlyWhileItCanBeUsed) {
    StandInMap::Castle().CanPlay = true;
    StandInCastle::GiveTrainingTime();
    std::string told;
    const auto look = [&] {
        Net::AttractionTopApi map;
        map.Param.GuideId = 1;
        told += AskStandIn(map).LimitedTermItems.empty() ? "no, " : "yes, ";
    };
    look();
    StandInCastle::UseTrainingTime(1);
    look();
    // Looks one day later, when the training can be used again, and two days after that, when it
    // is over.
    for (const int days : {1, 2}) now += TimeSpan::FromDays(days), look();
    EXPECT_EQ(told, "yes, no, yes, no, ");
}

// So that it may be played earlier on the next one.
TEST_F(TreasureChangeTest, ADayEndsAtMidnight) {
    // The second game comes an hour after the first, on the same day, and is refused. The third
    // comes only 12 hours later but past midnight, so it is allowed. Both are used in the same
    // hour, so neither takes the other's place.
    StandInMap::Castle().CanPlay = true;
    StandInCastle::GiveTrainingTime();
    EXPECT_FALSE(IsTold());
    std::string games;
    for (const int hours : {48, 1, 12}) {  // 20:00 and 21:00, and then 9:00 on the last day
        now += TimeSpan::FromHours(hours);
        games += fmt::format("{} {}, ", StandInCastle::UseTreasureChange(1), StandInCastle::UseTrainingTime(1));
    }
    EXPECT_EQ(games, "true 100, false 0, true 100, ");
}

}

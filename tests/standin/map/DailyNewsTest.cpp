/*
 * Checks what a player is met with when he opens the map on a new day: boards of login gifts, a
 * pomm for newcomers and the opening shows. The tests move the shared clock by days and turn the
 * answers into text, so a whole week's course is compared at once. Fetching the gifts changes
 * which shows the map announces next.
 */
#include "data/DataWorld.h"
#include "model/account/UserLoginBonus.h"
#include "model/map/AttractionTop.h"
#include "model/map/OpeningDirection.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/stage/AttractionFinish.h"
#include "standin/AskStandIn.h"
#include "standin/map/DailyNews.h"

using namespace Orbwell;

namespace {

class DailyNewsTest : public DataWorld {
protected:
    // Joins the names of the shows in the order of the answer. Each is followed by a space, hence
    // the one at the end of the expected texts.
    static std::string Announced() {
        std::string assets;
        Net::AttractionTopResponse map;
        map.Unpack(StandIn::I().Answer({.url = "/api/attraction/top?guideId=1"}).body);
        for (const auto& direction : map.OpeningDirections) assets += direction.AssetName + " ";
        return assets;
    }
};

// The second board runs from day two to day four: one present, two presents, then the pomm with id
// 2, after which it has no next rewards. On day five the usual board is alone again.
TEST_F(DailyNewsTest, ANewcomerIsWelcomedWithPresentsAndAPommFromHisSecondDayOn) {
    std::string days;
    for (int day = 0; day < 5; ++day, now += TimeSpan::FromDays(1)) {
        const auto bonus = AskStandIn(Net::UserLoginBonusApi());
        days += fmt::format("{} boards", bonus.LoginBonus.size());
        if (bonus.AddPresentCount > 0) days += fmt::format(", {} presents", bonus.AddPresentCount);
        for (const Net::LoginBonus& board : bonus.LoginBonus)
            for (const Net::ResultRewardChara& pomm : board.ResultRewardCharas)
                days += fmt::format(", {}", pomm.CharaId);
        if (bonus.LoginBonus.size() > 1 && bonus.LoginBonus[1].NextRewards.empty()) days += ", the last";
        days += "; ";
    }
    EXPECT_EQ(days, "1 boards; 2 boards, 1 presents; 2 boards, 2 presents; 2 boards, 2, the last; 1 boards; ");
}

TEST_F(DailyNewsTest, AClockThatWasAheadCostsNoMoreThanADay) {
    const auto boards = [this](int days) {
        now += TimeSpan::FromDays(days);
        Net::AttractionTopApi map;
        map.Param.GuideId = 1;
        // Behaves as a phone does and asks for the gifts only when the date told with the map has
        // come.
        const bool isDue = AskStandIn(map).LoginBonusDate.ToUtc() <= now;
        return isDue ? AskStandIn(Net::UserLoginBonusApi()).LoginBonus.size() : 0;
    };
    EXPECT_GT(boards(30), 0u);
    EXPECT_EQ(boards(-30), 0u);
    // The last gifts were fetched at a time that now lies 30 days ahead. Even so they must be due
    // again from the next day on.
    for (int day = 0; day < 3; ++day) EXPECT_GT(boards(1), 0u);
}

TEST_F(DailyNewsTest, EachDayHasItsShowAndAGreatMissionItsOwnOnceItIsAchieved) {
    EXPECT_EQ(Announced(), "opening_guide ");
    now += TimeSpan::FromDays(1);
    EXPECT_EQ(Announced(), "opening_guide opening_mission ");

    Net::AttractionFinishApi win;
    win.Param.StageId = 11001;
    win.Param.MissionValue = 1000;
    for (int wins = 0; wins < 25; ++wins) AskStandIn(win);
    // The show of the achieved mission is announced here and once more below, so asking for it
    // does not use it up.
    EXPECT_EQ(Announced(), "opening_mission_done ");  // the day's gifts come before the rest
    AskStandIn(Net::UserLoginBonusApi());
    EXPECT_EQ(Announced(), "opening_guide opening_mission opening_mission_done ");
}

}

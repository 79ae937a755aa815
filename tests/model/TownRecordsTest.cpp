/*
 * Checks the town's records: bonus texts of buildings, opening times of passers-by, how long
 * visitors stay, parade bubbles and rewards. Kinds of bonus are looked up by id in the shared
 * data, so they must be saved before a level is asked for its text.
 */
#include "data/DataWorld.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/BuildingCorrectionData.h"
#include "model/edition/YbUserShare.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/BuildingLevel.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetGame.h"
#include "model/town/StreetParade.h"

using namespace Orbwell;
using namespace Orbwell::Net;

namespace {

using TownRecordsTest = DataWorld;

TEST_F(TownRecordsTest, ALevelTellsItsFirstBonus) {
    BuildingCorrection kind;
    kind.Id = 4;
    kind.Description = "Exp +{0}";
    kind.RoundValue = 0.1f;
    kind.Unit = "%";
    GlobalDataManager::I()->Data.BuildingCorrection.Save(std::make_shared<BuildingCorrection>(kind));

    BuildingLevel level;
    EXPECT_EQ(level.GetCorrectionPrefix(true), "");
    level.Corrections = {BuildingCorrectionInfo(), BuildingCorrectionInfo()};
    level.Corrections[0].Type = 4;
    level.Corrections[0].Params = {15};
    level.Corrections[1].PrefixDescription = "Sundays";
    // Only the first bonus is told, so Sundays doesn't show.
    EXPECT_EQ(level.GetCorrectionPrefix(true), "");
    // Type 4 finds the saved kind, 15 * 0.1 = 1.5 goes into {0}, and the unit follows.
    EXPECT_EQ(level.GetCorrectionText(false), "Exp +1.5%");
    level.Corrections[0].PrefixDescription = "Always";
    EXPECT_EQ(level.GetCorrectionPrefix(true), "Always\n");
    level.Corrections[0].Type = 99;  // of which nobody has told us
    EXPECT_EQ(level.GetCorrectionText(true), "");
}

TEST_F(TownRecordsTest, WhoPassesBehindTheHousesComesOnlyInHisTime) {
    const DateTime noon(2024, 5, 1, 12);
    BackgroundCharaGame game;
    // Without a type there is no game at all, while a type without dates is open.
    EXPECT_FALSE(game.IsOpen(noon));
    game.MiniGameType = MiniGameType::LeftToRightChara;
    EXPECT_TRUE(game.IsOpen(noon));
    // Both ends are included, so a span of no length is open for its one moment.
    game.StartAt = game.EndAt = noon;
    EXPECT_TRUE(game.IsOpen(noon));
    EXPECT_FALSE(game.IsOpen(noon.AddSeconds(1)));
    EXPECT_FALSE(game.IsOpen(noon.AddSeconds(-1)));
}

TEST_F(TownRecordsTest, AVisitorStaysForHisSeconds) {
    ResponseCharaQuest visit;
    visit.ExpireSec = 100;
    visit.ExpireStartTime = GlobalDataManager::I()->Time.CurrentUnixTime() - ResponseCharaQuest::EARLY_SEC;
    // The clock may tick between setting and asking, hence the tolerance of a second.
    EXPECT_NEAR(visit.GetRemainTime(), 70, 1);
}

TEST_F(TownRecordsTest, BothKindsOfParadeCountTheirBubbles) {
    ParadeBubble coins, exp;
    coins.ItemType = ItemType::Coin;
    coins.Count = 3;
    exp.ItemType = ItemType::CharaExp;
    exp.Count = 2;
    ParadeScene floats, fireworks;
    floats.BubbleItems = {coins, exp};
    fireworks.BubbleItems = {coins};
    StreetSpecialParadeResponse parade;
    parade.SceneInfo = {floats, fireworks};
    // 3 coins in each of two scenes make 6; the 2 of CharaExp are left out.
    EXPECT_EQ(parade.GetBubbleCount(ItemType::Coin), 6);
    EXPECT_EQ(parade.GetBubbleCount(ItemType::Ticket), 0);
    EXPECT_FALSE(parade.GetUser());  // nothing has changed
}

TEST_F(TownRecordsTest, ARewardWaitsForItsTime) {
    YbUserCharaReward reward;
    // The half second covers the time until the check, as the rest is cut to whole seconds. Hours
    // run past 24 instead of turning into days.
    reward.EndTime = DateTime::Now().AddHours(26).AddSeconds(0.5);
    EXPECT_EQ(reward.LastTimeStr(), "<size=20>26:00:00</size>");
    reward.EndTime = DateTime::Now();
    EXPECT_FALSE(reward.CanReceive());  // there is none
    reward.Status = 1;
    EXPECT_TRUE(reward.CanReceive());
}

}

/*
 * Checks stage and map records: standby bonuses found through the cached data, mission texts,
 * expiry by the game's clock, retries and the copy of a direction for attractions. Tests that need
 * the game's data or time call Boot first, while the others work on bare records.
 */
#include "core/scene/GameWorld.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/StageData.h"
#include "model/event/EventItemResult.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Map.h"
#include "model/map/OpeningDirection.h"
#include "model/map/StandbyBonus.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"

using namespace Orbwell;

namespace {

using StageRecordTest = GameWorld;

TEST_F(StageRecordTest, StandByBonusesAreLookedUpAsFarAsTheyAreKnown) {
    ASSERT_TRUE(Boot());
    const auto forAll = std::make_shared<Net::StandbyBonus>();
    forAll->Id = 2;
    forAll->TargetType = std::int16_t(Net::StandbyBonusTargetType::AllMember);
    GlobalDataManager::I()->Data.StandbyBonus.Save(forAll);

    Net::Stage stage;
    stage.StandbyCharas = {7, 8, 9};  // nothing is told of the last
    for (const auto& [charaId, bonusIds] : {std::pair(7, std::vector{5}), {8, {5, 2}}}) {
        Net::StandbyChara chara;
        chara.CharaId = charaId;
        for (const int id : bonusIds) chara.StandyBonusParams.Add({.Id = id});
        stage.StandbyCharaData.Add(chara);
    }
    // Bonus 5 was never saved, so null holds its place and the list still matches the ids one to
    // one.
    EXPECT_EQ(stage.GetStandByBonus(8), (std::vector<Shared<Net::StandbyBonus>>{nullptr, forAll}));
    EXPECT_TRUE(stage.GetStandByBonus(9).empty());
    // 7 has only the unknown bonus, 9 has no data and 6 isn't in the stage, which leaves 8 with
    // its bonus for all members.
    for (const int charaId : {6, 7, 8, 9}) EXPECT_EQ(stage.IsMemberTargetStandbyChara(charaId), charaId == 8);
}

TEST(StageClearMissionTest, TargetsAreToldWithSeparators) {
    Net::StageClearMission mission;
    mission.TargetValue2 = 1234567;
    // Without a format the text is empty rather than a bare number.
    EXPECT_EQ(mission.GetClearStar2Text(), "");
    mission.FormatText = "得到{0}分";
    EXPECT_EQ(mission.GetClearStar2Text(), "得到1,234,567分");
}

TEST_F(StageRecordTest, BannersDirectionsAndEventsEachEndByTheirOwnRule) {
    ASSERT_TRUE(Boot());
    // The clock stands still because the cases differ by as little as half a second. The guard
    // sets it back even if the test leaves early.
    SetDeviceClock([now = DateTime::UtcNow()] { return now; });
    const Guard running([] { SetDeviceClock({}); });
    GlobalDataManager::I()->Time.IsStopCountDown = false;
    constexpr struct {
        double secondsLeft;
        bool banner, direction, event;
    } CASES[] = {{1, false, false, false}, {0, true, false, false}, {-0.5, true, true, false}, {-1, true, true, true}};
    // At the end itself the banner is already over; the direction is over once the end has passed,
    // and the event not after half a second but after a full one.
    for (const auto& over : CASES) {
        const DateTime end = GlobalDataManager::I()->Now() + TimeSpan::FromSeconds(over.secondsLeft);
        const Net::AttractionResult result{
            .EventResult = std::make_shared<Net::EventResult>(Net::EventResult{.EndAt = end}), .EnableRetry = true};
        EXPECT_EQ(Net::MapBanner{.ExpireAt = end}.IsExpire(), over.banner) << over.secondsLeft;
        EXPECT_EQ(Net::OpeningDirection{.EndAt = end}.IsExpire(), over.direction) << over.secondsLeft;
        EXPECT_EQ(result.CanRetry(), !over.event) << over.secondsLeft;
    }
}

TEST(AttractionResultTest, OnlyAStageOfTheMapIsRetriedWithoutTheServersLeave) {
    Net::AttractionResult result;
    EXPECT_TRUE(result.CanRetry());
    result.ScoreAttackResult = std::make_shared<Net::ScoreAttackResult>();
    // A score attack needs EnableRetry, which is left unset here.
    EXPECT_FALSE(result.CanRetry());
}

TEST(AttractionDirectionTest, ItsCopyHasOnlyWhatTheAttractionsShow) {
    const Net::AttractionDirection won{
        .ClearStartAmount = 3, .OpenStageIds = {12001}, .OpenLocationIds = {12}, .OpenGuideIds = {2}};
    const auto copy = won.CopyForAttractions();
    EXPECT_TRUE(won.IsShowMapStage() && copy->IsShowMapAttraction());
    // The copy loses the open stages and guides, while the original still has its stage to show.
    EXPECT_FALSE(copy->IsShowMapStage() || copy->IsOpenStage());
    EXPECT_FALSE(copy->OpenGuideIds) << "they came without their pictures";
}

}

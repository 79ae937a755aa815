#include "core/scene/GameWorld.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/map/Stage.h"
#include "model/map/StageClearMission.h"
#include "model/map/StandbyBonus.h"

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
    EXPECT_EQ(stage.GetStandByBonus(8), (std::vector<std::shared_ptr<Net::StandbyBonus>>{nullptr, forAll}));
    EXPECT_TRUE(stage.GetStandByBonus(9).empty());
    for (const int charaId : {6, 7, 8, 9}) EXPECT_EQ(stage.IsMemberTargetStandbyChara(charaId), charaId == 8);
}

TEST(StageClearMissionTest, TargetsAreToldWithSeparators) {
    Net::StageClearMission mission;
    mission.TargetValue2 = 1234567;
    EXPECT_EQ(mission.GetClearStar2Text(), "");
    mission.FormatText = "得到{0}分";
    EXPECT_EQ(mission.GetClearStar2Text(), "得到1,234,567分");
}

}

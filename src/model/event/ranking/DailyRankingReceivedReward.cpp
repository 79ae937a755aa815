#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingReceivedReward, EventId, DailyEventId, Type, LogoAsset, Day, Score, Rank, GroupTotalCombo,
           EnemyClearCount, DailyRankingEventEnemy, RankingPoint, AdditionalRankingPoint, Items, ResultRewardCharas,
           SeId, KoloTimeLine)
SERIALIZER(DailyRankingEventEnemy, Name, DisplayName, CharaSpriteAsset, EnemyInfoCharaSpriteAsset, CharaModelAsset,
           Level, PrevHp, CurrentHp, MaxHp, IsAppearance, IsComplete, IsStacked)
SERIALIZER(DailyRankingReward, RequireBorder, RewardText, Items)
SERIALIZER(DailyRankingEventResult, DailyEndAt, RankingFixAt, GroupTotalCombo, RankingPoint, DailyRankingEventEnemy,
           AdditionalRankingPoint, AchievedMissions)
SERIALIZER(DailyRankingMission, Mission, RankingPoint)

bool DailyRankingEventResult::IsRankingFix() const { return RankingFixAt < GlobalDataManager::I()->Now(); }

int DailyRankingEventResult::TotalMissionAchievePoint() const {
    int total = 0;
    for (const DailyRankingMission& mission : AchievedMissions) total += mission.RankingPoint;
    return total;
}

}

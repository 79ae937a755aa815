/*
 * Serializes the rewards and results of a ranking day, and does the small sums for showing them.
 * Rewards are laid out in rows: GetRowCount tells how many there are, and GetItemRow fetches each
 * by its index from 0. Whether a day is over is decided by comparing its times through
 * GlobalDataManager.
 */
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "data/GlobalDataManager.h"
#include "model/player/Item.h"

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

int DailyRankingReward::GetRowCount(int maxColumn) const { return (int(Items.size()) + maxColumn - 1) / maxColumn; }

// With 7 items and 3 columns, row 1 holds items 3 to 5 and row 2 only item 6. A row past the end
// comes back empty.
List<Item> DailyRankingReward::GetItemRow(int row, int maxColumn) const {
    List<Item> items;
    for (int i = row * maxColumn; i < std::min((row + 1) * maxColumn, int(Items.size())); ++i)
        items.Add(Items.Share(std::size_t(i)));
    return items;
}

// Asked anew on each call, so the answer can change while the result itself stays the same.
bool DailyRankingEventResult::IsExpire() const { return GlobalDataManager::I()->IsOver(DailyEndAt); }
bool DailyRankingEventResult::IsRankingFix() const { return GlobalDataManager::I()->IsOver(RankingFixAt); }

// Counts the missions only; RankingPoint and AdditionalRankingPoint aren't in it.
int DailyRankingEventResult::TotalMissionAchievePoint() const {
    int total = 0;
    for (const DailyRankingMission& mission : AchievedMissions) total += mission.RankingPoint;
    return total;
}

}

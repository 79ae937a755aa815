/*
 * Names the fields of the rewards for a day and for the whole match, and splits a reward's items
 * into rows. GetRowCount tells how many rows there are, and GetItemRow fetches one of them,
 * counted from 0.
 */
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/player/Item.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventReceivedDailyReward, EventId, DayId, ResultType, MyTeamDailyResult, RivalTeamDailyResult,
           MyRankUser, Reward, ResultRewardCharas, SeId, EventPointRewards, ChallengeBadgeAsset)
SERIALIZER(TeamMatchEventReceivedTotalReward, EventId, Point, Reward, ResultRewardCharas, SeId)
SERIALIZER(TeamMatchEventReward, RequireBorder, RewardText, Items, EventPointReward)
SERIALIZER(TeamMatchEventPointReward, Type, Point)

int TeamMatchEventReward::GetRowCount(int maxColumn) const { return (int(Items.size()) + maxColumn - 1) / maxColumn; }

// With 7 items in 3 columns there are (7 + 2) / 3 = 3 rows; row 2 starts at item 6 and holds one
// item. A row past the end is empty. maxColumn must be above 0.
List<Item> TeamMatchEventReward::GetItemRow(int rowNumber, int maxColumn) const {
    List<Item> row{std::initializer_list<Item>()};
    const std::size_t start = std::size_t(rowNumber * maxColumn);
    for (std::size_t i = start; i < std::min(start + std::size_t(maxColumn), Items.size()); ++i)
        row.Add(Items.Share(i));
    return row;
}

}

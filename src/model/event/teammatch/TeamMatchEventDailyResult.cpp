/*
 * Sums up the event points of a day in a team match and turns a result round for the other team.
 * The total runs over every reward, while the points of one kind come from a search by type.
 */
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "core/util/Collections.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventDailyResult, ChallengePoint, RankPoint, MissionSteps)
SERIALIZER(TeamMatchEventDailyRecord, DayId, EntryStatus, RankUsers, ResultType, MyTeamDailyResult,
           RivalTeamDailyResult, EventPointRewards)

int TeamMatchEventDailyRecord::TotalEventPoint() const {
    // Entries of the same kind all count here: two rank rewards of 10 and 5 give 15, though
    // RankPoint gives 10.
    int points = 0;
    for (const TeamMatchEventPointReward& reward : EventPointRewards) points += reward.Point;
    return points;
}

int TeamMatchEventDailyRecord::PointOf(TeamMatchEventPointRewardType type) const {
    const auto reward =
        Find(EventPointRewards, [type](const TeamMatchEventPointReward& each) { return each.Type == type; });
    return reward ? reward->Point : 0;
}

TeamMatchEventDailyResultType TeamMatchEventDailyRecord::GetOpponentResult(TeamMatchEventDailyResultType myResult) {
    using Result = TeamMatchEventDailyResultType;
    switch (myResult) {
        case Result::Win: return Result::Lose;
        case Result::Lose: return Result::Win;
        case Result::Draw: return Result::Draw;
    }
    // Reached by a number that names no result, such as the 0 that a record's ResultType starts
    // with.
    throw std::out_of_range(fmt::format("myResult: {}", int(myResult)));
}

}

#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

enum class DailyRankingEventEntryStatus : int;
struct TeamMatchEventPointReward;
struct TeamMatchEventRankUser;

ENUM(TeamMatchEventDailyResultType, int, Win = 1, Lose = 2, Draw = 3)
ENUM(TeamMatchEventPointRewardType, int, DailyRank = 1, DailyResult = 2, ChallengeMission = 3)

// What one team has reached on a day.
struct TeamMatchEventDailyResult : Model<TeamMatchEventDailyResult> {
    int ChallengePoint = 0;
    int RankPoint = 0;
    List<int> MissionSteps;  // cleared, in each challenge

    int GetTotalPoint() const { return ChallengePoint + RankPoint; }
};

// A day of a match, from the side of the player's team.
struct TeamMatchEventDailyRecord : Model<TeamMatchEventDailyRecord> {
    int DayId = 0;
    DailyRankingEventEntryStatus EntryStatus{};
    List<TeamMatchEventRankUser> RankUsers;
    TeamMatchEventDailyResultType ResultType{};
    Shared<TeamMatchEventDailyResult> MyTeamDailyResult;
    Shared<TeamMatchEventDailyResult> RivalTeamDailyResult;
    List<TeamMatchEventPointReward> EventPointRewards;

    // ---- The event points of the day. Of each kind only the first entry counts, but for the sum

    int TotalEventPoint() const;
    int RankPoint() const { return PointOf(TeamMatchEventPointRewardType::DailyRank); }
    int ResultPoint() const { return PointOf(TeamMatchEventPointRewardType::DailyResult); }
    int ChallengeMissionPoint() const { return PointOf(TeamMatchEventPointRewardType::ChallengeMission); }

    // What a result is for the other team. Throws where it is none.
    static TeamMatchEventDailyResultType GetOpponentResult(TeamMatchEventDailyResultType myResult);

private:
    int PointOf(TeamMatchEventPointRewardType type) const;
};

}

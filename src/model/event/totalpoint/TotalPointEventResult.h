#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct InGameChanceTime;
struct ProgressValue;
struct ResultTotalPointEventReward;
struct StageClearMission;
struct StageMission;
struct TeamBonus;
struct TotalPointEventChallenge;
struct TotalPointEventResultPointData;
struct TotalPointEventReward;
struct TotalPointEventSubChallenge;
struct UserEventItem;

// What a play has brought in an event whose points add up. The points before and after it are those of the event, or
// of the mission that is open.
struct TotalPointEventResult : Model<TotalPointEventResult> {
    int Point = 0;
    int PreviousPoint = 0;
    int NextPoint = 0;  // what a mission wants
    int AcquirePoint = 0;
    List<ProgressValue> ChallengeMissionProgressValues;  // by its conditions
    List<TotalPointEventReward> Rewards;                 // the whole way after the play, by points
    List<ResultTotalPointEventReward> ResultRewards;
    Shared<InGameChanceTime> ChanceTime;
    bool BackgroundAssetChanged = false;
    List<TotalPointEventResultPointData> AcquiredPoints;
    List<UserEventItem> UserEventItems;
    Shared<StageMission> ChallengeMission;
    Shared<StageClearMission> ChallengeClearMission;
    List<int> TeamPoints;
    Shared<Net::TeamBonus> TeamBonus;
    int NextRewardId = 0;  // of the one that was next before the play; below 0: the player had all
    int NextCharaId = 0;
    Shared<TotalPointEventChallenge> EventChallenge;
    List<TotalPointEventSubChallenge> EventSubChallenges;
    List<int> IntParams;
    List<std::string> StringParams;

    bool IsReward() const { return NextRewardId >= 0; }
    bool HasReward() const { return !ResultRewards.empty(); }

    // ---- Where points lie between two rewards. One whose place they have just reached lies behind them.

    int GetPrevPoint(int targetPoint) const;                              // 0 before the first
    int GetNextPoint(int targetPoint) const;                              // the last one's, once all are behind
    int GetRewardIndex(int targetPoint, bool isIncludeRewardType) const;  // the latter: a mission right there is ahead

    int PrevGaugeStartPoint() const { return GetPrevPoint(PreviousPoint); }

    // ---- By what the player has

    int GetSpecialMissionClearCount() const;
    List<TotalPointEventSubChallenge> GetProgressSubChallenges() const;  // that weren't complete before

    // ---- Only other editions call these

    int PrevGuagePoint() const { return PreviousPoint - PrevGaugeStartPoint(); }
    int PrevGaugeEndPoint() const { return GetNextPoint(PreviousPoint) - PrevGaugeStartPoint(); }  // its whole length
    int GetPrevNextRewardIndex() const;  // which was next before the play; 0 also where he has all now
};

}

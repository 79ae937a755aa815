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

struct TotalPointEventResult : Model<TotalPointEventResult> {
    int Point = 0;
    int PreviousPoint = 0;
    int NextPoint = 0;
    int AcquirePoint = 0;
    List<ProgressValue> ChallengeMissionProgressValues;
    List<TotalPointEventReward> Rewards;
    List<ResultTotalPointEventReward> ResultRewards;
    Shared<InGameChanceTime> ChanceTime;
    bool BackgroundAssetChanged = false;
    List<TotalPointEventResultPointData> AcquiredPoints;
    List<UserEventItem> UserEventItems;
    Shared<StageMission> ChallengeMission;
    Shared<StageClearMission> ChallengeClearMission;
    List<int> TeamPoints;
    Shared<Net::TeamBonus> TeamBonus;
    int NextRewardId = 0;
    int NextCharaId = 0;
    Shared<TotalPointEventChallenge> EventChallenge;
    List<TotalPointEventSubChallenge> EventSubChallenges;
    List<int> IntParams;
    List<std::string> StringParams;
};

}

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
    std::shared_ptr<InGameChanceTime> ChanceTime;
    bool BackgroundAssetChanged = false;
    List<TotalPointEventResultPointData> AcquiredPoints;
    List<UserEventItem> UserEventItems;
    std::shared_ptr<StageMission> ChallengeMission;
    std::shared_ptr<StageClearMission> ChallengeClearMission;
    List<int> TeamPoints;
    std::shared_ptr<Net::TeamBonus> TeamBonus;
    int NextRewardId = 0;
    int NextCharaId = 0;
    std::shared_ptr<TotalPointEventChallenge> EventChallenge;
    List<TotalPointEventSubChallenge> EventSubChallenges;
    List<int> IntParams;
    List<std::string> StringParams;
};

}

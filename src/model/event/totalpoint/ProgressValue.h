#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct StageMissionInGame;

struct ProgressValue : Model<ProgressValue> {
    int CurrentValue = 0;
    int PreviousValue = 0;
    int MinValue = 0;
    int MaxValue = 0;
};

struct TotalPointEventReward : Model<TotalPointEventReward> {
    int Id = 0;
    int StageId = 0;
    int ChallengeId = 0;
    int RewardType = 0;
    int EventId = 0;
    int Order = 0;
    int Point = 0;
    std::string ActionTitleText;
    std::string ActionProgressText;
    Shared<Net::Item> Item;
    bool IsAcquired = false;
    bool IsPickup = false;
    std::string RewardDescription;
    std::string DirectionAttribute;
    List<Net::Item> ConditionItems;
    List<Net::Item> AggregateRewardItems;
};

struct ResultTotalPointEventReward : Model<ResultTotalPointEventReward> {
    Shared<TotalPointEventReward> Reward;
    List<ResultRewardChara> ResultCharas;
};

struct TotalPointEventResultPointData : Model<TotalPointEventResultPointData> {
    std::int64_t Point = 0;
    std::string Caption;
};

struct TotalPointEventChallenge : Model<TotalPointEventChallenge> {
    int BossId = 0;
    int BossStep = 0;
    std::string BossName;
    Shared<ProgressValue> HpProgressValue;
    float DamageRatio = 0;
};

struct TotalPointEventSubChallenge : Model<TotalPointEventSubChallenge> {
    int CharaId = 0;
    Shared<StageMissionInGame> StageMission;
    Shared<ProgressValue> MissionProgressValue;
    float DamageRatio = 0;
};

}

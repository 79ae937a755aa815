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

ENUM(TotalPointEventRewardType, int, None, Point, Challenge, Bonus, AggregateChallenge)

// A place on the way of an event's points, and what waits there. A mission opens where the points reach its place, and
// they stay until it is cleared.
struct TotalPointEventReward : Model<TotalPointEventReward> {
    int Id = 0;
    int StageId = 0;
    int ChallengeId = 0;
    TotalPointEventRewardType RewardType{};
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
    List<Net::Item> ConditionItems;  // what a mission wants
    List<Net::Item> AggregateRewardItems;

    bool IsMission() const;
    int DirectionCharaId() const;  // whom it brings; 0 for nobody
    static std::string
    GetRewardMessage();  // of the present event: what it says of a reward, with a place for its number

    int LevelPoint = 0;  // from the reward before it; whoever shows a list fills it in
};

struct ResultTotalPointEventReward : Model<ResultTotalPointEventReward> {
    Shared<TotalPointEventReward> Reward;
    List<ResultRewardChara> ResultCharas;
};

struct TotalPointEventResultPointData : Model<TotalPointEventResultPointData> {
    std::int64_t Point = 0;
    std::string Caption;
};

struct UserPointEventStatus : Model<UserPointEventStatus> {
    std::int64_t Point = 0;
};

struct TotalPointEventRewardGauge : Model<TotalPointEventRewardGauge> {
    int MaxPoint = 0;
    int CurrentPoint = 0;

    float FillAmount() const { return MaxPoint > 0 ? float(CurrentPoint) / float(MaxPoint) : 1; }
};

// One of an event whose stages open one after the other.
struct TotalPointEventStage : Model<TotalPointEventStage> {
    MEMBER_ENUM(Status, int, NoPlayableAndBeforeTime, NoPlayable, BeforeTime, Playable)

    int Id = 0;
    int StageId = 0;
    DateTime StartAt;
    bool EnablePlay = false;

    // ---- Only other editions call these

    Status GetStatus() const;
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

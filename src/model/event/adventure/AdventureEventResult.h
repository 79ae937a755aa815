#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AdventureEventBehaviour;
struct AdventureEventResultPointInfo;
struct AdventureEventStageInfo;
struct AdventureEventStageProgress;
struct AdventureEventStageReward;
struct Item;
struct ProgressValue;
struct ResultRewardChara;
struct UserEventItem;

ENUM(AdventureEventStageRewardType, int, Normal = 1, Special = 2, FoundChara = 1001201, JigsawComplete = 1001301)

struct AdventureEventResult : Model<AdventureEventResult> {
    Shared<AdventureEventStageInfo> StageInfo;
    List<AdventureEventResultPointInfo> AcquiredPointInfoList;
    List<AdventureEventStageReward> AcquiredRewards;
    List<AdventureEventStageProgress> StageProgresses;
    int BeforeStage = 0;
    int NextCharaId = 0;
    List<UserEventItem> UserEventItems;
    bool IsBeforeSpecial = false;
    bool IsCurrentSpecial = false;
    List<AdventureEventBehaviour> Behaviours;
    List<int> IntParams;
    List<std::string> StringParams;

    int TotalAcquiredPoint() const;

    // The next reward for that many points, special ones left aside: its place among all of them, or -1; and between
    // which points the gauge leads there, or zeros.
    int GetNormalProgressLevel(int points) const;
    std::pair<int, int> GetNormalProgressMaxMinPointValue(int points) const;

    Shared<AdventureEventStageProgress> GetStageProgress(int points) const;  // the stage in which they lie

    bool PreviousProgressIsNormalPoint() const { return !IsBeforeSpecial; }
    bool IsSpecialStart() const { return !IsBeforeSpecial && IsCurrentSpecial; }

    // ---- Only other editions call these

    bool CurrentProgressIsNormalPoint() const { return !IsCurrentSpecial; }
};

// The stages, of which the last one only means that all is done. In a special one a mission counts, else points do.
struct AdventureEventStageInfo : Model<AdventureEventStageInfo> {
    List<AdventureEventStageReward> Rewards;
    List<int> Stages;
    int CurrentStage = 0;
    std::string StageMissionText;
    std::string StageProgressText;
    Shared<ProgressValue> CurrentStageProgress;

    bool IsLast(int stage) const { return !Stages.empty() && Stages[Stages.size() - 1] == stage; }
    Shared<AdventureEventStageReward> NextReward() const;  // the first one of the next stage
};

struct AdventureEventResultPointInfo : Model<AdventureEventResultPointInfo> {
    std::string Caption;
    std::int64_t Point = 0;
};

struct AdventureEventStageReward : Model<AdventureEventStageReward> {
    int MissionIndexOfType = 0;
    int MissionIndexOfContinuousType = 0;
    Net::AdventureEventStageRewardType AdventureEventStageRewardType{};
    int Id = 0;
    int Stage = 0;
    int RequirePoints = 0;
    Shared<Net::Item> Item;
    List<ResultRewardChara> ResultRewardCharas;
    bool IsAcquired = false;
};

struct AdventureEventStageProgress : Model<AdventureEventStageProgress> {
    int Stage = 0;
    Shared<ProgressValue> StageProgress;
    List<int> IntParams;
    List<std::string> StringParams;
};

}

/*
 * Pairs the rewards of a picture, for single stages and for the whole, with the status that says
 * where the player stands among them.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct JigsawEventReward;
struct JigsawEventStageReward;
struct ProgressValue;
struct ResultRewardChara;

struct JigsawEventStageGroupReward : Model<JigsawEventStageGroupReward> {
    int Group = 0;
    List<JigsawEventStageReward> StageRewards;
    // May be null; JigsawEventTop::GetNextReward then has nothing to offer after the last stage
    // reward.
    Shared<JigsawEventReward> GroupReward;
};

struct UserJigsawEventStatus : Model<UserJigsawEventStatus> {
    int StageGroup = 0;
    int Stage = 0;
    // HasProgress takes null as no points.
    Shared<ProgressValue> StageProgress;
    bool IsComplete = false;
    int ClearStageGroupCount = 0;
    int ClearStageCount = 0;

    bool HasProgress() const;  // the player has begun
};

struct JigsawEventStageReward : Model<JigsawEventStageReward> {
    int Stage = 0;
    Shared<JigsawEventReward> Reward;
};

struct JigsawEventReward : Model<JigsawEventReward> {
    List<Item> Items;
    bool IsAcquired = false;
    List<ResultRewardChara> ResultRewardCharas;
};

}

/*
 * Names the fields of the week's treasures: its tasks, and the calls to load them, receive a task,
 * refresh the tasks and receive the treasures.
 */
#include "model/edition/YbWeekTreasures.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserUpdateResource.h"

namespace Orbwell::Net {

// The info and receive-task lists below spell out the fields they inherit from
// WeekTreasuresProgress, so a new field there has to be added to both. The refresh answer doesn't
// inherit them and names its own ExpireRefreshTimes and ExpireRefreshCost.
SERIALIZER(YbWeekTreasuresTask, Id, Name, Exp, CurrentCount, RequiredCount, RewardItem, State, Rairy)
SERIALIZER(YbWeekTreasuresInfoRequest)
SERIALIZER(YbWeekTreasuresInfoResponse, YbWeekTreasuresTasks, LevelUpReward, CurrentLevel, CurrentExp, RequiredExp,
           ExpireTimestamp, ExpireRefreshTimes, ExpireRefreshCost, MaxLevel)
SERIALIZER(YbWeekTreasuresReceiveTaskRequest, TaskId)
SERIALIZER(YbWeekTreasuresReceiveTaskResponse, TaskId, LevelUpReward, CurrentLevel, CurrentExp, RequiredExp,
           ExpireTimestamp, ExpireRefreshTimes, ExpireRefreshCost, UserUpdateResource, MaxLevel, TaskReward,
           LevelUpDialogMessage, LevelUpResultCharas, TaskDialogMessage, TaskResultCharas, CurrentLevelUpReward)
SERIALIZER(YbWeekTreasuresRefreshTaskRequest)
SERIALIZER(YbWeekTreasuresRefreshTaskResponse, YbWeekTreasuresTasks, ExpireRefreshTimes, ExpireRefreshCost,
           UserUpdateResource)
SERIALIZER(YbWeekTreasuresReceiveTreasuresRequest)
SERIALIZER(YbWeekTreasuresReceiveTreasuresResponse, TreasuresReward, ResultCharas, UserUpdateResource, DialogMessage)

}

#pragma once
#include "model/mission/Mission.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct UserUpdateResource;

// A task of the week's treasures.
struct YbWeekTreasuresTask : Model<YbWeekTreasuresTask> {
    int Id = 0;
    std::string Name;  // with a place for the count that it takes
    int Exp = 0;
    int CurrentCount = 0;
    int RequiredCount = 0;
    Shared<Item> RewardItem;
    MissionState State{};
    std::int16_t Rairy = 0;  // from 1
};

// How far the player is with the week's treasure, and what other tasks cost.
struct WeekTreasuresProgress {
    int CurrentLevel = 0;
    int CurrentExp = 0;  // towards the next level
    int RequiredExp = 0;
    DateTime ExpireTimestamp;
    int ExpireRefreshTimes = 0;
    int ExpireRefreshCost = 0;
    int MaxLevel = 0;
};

struct YbWeekTreasuresInfoRequest : Model<YbWeekTreasuresInfoRequest> {};

struct YbWeekTreasuresInfoResponse : Model<YbWeekTreasuresInfoResponse>, WeekTreasuresProgress {
    List<YbWeekTreasuresTask> YbWeekTreasuresTasks;
    List<Item> LevelUpReward;  // of the next level
};

struct YbWeekTreasuresReceiveTaskRequest : Model<YbWeekTreasuresReceiveTaskRequest> {
    int TaskId = 0;
};

// A message comes in place of showing the rewards.
struct YbWeekTreasuresReceiveTaskResponse : Model<YbWeekTreasuresReceiveTaskResponse>, WeekTreasuresProgress {
    int TaskId = 0;
    List<Item> TaskReward;
    List<ResultRewardChara> TaskResultCharas;
    std::string TaskDialogMessage;
    List<Item> LevelUpReward;  // of the levels that this has reached
    List<ResultRewardChara> LevelUpResultCharas;
    std::string LevelUpDialogMessage;
    List<Item> CurrentLevelUpReward;  // of the next one
    Shared<Net::UserUpdateResource> UserUpdateResource;
};

struct YbWeekTreasuresRefreshTaskRequest : Model<YbWeekTreasuresRefreshTaskRequest> {};

struct YbWeekTreasuresRefreshTaskResponse : Model<YbWeekTreasuresRefreshTaskResponse> {
    List<YbWeekTreasuresTask> YbWeekTreasuresTasks;
    int ExpireRefreshTimes = 0;
    int ExpireRefreshCost = 0;
    Shared<Net::UserUpdateResource> UserUpdateResource;
};

struct YbWeekTreasuresReceiveTreasuresRequest : Model<YbWeekTreasuresReceiveTreasuresRequest> {};

struct YbWeekTreasuresReceiveTreasuresResponse : Model<YbWeekTreasuresReceiveTreasuresResponse> {
    List<Item> TreasuresReward;
    List<ResultRewardChara> ResultCharas;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    std::string DialogMessage;
};

ENDPOINT(YbWeekTreasuresInfoApi, YbWeekTreasuresInfoRequest, YbWeekTreasuresInfoResponse, Get,
         "/api/yb-week-treasures/info", authorize)
ENDPOINT(YbWeekTreasuresReceiveTaskApi, YbWeekTreasuresReceiveTaskRequest, YbWeekTreasuresReceiveTaskResponse, Post,
         "/api/yb-week-treasures/receive-task", authorize)
ENDPOINT(YbWeekTreasuresRefreshTaskApi, YbWeekTreasuresRefreshTaskRequest, YbWeekTreasuresRefreshTaskResponse, Post,
         "/api/yb-week-treasures/refresh-task", authorize)
ENDPOINT(YbWeekTreasuresReceiveTreasuresApi, YbWeekTreasuresReceiveTreasuresRequest,
         YbWeekTreasuresReceiveTreasuresResponse, Post, "/api/yb-week-treasures/receive-treasures", authorize)

}

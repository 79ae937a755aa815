#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct TeamMatchEventDailyResult;
struct TeamMatchEventPointReward;
struct TeamMatchEventRankUser;
struct TeamMatchEventReward;

ENUM(TeamMatchEventDailyResultType, int, Win = 1, Lose = 2, Draw = 3)

ENUM(TeamMatchEventPointRewardType, int, DailyRank = 1, DailyResult = 2, ChallengeMission = 3)

struct TeamMatchEventReceivedDailyReward : Model<TeamMatchEventReceivedDailyReward> {
    int EventId = 0;
    int DayId = 0;
    TeamMatchEventDailyResultType ResultType{};
    Shared<TeamMatchEventDailyResult> MyTeamDailyResult;
    Shared<TeamMatchEventDailyResult> RivalTeamDailyResult;
    Shared<TeamMatchEventRankUser> MyRankUser;
    Shared<TeamMatchEventReward> Reward;
    List<ResultRewardChara> ResultRewardCharas;
    int SeId = 0;
    List<TeamMatchEventPointReward> EventPointRewards;
    std::string ChallengeBadgeAsset;
};

struct TeamMatchEventReceivedTotalReward : Model<TeamMatchEventReceivedTotalReward> {
    int EventId = 0;
    int Point = 0;
    Shared<TeamMatchEventReward> Reward;
    List<ResultRewardChara> ResultRewardCharas;
    int SeId = 0;
};

struct TeamMatchEventReward : Model<TeamMatchEventReward> {
    int RequireBorder = 0;
    std::string RewardText;
    List<Item> Items;
    Shared<TeamMatchEventPointReward> EventPointReward;
};

struct TeamMatchEventPointReward : Model<TeamMatchEventPointReward> {
    TeamMatchEventPointRewardType Type{};
    int Point = 0;
};

}

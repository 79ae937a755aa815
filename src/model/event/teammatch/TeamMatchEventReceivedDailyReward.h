/*
 * Holds the rewards that a player has received in a team match, for one day or for the whole of
 * it. Both carry a TeamMatchEventReward with the items and a text; the daily one adds the results
 * of both teams and a list of event points by kind.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// Declared with their underlying type, these enums can be held by value below without their values
// being known. The type must stay the same as in their definition.
enum class TeamMatchEventDailyResultType : int;
enum class TeamMatchEventPointRewardType : int;
struct Item;
struct ResultRewardChara;
struct TeamMatchEventDailyResult;
struct TeamMatchEventPointReward;
struct TeamMatchEventRankUser;
struct TeamMatchEventReward;

struct TeamMatchEventReceivedDailyReward : Model<TeamMatchEventReceivedDailyReward> {
    int EventId = 0;
    int DayId = 0;
    TeamMatchEventDailyResultType ResultType{};
    Shared<TeamMatchEventDailyResult> MyTeamDailyResult;
    Shared<TeamMatchEventDailyResult> RivalTeamDailyResult;
    Shared<TeamMatchEventRankUser> MyRankUser;
    // May point to a type that is only defined further down, as Shared holds it indirectly.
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

    // Its items, laid out in rows.
    int GetRowCount(int maxColumn) const;
    List<Item> GetItemRow(int rowNumber, int maxColumn) const;
};

struct TeamMatchEventPointReward : Model<TeamMatchEventPointReward> {
    // Starts as 0, which is none of the kinds, as they count from 1.
    TeamMatchEventPointRewardType Type{};
    int Point = 0;
};

}

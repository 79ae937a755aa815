/*
 * Describes weekly rewards from two sides. ScoreAttackWeeklyReward is a player's outcome, with
 * coins and items kept apart for the high score, the rank and the external rank. The other two are
 * single steps that pair a required score or place with its reward.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;

struct ScoreAttackWeeklyReward : Model<ScoreAttackWeeklyReward> {
    int HighScore = 0;
    int Rank = 0;
    int ExternalRank = 0;
    int RewardHighScoreCoin = 0;
    int RewardRankingCoin = 0;
    int RewardExternalRankingCoin = 0;
    List<Item> RewardHighScoreItems;
    List<Item> RewardRankingItems;
    List<Item> RewardExternalRankingItems;
    List<ResultRewardChara> ResultRewardCharas;
};

struct ScoreAttackWeeklyScoreReward : Model<ScoreAttackWeeklyScoreReward> {
    int RequiredScore = 0;
    int RewardCoin = 0;
    List<Item> RewardItems;
};

struct ScoreAttackWeeklyRankingReward : Model<ScoreAttackWeeklyRankingReward> {
    int RequiredRanking = 0;
    int RewardCoin = 0;
    List<Item> RewardItems;
};

}

/*
 * Gives the serializer the weekly result and the two kinds of reward steps, which differ in their
 * condition: a score or a place.
 */
#include "model/ranking/ScoreAttackWeeklyReward.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttackWeeklyReward, HighScore, Rank, ExternalRank, RewardHighScoreCoin, RewardRankingCoin,
           RewardExternalRankingCoin, RewardHighScoreItems, RewardRankingItems, RewardExternalRankingItems,
           ResultRewardCharas)
SERIALIZER(ScoreAttackWeeklyScoreReward, RequiredScore, RewardCoin, RewardItems)
SERIALIZER(ScoreAttackWeeklyRankingReward, RequiredRanking, RewardCoin, RewardItems)

}

/*
 * Gives the serializer the two responses that list the weekly reward steps.
 */
#include "model/ranking/ScoreAttackWeeklyScoreReward.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttackWeeklyScoreRewardResponse, ScoreAttackWeeklyScoreRewards)
SERIALIZER(ScoreAttackWeeklyRankingRewardResponse, ScoreAttackWeeklyRankingRewards,
           ScoreAttackWeeklyExternalRankingRewards)

}

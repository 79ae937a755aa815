/*
 * Defines the calls that fetch the weekly reward steps, one for scores and one for rankings. Both
 * ask with the ScoreAttackWeekRequest of ScoreAttackTop.h. The steps themselves are defined in
 * ScoreAttackWeeklyReward.h, despite this header's name.
 */
#pragma once
#include "model/ranking/ScoreAttackTop.h"

namespace Orbwell::Net {

struct ScoreAttackWeeklyRankingReward;
struct ScoreAttackWeeklyScoreReward;

struct ScoreAttackWeeklyScoreRewardResponse : Model<ScoreAttackWeeklyScoreRewardResponse> {
    List<ScoreAttackWeeklyScoreReward> ScoreAttackWeeklyScoreRewards;
};

struct ScoreAttackWeeklyRankingRewardResponse : Model<ScoreAttackWeeklyRankingRewardResponse> {
    List<ScoreAttackWeeklyRankingReward> ScoreAttackWeeklyRankingRewards;
    /* The same type as the list above, so only the field tells which ranking a step belongs to. */
    List<ScoreAttackWeeklyRankingReward> ScoreAttackWeeklyExternalRankingRewards;
};

ENDPOINT(ScoreAttackWeeklyScoreRewardApi, ScoreAttackWeekRequest, ScoreAttackWeeklyScoreRewardResponse, Get,
         "/api/score-attack/weekly-score-reward", authorize)
ENDPOINT(ScoreAttackWeeklyRankingRewardApi, ScoreAttackWeekRequest, ScoreAttackWeeklyRankingRewardResponse, Get,
         "/api/score-attack/weekly-ranking-reward", authorize)

}

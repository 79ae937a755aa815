#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ScoreAttackWeeklyRankingReward;
struct ScoreAttackWeeklyScoreReward;

struct ScoreAttackWeeklyScoreRewardResponse : Model<ScoreAttackWeeklyScoreRewardResponse> {
    List<ScoreAttackWeeklyScoreReward> ScoreAttackWeeklyScoreRewards;
};

struct ScoreAttackWeeklyRankingRewardResponse : Model<ScoreAttackWeeklyRankingRewardResponse> {
    List<ScoreAttackWeeklyRankingReward> ScoreAttackWeeklyRankingRewards;
    List<ScoreAttackWeeklyRankingReward> ScoreAttackWeeklyExternalRankingRewards;
};

}

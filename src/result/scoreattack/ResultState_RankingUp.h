#pragma once
#include "result/ResultState.h"

// What follows the rewards of a play for the high score.
namespace Orbwell {

namespace Net {
struct ScoreAttackResultRanking;
}

class UIResultScoreAttackRanking;

// Where the player has overtaken a friend, their cards change places.
class ResultState_RankingUp : public ResultState {
public:
    struct Param {
        Template<UIResultScoreAttackRanking> ResultScoreAttackRankingResource;
        Ref<GameObject> RankingRoot;
        Template<Transform> RankingUpEffectResource, EventRankingUpEffectResource;

        FIELDS(ResultScoreAttackRankingResource, RankingRoot, RankingUpEffectResource, EventRankingUpEffectResource)
    };

    explicit ResultState_RankingUp(UIResultControl& owner) : ResultState(owner, ResultStateId::RankingUp) {}
    void OnExit(IState*) override;

private:
    Routine Proc() override;
    Routine ShowRankingUp(Shared<Net::ScoreAttackResultRanking> ranking);
};

// Offers to post a score attack's result on the player's timeline.
class ResultState_KoloShare : public ResultState {
public:
    explicit ResultState_KoloShare(UIResultControl& owner) : ResultState(owner, ResultStateId::KoloTimelineShare) {}
    void OnExit(IState*) override { ShowPanel(false); }

private:
    Routine Proc() override;
};

}

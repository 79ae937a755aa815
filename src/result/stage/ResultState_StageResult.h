#pragma once
#include "result/ResultState.h"
#include "ui/number/CountUp.h"

namespace Engine {
class Canvas;
}

namespace Orbwell {

// Counts up the score, the best combo and the coins, which come out of the stars.
class ResultState_StageResult : public ResultState {
public:
    struct Param {
        Ref<Label> scoreText, coinText, comboText;
        Ref<Canvas> stageResultPanel, clearStar;
        std::vector<Ref<GameObject>> clearStarEffect;  // at each star
        Template<Transform> clearStarToCoinEffectTemplate;
        Ref<GameObject> coinEffectTargetRoot;

        FIELDS(scoreText, coinText, comboText, stageResultPanel, clearStar, clearStarEffect,
               clearStarToCoinEffectTemplate, coinEffectTargetRoot)
    };

    explicit ResultState_StageResult(UIResultControl& owner);
    void OnExit(IState*) override { StopCountUp(); }

private:
    Routine Proc() override;
    Routine CountUp(int count, Ref<Label> text, float delay, std::uint32_t finishSEId);
    Routine CountCoins(int coins, int stars);

    const Param& param;
};

}

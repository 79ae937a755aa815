#pragma once
#include "engine/tween/Tween.h"
#include "result/exp/UIResultCharaExp.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// One of the player's own pomms, with its level and the gauge that runs through what it has gained.
class UIResultMyCharaExp : public UIResultCharaExp {
public:
    void Init(Shared<Net::AttractionUserCharaExp> result, Shared<Net::UserChara> userChara) override;
    void Empty() override;
    void DontHaveChara() override;

    void MoveExpGauge(Action<> onComplete) override;
    void KillTween(bool complete) { gaugeTween.Kill(complete); }

    // ---- Only other editions call these

    bool IsPlayedLevelUp() const;

private:
    // The experience at which a level begins and ends.
    struct Span {
        int start = 0;
        int end = 0;
    };

    void Advance(float share);
    void TakeLevelUp();
    void ShowProgress(int exp, Span span);
    void SetLevel(int now, int next);
    void SetExp(int exp, int span);
    void SetPommScore(int now, int next, bool isUp);
    void LevelUpAnim();
    void LevelUpCharaIconAnim();
    void PopLevelUpEffect();

    Color DontHaveColor = WHITE;
    Ref<GameObject> valuesRoot, nextExpCaption;
    Ref<Image> bgImage, bgEmptyImage, expGauge;
    Ref<Label> levelText, nextExpText, scoreBeforeText, getPommText, dontHaveText;
    Ref<Animator> levelUpAnim;
    Template<Transform> levelUpEffect;
    Ref<GameObject> LevelUpEFRoot;

    Shared<Net::AttractionUserCharaExp> gain;  // none: nothing to run through
    Span currentSpan;
    int maxLv = 0;
    int beforeScore = 0, currentScore = 0;

    // While the gauge runs.
    Tween gaugeTween;
    Span shownSpan;
    int levelUpsLeft = 0;
    bool isMax = false;
    std::array<Ref<GameObject>, 10> levelUpEffects;
    std::size_t effectCount = 0;

    REFLECT(UIResultMyCharaExp, UIResultCharaExp, DontHaveColor, valuesRoot, bgImage, Optional(bgEmptyImage), expGauge,
            levelText, nextExpText, scoreBeforeText, getPommText, dontHaveText, levelUpAnim, Optional(levelUpEffect),
            Optional(LevelUpEFRoot), Optional(nextExpCaption))
};

}

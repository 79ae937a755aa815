/*
 * Declares the component that shows what came of a play with a friend's pomm. It is driven through
 * two routines: Prepare takes the answer, and PlayDirection, which gets no arguments, has the
 * shared result member to work from, so Prepare belongs first. The private routines split the show
 * into an experience part and a friend point part. What REFLECT names is the outer wiring and the
 * timing; the state of a single show stays out of it.
 */
#pragma once
#include "engine/template/Templates.h"
#include "result/scoreattack/ResultState_ScoreAttack.h"
#include "ui/model/CharaFigure.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class SlicedImageFillHorizon;

// After a play with a friend's pomm: both come in side by side, the player's own gets its experience, the two players
// get closer, and both leave. It can't be hurried.
class UI_FriendCharaTrainingResult : public Behaviour, public IFriendCharaTrainingResult {
public:
    Routine Prepare(Shared<Net::FriendCharaTrainingResult> result) override;
    Routine PlayDirection() override;

private:
    void SetupMyPommUI();
    void SetupFriendUI();
    void SetLevel(int level, bool isMax);
    bool IsFinishCharaAnimation(std::string_view state) const;
    Routine BeginExpDirection();
    Routine ExpGaugeAnimation(float from, float to, float seconds, Ease ease);
    Routine BeginFriendPointDirection();

    Ref<GameObject> myCharaRoot, friendCharaRoot;
    Ref<GameObject> myPommUIRoot, friendPommUIRoot, getExpUIRoot;
    Ref<GameObject> sRarityImage, maxLevelGaugeImage, levelUpUI;
    Ref<Label> charaNameText, levelText, friendInfoText, friendPointText, getFriendPointText, getExpText;
    Ref<SlicedImageFillHorizon> levelGauge;
    Ref<GameObject> effectRoot;
    Template<Transform> effectTemplate;
    Ref<Animator> friendPointAnimator;
    float friendPointAnimDuration = 1;
    float getExpAnimDuration = 0.8f;
    float untilCharaApperingDuration = 0.6f;
    float levelUpAnimDuration = 1.2f;
    std::vector<int> seIds;

    // This and the two charas below are left out of REFLECT: they belong to one showing, not to
    // the component's settings.
    Shared<Net::FriendCharaTrainingResult> result;
    Ref<GameObject> myChara, friendChara;

    REFLECT(UI_FriendCharaTrainingResult, Behaviour, myCharaRoot, friendCharaRoot, myPommUIRoot, friendPommUIRoot,
            getExpUIRoot, sRarityImage, maxLevelGaugeImage, levelUpUI, charaNameText, levelText, friendInfoText,
            friendPointText, getFriendPointText, getExpText, levelGauge, effectRoot, effectTemplate,
            friendPointAnimator, friendPointAnimDuration, getExpAnimDuration, untilCharaApperingDuration,
            levelUpAnimDuration, seIds)
};

}

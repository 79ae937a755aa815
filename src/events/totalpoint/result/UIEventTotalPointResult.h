#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Engine {
class Animator;
class CanvasGroup;
class Label;
class RawImage;
}

namespace Orbwell {

namespace Net {
struct TotalPointEventReward;
}

class AnimationEventReceiver;
class UIEventTotalPointRewardDialog;

// The result screen's own panel for the points of an event. It only shows what it is told to; the story is its owner's.
class UIEventTotalPointResult : public Behaviour {
public:
    // ---- The figures. Those that the panel has no place for are left out

    void Clean();  // nothing can be seen of them
    void SetTotalPointText(std::int64_t point);
    void SetGetPointText(std::int64_t point);
    void SetMoveScoreText(std::int64_t score);

    void SetTotalScoreCanvasAlpha(float alpha);
    void SetTotalPointCanvasAlpha(float alpha);
    void SetFadeAlpha(float alpha);
    void SetChanceTimeEnabled(bool enable);
    void SetBackEffect(bool enable);
    void SetEventFinished(bool isFinished);  // then that takes the place of the points

    // ---- Its motions: the score gets its bonus, moves into the points, and they grow

    void PlayMoveScoreAnim() { Play("move"); }
    void PlayPointAnim() { Play("point"); }

    bool IsEndMoveAnim() const;
    bool IsFinishAnim() const;

    // ---- Only other editions call these

    void SetTotalScoreText(std::int64_t score);
    void SetMaxComboText(int combo);
    void SetGetCoinText(int coin);
    void PlayBonusAnim() { Play("bonus"); }
    void SetAnimationEventTrigger(Action<std::string> action);
    bool IsPlayGetPointAnim() const;
    void CloseRewardList();
    void SetChanceTimeBonusRateText(float rate);
    bool IsEndBonusAnim() const;
    void OpenRewardList(const Zelkor::Net::List<Net::TotalPointEventReward>& rewards);

private:
    void Play(std::string_view parameter);

    Ref<CanvasGroup> scoreCanvas, totalPointCanvas;
    Ref<RawImage> fadeImage;
    Ref<Label> scoreText, maxComboText, getCoinText, chanceTimeRateText, totalPointText, getPointValue, moveScore;
    Ref<GameObject> chanceTimeScoreRoot, pointRoot, pointBackEffect, eventFinishedRoot;
    Ref<Animator> animator;
    Ref<AnimationEventReceiver> animationEventReceiver;
    Template<UIEventTotalPointRewardDialog> rewardListDialogPreafb;
    Ref<UIEventTotalPointRewardDialog> rewardListDialog;

    REFLECT(UIEventTotalPointResult, Behaviour, scoreCanvas, totalPointCanvas, fadeImage, scoreText, maxComboText,
            getCoinText, chanceTimeRateText, totalPointText, getPointValue, moveScore, Optional(chanceTimeScoreRoot),
            pointRoot, pointBackEffect, eventFinishedRoot, animator, Optional(animationEventReceiver),
            rewardListDialogPreafb)
};

}

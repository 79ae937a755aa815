/*
 * Writes the figures into the labels of the result panel, shows or hides its parts and drives its
 * animator. It keeps no order of its own: a caller sets a flag through one of the Play methods,
 * then asks the matching query again until the animator has come far enough. The dialog with the
 * rewards is made on its first opening and kept for later ones.
 */
#include "events/totalpoint/result/UIEventTotalPointResult.h"
#include "core/animation/AnimationEvents.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/reward/UIEventTotalPointRewardDialog.h"

namespace Orbwell {

// Compared with normalizedTime, so 0.7 lets the caller go on once 70 percent of the state has run.
constexpr float BONUS_SHOWN = 0.7f, MOVE_SHOWN = 0.5f;  // of their motions

static std::string PointText(std::int64_t point) {
    return MessageManager::I()->GetSubMessage(Message_TotalPointEventCommon::TOTAL_POINT_EVENT_POINT_NUM,
                                              Utility::FormatNumber(point));
}

// ---- The figures

void UIEventTotalPointResult::Clean() {
    SetTotalScoreCanvasAlpha(0);
    SetTotalPointCanvasAlpha(0);
    SetFadeAlpha(0);
    // The label of the chance time rate isn't among these and keeps its text.
    for (const Ref<Label>& text : {scoreText, maxComboText, getCoinText, getPointValue, totalPointText, moveScore})
        text->text = "";
    SetChanceTimeEnabled(false);
}

void UIEventTotalPointResult::SetTotalScoreText(std::int64_t score) { scoreText->text = Utility::FormatNumber(score); }
void UIEventTotalPointResult::SetMaxComboText(int combo) { maxComboText->text = Utility::FormatNumber(combo); }
void UIEventTotalPointResult::SetGetCoinText(int coin) { getCoinText->text = Utility::FormatNumber(coin); }
void UIEventTotalPointResult::SetMoveScoreText(std::int64_t score) { moveScore->text = Utility::FormatNumber(score); }
void UIEventTotalPointResult::SetTotalPointText(std::int64_t point) { totalPointText->text = PointText(point); }
void UIEventTotalPointResult::SetGetPointText(std::int64_t point) { getPointValue->text = "+" + PointText(point); }
void UIEventTotalPointResult::SetChanceTimeBonusRateText(float rate) {
    // One decimal is kept even for whole rates: 2 is shown as 2.0.
    chanceTimeRateText->text = fmt::format("{:.1f}倍", rate);
}

void UIEventTotalPointResult::SetTotalScoreCanvasAlpha(float alpha) { scoreCanvas->alpha = alpha; }
void UIEventTotalPointResult::SetTotalPointCanvasAlpha(float alpha) { totalPointCanvas->alpha = alpha; }
// Only the alpha changes; the image keeps its colour.
void UIEventTotalPointResult::SetFadeAlpha(float alpha) { fadeImage->color.w = alpha; }
void UIEventTotalPointResult::SetChanceTimeEnabled(bool enable) {
    Utility::SetActiveSceneObject(chanceTimeScoreRoot, enable);
}
void UIEventTotalPointResult::SetBackEffect(bool enable) { pointBackEffect->SetActive(enable); }
void UIEventTotalPointResult::SetEventFinished(bool isFinished) {
    // Both roots are set from one flag, so exactly one of the two is switched on.
    pointRoot->SetActive(!isFinished);
    eventFinishedRoot->SetActive(isFinished);
}

// ---- Its motions

void UIEventTotalPointResult::Play(std::string_view parameter) { animator->SetBool(parameter, true); }

void UIEventTotalPointResult::SetAnimationEventTrigger(Action<std::string> action) {
    // The receiver is optional. Without one the action is dropped and won't be called.
    if (animationEventReceiver) animationEventReceiver->SetTrigger(std::move(action));
}

bool UIEventTotalPointResult::IsEndBonusAnim() const {
    const AnimatorState state = animator->CurrentState();
    // Each state other than Bonus counts as ended, also one that comes before it.
    return !state.IsName("Bonus") || state.normalizedTime >= BONUS_SHOWN;
}

bool UIEventTotalPointResult::IsEndMoveAnim() const {
    const AnimatorState state = animator->CurrentState();
    // Here the state before the motion counts as not ended, so asking right after
    // PlayMoveScoreAnim doesn't end the wait too early. Idel gives false, Move at 0.3 false, Move
    // at 0.5 true, and a later state such as GetPoint true. The state names have to match the
    // animator's spelling.
    return !state.IsName("Idel") && (!state.IsName("Move") || state.normalizedTime >= MOVE_SHOWN);
}

bool UIEventTotalPointResult::IsPlayGetPointAnim() const {
    // End counts too, so a caller that misses the GetPoint state between two frames still gets
    // true.
    return animator->CurrentState().IsName("GetPoint") || IsFinishAnim();
}

bool UIEventTotalPointResult::IsFinishAnim() const { return animator->CurrentState().IsName("End"); }

// ---- The list of rewards

void UIEventTotalPointResult::OpenRewardList(const Zelkor::Net::List<Net::TotalPointEventReward>& rewards) {
    // Made once, but set up at each opening, so it shows the rewards passed this time.
    if (!rewardListDialog) rewardListDialog = rewardListDialogPreafb.Instantiate(Object());
    rewardListDialog->Setup(rewards);
    rewardListDialog->OpenDialog();
}

void UIEventTotalPointResult::CloseRewardList() {
    if (rewardListDialog) rewardListDialog->CloseDialog();
}

}

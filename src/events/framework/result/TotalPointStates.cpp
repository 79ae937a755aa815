/*
 * Plays the result of a point event: points fill the gauge one stretch at a time, rewards are
 * handed over one by one, and special missions are announced and counted. The steps are entered
 * repeatedly and keep their place in between: the charge step moves countingPointProgress on as it
 * exits, and the reward step its index. Each charge entry works out its stretch anew from that
 * place. The two counting steps keep their running tween, so that SkipState can kill it and write
 * the final values.
 */
#include "events/framework/result/TotalPointStates.h"
#include "core/sound/CountUpSound.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/result/PointDetail.h"
#include "model/event/EventItemResult.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "result/UIResultControl.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float AFTER_CHARGE = 0.15f;
constexpr float BEFORE_MISSION_END = 0.5f;
// Share of an animation's length after which it counts as finished.
constexpr float MOSTLY_PLAYED = 0.9f;
constexpr const char* GaugeGetPtFormat = "+{0}";
constexpr const char* GaugeRatioFormat = "<color=#d7071a>{0}</color>/{1}";

// ---- The gauge

Routine ResultStateTotalPointEventShowPointCharge::OnSetUp() {
    const auto result = EventResult()->AdventureEventResult;
    if (!result) return {};
    const Net::ProgressValue& progress = *result->StageInfo->CurrentStageProgress;
    countingPointProgress = progress.PreviousValue;
    // With 500 points gained and a gauge that went from 900 to 1300, the gauge takes 400 and
    // pointDiff is 100.
    pointDiff = result->TotalAcquiredPoint() - (progress.CurrentValue - progress.PreviousValue);
    UpdatePointGuage();  // the step before shows it already
    return {};
}

void ResultStateTotalPointEventShowPointCharge::UpdatePointGuage() {
    const auto result = EventResult()->AdventureEventResult;
    if (!result) return;
    const auto& rewards = result->StageInfo->Rewards;
    // What the gauge has still to take from here. In the same example it is 400 at first, and
    // restPoint is 500.
    const int acquirePoint = result->StageInfo->CurrentStageProgress->CurrentValue - countingPointProgress;
    restPoint = acquirePoint + pointDiff;

    const int target = result->GetNormalProgressLevel(countingPointProgress);
    // No reward lies ahead: dashes and a full gauge stand in. Equal hold and target points make
    // OnExecuting return at once, and maxPoint 0 keeps SkipState from overwriting the dashes.
    if (target < 0) {
        holdPoint = afterGetPoint = maxPoint = 0;
        isChargeOver = true;
        gaugeRatioText->text = Format(GaugeRatioFormat, "-", "-");
        gaugeGetPtText->text = Format(GaugeGetPtFormat, restPoint);
        normalGauge->SetFillAmount(1);
        rewardItemIcon->Reset();
        return;
    }
    // Were the stretch 800 to 1000, then maxPoint is 200, holdPoint 100, and afterGetPoint
    // min(200, 100 + 400) = 200, so it fills up. The next entry starts at 1000 with 300 left; in a
    // stretch up to 1500 that ends at 300 of 500.
    const auto [lower, upper] = result->GetNormalProgressMaxMinPointValue(countingPointProgress);
    maxPoint = upper - lower;
    holdPoint = countingPointProgress - lower;
    afterGetPoint = std::min(maxPoint, holdPoint + acquirePoint);
    const auto next = std::size_t(target) + 1;
    // The charge goes on only if this stretch fills up and a further reward follows that is not a
    // special one.
    isChargeOver = afterGetPoint != maxPoint || next >= rewards.size() ||
                   rewards[next].AdventureEventStageRewardType == Net::AdventureEventStageRewardType::Special;
    if (const auto& item = rewards[std::size_t(target)].Item) rewardItemIcon->SetItem(*item, itemIconSize, false);
    ShowPoints(holdPoint);
}

// The points are relative to the start of the stretch, and the gain shown shrinks as they grow.
// From 100 to 200 with restPoint 500 it falls to 400, which is just what the next entry computes
// as its restPoint, so the number does not jump in between.
void ResultStateTotalPointEventShowPointCharge::ShowPoints(int points) {
    gaugeRatioText->text = Format(GaugeRatioFormat, points, maxPoint);
    gaugeGetPtText->text = Format(GaugeGetPtFormat, restPoint + holdPoint - points);
    normalGauge->SetFillAmount(maxPoint > 0 ? float(points) / float(maxPoint) : 1);
}

Routine ResultStateTotalPointEventShowPointCharge::OnExecuting() {
    // Nothing to fill, so neither the sound nor the pause is wanted.
    if (holdPoint == afterGetPoint) co_return;
    {
        // The inner block ends the sound with the count, before the pause begins.
        const Guard ticking = PlayCountUpSound();
        counting = TweenFromTo(this, holdPoint, afterGetPoint, countUpDuration, [this](const int& points) {
                       ShowPoints(points);
                   }).SetEase(Ease::Linear);
        co_await counting;
    }
    co_await Seconds(AFTER_CHARGE);
}

void ResultStateTotalPointEventShowPointCharge::SkipState() {
    counting.Kill();
    if (maxPoint > 0) ShowPoints(afterGetPoint);
}

Routine ResultStateTotalPointEventShowPointCharge::OnExecuteEnd() {
    // A stretch that fills up leads on without a press of OK; one that stops short is where the
    // player gets time to read.
    if (maxPoint != afterGetPoint && isChargeOver) {
        co_await AskForOk();
        HideOkButton();
    }
    co_await EventResultManagerStateBase::OnExecuteEnd();
}

void ResultStateTotalPointEventShowPointCharge::OnExit() {
    EventResultManagerStateBase::OnExit();
    // Moves on by what this stretch took, 900 + 100 = 1000 above. Without it the next entry would
    // fill the same stretch again.
    countingPointProgress += afterGetPoint - holdPoint;
    // The panel with the details stays open while more stretches follow.
    if (!isChargeOver) return;
    if (const auto detail = OwnerManager().GetTargetState<ResultStateTotalPointEventShowGetPointDetail>())
        detail->HidePanel();
}

// ---- Rewards

Routine ResultStateTotalPointEventShowGetReward::OnExecuting() {
    const auto result = EventResult()->AdventureEventResult;
    // Entered more often than there are rewards, the step shows nothing.
    if (!result || getRewardIndex >= result->AcquiredRewards.size()) co_return;
    const Net::AdventureEventStageReward& reward = result->AcquiredRewards[getRewardIndex];
    const std::string header = result->PreviousProgressIsNormalPoint()
                                   ? Format("{0}pt达成报酬！", std::to_string(reward.RequirePoints))
                                   : "特别任务达成报酬！";
    co_await OwnerManager().Owner().GetRewardEffect(*reward.Item, reward.ResultRewardCharas,
                                                    {.headerText = header, .headerSprite = itemGetSprite});
}

void ResultStateTotalPointEventShowGetReward::OnExit() {
    // Counts on even when nothing was shown; the next entry takes the next reward.
    ++getRewardIndex;
    EventResultManagerStateBase::OnExit();
}

// ---- The end of the event

Routine ResultStateTotalpointEventEnd::OnExecuting() {
    co_await FadePanel(canvasCanvasGroup, true, fadeDuration);
    co_await Seconds(stayDuration);
    co_await FadePanel(canvasCanvasGroup, false, fadeDuration);
}

// ---- Special missions

void ResultStateTotalPointEventShowSpecialMissionStart::OnAwake() {
    specialMissionEffect->SetActive(false);
    specialMissionPanel->Object().SetActive(false);
}

Routine ResultStateTotalPointEventShowSpecialMissionStart::OnExecuting() {
    specialMissionEffect->SetActive(true);
    PlayStartAnimations();
    // Only the first animator is watched. The wait ends when it is gone, has left the named state,
    // or has played nine tenths of it; with no animators the panel comes at once.
    if (!uiEventAnimatorGameObjects.empty())
        co_await Until([this] {
            const auto& first = uiEventAnimatorGameObjects.front();
            return !first || !first->IsPlayingTargetAnimationState(specialMissionAniamtorStateName) ||
                   first->CurrentAnimatorStateNormalizedTime() > MOSTLY_PLAYED;
        });
    ShowOkButton();
    co_await FadePanel(specialMissionPanel, true, panelFadeTime);
    // Awaited after the fade, though the button has been visible since before it.
    co_await WaitOkButtonClick();
    HideOkButton();
    co_await FadePanel(specialMissionPanel, false, panelFadeTime);
}

void ResultStateTotalPointEventShowSpecialMissionProgress::PrepareExecute() {
    const auto result = EventResult()->AdventureEventResult;
    if (!result) return;
    const Net::ProgressValue& progress = *result->StageInfo->CurrentStageProgress;
    startValue = progress.PreviousValue;
    currentValue = progress.CurrentValue;
    maxValue = progress.MaxValue;
    range = progress.MaxValue - progress.MinValue;
    progressFormat = result->StageInfo->StageProgressText;
    missionTargetText->text = Format(result->StageInfo->StageMissionText, range);
    ShowProgress(float(startValue));
}

// The text tells what is still missing. Rounding up keeps it from reaching 0 early: at 299.4 of
// 300 it still says 1. A maximum of 0 shows a full gauge and avoids the division.
void ResultStateTotalPointEventShowSpecialMissionProgress::ShowProgress(float value) {
    missionProgressGauge->SetFillAmount(maxValue > 0 ? value / float(maxValue) : 1);
    missionProgressText->text = Format(progressFormat, int(std::ceil(float(maxValue) - value)), range);
}

Routine ResultStateTotalPointEventShowSpecialMissionProgress::OnExecuting() {
    // Lives until the routine ends, so the sound lasts as long as the count.
    const Guard ticking = PlayCountUpSound();
    counting = TweenFromTo(this, float(startValue), float(currentValue), countUpDuration, [this](const float& value) {
                   ShowProgress(value);
               }).SetEase(Ease::Linear);
    co_await counting;
}

// Killing the tween first keeps it from writing an older value over the final one.
void ResultStateTotalPointEventShowSpecialMissionProgress::SkipState() {
    counting.Kill();
    ShowProgress(float(currentValue));
}

Routine ResultStateTotalPointEventShowSpecialMissionProgress::OnExecuteEnd() {
    // A mission that is done moves on by itself after a short pause; otherwise the player
    // confirms.
    if (currentValue == maxValue) co_await Seconds(BEFORE_MISSION_END);
    else co_await AskForOk();
    HideOkButton();
    co_await EventResultManagerStateBase::OnExecuteEnd();
}

}

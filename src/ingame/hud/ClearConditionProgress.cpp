/*
 * Shows how far the stage's mission has come, as a bar with three stars, a number and a caption.
 * Each new value is turned into a target fill; during play a single routine moves the bar towards
 * it and stops at each star to celebrate, otherwise everything jumps to the end state. Show
 * derives number and star count from the fill, so they follow the moving bar and not the value
 * itself. PrepareStage has to find a mission before values can arrive.
 */
#include "ingame/hud/ClearConditionProgress.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/time/Time.h"
#include "engine/Format.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/mission/MissionManager.h"
#include "model/map/StageClearMission.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

constexpr float ProgressBarSpeedPerSecond = 0.7f;
// The stars stand at 0.5, 0.75 and 1. Floats hold these exactly, so a bar that was stopped at a
// star's place compares as having reached it.
constexpr float FIRST_STAR = 0.5f;
constexpr float BETWEEN_STARS = 0.25f;
constexpr float scaleDuration = 0.5f;
constexpr float AFTER_STAR = 0.4f;

// ---- Values and places

static int TargetOf(const Net::StageClearMission& mission, int star) {
    return star == 1 ? mission.TargetValue1 : star == 2 ? mission.TargetValue2 : mission.TargetValue3;
}

static float PlaceOf(int star) { return star < 1 ? 0 : FIRST_STAR + BETWEEN_STARS * float(star - 1); }

static int StarsAt(float fill) {
    int stars = 0;
    while (stars < ClearConditionProgress::STARS && fill >= PlaceOf(stars + 1)) ++stars;
    return stars;
}

float ClearConditionProgress::CalcMissionProgress(const Net::StageClearMission& mission, int value) {
    int star = STARS;
    while (star > 0 && value < TargetOf(mission, star)) --star;
    if (star == STARS) return 1;
    const int from = star == 0 ? 0 : TargetOf(mission, star);
    // With a star reached, the next target is greater than this one, because the value lies
    // between them; equal targets are stepped over together and can't make the divisor zero.
    const auto share = float(value - from) / float(TargetOf(mission, star + 1) - from);
    return glm::mix(PlaceOf(star), PlaceOf(star + 1), share);
}

// The way back, for the number beside the moving bar: with the same targets, 0.875 gives 2000 +
// 0.5 * 2000 = 3000. Fractions are rounded down.
int ClearConditionProgress::CalcMissionValue(const Net::StageClearMission& mission, float fill) {
    const int star = StarsAt(fill);
    if (star == STARS) return mission.TargetValue3;
    const int from = star == 0 ? 0 : TargetOf(mission, star);
    const float share = (fill - PlaceOf(star)) / (PlaceOf(star + 1) - PlaceOf(star));
    return int(std::floor(float(from) + share * float(TargetOf(mission, star + 1) - from)));
}

// ---- Preparation

void ClearConditionProgress::PrepareStage() {
    const MissionManager& missions = *MissionManager::I();
    stageClearMission = missions.StageClearMission();
    const bool isShown = stageClearMission && GameManager::I()->InGameType() == Net::InGameType::Normal;
    Object().SetActive(isShown);
    // A hidden bar isn't subscribed, so the update below never meets a missing mission.
    if (!isShown) return;
    missions.ProgressRecorder().SetOnUpdateMissionValue(this, &ClearConditionProgress::OnUpdateMissionValue);
}

void ClearConditionProgress::OnUpdateMissionValue(int value) {
    progressValue = value;
    progressBarTargetRate = CalcMissionProgress(*stageClearMission, value);
    // A routine already under way reads the target rate on each pass, so it picks up the new one
    // without a restart.
    if (!GameManager::I()->IsPlayingMode()) SkipClearedConditionPerformance();
    else if (!barRoutine.IsRunning()) barRoutine = StartRoutine(UpdateProgressBar());
}

// ---- Moving

void ClearConditionProgress::Show(float fill) {
    progressBar->fillAmount = fill;
    currentClearedCount = StarsAt(fill);
    progressText->text = Format("{0:N0}", CalcMissionValue(*stageClearMission, fill));
}

// The routine may be stopped in the middle of a star's performance, so bar, stars, count and
// caption are all set afresh from the target.
void ClearConditionProgress::SkipClearedConditionPerformance() {
    barRoutine.Stop();
    Show(progressBarTargetRate);
    performancedClearCount = currentClearedCount;
    for (int star = 0; star < STARS; ++star) clearStars.at(star)->SetActive(star < currentClearedCount);
    UpdateTargetComment(performancedClearCount);
}

Routine ClearConditionProgress::UpdateProgressBar() {
    // The bar only climbs here; a target below the present fill leaves it where it is.
    while (progressBar->fillAmount < progressBarTargetRate) {
        // No step goes past the next star not yet celebrated, so a big gain still shows the stars
        // one after another, with the bar waiting at each.
        const float next = PlaceOf(std::min(performancedClearCount + 1, STARS));
        Show(std::min(
            {progressBar->fillAmount + Time::DeltaTime() * ProgressBarSpeedPerSecond, progressBarTargetRate, next}));
        for (; performancedClearCount < currentClearedCount; ++performancedClearCount)
            co_await ClearStarPerformance(performancedClearCount);
        co_await NextFrame();
    }
    // The number worked back from the fill may be rounded one too low, so the real value is
    // written at the end, capped at the last target.
    progressText->text = Format("{0:N0}", std::min(progressValue, stageClearMission->TargetValue3));
}

Routine ClearConditionProgress::ClearStarPerformance(int star) {
    GameObject& lit = *clearStars.at(star);
    lit.SetActive(true);
    PlaySE(SE_ID::CLEARSTAR_COLLECT);
    EffectManager::I()->Play("BurstEffect", lit.Transform().WorldPosition());
    Sequence sequence;
    sequence.Append(ScaleTo(lit.Transform(), Vec3(2), scaleDuration).SetEase(Ease::OutCubic))
        .Append(ScaleTo(lit.Transform(), Vec3(1), scaleDuration).SetEase(Ease::OutSine));
    // Growing and shrinking take half a second each; with the pause after the caption changes, a
    // star holds the bar for 1.4 seconds.
    co_await Seconds(2 * scaleDuration);
    UpdateTargetComment(star + 1);
    co_await Seconds(AFTER_STAR);
}

void ClearConditionProgress::UpdateTargetComment(int clearedCount) {
    if (clearedCount >= STARS) {
        targetCommentText->text = "达成!";
        return PlaySE(SE_ID::CLEARSTAR_PROGRESS_COMPLETE);
    }
    const std::string caption = TextOf(clearedCount == 0 ? Message::STAGE_TARGET_CLEAR : Message::STAGE_TARGET_NEXT);
    // Targets count from 1, so after one cleared star this names the second.
    targetCommentText->text = caption + Format(" {0:N0}", TargetOf(*stageClearMission, clearedCount + 1));
}

}

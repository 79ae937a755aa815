/*
 * Moves the bar of a normal stage towards its stars and stops at each one for its performance.
 * OnUpdateMissionValue only sets a goal; UpdateProgressBar, of which one runs at a time, follows
 * it frame by frame. ShowFill derives the cleared count and the number shown from the fill, and
 * the gap between performancedClearCount and currentClearedCount tells which stars still await
 * their moment. Outside playing mode the bar jumps to the goal and the stars light without a
 * performance.
 */
#include "ingame/hud/progress/ClearConditionProgress.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/AudioData.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/SE_ID.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/progress/IngameStarAssetData.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/skill/SkillManager.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

// Of the full bar: from empty to full takes about 1.4 seconds, besides the pauses for stars.
constexpr float ProgressBarSpeedPerSecond = 0.7f;
constexpr float scaleDuration = 0.5f;
constexpr float AFTER_STAR = 0.4f;

constexpr const char* TargetAnimNextStateName = "Ingame_Comment_Next";
constexpr float COMMENT_TURNED = 0.43f;  // of that motion: here its text changes unseen
constexpr float COMMENT_DELAY = 0.3f, COMMENT_SECONDS = 0.2f, COMMENT_START_SCALE = 1.5f;

// ---- Preparation

bool ClearConditionProgress::ShouldDisplay(const Net::InGameData& ingameData) {
    return ingameData.InGameType == Net::InGameType::Normal && ingameData.ClearMission;
}

void ClearConditionProgress::Init(const Net::InGameData& ingameData) {
    Object().SetActive(ShouldDisplay(ingameData));
    if (!Object().IsActive()) return;
    const Net::StageClearMission& clear = *ingameData.ClearMission;
    scale.targets = clear.GetClearStarConditions();
    if (clear.Mission) {
        targetComment.SetMission(*clear.Mission);
        targetCommentShortText->text = clear.Mission->ShortText;
    }
    SetUpStars();
    targetCommentRoot->SetActive(false);
    GameManager::I()->SetOnChangeCurrentMode(this, &ClearConditionProgress::OnChangeMode);
    MissionManager::I()->ProgressRecorder().SetOnUpdateMissionValue(this,
                                                                    &ClearConditionProgress::OnUpdateMissionValue);
}

void ClearConditionProgress::SetUpStars() {
    starAsset = UIManager::I()->StarAsset();
    for (std::size_t i = 0; i < clearStars.size(); ++i) {
        ClearStar& star = clearStars[i];
        star.starOffImage->sprite = starAsset->starSpriteOff;
        star.starOnImage->sprite = starAsset->starSpriteOn;
        // There may be fewer effects than stars; a star without one gets the plain scaling in
        // ClearStarPerformance.
        if (i < starAsset->starEffects.size())
            star.starObj = Utility::InstantiateSceneObject(*starAsset->starEffects[i], star.root->Object(), false);
    }
    if (starAsset->starGetEffect)
        clearStarAppear = Utility::InstantiateSceneObject(*starAsset->starGetEffect, Object(), false);
    if (starAsset->starGetEffectCommon)
        starParticle = AddComponentIfNotExists<ParticleEffect>(Copy(*starAsset->starGetEffectCommon, Object()));
    overrideSounds = {HoldSE(starAsset->starAnimEffectOverrideSE), HoldSE(starAsset->starGetEffectOverrideSE)};
}

void ClearConditionProgress::OnChangeMode(GameManager::Mode mode) {
    // The flag is touched only in PLAYING, so the comment appears once, at the first entry, and
    // not again when the mode comes back.
    if (mode == GameManager::Mode::PLAYING && !std::exchange(isAppeared, true)) StartRoutine(AppearComment());
}

Routine ClearConditionProgress::AppearComment() {
    co_await Seconds(COMMENT_DELAY);
    targetCommentRoot->SetActive(true);
    targetCommentRoot->Transform().scale = Vec3(COMMENT_START_SCALE);
    ScaleTo(targetCommentRoot->Transform(), Vec3(1), COMMENT_SECONDS);
}

// ---- The bar

void ClearConditionProgress::OnUpdateMissionValue(int currentMissionValue) {
    progressValue = currentMissionValue;
    progressBarTargetRate = scale.CalcMissionProgress(currentMissionValue);
    // A running routine reads the goal afresh in each round, so it needs no restart; a second one
    // would move the same bar twice.
    if (!barRoutine.IsRunning()) barRoutine = StartRoutine(UpdateProgressBar());
}

Routine ClearConditionProgress::UpdateProgressBar() {
    // After the jump the fill equals the goal, so the loop below is skipped.
    if (!GameManager::I()->IsPlayingMode()) SkipClearedConditionPerformance();
    while (progressBar->fillAmount < progressBarTargetRate) {
        const float step = progressBar->fillAmount + Time::DeltaTime() * ProgressBarSpeedPerSecond;
        // The next star's place caps the step, so a long frame can't carry the bar past a star
        // before its performance.
        ShowFill(std::min({step, progressBarTargetRate, StarScale::PlaceOf(performancedClearCount + 1)}));
        // The count grows only after the performance ends, so it serves as the star's zero-based
        // index until then.
        for (; performancedClearCount < currentClearedCount; ++performancedClearCount) {
            while (SkillManager::I()->IsPlaying()) co_await NextFrame();
            co_await ClearStarPerformance(performancedClearCount);
        }
        co_await NextFrame();
    }
    // The loop's text came from the fill; now the true value is shown, up to the last target: 1200
    // of 1000 reads as 1000.
    targetCommentProgressText->text = Utility::FormatNumber(std::min(progressValue, scale.targets.back()));
}

void ClearConditionProgress::SkipClearedConditionPerformance() {
    // Must come first, since it sets currentClearedCount, on which the lines below depend.
    ShowFill(progressBarTargetRate);
    performancedClearCount = currentClearedCount;
    for (int i = 0; i < StarScale::STARS; ++i) clearStars[i].starOnImage->SetEnabled(i < currentClearedCount);
    UpdateTargetComment(performancedClearCount);
}

void ClearConditionProgress::ShowFill(float fill) {
    progressBar->fillAmount = fill;
    currentClearedCount = StarScale::StarsAt(fill);
    targetCommentProgressText->text = Utility::FormatNumber(scale.CalcMissionValue(fill));
}

void ClearConditionProgress::UpdateTargetComment(int clearedCount) {
    // Read before the update, so that the sound comes only when the comment turns complete, not at
    // later updates.
    const bool wasComplete = targetComment.complete->IsActive();
    targetComment.Update(scale, clearedCount);
    if (targetComment.complete->IsActive() && !wasComplete) PlaySE(SE_ID::CLEARSTAR_PROGRESS_COMPLETE);
}

// ---- A star's moment

// Ends also where the motion can't: the stage waits for the bar.
static Routine WaitForMotion(Ref<Animator> animator, float normalizedTime) {
    co_await Until([&] {
        return !animator->Controller() || !animator->Object().IsActiveInHierarchy() ||
               animator->CurrentState().normalizedTime >= normalizedTime;
    });
}

Routine ClearConditionProgress::ClearStarPerformance(int index) {
    const ClearStar& star = clearStars[index];
    // With an animator the star flies in, lights up, and the comment turns; otherwise it lights at
    // once, swells and shrinks, and the text changes without motion. Both pass index + 1, as the
    // index counts from zero: star 0 makes one cleared.
    if (star.starObj && star.starObj->GetComponent<Animator>()) {
        co_await FlyIn(star);
        Light(star);
        co_await TurnComment(index + 1);
    } else {
        Light(star);
        co_await Sequence()
            .Append(ScaleTo(star.root, Vec3(2), scaleDuration).SetEase(Ease::OutCubic))
            .Append(ScaleTo(star.root, Vec3(1), scaleDuration).SetEase(Ease::OutSine));
        UpdateTargetComment(index + 1);
    }
    co_await Seconds(AFTER_STAR);
}

// Takes the star by value, so the routine has its own copy across the waits.
Routine ClearConditionProgress::FlyIn(ClearStar star) {
    // Must be active before the wait below, which ends at once for an inactive object.
    star.starObj->SetActive(true);
    commentEffect->SetActive(false);
    if (clearStarAppear) {
        // Switched off and on so that it starts anew at this star's place.
        clearStarAppear->SetActive(false);
        clearStarAppear->Transform().SetWorldPosition(star.root->WorldPosition());
        clearStarAppear->SetActive(true);
        if (const auto effect = clearStarAppear->GetComponent<EffectControl>()) effect->Play();
    }
    const auto& sound = starAsset->starAnimEffectOverrideSE;
    PlaySE(sound ? sound->id : SE_ID::CLEARSTAR_COLLECT);
    co_await WaitForMotion(star.starObj->GetComponent<Animator>(), 1);
    star.starObj->SetActive(false);
}

void ClearConditionProgress::Light(const ClearStar& star) {
    star.starOnImage->SetEnabled(true);
    const Vec3 place = star.root->WorldPosition();
    if (starParticle) {
        starParticle->Object().Transform().SetWorldPosition(place);
        starParticle->Play();
    } else {
        EffectManager::I()->PlayClearStarEffect(place);
    }
    const auto& sound = starAsset->starGetEffectOverrideSE;
    PlaySE(sound ? sound->id : SE_ID::RESCUE_PICK_UP_CHARA);
}

Routine ClearConditionProgress::TurnComment(int clearedCount) {
    commentAnimator->Play(TargetAnimNextStateName);
    // Gives the animator a frame to enter the new state; else the waits could read the former
    // motion's time and end at once.
    co_await NextFrame();
    PlaySE(SE_ID::CLEARSTAR_PROGRESS_COMMENT);
    co_await WaitForMotion(commentAnimator, COMMENT_TURNED);
    UpdateTargetComment(clearedCount);
    commentEffect->SetActive(true);
    co_await WaitForMotion(commentAnimator, 1);
}

}

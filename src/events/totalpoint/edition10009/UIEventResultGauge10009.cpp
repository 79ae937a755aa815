/*
 * Shows a stage's result as a fight against the hall's villain. PrepareSync completes the records
 * and loads villain and cards, on which the later steps rely; ShowMission then sets the gauge to
 * the earlier state and runs Fight. A beaten villain leads to the celebration, otherwise the
 * prisoners' cards follow. Progress counts the damage done, so the gauge shows the maximum less
 * the progress.
 */
#include "events/totalpoint/edition10009/UIEventResultGauge10009.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/PommPlace.h"
#include "events/totalpoint/edition10009/UIEventHelpPomm10009.h"
#include "events/totalpoint/edition10009/UIEventTop10009Submission.h"
#include "model/event/EventItemResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

constexpr float BEFORE_SUPPORT = 0.3f, BEFORE_HP = 0.2f, AFTER_HELPERS = 0.5f;
constexpr const char* PLAY = "Play";

// Who can't be had is left out.
Routine UIEventResultGauge10009::PrepareSync() {
    SetActiveCheck(expiredRoot, !Stage().EventResult->CanAcquire);
    const auto villain = Result().EventChallenge;
    if (!villain) co_return;
    if (!villain->HpProgressValue) villain->HpProgressValue = std::make_shared<Net::ProgressValue>();
    // Must precede the cards, whose Set reads mission and progress without a check.
    for (Net::TotalPointEventSubChallenge& prisoner : Result().EventSubChallenges) FillInSubmission(prisoner);
    co_await PutPommOnCanvas(enemyCharaRoot, villain->BossId);
    // Not every villain needs an effect; if none is found, he stands there without one.
    const auto effect =
        co_await LoadOptional<GameObject>(fmt::format("event_{}_enemy_effect_{}", EventId(), villain->BossId));
    if (effect.value) Copy(*effect.value, *enemyCharaRoot).AddComponent<DrawAboveCanvas>();
    // Only the prisoners picked by GetProgressSubChallenges get a card. If there are none,
    // ShowMission leaves out the helpers.
    for (const auto& prisoner : SharesOf(Result().GetProgressSubChallenges())) {
        helpPomms.push_back(helpPommResource.Instantiate(*helpPommGroupRoot));
        co_await helpPomms.back()->Set(prisoner);
    }
}

void UIEventResultGauge10009::HideGauge() {
    UIEventResultGauge10008::HideGauge();
    pommHelpRoot->Hide();
    expiredRoot->SetActive(false);
}

// ---- A fight

Routine UIEventResultGauge10009::ShowMission() {
    const auto villain = Result().EventChallenge;
    if (!villain) co_return;
    const Net::ProgressValue hp = *villain->HpProgressValue;
    specialMissionText->text = villain->BossName;
    // The label's own text is the pattern, so its place for the name is used up after this.
    specialDefeatEnemyText->text = Format(specialDefeatEnemyText->text, villain->BossName);
    // With a maximum of 1000 and 300 done before, the gauge starts at 700.
    specialGauge->Show(hp.MaxValue - hp.PreviousValue, hp.MaxValue);
    specialSupportRatioText->text = fmt::format("{:.1f}倍", villain->DamageRatio);
    SetActiveCheck(specialSupportRoot, false);
    SetActiveCheck(specialDamageText->Object(), false);
    ShowGauge(true);
    co_await Play(Fight(), {this, &UIEventResultGauge10009::ShowOutcome}, false);
    // A victory ends here, without the OK key and the helpers' window below.
    if (hp.CurrentValue >= hp.MaxValue) co_return co_await CelebrateMission();
    co_await Play(AskForOk(0), {this, &UIEventResultGauge10009::HideOkButton}, false);
    if (!helpPomms.empty()) co_await Play(ShowHelpers(), {this, &UIEventResultGauge10009::HideOkButton}, false);
}

Routine UIEventResultGauge10009::Fight() {
    const Net::TotalPointEventChallenge villain = *Result().EventChallenge;
    const Net::ProgressValue hp = *villain.HpProgressValue;
    const int damage = hp.CurrentValue - hp.PreviousValue;
    const bool isBeaten = hp.CurrentValue >= hp.MaxValue;
    if (const auto pomm = PommAt(enemyCharaRoot)) pomm->PlayAnimation(isBeaten ? "Defeat" : "Damage");
    const Guard hit = ShowEffect(enemyDamageEffectResource, enemyDamageEffectRoot);
    // The damage already contains the bonus. At 300 with a ratio of 1.5, it first shows 200 and
    // after the support 300. A ratio of 0 or less isn't divided by.
    ShowDamage(villain.DamageRatio > 0 ? damage / villain.DamageRatio : damage);
    SetActiveCheck(specialDamageText->Object(), true);
    co_await specialDamageAnimator->PlayOnce(PLAY);
    // Without a bonus the first number is already the full damage.
    if (villain.DamageRatio > 1) {
        co_await Seconds(BEFORE_SUPPORT);
        SetActiveCheck(specialSupportRoot, true);
        co_await specialSupportAnimator->PlayOnce(PLAY);
        ShowDamage(damage);
        co_await specialDamageAnimator->PlayOnce(PLAY);
    }
    co_await Seconds(BEFORE_HP);
    // The last blow may go beyond the maximum: 1200 of 1000 leaves 0 and not -200.
    co_await CountChange(hp.MaxValue - hp.PreviousValue, std::max(0, hp.MaxValue - hp.CurrentValue),
                         [=, this](double rest) { specialGauge->Show(rest, hp.MaxValue); });
}

void UIEventResultGauge10009::ShowDamage(double damage) {
    // Fractions from the division are cut off, not rounded: 199.9 shows as 199.
    specialDamageText->text = Utility::FormatNumber(std::int64_t(damage));
}

// Sets the end from the result alone, so the gauge is right wherever Fight has stopped.
void UIEventResultGauge10009::ShowOutcome() {
    const Net::ProgressValue& hp = *Result().EventChallenge->HpProgressValue;
    specialGauge->Show(std::max(0, hp.MaxValue - hp.CurrentValue), hp.MaxValue);
    SetActiveCheck(specialDamageText->Object(), false);
    SetActiveCheck(specialSupportRoot, false);
}

// ---- The prisoners

Routine UIEventResultGauge10009::ShowHelpers() {
    HideGauge();
    co_await pommHelpRoot->Open();
    // All cards start together and are awaited afterwards, so this takes as long as the slowest
    // one, and the OK key comes after them all.
    std::vector<RoutineHandle> cards;
    for (const auto& card : helpPomms) cards.push_back(card->StartRoutine(card->Proc()));
    for (const RoutineHandle& card : cards) co_await card;
    co_await AskForOk(0);
    HideOkButton();
    co_await pommHelpRoot->Close();
    co_await Seconds(AFTER_HELPERS);
}

}

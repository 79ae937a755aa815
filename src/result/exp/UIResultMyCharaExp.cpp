/*
 * Runs the panel of one owned pomm from its state before the stage to the one after it. Init fills
 * in the old values, and MoveExpGauge starts a tween whose ticks go through Advance, which turns
 * the share into experience and redraws the gauge. When a level's end is reached, TakeLevelUp
 * moves on to the next span and starts the effects. Without gain, Init shows the empty panel and
 * the run completes at once.
 */
#include "result/exp/UIResultMyCharaExp.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionUserCharaExp.h"

namespace Orbwell {

using Utility::SetActiveSceneObject;

constexpr const char* UPPER_COLOR = "<color=#58FF7CFF>{0}</color>";
constexpr const char* FORMED_LV_SUBJECT = "<size=\"42\">Lv</size><size=\"17\"> </size>";
constexpr Color EMPTY_COLOR{0.5f, 0.5f, 0.5f, 1};
constexpr float GAUGE_SECONDS = 0.5f;  // and one more for each level
constexpr float LEVEL_SCALE = 1.6f, LEVEL_GROW_SECONDS = 0.1f, LEVEL_SHRINK_SECONDS = 0.2f;
constexpr float FLASH_IN_SECONDS = 0.125f, FLASH_OUT_SECONDS = 0.4f;

// ---- As it was before the stage

void UIResultMyCharaExp::Init(Shared<Net::AttractionUserCharaExp> result, Shared<Net::UserChara> userChara) {
    // Set only when there is a result with at least one score and the player's pomm, so the code
    // below may read the first and last score unchecked.
    gain = result && !result->Scores.empty() && userChara ? result : nullptr;
    // Has to come before SetCharaImage, because Empty hides the picture. A pomm without a usable
    // result can still show its face on the grey panel.
    if (!gain) Empty();
    SetCharaImage(userChara);
    if (!gain) return;

    // The span of the level on which the pomm ends; the spans before that come from gain.
    currentSpan = {userChara->ExpPrev, userChara->ExpNext};
    maxLv = userChara->MaxLevel;
    // ShowProgress reads this, so it is set before the first call.
    isMax = gain->BeforeLevel == maxLv;
    beforeScore = gain->Scores[0];
    currentScore = gain->Scores[gain->Scores.size() - 1];
    SetLevel(gain->BeforeLevel, gain->BeforeLevel);
    getPommText->text = Format("{0:N0}", gain->GetExp);
    ShowProgress(gain->BeforeExp, {gain->BeforeExpPrev, gain->BeforeExpNext});
    SetPommScore(beforeScore, currentScore, false);

    valuesRoot->SetActive(true);
    bgImage->color = WHITE;
    SetActiveSceneObject(dontHaveText, false);
    SetActiveSceneObject(bgEmptyImage, false);
}

void UIResultMyCharaExp::Empty() {
    HideCharaImage();
    valuesRoot->SetActive(false);
    bgImage->color = EMPTY_COLOR;
    SetActiveSceneObject(dontHaveText, false);
    SetActiveSceneObject(bgEmptyImage, false);
}

void UIResultMyCharaExp::DontHaveChara() {
    valuesRoot->SetActive(false);
    bgImage->color = DontHaveColor;
    SetActiveSceneObject(bgImage, false);
    SetActiveSceneObject(bgEmptyImage, true);
    SetActiveSceneObject(dontHaveText, true);
    dontHaveText->text = TextOf(Message::STAGE_POMM_NEVER_GET);
}

// ---- The run

void UIResultMyCharaExp::MoveExpGauge(Action<> onComplete) {
    // An earlier run is stopped first, so that two tweens don't drive the same gauge.
    KillTween(false);
    if (!gain) return onComplete();
    levelUpsLeft = std::max(gain->CurrentLevel - gain->BeforeLevel, 0);
    // Without a level-up the pomm stays within its final span from the start.
    shownSpan = levelUpsLeft > 0 ? Span{gain->BeforeExpPrev, gain->BeforeExpNext} : currentSpan;
    isMax = gain->BeforeLevel == maxLv;
    effectCount = 0;
    // Two level-ups take 2 + 0.5 = 2.5 seconds.
    gaugeTween =
        TweenFromTo(this, 0.f, 1, float(levelUpsLeft) + GAUGE_SECONDS, [this](const float& share) { Advance(share); });
    gaugeTween.OnComplete([this, onComplete] {
        // Puts the exact final values in place of the estimated ones. With no level-ups left,
        // SetLevel gets the same level twice and returns to the plain colour; with one left at
        // level 8 it gets 7 and 8, and still shows 8.
        ShowProgress(gain->CurrentExp, currentSpan);
        SetLevel(gain->CurrentLevel - levelUpsLeft, gain->CurrentLevel);
        onComplete();
    });
}

void UIResultMyCharaExp::Advance(float share) {
    // Rounded up, so that from 100 with a gain of 50 a share of 0.25 gives 113. At a share of 1
    // the whole gain is counted.
    const int exp = gain->BeforeExp + int(std::ceil(float(gain->GetExp) * share));
    ShowProgress(exp, shownSpan);
    // Takes one level a tick at most; if a tick passes the ends of several, the following ticks
    // take the others.
    if (levelUpsLeft > 0 && exp >= shownSpan.end) TakeLevelUp();
}

// Nobody tells where the levels in between end: each gets an even share of the gain.
void UIResultMyCharaExp::TakeLevelUp() {
    if (--levelUpsLeft > 0) {
        // With 300 gained from level 5 to 8 and a first end of 120, the next spans are 120 to 220
        // and 220 to 320, and the last step switches to the real one. The divisor is at least 2
        // here, since this branch needs a further level-up to come.
        shownSpan = {shownSpan.end, shownSpan.end + gain->GetExp / (gain->CurrentLevel - gain->BeforeLevel)};
    } else {
        shownSpan = currentSpan;
        isMax = gain->CurrentLevel == maxLv;
    }
    // The steps left are already counted down: from 5 to 8 the first call shows 6, with 2 left.
    SetLevel(gain->BeforeLevel, gain->CurrentLevel - levelUpsLeft);
    // The final score appears with the first level-up; later ones write the same number again.
    SetPommScore(beforeScore, currentScore, true);
    LevelUpAnim();
}

void UIResultMyCharaExp::ShowProgress(int exp, Span span) {
    // The gauge counts from the start of the level: at 150 in a span from 100 to 300 it is filled
    // to 0.25 and the text says 150 to go.
    SetExp(exp - span.start, span.end - span.start);
    SetActiveSceneObject(nextExpCaption, !isMax);
    nextExpText->text = isMax ? "MAX" : Format("{0:N0}", std::max(span.end - exp, 0));
}

void UIResultMyCharaExp::SetExp(int exp, int span) {
    // The order matters: a span of 0 counts as full from 0 experience on, and the second check
    // keeps a negative value from being divided by it.
    expGauge->fillAmount = exp >= span ? 1 : span < 1 ? 0 : float(exp) / float(span);
}

void UIResultMyCharaExp::SetLevel(int now, int next) {
    levelText->text = FORMED_LV_SUBJECT + std::to_string(std::max(now, next));
    // Equal levels mean that nothing rose, so the text stays plain and doesn't pop.
    if (now >= next) return;
    levelText->text = Format(UPPER_COLOR, levelText->text);
    Engine::Transform& place = levelText->Rectangle();
    Sequence()
        .Append(ScaleTo(place, Vec3(LEVEL_SCALE), LEVEL_GROW_SECONDS))
        .Append(ScaleTo(place, Vec3(1), LEVEL_SHRINK_SECONDS));
}

void UIResultMyCharaExp::SetPommScore(int now, int next, bool isUp) {
    scoreBeforeText->text = std::to_string(isUp ? next : now);
}

// ---- A new level

bool UIResultMyCharaExp::IsPlayedLevelUp() const { return levelUpAnim->Object().IsActive(); }

void UIResultMyCharaExp::LevelUpAnim() {
    // Switched off and on again, so that the animation starts afresh when the previous level-up is
    // still showing.
    levelUpAnim->Object().SetActive(false);
    levelUpAnim->Object().SetActive(true);
    levelUpAnim->Play("LevelUp");
    LevelUpCharaIconAnim();
    PlaySE(SE_ID::RESULT_CHARA_LEVEL_UP);
}

void UIResultMyCharaExp::LevelUpCharaIconAnim() {
    Image& flash = *CharaAdditiveImage;
    // The sprite may not have been loaded yet; then the flash stays disabled while the rest goes
    // on.
    flash.SetEnabled(bool(flash.sprite));
    flash.color.a = 0;
    Sequence()
        .Append(FadeTo(flash.color, flash, 1, FLASH_IN_SECONDS))
        .Append(FadeTo(flash.color, flash, 0, FLASH_OUT_SECONDS))
        .OnComplete({&flash, [&flash] { flash.SetEnabled(false); }});
    PopLevelUpEffect();
}

// They take turns. The one across the ring has had its time, and is put away for its next.
void UIResultMyCharaExp::PopLevelUpEffect() {
    if (!LevelUpEFRoot || !levelUpEffect) return;
    const std::size_t slots = levelUpEffects.size();
    // With ten slots the first effect takes slot 1 and puts away slot 6; the sixth takes slot 6
    // and puts away slot 1. From the eleventh on, slots come round again and their objects are
    // switched on instead of being made anew.
    Ref<GameObject>& effect = levelUpEffects[++effectCount % slots];
    SetActiveSceneObject(levelUpEffects[(effectCount + slots / 2) % slots], false);
    if (effect) effect->SetActive(true);
    else effect = levelUpEffect.Instantiate(*LevelUpEFRoot).Object();
}

}

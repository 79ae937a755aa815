/*
 * Shows a skill's level and how far its experience has come between the totals where that level
 * begins and ends. Show puts up a resting state with the level-up marks hidden. Rise starts from
 * it and tweens the experience, redrawing on each step and changing the level once, when the first
 * threshold is crossed. The caller's isHurried is only read here, so the caller has to reset it.
 */
#include "ui/getchara/SkillGauge.h"
#include "core/sound/PlaySE.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "ui/getchara/SE_ID.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr const char* MoveGaugeTweenId = "MoveGauge";
constexpr float GAUGE_SECONDS = 0.5f;
constexpr float CAPTION_SECONDS = 0.6f, CAPTION_FADE_SECONDS = 0.4f;

SkillGauge::Level::Level(const Net::Chara& chara, int level)
    : number(level), begin(chara.GetNextLevelExp(level - 1)), next(chara.GetNextLevelExp(level)) {}

void SkillGauge::Show(Chara chara, int exp) {
    const Level level(*chara, chara->GetLevel(float(exp)));
    currentSkillLevelText->text = std::to_string(level.number);
    maxSkillLevelText->text = std::to_string(chara->GetMaxLevel());
    ShowProgress(level, float(exp));
    for (const auto& later : {maxSkillLevelObject, notMaxSkillLevelObject, skillLevelUpEffect, skillLevelMaxEffect,
                              Ref<GameObject>(skillUpText->Object())})
        later->SetActive(false);
}

void SkillGauge::ShowProgress(const Level& level, float exp) {
    skillProgressText->text = std::to_string(int(level.next - exp));
    const float width = level.next - level.begin;
    // Between totals of 100 and 250, an experience of 160 shows 90 left and a bar filled to 60 /
    // 150, or 0.4. A level without width gets a full bar instead of a division by zero.
    skillProgressImage->SetFillAmount(width > 0 ? (exp - level.begin) / width : 1);
}

void SkillGauge::ShowMaximum(bool isMaximum) {
    maxSkillLevelObject->SetActive(isMaximum);
    notMaxSkillLevelObject->SetActive(!isMaximum);
}

Routine SkillGauge::Rise(Chara chara, int from, int to, std::function<bool()> isHurried) {
    Show(chara, from);
    const Level last(*chara, chara->GetLevel(float(to)));
    const bool isMaximum = last.number == chara->GetMaxLevel();
    Level level(*chara, chara->GetLevel(float(from)));
    ShowMaximum(level.number == chara->GetMaxLevel());
    // Already full before the gain, so nothing can rise.
    if (level.number == last.number && isMaximum) co_return;

    const auto show = [&, this](float exp) {
        if (level.number != last.number && exp >= level.next) {
            // Jumps to the last level, so a rise from 3 to 6 sounds and flashes once, on leaving
            // 3.
            level = last;
            if (!isHurried()) PlaySE(SE_ID::GACHA_SKILL_LEVEL_UP);
            ReachLevel(level, isMaximum);
        }
        ShowProgress(level, exp);
    };
    Tween rise = TweenFromTo(this, float(from), float(to), GAUGE_SECONDS, show).SetId(MoveGaugeTweenId);
    const Guard stop([rise]() mutable { rise.Kill(); });  // it works on what this routine holds
    co_await Until([&] { return !rise.IsActive() || isHurried(); });
    // Completing runs show with the final value, so a hurried rise still reaches its level.
    if (rise.IsActive()) rise.Complete();
}

// Several levels at once count as one step.
void SkillGauge::ReachLevel(const Level& level, bool isMaximum) {
    currentSkillLevelText->text = std::to_string(level.number);
    ShowMaximum(isMaximum);
    (isMaximum ? skillLevelMaxEffect : skillLevelUpEffect)->SetActive(true);

    skillUpText->Object().SetActive(true);
    // An earlier fade leaves it at 0.
    skillUpText->alpha = 1;
    TweenField(*skillUpText, skillUpText->alpha, 0, CAPTION_FADE_SECONDS).SetDelay(CAPTION_SECONDS);
}

}

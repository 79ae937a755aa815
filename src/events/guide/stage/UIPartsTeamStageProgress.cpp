/*
 * Turns a team's points into bars, lit stars and the number of points still missing.
 * CalcMissionProgress gives the place on the gauge for a value and also leaves the number of stars
 * reached in clearedMissionCount, on which ShowMissing and the star display rely. SetupProgress
 * has to come first, since it takes over the targets. UpdateProgress then moves one bar and lights
 * what was gained since the last call.
 */
#include "events/guide/stage/UIPartsTeamStageProgress.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "model/stage/StageClearMission.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

// Where the stars stand: the first one in the middle.
constexpr float PLACES[] = {0, 0.5f, 0.75f, 1};

// ---- Its look

void UIPartsTeamStageProgress::SetStageTargetSprite(Ref<Sprite> sprite) {
    if (!stageTargetImage) return;
    stageTargetImage->sprite = sprite;
    stageTargetImage->Object().SetActive(true);
}

void UIPartsTeamStageProgress::SetClearStarSprite(Ref<Sprite> off, Ref<Sprite> on) {
    for (ClearStar& star : clearStars) {
        if (off) star.offImage->sprite = off;
        if (on) star.onImage->sprite = on;
    }
}

void UIPartsTeamStageProgress::SetNextClearStarText(const std::string& text, Color color) {
    if (!nextStarLabel || text.empty()) return;
    nextStarLabel->text = text;
    nextStarLabel->color = color;
}

// ---- Value and place

float UIPartsTeamStageProgress::CalcMissionProgress(int value) {
    // With targets 100, 200 and 400, a value of 150 has one star and is halfway to the second, so
    // it stands halfway between 0.5 and 0.75, at 0.625. Equal targets are passed together, which
    // keeps the divisor below from being 0.
    clearedMissionCount = 0;
    if (targets.back() <= 0) return 0;
    while (clearedMissionCount < 3 && value >= targets[clearedMissionCount]) ++clearedMissionCount;
    if (clearedMissionCount == 3) return 1;
    const int from = clearedMissionCount > 0 ? targets[clearedMissionCount - 1] : 0;
    return glm::mix(PLACES[clearedMissionCount], PLACES[clearedMissionCount + 1],
                    float(value - from) / float(targets[clearedMissionCount] - from));
}

// The way back from CalcMissionProgress: with targets 100, 200 and 400, position 0.875 gives 300.
// Fractions are cut off, so the result can be a point short.
int UIPartsTeamStageProgress::CalcMissionValue(float position) const {
    int star = 0;
    while (star < 3 && position >= PLACES[star + 1]) ++star;
    if (star == 3) return targets.back();
    const int from = star > 0 ? targets[star - 1] : 0;
    return int(
        glm::mix(float(from), float(targets[star]), (position - PLACES[star]) / (PLACES[star + 1] - PLACES[star])));
}

void UIPartsTeamStageProgress::ShowMissing(int value) const {
    // With all stars reached the index stays at the last target, and a value capped there leaves 0
    // missing.
    if (scoreProgress) scoreProgress->text = Format(pointTextFormat, targets[std::min(clearedMissionCount, 2)] - value);
}

// ---- Showing it

float UIPartsTeamStageProgress::SetupProgress(const Net::StageClearMission& mission, const std::vector<int>& points,
                                              int currentIndex) {
    targets = mission.GetClearStarConditions();
    for (const auto& fill : gaugeFills) fill->SetFillAmount(0);
    int sum = 0;
    // Also sets the star count to 0, which counts if the loop below has no turn to go through.
    float position = CalcMissionProgress(0);
    for (int i = 0; i <= std::min(currentIndex, int(points.size()) - 1); ++i) {
        // Bars show the running total: with targets 100, 200 and 400, turns of 50 and 100 reach
        // 0.25 and 0.625.
        sum = std::min(sum + points[i], targets.back());
        position = CalcMissionProgress(sum);
        if (std::size_t(i) < gaugeFills.size()) gaugeFills[i]->SetFillAmount(position);
    }
    for (int i = 0; i < int(clearStars.size()); ++i) {
        clearStars[i].onImage->SetEnabled(i < clearedMissionCount);
        clearStars[i].offImage->SetEnabled(i >= clearedMissionCount);
        // Stars that are already won just stand there. UpdateProgress switches the animator on for
        // new ones.
        if (clearStars[i].animator) clearStars[i].animator->SetEnabled(false);
    }
    ShowMissing(sum);
    prevClearedMissionCount = clearedMissionCount;
    return position;
}

// However many stars light up at once, they sound once.
void UIPartsTeamStageProgress::UpdateProgress(int currentIndex, float position, int currentValue,
                                              std::uint32_t starSEId) {
    // A negative value means it is to be worked out from the position. The cap keeps the missing
    // points from falling below 0.
    const int value = std::min(currentValue >= 0 ? currentValue : CalcMissionValue(position), targets.back());
    CalcMissionProgress(value);
    if (currentIndex >= 0 && std::size_t(currentIndex) < gaugeFills.size())
        gaugeFills[currentIndex]->SetFillAmount(position);
    if (clearedMissionCount > prevClearedMissionCount && starSEId != 0) PlaySE(starSEId);
    for (int i = prevClearedMissionCount; i < clearedMissionCount; ++i) {
        clearStars[i].offImage->SetEnabled(false);
        clearStars[i].onImage->SetEnabled(true);
        if (clearStars[i].animator) clearStars[i].animator->SetEnabled(true);
    }
    // Remembered so that the next step of the animation neither lights nor sounds the same stars
    // again.
    prevClearedMissionCount = clearedMissionCount;
    ShowMissing(value);
}

}

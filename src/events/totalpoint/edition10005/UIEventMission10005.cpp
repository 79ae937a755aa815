/*
 * Fills the panel that tells what is needed for the next reward, with one face for points and one
 * for a mission. SetNormalMission or SetSpecialMission comes first and activates a face; SetPoints
 * and SetCanvasAlpha then act on whichever is active. The stars belong to the rows of the mission
 * face and are all off after it has been set.
 */
#include "events/totalpoint/edition10005/UIEventMission10005.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "model/stage/StageClearMission.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float STAR_FALLS_FROM = 4, STAR_FALLS_FOR = 0.2f;

// ---- A target

void UIEventMissionItem10005::Set(const std::string& text) { missionDiscription->text = text; }
void UIEventMissionItem10005::SetClearStarEnabled(bool enabled) { SetActiveCheck(clearStarImage, enabled); }

// The star is switched on at 4 times its size and shrinks to its normal one in 0.2 seconds.
void UIEventMissionItem10005::PlayClearStarTween() {
    SetClearStarEnabled(true);
    clearStarImage->Transform().scale = Vec3(STAR_FALLS_FROM);
    ScaleTo(clearStarImage->Transform(), Vec3(1), STAR_FALLS_FOR).SetEase(Ease::InOutCirc);
}

// ---- Its two faces

void UIEventMission10005::Hide() {
    for (const Face* face : {&normalMission, &specialMission}) SetActiveCheck(face->canvasGroup->Object(), false);
}

// No separate record is kept of the choice: it is read from the active state. After Hide neither
// face is active, and the normal one is taken.
const UIEventMission10005::Face& UIEventMission10005::Shown() const {
    return specialMission.canvasGroup->Object().IsActive() ? specialMission : normalMission;
}

void UIEventMission10005::SetNormalMission(const Net::TotalPointEventReward& reward) {
    Hide();
    SetActiveCheck(normalMission.canvasGroup->Object(), true);
    normalMission.titleText->text = reward.ActionTitleText;
    // The one label that a face may lack, as its Optional entry in FIELDS says.
    if (normalMission.progressTitleText) normalMission.progressTitleText->text = reward.ActionProgressText;
}

void UIEventMission10005::SetSpecialMission(const std::string& title, Shared<Net::StageMission> mission,
                                            Shared<Net::StageClearMission> condition) {
    Hide();
    SetActiveCheck(specialMission.canvasGroup->Object(), true);
    specialMission.titleText->text = title;
    // Without a condition the three targets are zeros. Only as many rows are filled as there are
    // both targets and rows, and without a mission their text is empty.
    const auto targets = condition ? condition->GetClearStarConditions() : std::array<int, 3>();
    for (std::size_t i = 0; i < std::min(targets.size(), specialMissionDescriptions.size()); ++i)
        specialMissionDescriptions[i]->Set(mission ? Format(mission->FormatText, targets[i]) : "");
    SetClearStars(0);
}

// With 250 of 1000 the gauge stands at 0.25. A next value of 0 or less counts as full, which also
// avoids the division. At 0 the gauge is switched off instead of being drawn empty.
void UIEventMission10005::SetPoints(double now, int next) {
    const Face& face = Shown();
    face.nowPointText->text = Utility::FormatNumber(std::int64_t(now));
    face.nextPointText->text = Utility::FormatNumber(next);
    const float ratio = next > 0 ? float(now / next) : 1;
    face.gauge->Object().SetActive(ratio > 0);
    if (ratio > 0) face.gauge->SetFillAmount(ratio);
}

void UIEventMission10005::SetCanvasAlpha(float alpha) { Shown().canvasGroup->alpha = alpha; }

void UIEventMission10005::SetClearStars(int count) {
    // The count falls by one with each row: 2 with three rows gives on, on, off. A count above the
    // number of rows lights them all, and 0 or less lights none.
    for (const auto& target : specialMissionDescriptions) target->SetClearStarEnabled(count-- > 0);
}

void UIEventMission10005::PlayClearStar(int index) {
    // An index without a row is passed over, so a star more than the panel has does nothing.
    if (HasIndex(specialMissionDescriptions, index))
        specialMissionDescriptions[std::size_t(index)]->PlayClearStarTween();
}

}

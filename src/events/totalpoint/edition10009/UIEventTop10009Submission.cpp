/*
 * Shows a prisoner's mission as the amount that is left, with a gauge that empties as progress
 * grows. The records must have passed through FillInSubmission first, as the rest reads them
 * unchecked.
 */
#include "events/totalpoint/edition10009/UIEventTop10009Submission.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/puzzle/StageMissionInGame.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

void FillInSubmission(Net::TotalPointEventSubChallenge& prisoner) {
    if (!prisoner.StageMission) prisoner.StageMission = std::make_shared<Net::StageMissionInGame>();
    if (!prisoner.MissionProgressValue) prisoner.MissionProgressValue = std::make_shared<Net::ProgressValue>();
}

// Only the exact maximum counts as done.
bool IsCompletedSubmission(const Net::TotalPointEventSubChallenge& prisoner) {
    return prisoner.MissionProgressValue->CurrentValue == prisoner.MissionProgressValue->MaxValue;
}

void UIEventTop10009Submission::Setup(Shared<Net::TotalPointEventSubChallenge> prisoner) {
    challenge = prisoner;
    titleText->text = challenge->StageMission->ShortText;
    SetProgressValue(challenge->MissionProgressValue->CurrentValue);
    // A disabled icon also tells OnEnable that the picture is still to be loaded.
    icon->SetEnabled(false);
    // If the card is awake already, no OnEnable would follow, so it is called here.
    if (Object().IsActiveInHierarchy()) OnEnable();
}

// It is often set up on a screen that is still asleep.
void UIEventTop10009Submission::OnEnable() {
    if (challenge && !icon->IsEnabled())
        RestartRoutine(loading, LoadIcon(challenge->StageMission->GetMissionTargetIconSpriteName()));
}

void UIEventTop10009Submission::SetProgressValue(int progress) {
    // With 12 of 30 done, 18 are left and the gauge stands at 0.6. A maximum of 0 gives an empty
    // gauge instead of a division by zero.
    const int all = challenge->MissionProgressValue->MaxValue, rest = all - progress;
    remainText->text = Format("还需{0}{1}", Utility::FormatNumber(rest), challenge->StageMission->UnitText);
    gauge->SetFillAmount(all > 0 ? float(rest) / float(all) : 0);
}

Routine UIEventTop10009Submission::LoadIcon(std::string name) {
    const auto picture = co_await LoadOptional<Sprite>(name);
    // The icon stays disabled, so the next OnEnable tries again.
    if (!picture.value) co_return;
    icon->sprite = picture.value;
    icon->SetEnabled(true);
}

}

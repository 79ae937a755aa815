/*
 * Plays what a stage has done for one prisoner. Set must have finished before Proc: it stores the
 * record and shows the earlier progress, from which Proc counts to the present one. If the mission
 * is then done, the bubble gives way to the pomm, who plays his rescue.
 */
#include "events/totalpoint/edition10009/UIEventHelpPomm10009.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "events/framework/kit/PommPlace.h"
#include "events/totalpoint/edition10009/UIEventTop10009Submission.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "result/SE_ID.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr float CountUpDuration = 1, BEFORE_RESCUE = 0.25f;
constexpr const char* RescueStateName = "Rescue";

Routine UIEventHelpPomm10009::Set(Shared<Net::TotalPointEventSubChallenge> prisoner) {
    challenge = prisoner;
    SetActiveStatus(true);
    mission->Setup(challenge);
    // Setup shows the present value, so the card is put back to where the count begins.
    mission->SetProgressValue(challenge->MissionProgressValue->PreviousValue);
    charaImage->Show(challenge->CharaId);
    co_await PutPommOnCanvas(charaRoot, challenge->CharaId);
    // Once more, so that the card shows the bubble whatever placing the pomm has switched on.
    SetActiveStatus(true);
}

void UIEventHelpPomm10009::SetActiveStatus(bool isJailed) {
    SetActiveCheck(mission->Object(), isJailed);
    SetActiveCheck(charaBubbleUIRoot, isJailed);
    SetActiveCheck(charaRoot, !isJailed);
}

Routine UIEventHelpPomm10009::Proc() {
    co_await AnimCountUp();
    co_await Seconds(BEFORE_RESCUE);
    if (IsCompletedSubmission(*challenge)) co_await AnimRescue();
}

Routine UIEventHelpPomm10009::AnimCountUp() {
    const Net::ProgressValue value = *challenge->MissionProgressValue;
    // Without progress the count still takes its time, but makes no sound.
    const bool isMore = value.CurrentValue != value.PreviousValue;
    {
        // The block ends the ticking before the final sound.
        const Guard ticking = isMore ? PlayCountUpSound() : Guard();
        co_await TweenFromTo(this, float(value.PreviousValue), float(value.CurrentValue), CountUpDuration,
                             [this](const float& progress) { mission->SetProgressValue(int(progress)); })
            .SetEase(Ease::InOutCirc);
    }
    // The tween's steps are cut to whole numbers; this sets the exact end.
    mission->SetProgressValue(value.CurrentValue);
    if (isMore) PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
}

Routine UIEventHelpPomm10009::AnimRescue() {
    SetActiveStatus(false);
    const auto pomm = PommAt(charaRoot);
    if (!pomm) co_return;
    pomm->PlayAnimation(RescueStateName);
    if (const auto animator = pomm->AnimatorUnit()) co_await animator->OnePass();
}

}

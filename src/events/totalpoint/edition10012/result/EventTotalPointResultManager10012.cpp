/*
 * Answers what the graph of the result wants to know about this event, and shows the balloons that
 * were won. The questions read the result afresh at each call and accept that it, or a part of it,
 * is missing. The balloon state works in order: OnAwake hides the effect, PrepareExecute fills in
 * the counts, and OnExecuting uses the red one to decide whether the effect and its message
 * follow.
 */
#include "events/totalpoint/edition10012/result/EventTotalPointResultManager10012.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/result/NextMember.h"
#include "events/framework/result/TotalPointStates.h"
#include "model/event/EventItemResult.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr const char *HAS_FRIEND = "EVENT_RESULT_BALLOON_STATE_HAS_FRIEND",
                     *NO_FRIEND = "EVENT_RESULT_BALLOON_STATE_NO_FRIEND";

Shared<Net::AdventureEventResult> EventTotalPointResultManager10012::Result() const {
    return ResultData().EventResult ? ResultData().EventResult->AdventureEventResult : nullptr;
}

Routine EventTotalPointResultManager10012::OnSetUp() {
    // Without a result of this event no next member is offered.
    if (Result()) OfferNextMember(Owner(), Result()->NextCharaId);
    return {};
}

// ---- What its graph asks

bool EventTotalPointResultManager10012::IsCurrentSpecialMission() const {
    return Result() && Result()->IsBeforeSpecial;
}
bool EventTotalPointResultManager10012::IsSpecialMissionStart() const { return Result() && Result()->IsSpecialStart(); }
bool EventTotalPointResultManager10012::IsEventEnd() const {
    return ResultData().EventResult && ResultData().EventResult->IsEnd;
}

// Also true in a special mission or when the graph has no such state, so that nothing waits for a
// charge that is not shown.
bool EventTotalPointResultManager10012::IsChargeOver() const {
    const auto charge = GetTargetState<ResultStateTotalPointEventShowPointCharge>();
    return IsCurrentSpecialMission() || !charge || charge->IsChargeOver();
}

bool EventTotalPointResultManager10012::IsSpecialMissionOver() const {
    const auto stages = Result() ? Result()->StageInfo : nullptr;
    const auto progress = stages ? stages->CurrentStageProgress : nullptr;
    // Only an exact match counts as over; without progress the answer is no.
    return progress && progress->CurrentValue == progress->MaxValue;
}

bool EventTotalPointResultManager10012::IsGetBalloon() const {
    // {0, 0} is no balloon, {0, 1} is one. An empty list gives none either.
    return Result() && std::ranges::any_of(Result()->IntParams, [](int count) { return count > 0; });
}

// Without a result or stages this says yes, while the question for after the charge says no. The
// two also look at different stages: this one at BeforeStage, the other at CurrentStage.
bool EventTotalPointResultManager10012::IsEventCompleteBeforeChargePoint() const {
    return !Result() || !Result()->StageInfo || Result()->StageInfo->IsLast(Result()->BeforeStage);
}

bool EventTotalPointResultManager10012::IsEventCompleteAfterChargePoint() const {
    return Result() && Result()->StageInfo && Result()->StageInfo->IsLast(Result()->StageInfo->CurrentStage);
}

// ---- Balloons

Routine ResultBallonNotificationPanel10012::Show(std::string message) {
    balloonMessageText->text = message;
    // Waits until the dialog reports that it is closed, so whoever awaits Show goes on only then.
    co_await Ask<>([this](auto closed) { OpenDialog(true, {}, closed); });
}

std::vector<std::uint32_t> ResultStateAdventureEventShowBalloon10012::UseSeArray() const {
    return balloonEffect->GetUsedSE();
}

void ResultStateAdventureEventShowBalloon10012::OnAwake() { balloonEffect->Object().SetActive(false); }

void ResultStateAdventureEventShowBalloon10012::PrepareExecute() {
    const auto result = EventResult()->AdventureEventResult;
    // Both counts are needed, the first for blue and the second for red. With fewer, the labels
    // and roots are left as they are.
    if (!result || result->IntParams.size() < 2) return;
    const int blue = result->IntParams[0];
    redBalloonCount = result->IntParams[1];
    // The parent is switched, so a count of 0 hides everything below it. The red root itself is
    // hidden later, when its effect takes over.
    blueBalloonRoot->Parent()->SetActive(blue != 0);
    redBalloonRoot->Parent()->SetActive(redBalloonCount != 0);
    blueBalloonCountText->text = std::to_string(blue);
    redBalloonCountText->text = std::to_string(redBalloonCount);
}

Routine ResultStateAdventureEventShowBalloon10012::OnExecuting() {
    ShowUI();
    PlayStartAnimations();
    co_await AskForOk();
    HideOkButton();
    // With blue balloons alone the state is done after the OK; the effect and the message belong
    // to the red ones.
    if (redBalloonCount < 1) co_return;
    redBalloonRoot->SetActive(false);
    balloonEffect->Object().SetActive(true);
    // It is enough that there is a string at all; what it says is not looked at here.
    const bool hasFriend = !EventResult()->AdventureEventResult->StringParams.empty();
    // Without event data the message is looked up under event 0.
    const auto event = OwnerManager().Owner().SceneParam->eventData;
    co_await notificationPanel->Show(
        MessageManager::I()->GetSubMessage(event ? event->Id : 0, hasFriend ? HAS_FRIEND : NO_FRIEND));
}

}

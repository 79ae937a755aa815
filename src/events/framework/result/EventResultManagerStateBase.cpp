/*
 * Runs a single step of an event's result: it is hidden from the start, shown by OnEnter, played
 * by DoExecute and hidden again by OnExit unless it wants to stay. DoExecute keeps the phase under
 * way in currentRoutine, and CheckSkip, called each frame by the manager, uses that and
 * isExecuting to decide what a touch may stop. The touch itself is a flag that is read and cleared
 * through the manager.
 */
#include "events/framework/result/EventResultManagerStateBase.h"
#include "core/sound/PlaySE.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/SoundsOf.h"
#include "model/event/EventItemResult.h"
#include "model/stage/AttractionResult.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

void EventResultManagerStateBase::Init() {
    UIWithOkKey::Init();
    HideUI();
    OnAwake();
}

void EventResultManagerStateBase::ShowUI() { Object().Transform().scale = Vec3(1); }
void EventResultManagerStateBase::HideUI() { Vanish(Object().Transform()); }

EventResultManagerBase& EventResultManagerStateBase::OwnerManager() const {
    // The manager creates its states below its own object, so the search upwards finds it.
    return *Object().FindComponentAbove<EventResultManagerBase>();
}

Shared<Net::EventResult> EventResultManagerStateBase::EventResult() const { return ResultData().EventResult; }

std::vector<std::uint32_t> EventResultManagerStateBase::GetUsedSE() const {
    std::vector<std::uint32_t> ids = UseSeArray();
    if (okButton) ids.push_back(SE_ID::APPEAR_MENU_WINDOW);
    std::ranges::copy(SoundsOf(uiEventAnimatorGameObjects), std::back_inserter(ids));
    return ids;
}

// ---- Its turn

void EventResultManagerStateBase::OnEnter() {
    // A state that isn't active gets no preparation, but is shown all the same.
    if (ActiveSelf()) PrepareExecute();
    ShowUI();
}

// Each phase is a routine of the manager, so that it can be stopped by itself.
Routine EventResultManagerStateBase::DoExecute() {
    EventResultManagerBase& manager = OwnerManager();
    manager.RestartRoutine(currentRoutine, OnExecuteStart());
    co_await currentRoutine;
    isExecuting = true;
    manager.RestartRoutine(currentRoutine, OnExecuting());
    co_await currentRoutine;
    isExecuting = false;
    manager.RestartRoutine(currentRoutine, OnExecuteEnd());
    co_await currentRoutine;
}

Routine EventResultManagerStateBase::OnExecuteEnd() {
    // A touch that is left over must not reach the next state.
    OwnerManager().SetSkip(false);
    co_await NextFrame();
}

void EventResultManagerStateBase::CheckSkip() {
    if (OwnerManager().CheckSkip() && CanSkip() && currentRoutine.IsRunning()) {
        // Only the second phase is stopped, and before SkipState, so that it can't change the
        // final look afterwards. During the other two SkipState is called while the routine goes
        // on.
        if (isExecuting) currentRoutine.Stop();
        SkipState();
    }
    // Cleared even if nothing was skipped, so a touch that came while CanSkip was false isn't kept
    // for later.
    OwnerManager().SetSkip(false);
}

void EventResultManagerStateBase::OnExit() {
    HideOkButton();  // a touch may have come before it
    if (isHideUiWhenExit()) HideUI();
}

// ---- What many of them do

Routine EventResultManagerStateBase::CountUpSkippable(Ref<Label> text, CountUp count) {
    count.isCutSilently = true;
    co_await CommonCountUp(text, count, [this] { return OwnerManager().CheckSkip(); });
    // Uses up the touch, else it would cut the next count short too.
    OwnerManager().SetSkip(false);
}

void EventResultManagerStateBase::PlayStartAnimations() const {
    for (const auto& object : uiEventAnimatorGameObjects)
        if (object) object->PlayAnimation();
}

Routine EventResultManagerStateBase::FadePanel(Ref<CanvasGroup> panel, bool isShown, float seconds) {
    // Set before the panel becomes active, so that it doesn't appear for a moment with its old
    // alpha.
    panel->alpha = isShown ? 0 : 1;
    panel->Object().SetActive(true);
    co_await TweenField(*panel, panel->alpha, isShown ? 1 : 0, seconds);
    panel->Object().SetActive(isShown);
}

}

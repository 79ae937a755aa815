#include "events/framework/result/EventResultManagerStateBase.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/SoundsOf.h"
#include "model/event/EventItemResult.h"
#include "model/stage/AttractionResult.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

constexpr float BEFORE_OK = 0.5f;
constexpr float POP_SECONDS = 0.25f, POP_FROM = 0.7f;

// A scale of 0 hides also what is no picture of the UI.
static void PopIn(Transform& part) {
    if (part.scale.x != 0) return;
    part.scale = Vec3(POP_FROM);
    ScaleTo(part, Vec3(1), POP_SECONDS).SetEase(Ease::OutBack);
}

static void Vanish(Transform& part) {
    KillTweens(RefBase(&part));
    part.scale = Vec3(0);
}

void EventResultManagerStateBase::Init() {
    SetState(UIState::Opened);
    Active(true);
    HideUI();
    HideOkButton();
    OnAwake();
}

void EventResultManagerStateBase::ShowUI() { PopIn(Object().Transform()); }
void EventResultManagerStateBase::HideUI() { Vanish(Object().Transform()); }

EventResultManagerBase& EventResultManagerStateBase::OwnerManager() const {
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
    OwnerManager().SetSkip(false);
    co_await NextFrame();
}

void EventResultManagerStateBase::CheckSkip() {
    if (OwnerManager().CheckSkip() && CanSkip() && currentRoutine.IsRunning()) {
        if (isExecuting) currentRoutine.Stop();
        SkipState();
    }
    OwnerManager().SetSkip(false);
}

void EventResultManagerStateBase::OnExit() {
    HideOkButton();  // a touch may have come before it
    if (isHideUiWhenExit()) HideUI();
}

// ---- The button, which the back key presses, too

void EventResultManagerStateBase::ShowOkButton() {
    if (!okButton) return;
    isOkButtonClicked = false;
    okButton->Object().SetActive(true);
    PopIn(okButton->Object().Transform());
    if (const auto common = CommonUIManager::I()) common->AddEscapeUI(this);
}

void EventResultManagerStateBase::HideOkButton() {
    if (!okButton) return;
    Vanish(okButton->Object().Transform());
    okButton->Object().SetActive(false);
    if (const auto common = CommonUIManager::I()) common->RemoveEscapeUI(this);
}

void EventResultManagerStateBase::OnClickOkButton() {
    if (!okButton || !okButton->Object().IsActive() || std::exchange(isOkButtonClicked, true)) return;
    if (const auto common = CommonUIManager::I()) common->RemoveEscapeUI(this);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

Routine EventResultManagerStateBase::WaitOkButtonClick() {
    if (okButton) co_await Until([this] { return isOkButtonClicked; });
}

Routine EventResultManagerStateBase::AskForOk() {
    co_await Seconds(BEFORE_OK);
    ShowOkButton();
    co_await WaitOkButtonClick();
}

// ---- What many of them do

Routine EventResultManagerStateBase::CountUpSkippable(Ref<Label> text, CountUp count) {
    co_await CommonCountUp(text, count, [this] { return OwnerManager().CheckSkip(); });
    OwnerManager().SetSkip(false);
}

void EventResultManagerStateBase::PlayStartAnimations() const {
    for (const auto& object : uiEventAnimatorGameObjects)
        if (object) object->PlayAnimation();
}

Routine EventResultManagerStateBase::FadePanel(Ref<CanvasGroup> panel, bool isShown, float seconds) {
    panel->alpha = isShown ? 0 : 1;
    panel->Object().SetActive(true);
    co_await TweenField(*panel, panel->alpha, isShown ? 1 : 0, seconds);
    panel->Object().SetActive(isShown);
}

}

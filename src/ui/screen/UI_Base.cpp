/*
 * Moves a screen through its states: Open leads from Closed through Opening to Opened, while Close
 * and Avoid lead through Closing or Avoiding back to Closed. Beside the state, the enabled flag of
 * the canvas tells whether the screen is shown, and Open, Close and Avoid all test it. Subclasses
 * supply the motions, and the completion of each motion carries the state on, so a motion that
 * drops its completion leaves the screen halfway. The link to a predecessor lets closing bring the
 * covered screen back.
 */
#include "ui/screen/UI_Base.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "core/util/SceneObjects.h"
#include "engine/ui/Leaving.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

void UI_Base::OnWake() {
    // The state begins as None, which Open refuses, so a screen can't open before it has woken.
    currentState = UIState::Closed;
    if (backgroundCloseButton) backgroundCloseButton->onClick.Add({this, [this] { Close(); }});
    SetBackgroundCloseEnabled(true);
    Active(false);
    Init();
}

// The ids contain the instance number, so only the fades of this screen stop. Their steps work on
// this object and must not outlive it.
void UI_Base::OnDestroy() {
    KillTweens(CanvasGroupFadeInTweenId());
    KillTweens(CanvasGroupFadeOutTweenId());
    OnDestroyAction();
}

// ---- Opening

// A page of which something is missing. Who steps aside for it comes back when he has done so.
static Routine GiveUp(Ref<UI_Base> page) {
    // Waits at least one frame, since the overload of Open that takes a predecessor stores it only
    // after the plain Open has returned. While the predecessor is Avoiding its canvas is still
    // enabled, and the Open that Close calls on it would be refused.
    do co_await NextFrame();
    while (page && page->GetPrevUI() && page->GetPrevUI()->IsState(UIState::Avoiding));
    if (page) page->Close();
}

bool UI_Base::Open(Action<> onComplete) {
    const bool isHidden = cachedCanvas && !cachedCanvas->IsEnabled();
    // A screen that is still closing or avoiding keeps its canvas enabled until Hide, so it is
    // refused here too.
    if (!isHidden || (currentState != UIState::Closed && currentState != UIState::Avoid)) return false;
    currentState = UIState::Opening;
    bool isFilled = false;
    Protect(*this, [&] {
        OnOpen();
        // Reached only when OnOpen returns normally. If it throws, the flag stays false and GiveUp
        // closes the page again.
        isFilled = true;
    });
    Active(true);
    // Each opening gets its own number, by which PlayOpen later knows whether it is still the
    // current one.
    StartRoutine(PlayOpen(++openings, std::move(onComplete)));
    if (!isFilled) StartRoutine(GiveUp(this));
    if (const auto common = CommonUIManager::I()) {
        if (HasEscapeClose()) common->AddEscapeUI(this);
        if (CanNotificationMessage()) common->AddCanNotificationUI(this);
    }
    return true;
}

bool UI_Base::Open(Ref<UI_Base> prevUI, Action<> onComplete) {
    // A refused opening leaves the earlier predecessor in place.
    if (!Open(std::move(onComplete))) return false;
    prevTargetUI = prevUI;
    return true;
}

bool UI_Base::Open(Action<> onClosedAction, Action<> onComplete) {
    if (!Open(std::move(onComplete))) return false;
    onClosedOpenAction = std::move(onClosedAction);
    return true;
}

// Whoever asked for the opening hears of its end also when the screen was closed before: there may be a shield to lift.
Routine UI_Base::PlayOpen(int opening, Action<> onComplete) {
    co_await OrBack(OnOpenRequest(), {this, [this] { StartRoutine(GiveUp(this)); }});
    // The wait may outlast the opening. If opening 1 still waits while the screen is closed and
    // opened again, the state is Opening once more but openings is 2, so the first routine only
    // reports its end and leaves the motion to the second.
    if (currentState != UIState::Opening || openings != opening) {
        onComplete();
        co_return;
    }
    OpenAction({this, [this, onComplete] {
                    onComplete();
                    CompleteOpen();
                }});
}

void UI_Base::CompleteOpen() {
    // The motion, or the completion just before this call, may have seen the screen closed; a late
    // end must not turn Closing or Closed into Opened.
    if (currentState != UIState::Opening) return;
    currentState = UIState::Opened;
    SetBackgroundCloseEnabled(true);
}

// ---- Closing, also while still opening

void UI_Base::Close(Action<> onComplete, bool unload) {
    if (prevTargetUI) prevTargetUI->Open();
    if (!cachedCanvas || !cachedCanvas->IsEnabled()) return;
    currentState = UIState::Closing;
    SetBackgroundCloseEnabled(false);
    AddComponentIfNotExists<Leaving>(Object());
    Protect(*this, [this] { OnClose(); });
    CloseAction({this, [this, onComplete, unload] { CompleteClose(onComplete, unload); }});
}

void UI_Base::CompleteClose(Action<> onComplete, bool unload) {
    // Hiding comes first, so the callbacks below find the screen Closed and can open it again.
    Hide(unload);
    if (CanNotificationMessage() && CommonUIManager::IsValid()) CommonUIManager::I()->RemoveCanNotificationUI(this);
    const auto predecessor = prevTargetUI;
    onComplete();
    // With the reset flag the action is taken out before it runs, so one that it sets for the next
    // close isn't wiped.
    const auto closedAction = isResetCloseOpenAction ? std::exchange(onClosedOpenAction, {}) : onClosedOpenAction;
    closedAction();
    // What has run may have opened this screen again over another one.
    if (currentState == UIState::Closed || prevTargetUI == predecessor) prevTargetUI = nullptr;
}

void UI_Base::CloseAll(Action<> onComplete, bool unload, bool destroyPrevUi) {
    // With the link cut beforehand, Close finds no predecessor to open.
    ClearPrevUI(prevTargetUI, destroyPrevUi);
    Close(std::move(onComplete), unload);
}

void UI_Base::ClearPrevUI(Ref<UI_Base>& slot, bool destroyPrevUi) {
    if (!slot) return;
    // The slot is emptied before the chain is followed, so the walk ends even if two screens name
    // each other as predecessor.
    const auto screen = std::exchange(slot, nullptr);
    ClearPrevUI(screen->prevTargetUI);
    if (destroyPrevUi) screen->Object().DestroyNow();
}

void UI_Base::SetOnClosedOpenAction(Action<> onClosedOpen, bool isReset) {
    onClosedOpenAction = std::move(onClosedOpen);
    isResetCloseOpenAction = isReset;
}

// ---- Making room for another screen

void UI_Base::Avoid(Action<> onComplete, bool unload) {
    if (!cachedCanvas || !cachedCanvas->IsEnabled()) return;
    currentState = UIState::Avoiding;
    OnAvoid();
    AvoidAction({this, [this, onComplete, unload] {
                     // Hide sets Closed, which is what lets the covering screen open this one
                     // again when it closes.
                     Hide(unload);
                     onComplete();
                 }});
}

// ---- Showing

void UI_Base::Active(bool active) {
    if (cachedCanvas) cachedCanvas->SetEnabled(active);
    if (cachedCanvasGroup) cachedCanvasGroup->blocksTouches = active;
}

void UI_Base::Hide(bool unload) {
    if (unload) ResourceManager::UnloadUnusedAssets();
    Active(false);
    // Close attached this component; it goes now so that it isn't carried into the next opening.
    if (const auto leaving = Object().GetComponent<Leaving>()) leaving->RemoveFromObject();
    currentState = UIState::Closed;
    if (CommonUIManager::IsValid()) CommonUIManager::I()->RemoveEscapeUI(this);
}

// Never while a tutorial has locked it.
void UI_Base::SetBackgroundCloseEnabled(bool enabled) {
    if (!backgroundCloseButton) return;
    const auto marker = backgroundCloseButton->Object().GetComponent<ButtonMarker>();
    backgroundCloseButton->SetEnabled(enabled && !(marker && marker->isLocked()));
}

void UI_Base::SetGroupAlpha(float alpha) {
    if (cachedCanvasGroup) cachedCanvasGroup->alpha = std::clamp(alpha, 0.f, 1.f);
}

void UI_Base::FadeIn(Action<> onComplete) {
    Fade(CanvasGroupFadeInTweenId(), 0, 1, CanvasGroupFadeInDuration(), CanvasGroupFadeEaseType(),
         std::exchange(onUpdateAction, {}), std::move(onComplete));
}

void UI_Base::FadeOut(Action<> onComplete) {
    Fade(CanvasGroupFadeOutTweenId(), 1, 0, CanvasGroupFadeOutDuration(), CanvasGroupFadeEaseType(),
         std::exchange(onUpdateAction, {}), std::move(onComplete));
}

void UI_Base::Fade(const std::string& tweenId, float fromValue, float toValue, float duration, Ease easeType,
                   Action<float> onUpdate, Action<> onComplete) {
    if (!cachedCanvasGroup) return;
    const auto step = [this, onUpdate](const float& value) {
        SetGroupAlpha(value);
        onUpdate(value);
    };
    // Without a duration the end value is applied at once, and both callbacks still run, each
    // once.
    if (duration <= 0) {
        step(toValue);
        onComplete();
        return;
    }
    SetGroupAlpha(fromValue);
    KillTweens(tweenId);
    TweenFromTo(this, fromValue, toValue, duration, step).SetEase(easeType).SetId(tweenId).OnComplete(onComplete);
}

void UI_Base::PlayOpenSE(std::uint32_t seid) { PlaySE(seid); }
void UI_Base::PlayCloseSE(std::uint32_t seid) { PlaySE(seid); }

}

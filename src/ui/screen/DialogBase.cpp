/*
 * Runs the panel, the dimmed background and the callbacks of a dialog as it opens, closes or steps
 * aside. OpenDialog, CloseDialog and AvoidDialog check the state, store callbacks and pass on to
 * the base; the matching Action overrides carry out the motion. The fade's updates drive the
 * panel, and its completion switches the canvas off and runs the callbacks that are due.
 */
#include "ui/screen/DialogBase.h"
#include "ui/fade/ScreenAnimationFade.h"

namespace Orbwell {

constexpr float UNDER_FADE_ALPHA = 0.24f;

void DialogBase::Init() {
    showLocalPos = ShowPos();
    hideLocalPos = HidePos();
    SetEnableCanvas(false);
    ResetMoveRoot();
    SetGroupAlpha(0);
    OnInit();
}

void DialogBase::SetEnableCanvas(bool enable) {
    if (CachedCanvas()) CachedCanvas()->SetEnabled(enable);
}

// A canvas that was switched on without opening the dialog counts as open too.
bool DialogBase::IsOpen() const {
    return CurrentState() != UIState::Closed || (CachedCanvas() && CachedCanvas()->IsEnabled());
}

// ---- Opening

bool DialogBase::OpenDialog(bool dims, Action<> onOpen, Action<> onClosed, Action<> onComplete) {
    if (CurrentState() != UIState::Closed || !CachedCanvas() || CachedCanvas()->IsEnabled()) return false;
    hasFade = dims;
    // Stored only after the check above, so a refused call leaves the closed action of the present
    // opening alone.
    onClosedAction = std::move(onClosed);
    if (hasFade && underFade) underFade->Show(DURATION(), 0, UNDER_FADE_ALPHA);
    onOpen();
    Open(std::move(onComplete));
    return true;
}

// The panel follows a curve of its own, which overshoots, while the alpha doesn't.
void DialogBase::OpenAction(Action<> onComplete) {
    moveRootProcess = 0;
    rootMoveTweener.Kill();
    rootMoveTweener = TweenField(*this, moveRootProcess, 1, CanvasGroupFadeInDuration()).SetEase(Ease::OutBack);
    // The tween only changes the number. The panel moves when the fade updates, so both have to
    // run equally long.
    SetActionOnUpdateFade([this](float) { MoveRootToShow(moveRootProcess); });
    FadeIn({this, [this, onComplete] {
                // Sets the final place outright, so that the panel doesn't depend on where the
                // last update left it.
                moveRootProcess = 1;
                MoveRootToShow(1);
                onComplete();
            }});
}

void DialogBase::MoveRootToShow(float value) {
    if (!moveRootTrans) return;
    // With the default hooks, 0.5 gives y -100 and scales 0.85 and 1.2. An overshoot of 1.1 gives
    // y 20 and scales 1.03 and 0.96, so the value must not be clamped here.
    moveRootTrans->SetAnchoredPosition(hideLocalPos + (showLocalPos - hideLocalPos) * value);
    moveRootTrans->scale.x = OpenWidthScale() + (1 - OpenWidthScale()) * value;
    moveRootTrans->scale.y = OpenHeightScale() - (OpenHeightScale() - 1) * value;
}

// ---- Closing

void DialogBase::CloseDialog(Action<float> onUpdate, Action<> onComplete) {
    if (!IsOpen()) return;
    onClosingAction = std::move(onUpdate);
    Close(std::move(onComplete));
}

// However the close began: by a button, the back key or a bare Close.
void DialogBase::CloseAction(Action<> onComplete) {
    HideUnderFade();
    SetActionOnUpdateFade([this](float value) {
        MoveRootToHide(value);
        onClosingAction(value);
    });
    FadeOut({this, [this, onComplete] {
                 onClosingAction = {};
                 SetEnableCanvas(false);
                 onComplete();
                 // The action is taken out before it runs, so it can store a new one, for instance
                 // by opening this dialog again.
                 std::exchange(onClosedAction, {})();
             }});
    std::exchange(onStartClose, {})();
}

void DialogBase::HideUnderFade() {
    if (std::exchange(hasFade, false) && underFade) underFade->Hide();
}

void DialogBase::MoveRootToHide(float value) {
    if (moveRootTrans)
        moveRootTrans->SetAnchoredPosition(glm::mix(hideLocalPos, showLocalPos, std::clamp(value, 0.f, 1.f)));
}

void DialogBase::ResetMoveRoot() {
    if (moveRootTrans) moveRootTrans->SetAnchoredPosition(hideLocalPos);
}

// ---- Making room

void DialogBase::AvoidDialog(Action<float> onUpdate, Action<> onComplete) {
    if (!IsOpen()) return;
    onClosingAction = std::move(onUpdate);
    UI_Base::Avoid(std::move(onComplete));
}

// The closed action stays stored here, since stepping aside isn't closing: it waits for a real
// close.
void DialogBase::AvoidAction(Action<> onComplete) {
    HideUnderFade();
    SetActionOnUpdateFade([this](float value) { MoveRootToHide(value); });
    FadeOut({this, [this, onComplete] {
                 SetEnableCanvas(false);
                 onComplete();
                 std::exchange(onAvoidAction, {})();
             }});
}

}

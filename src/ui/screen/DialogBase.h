#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class ScreenAnimationFade;

// The motion of every dialog: its panel springs up from below while it fades in over a dimmed background, and sinks
// while it fades out.
class DialogBase : public UI_Base {
public:
    // False, and nothing happens, unless the dialog is closed. The closed action runs once, after everything else.
    bool OpenDialog(bool hasFade = true, Action<> onOpen = {}, Action<> onClosed = {}, Action<> onComplete = {});

    // `onUpdate` hears how much is still to be seen, from 1 to 0.
    void CloseDialog(Action<float> onUpdate = {}, Action<> onComplete = {});
    void AvoidDialog(Action<float> onUpdate = {}, Action<> onComplete = {});

    void SetClosedAction(Action<> onClosed) { onClosedAction = std::move(onClosed); }
    void SetStartCloseAction(Action<> onStart) { onStartClose = std::move(onStart); }  // once, as it begins to close
    void SetEnableCanvas(bool enable);

    bool IsOpen() const override;
    Ref<RectTransform> MoveRootTrans() const { return moveRootTrans; }

    // ---- Only other editions call these

    void SetOnAvoidAction(Action<> onAvoid) { onAvoidAction = std::move(onAvoid); }

protected:
    virtual Vec2 ShowPos() const { return {0, 0}; }
    virtual Vec2 HidePos() const { return {0, -200}; }
    virtual float OpenWidthScale() const { return 0.7f; }
    virtual float OpenHeightScale() const { return 1.4f; }
    virtual float DURATION() const { return 0.25f; }

    virtual void OnInit() {}
    virtual void MoveRootToShow(float value);
    virtual void MoveRootToHide(float value);
    virtual void ResetMoveRoot();

    void Init() override;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;
    void AvoidAction(Action<> onComplete) override;

    Ease CanvasGroupFadeEaseType() const override { return Ease::OutCubic; }
    float CanvasGroupFadeInDuration() const override { return DURATION(); }
    float CanvasGroupFadeOutDuration() const override { return DURATION(); }

private:
    void HideUnderFade();

    Ref<RectTransform> moveRootTrans;
    Ref<ScreenAnimationFade> underFade;

    Vec2 showLocalPos{0};
    Vec2 hideLocalPos{0};
    float moveRootProcess = 0;  // goes beyond 1 while the panel overshoots
    Tween rootMoveTweener;
    bool hasFade = false;  // the background is dimmed, and the close has to give that back
    Action<float> onClosingAction;
    Action<> onStartClose;
    Action<> onClosedAction;
    Action<> onAvoidAction;

    REFLECT(DialogBase, UI_Base, Optional(moveRootTrans), Optional(underFade))
};

}

#pragma once
#include "core/Game.h"
#include "core/ui/Escapable.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// The base of every screen, window and dialog. A closed one is hidden, and goes on running.
//
// A screen may cover another, its predecessor, which opens again when it closes.
class UI_Base : public Behaviour, public IEscapable {
public:
    using UIState = Orbwell::UIState;

    // False, and nothing happens, unless the screen is closed. The completion runs just before the state becomes
    // Opened.
    bool Open(Action<> onComplete = {});
    bool Open(Ref<UI_Base> prevUI, Action<> onComplete = {});
    bool Open(Action<> onClosedAction, Action<> onComplete);

    // The predecessor begins to open first, even when this screen is closed already.
    void Close(Action<> onComplete = {}, bool unload = false);

    // Without opening the predecessor, which may be destroyed.
    void CloseAll(Action<> onComplete = {}, bool unload = false, bool destroyPrevUi = false);
    static void ClearPrevUI(Ref<UI_Base>& slot, bool destroyPrevUi = false);

    // Hides the screen while another one covers it.
    virtual void Avoid(Action<> onComplete = {}, bool unload = false);

    void SetPrevUI(Ref<UI_Base> prev) { prevTargetUI = prev; }
    Ref<UI_Base> GetPrevUI() const { return prevTargetUI; }

    // Runs after the next close, or after each.
    void SetOnClosedOpenAction(Action<> onClosedOpen, bool isResetCloseOpenAction = true);

    // ---- The state

    UIState CurrentState() const { return currentState; }
    void SetState(UIState state) { currentState = state; }
    bool IsState(UIState state) const override { return currentState == state; }
    virtual bool IsOpen() const { return currentState != UIState::Closed; }
    virtual bool IsClosed() const { return currentState == UIState::Closed; }
    virtual bool IsAvoid() const { return currentState == UIState::Avoid; }
    bool IsOpened() const override { return currentState == UIState::Opened; }

    // ---- Whether the back key may close it, and notifications may show above it

    bool HasEscapeClose() const override { return true; }
    virtual bool CanNotificationMessage() const { return false; }
    void EscapeClose() override { Close(); }

    // ---- Showing

    // Drawn and touched, or neither. Its state stays as it is.
    void Active(bool active);
    void SetGroupAlpha(float alpha);
    void FadeIn(Action<> onComplete = {});
    void FadeOut(Action<> onComplete = {});
    void Fade(const std::string& tweenId, float fromValue, float toValue, float duration, Ease easeType,
              Action<float> onUpdate, Action<> onComplete = {});
    void SetActionOnUpdateFade(Action<float> onUpdate) { onUpdateAction = std::move(onUpdate); }

    std::string CanvasGroupFadeInTweenId() const { return FadeId("CanvasGroupFadeInTweenId_"); }
    std::string CanvasGroupFadeOutTweenId() const { return FadeId("CanvasGroupFadeOutTweenId_"); }

    Ref<Canvas> CachedCanvas() const { return cachedCanvas; }
    Ref<CanvasGroup> CachedCanvasGroup() const { return cachedCanvasGroup; }

    void PlayOpenSE(std::uint32_t seid = 13);
    void PlayCloseSE(std::uint32_t seid = 18);

    // ---- Only other editions call these

    bool HasPrevTargetUI() const { return bool(prevTargetUI); }

protected:
    virtual void Init() {}  // once, when the screen wakes

    // What opening waits for before it moves: loads, requests.
    virtual Routine OnOpenRequest() { return {}; }

    virtual void OnOpen() {}
    virtual void OnClose() {}
    virtual void OnAvoid() {}
    virtual void OnDestroyAction() {}

    // The motions. Each ends with its completion.
    virtual void OpenAction(Action<> onComplete) { onComplete(); }
    virtual void CloseAction(Action<> onComplete) { onComplete(); }
    virtual void AvoidAction(Action<> onComplete) { onComplete(); }

    virtual Ease CanvasGroupFadeEaseType() const { return Ease::Linear; }
    virtual float CanvasGroupFadeInDuration() const { return 0.5f; }
    virtual float CanvasGroupFadeOutDuration() const { return 0.3f; }

    void OnDestroy() override;

private:
    void OnWake() final;

    Routine PlayOpen(int opening, Action<> onComplete);
    void CompleteOpen();
    void CompleteClose(Action<> onComplete, bool unload);
    void Hide(bool unload);
    void SetBackgroundCloseEnabled(bool enabled);
    std::string FadeId(std::string_view name) const { return std::string(name) + std::to_string(InstanceId()); }

    Ref<Canvas> cachedCanvas;
    Ref<CanvasGroup> cachedCanvasGroup;
    Ref<Button> backgroundCloseButton;

    UIState currentState = UIState::None;
    int openings = 0;
    Ref<UI_Base> prevTargetUI;
    Action<> onClosedOpenAction;
    bool isResetCloseOpenAction = true;
    Action<float> onUpdateAction;  // for the next fade

    REFLECT(UI_Base, Behaviour, Own(cachedCanvas), Own(cachedCanvasGroup), Optional(backgroundCloseButton))
};

}

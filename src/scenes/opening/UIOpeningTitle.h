#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// The title. A touch begins the game.
class UIOpeningTitle : public UI_Base {
public:
    bool HasEscapeClose() const override { return false; }
    void SetOnStartButtonAction(Action<> action) { startButtonAction = std::move(action); }

    // `release`: the start has failed, and the title takes a touch again.
    void PlayStartButtonTween(bool release);
    void OnClickTapArea();

protected:
    void OnOpen() override { PlayStartButtonTween(false); }

private:
    Routine Blink();
    Routine StartGame();

    Ref<CanvasGroup> startPrompt;
    Action<> startButtonAction;
    RoutineHandle promptRoutine;
    bool isTapToStart = false;

    REFLECT(UIOpeningTitle, UI_Base, startPrompt)
    METHODS(OnClickTapArea)
};

}

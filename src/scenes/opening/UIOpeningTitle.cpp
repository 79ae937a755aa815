#include "scenes/opening/UIOpeningTitle.h"

namespace Orbwell {

constexpr float FadeInDuration = 0.4f;
constexpr float FADE_INTERVAL = 0.5f;
constexpr float FadeOutDuration = 0.5f;
constexpr float FLASH_SECONDS = 0.2f;
constexpr float BEFORE_START = 1.5f;

void UIOpeningTitle::PlayStartButtonTween(bool release) {
    if (release) isTapToStart = false;
    RestartRoutine(promptRoutine, Blink());
}

Routine UIOpeningTitle::Blink() {
    for (;;) {
        TweenField(*startPrompt, startPrompt->alpha, 1.f, FadeInDuration);
        co_await Seconds(FadeInDuration + FADE_INTERVAL);
        TweenField(*startPrompt, startPrompt->alpha, 0.f, FadeOutDuration);
        co_await Seconds(FadeOutDuration);
    }
}

void UIOpeningTitle::OnClickTapArea() {
    if (std::exchange(isTapToStart, true)) return;
    PlayOpenSE();
    RestartRoutine(promptRoutine, StartGame());
}

Routine UIOpeningTitle::StartGame() {
    Sequence flash;
    for (const float alpha : {1.f, 0.f, 1.f, 0.f, 1.f})
        flash.Append(TweenField(*startPrompt, startPrompt->alpha, alpha, FLASH_SECONDS));
    co_await Seconds(BEFORE_START);
    startButtonAction();
}

}

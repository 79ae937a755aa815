/*
 * Shows the wagon's drive while the player waits. The animator's normalized time serves as the lap
 * counter, which both chooses the sprite on the wagon and tells FinishLap when a lap is over.
 */
#include "scenes/firstrun/UIOpeningMovieLoadingWindow.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "ui/loading/WaitingDots.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr const char* LOADING_TEXT = "正在前往布雷凡云游记";

void UIOpeningMovieLoadingWindow::OnOpen() {
    animator->Rebind();
    RestartRoutine(dots, PlayWaitingDots(loadingText, LOADING_TEXT));
}

void UIOpeningMovieLoadingWindow::SetProgress(float rate) {
    progressImage->SetFillAmount(rate);
    progressText->text = ToText(rate, "P0");
}

int UIOpeningMovieLoadingWindow::Laps() const { return int(animator->CurrentState().normalizedTime); }

void UIOpeningMovieLoadingWindow::OnFrame() {
    // At a normalized time of 3.4 Laps gives 3, and with three sprites the first one is back.
    if (!IsClosed()) wagonCharaImage->sprite = wagonCharaSpriteList[Laps() % wagonCharaSpriteList.size()];
}

Routine UIOpeningMovieLoadingWindow::FinishLap() {
    // The lap is noted when the wait starts. Closing the window ends the wait too, so the caller
    // isn't left waiting for a lap.
    co_await Until([this, laps = Laps()] { return IsClosed() || Laps() != laps; });
}

}

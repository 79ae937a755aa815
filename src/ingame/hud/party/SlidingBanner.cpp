/*
 * Plays queued counts one after another: OnFrame starts the next slide only once the last routine
 * has ended.
 */
#include "ingame/hud/party/SlidingBanner.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

constexpr float SLIDE_SECONDS = 0.8f;
constexpr float STAY_SECONDS = 3;

void SlidingBanner::OnFrame() {
    if (moving.IsRunning() || requestQueue.empty()) return;
    moving = StartRoutine(Play(requestQueue.front()));
    // Play takes its count by value, so the queue entry can be erased right after the start.
    requestQueue.erase(requestQueue.begin());
}

Routine SlidingBanner::Play(int count) {
    moveObject->SetWorldPosition(locatorHidden->WorldPosition());
    moveObject->Object().SetActive(true);
    onStart(count);
    co_await MoveTo(moveObject, locatorShown->WorldPosition(), SLIDE_SECONDS).SetEase(Ease::InOutBack);
    onShown();
    co_await Seconds(STAY_SECONDS);
    co_await MoveTo(moveObject, locatorHidden->WorldPosition(), SLIDE_SECONDS).SetEase(Ease::InOutBack);
    moveObject->Object().SetActive(false);
}

}

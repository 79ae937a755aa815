#include "ui/loading/UIDataLoading.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "engine/object/World.h"
#include "engine/ui/EventSystem.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float UNTIL_POMM = 1;  // seconds

// With less between them, two loads are one wait, and so are those behind two covers.
constexpr float PAUSE_OF_LOADS = 0.4f;
constexpr float PAUSE_OF_COVERS = 0.1f;

void UIDataLoading::Init() {
    ShowProgress(0);
    SetGroupAlpha(0);
    Open();
    Active(false);
}

// ---- The pomm that joins it

// By a cover. A screen that lies over it lets him go on, or is a loading page, which tells of the wait itself.
static bool IsPlayerKeptAway() {
    if (!CommonUIManager::I()->IsFadeShown() && !OutGameShield::IsFilled()) return false;
    const auto inFront = EventSystem::I().HitAt(Device::I().screenSize / 2.f);
    return !inFront || !inFront->FindComponentAbove<UI_Base>();
}

// Who can only wait easily overlooks the strip alone.
void UIDataLoading::OnFrame() {
    const float step = World::I().clock.UnscaledStep();
    const bool isKeptAway = (counter > 0 || waited > 0) && IsPlayerKeptAway();
    const float pause = isKeptAway ? PAUSE_OF_LOADS : PAUSE_OF_COVERS;
    const float change = isKeptAway && counter > 0 ? step : -step * UNTIL_POMM / pause;
    const float before = std::exchange(waited, std::clamp(waited + change, 0.f, UNTIL_POMM));
    if (waited == 0) pomm.GiveBack();
    else if (before < UNTIL_POMM && waited == UNTIL_POMM) pomm = Waiting::Plain();
}

// ---- Counting

void UIDataLoading::AddShowCount() {
    if (counter == 0) {
        ShowCanvas();
        downloadedCounter = 0;
    }
    ++counter;
    UpdateProgress();
}

void UIDataLoading::SubShowCount() {
    if (counter == 0) return;
    --counter;
    ++downloadedCounter;
    UpdateProgress();
    if (counter == 0) HideCanvas();
}

void UIDataLoading::ResetShowCount() {
    counter = downloadedCounter = 0;
    HideCanvas();
}

// ---- Showing

void UIDataLoading::UpdateProgress() { ShowProgress(float(downloadedCounter) / float(downloadedCounter + counter)); }

void UIDataLoading::ShowProgress(float rate) {
    progress->SetValue(rate);
    progressText->text = std::to_string(int(rate * 100)) + "%";
}

void UIDataLoading::ShowCanvas() {
    canvasSeq.Kill();
    Active(!IsForceHidden());
    SetGroupAlpha(1);
}

// Full for a moment, so that the player sees the end.
void UIDataLoading::HideCanvas() {
    ShowProgress(1);
    canvasSeq.Kill();
    canvasSeq = Engine::CallLater(this, CanvasHideDuration, {this, [this] {
                                                                 SetGroupAlpha(0);
                                                                 Active(false);
                                                             }});
}

Guard UIDataLoading::ForceHideCanvas() {
    ++forceHideCount;
    Active(false);
    return Action<>(this, [this] {
        if (--forceHideCount == 0 && counter > 0) Active(true);
    });
}

}

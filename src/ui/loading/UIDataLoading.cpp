#include "ui/loading/UIDataLoading.h"

namespace Orbwell {

void UIDataLoading::Init() {
    ShowProgress(0);
    SetGroupAlpha(0);
    Open();
    Active(false);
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

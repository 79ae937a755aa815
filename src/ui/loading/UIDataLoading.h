#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// How much has been downloaded of all that was asked for since the gauge came up. Where the player can do nothing else
// meanwhile, the pomm hops, too.
class UIDataLoading : public UI_Base {
public:
    void AddShowCount();
    void SubShowCount();  // loaded or failed

    // Out of the picture, whatever loads.
    Guard ForceHideCanvas();
    bool IsForceHidden() const { return forceHideCount > 0; }

    bool HasEscapeClose() const override { return false; }

    // ---- Only other editions call these

    void ResetShowCount();

protected:
    void Init() override;
    void OnFrame() override;

private:
    static constexpr float CanvasHideDuration = 0.2f;  // after the last load

    void ShowCanvas();
    void HideCanvas();
    void UpdateProgress();
    void ShowProgress(float rate);

    Ref<Slider> progress;
    Ref<Label> progressText;

    int counter = 0;            // still loading
    int downloadedCounter = 0;  // done
    int forceHideCount = 0;
    Tween canvasSeq;
    float waited = 0;  // seconds, by a player who can do nothing else; falls in pauses
    Guard pomm;

    REFLECT(UIDataLoading, UI_Base, progress, progressText)
};

}

#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// Shows that the game is busy: a pomm that runs while the player has to wait, and a small text while requests are under
// way. Each counts for itself. Where nobody shows the pomm, the text comes alone as soon as a tap could seem lost.
class UISimpleLoadingControl : public UI_Base {
public:
    // Shown for as long as anybody holds it.
    Guard Show(bool isShowChara = true);
    Guard CountRequest();

    // Out of the picture, whoever shows it.
    Guard ForceHideCanvas();
    bool IsForceHidden() const { return forceHideCount > 0; }

    // The same counted, for what can't keep a guard. The latest one decides whether the pomm is seen.
    void AddShowCount(bool isShowChara = true);
    void SubShowCount();
    void AddApiRequestCount();
    void SubApiRequestCount();

    void ChangeChara();  // the next one runs

    bool HasEscapeClose() const override { return false; }

protected:
    void Init() override;

private:
    static constexpr float CanvasHideDuration = 0.1f;
    static constexpr float NetWorkTextHideDuration = 0.1f;
    static constexpr float TextAloneDelay = 0.5f;

    void ShowCanvas();
    void HideCanvas();
    void HideNetworkText();
    void ShowTextAloneSoon();

    Ref<CanvasGroup> charaCanvas;
    Ref<CanvasGroup> networkTextCanvas;
    std::vector<Ref<Image>> charaIcons;
    int currentChara = 0;

    int counter = 0;
    int apiRequestCounter = 0;
    int forceHideCount = 0;
    Tween canvasTweener, networkTextTweener, textAlone;

    REFLECT(UISimpleLoadingControl, UI_Base, charaCanvas, networkTextCanvas, charaIcons)
};

}

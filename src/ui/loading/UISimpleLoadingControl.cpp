/*
 * Two counters share one canvas: one for those who show the pomm, one for requests, which show the
 * text. The first of a kind brings its part up and the last takes it away. While the pomm's
 * counter is above 0 it decides about the canvas; at 0, open requests bring the canvas back after
 * TextAloneDelay, with the pomm invisible.
 */
#include "ui/loading/UISimpleLoadingControl.h"
#include "engine/base/Random.h"

namespace Orbwell {

void UISimpleLoadingControl::Init() {
    for (const Ref<Image>& icon : charaIcons) icon->SetEnabled(false);
    if (!charaIcons.empty()) {
        currentChara = GameRandom().Range(0, int(charaIcons.size()));
        charaIcons[currentChara]->SetEnabled(true);
    }
    charaCanvas->alpha = networkTextCanvas->alpha = 0;
    SetGroupAlpha(0);
    Open();
    Active(false);
}

// ---- The indicator

Guard UISimpleLoadingControl::Show(bool isShowChara) {
    AddShowCount(isShowChara);
    return Action<>(this, &UISimpleLoadingControl::SubShowCount);
}

void UISimpleLoadingControl::AddShowCount(bool isShowChara) {
    // The bool becomes an alpha of 0 or 1. It is set on each call, also when the canvas is up
    // already.
    charaCanvas->alpha = isShowChara;
    if (counter++ == 0) ShowCanvas();
}

void UISimpleLoadingControl::SubShowCount() {
    // A surplus call is ignored, so the counter can't fall below 0. From 2 it goes to 1 and the
    // canvas stays.
    if (counter == 0 || --counter > 0) return;
    HideCanvas();
    // The canvas fades out first, and the text comes back by itself if requests are still open
    // after the delay.
    if (apiRequestCounter > 0) ShowTextAloneSoon();
}

void UISimpleLoadingControl::ShowCanvas() {
    // A fade-out under way would otherwise pull the alpha down again and then switch the canvas
    // off.
    canvasTweener.Kill();
    Active(!IsForceHidden());
    SetGroupAlpha(1);
}

void UISimpleLoadingControl::HideCanvas() {
    canvasTweener.Kill();
    canvasTweener = TweenField(*CachedCanvasGroup(), CachedCanvasGroup()->alpha, 0, CanvasHideDuration)
                        .OnComplete({this, [this] { Active(false); }});
}

Guard UISimpleLoadingControl::ForceHideCanvas() {
    ++forceHideCount;
    Active(false);
    return Action<>(this, [this] {
        // Hides can overlap: only the end of the last one brings back what is still counted.
        if (--forceHideCount > 0) return;
        if (counter > 0) Active(true);
        else if (apiRequestCounter > 0) ShowTextAloneSoon();
    });
}

void UISimpleLoadingControl::ChangeChara() {
    if (charaIcons.empty()) return;
    charaIcons[currentChara]->SetEnabled(false);
    currentChara = (currentChara + 1) % int(charaIcons.size());
    charaIcons[currentChara]->SetEnabled(true);
}

// ---- The text

Guard UISimpleLoadingControl::CountRequest() {
    AddApiRequestCount();
    return Action<>(this, &UISimpleLoadingControl::SubApiRequestCount);
}

void UISimpleLoadingControl::AddApiRequestCount() {
    if (apiRequestCounter++ > 0) return;
    networkTextTweener.Kill();
    networkTextCanvas->alpha = 1;
    // With the pomm up, the text is visible at once, since the canvas is there already.
    if (counter == 0) ShowTextAloneSoon();
}

void UISimpleLoadingControl::SubApiRequestCount() {
    if (apiRequestCounter == 0) LogError("[SimpleLoading]more requests have ended than begun");
    else if (--apiRequestCounter == 0) HideNetworkText();
}

void UISimpleLoadingControl::ShowTextAloneSoon() {
    const Action<> show(this, [this] {
        // Asked again when the delay is over: the pomm may have come meanwhile, or the last
        // request may have ended.
        if (counter > 0 || apiRequestCounter == 0) return;
        charaCanvas->alpha = 0;
        ShowCanvas();
    });
    // Each call starts the delay anew, so no more than one is pending.
    textAlone.Kill();
    textAlone = Engine::CallLater(this, TextAloneDelay, show).SetUnscaled();
}

void UISimpleLoadingControl::HideNetworkText() {
    textAlone.Kill();
    // The canvas goes only if nobody holds the pomm; otherwise the text fades alone.
    if (counter == 0) HideCanvas();
    networkTextTweener.Kill();
    networkTextTweener = TweenField(*networkTextCanvas, networkTextCanvas->alpha, 0, NetWorkTextHideDuration);
}

}

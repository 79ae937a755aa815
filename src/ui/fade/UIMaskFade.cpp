/*
 * Closes and opens a round hole in a cover by animating one number, `scale`, which SetHole turns
 * into the radius and height of the hole. Closing goes through Begin, which shows the cover with
 * the hole wide open, and ends in Finish, which shuts it fully. The canvas then stays enabled, and
 * IsPlaying true, until FadeIn has opened the hole again. Tweens share one id for each instance,
 * by which a new one replaces the last.
 */
#include "ui/fade/UIMaskFade.h"
#include "core/sound/PlaySE.h"
#include "ui/fade/HoleCover.h"

namespace Orbwell {

// The default largest scale of 9 gives a radius of 900, and MIN_SCALE of 0.01 a radius of 1.
constexpr float HOLE_RADIUS = 100;  // UI units at a scale of 1

void UIMaskFade::OnWake() {
    fadeCanvas->SetEnabled(false);
    fadeCanvasGroup->alpha = 0;
    fadeImage->color = color;
}

bool UIMaskFade::IsPlaying() const { return fadeCanvas->IsEnabled() || IsTweening(TweenId()); }
void UIMaskFade::SetCanvasCamera(Ref<Camera> camera) {
    if (camera) fadeCanvas->camera = camera;
}

// ---- Closing

void UIMaskFade::FadeOut(Action<> onComplete) {
    // The tween stops just short of 0, and Finish sets the exact 0 before the caller hears of it.
    if (Begin()) Fade(MIN_SCALE, fadeOutTime, easeType, true, {this, [this, onComplete] { Finish(onComplete); }});
}

void UIMaskFade::HalfStopFadeOut(Action<> onComplete) {
    if (!Begin()) return;
    Fade(stopScale, stopFadeBeginPhaseTime, stopEaseType, false, {});
    // Counted from the start of the first phase, so its length is added to the rest: 0.45 + 0.1 =
    // 0.55 seconds by default.
    Engine::CallLater(this, stopFadeBeginPhaseTime + stopTime,
                      {this, [this, onComplete] {
                           // Still not centred, so that the hole closes along the line on which it
                           // rested.
                           Fade(MIN_SCALE, stopFadeEndPhaseTime, easeType, false,
                                {this, [this, onComplete] { Finish(onComplete); }});
                       }});
}

bool UIMaskFade::Begin() {
    // Must come before the canvas is enabled, which by itself makes IsPlaying true.
    if (IsPlaying()) return false;
    fadeCanvas->SetEnabled(true);
    fadeCanvasGroup->alpha = 1;
    SetHole(maxScale, true);
    PlaySE(SE_ID::TOBBIN_MASK_FADE);
    return true;
}

void UIMaskFade::Finish(const Action<>& onComplete) {
    SetHole(0, true);
    onComplete();
}

// ---- Opening

void UIMaskFade::FadeIn(Action<> onComplete) {
    if (!fadeCanvas->IsEnabled() || fadeCanvasGroup->alpha <= 0 || IsTweening(TweenId())) return;
    fadeCanvasGroup->alpha = 1;
    Fade(maxScale, fadeInTime, easeType, true, {this, [this, onComplete] {
                                                    // Off before the completion runs, since IsPlaying is
                                                    // true as long as the canvas is enabled.
                                                    fadeCanvas->SetEnabled(false);
                                                    onComplete();
                                                }});
    PlaySE(SE_ID::TOBBIN_MASK_FADE);
}

// ---- The hole

void UIMaskFade::Fade(float toValue, float duration, Ease ease, bool isCenter, Action<> onComplete) {
    // Two tweens at once would both write `scale`. The new one starts from the value that the old
    // one left.
    KillTweens(TweenId());
    TweenValue<float>(
        this, [this] { return scale; }, [this, isCenter](const float& value) { SetHole(value, isCenter); }, toValue,
        duration)
        .SetEase(ease)
        .SetId(TweenId())
        .OnComplete(std::move(onComplete));
}

void UIMaskFade::SetHole(float newScale, bool isCenter) {
    scale = newScale;
    fadeImage->radius = HOLE_RADIUS * scale;
    // With an offset of 10 and a rate of 5, the centre lies at 55 for a scale of 9 and sinks to 10
    // as the hole closes.
    fadeImage->center.y = isCenter ? offsetY + moveYRate * scale : stopFadeOffsetY + stopFadeMoveYRate * scale;
}

}

#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

class HoleCover;

// Covers the screen by a hole that closes, and uncovers it by one that opens.
class UIMaskFade : public Behaviour {
public:
    // Nothing happens, and the completion never runs, while the screen is covered or on its way there.
    void FadeOut(Action<> onComplete = {});
    void HalfStopFadeOut(Action<> onComplete = {});  // rests before it closes

    // Only from the covered screen.
    void FadeIn(Action<> onComplete = {});

    bool IsPlaying() const;
    void SetCanvasCamera(Ref<Camera> camera);

protected:
    void OnWake() override;

private:
    static constexpr float MIN_SCALE = 0.01f;

    bool Begin();
    void Fade(float toValue, float duration, Ease easeType, bool isCenter, Action<> onComplete);
    void SetHole(float scale, bool isCenter);
    void Finish(const Action<>& onComplete);
    std::string TweenId() const { return "fadeCanvasTween_" + std::to_string(InstanceId()); }

    Ref<HoleCover> fadeImage;
    Ref<Canvas> fadeCanvas;
    Ref<CanvasGroup> fadeCanvasGroup;
    Ease easeType = Ease::InOutQuad;
    Color color{0, 0, 0, 1};
    float fadeOutTime = 0.4f;
    float fadeInTime = 0.4f;
    float maxScale = 9;  // at which the hole is larger than any screen

    // How high the hole lies: an offset, and more for each unit of its scale.
    float offsetY = 0;
    float moveYRate = 0;

    Ease stopEaseType = Ease::OutBounce;
    float stopFadeOffsetY = 0;
    float stopFadeMoveYRate = 0;
    float stopFadeBeginPhaseTime = 0.45f;
    float stopTime = 0.1f;
    float stopScale = 1.5f;
    float stopFadeEndPhaseTime = 0.2f;

    float scale = 0;

    REFLECT(UIMaskFade, Behaviour, fadeImage, fadeCanvas, fadeCanvasGroup, easeType, color, fadeOutTime, fadeInTime,
            maxScale, offsetY, moveYRate, stopEaseType, stopFadeOffsetY, stopFadeMoveYRate, stopFadeBeginPhaseTime,
            stopTime, stopScale, stopFadeEndPhaseTime)
};

}

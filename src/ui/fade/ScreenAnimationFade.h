#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class CanvasGroup;
}

namespace Orbwell {

// A coloured cover that fades in and out: over the whole screen at a change of scenes, behind a dialog, over a stage.
class ScreenAnimationFade : public Behaviour {
public:
    bool IsFading() const { return m_tweener.IsPlaying(); }
    bool IsShown() const { return Object().IsActive(); }

    // Towards an alpha where it already is, or is on its way to, this only waits for it.
    void Show(float duration, float sAlpha, float eAlpha, Action<> onComplete = {});
    void Show(Color color, float duration, float sAlpha, float eAlpha, Action<> onComplete = {});
    Routine ShowAsync(float duration, float sAlpha, float eAlpha, Action<> onComplete = {});
    Routine ShowAsync(Color color, float duration, float sAlpha, float eAlpha, Action<> onComplete = {});

    // In the time that the last fade took. The object is inactive afterwards.
    void Hide(Action<> onComplete = {});

    void Fade(float duration, float eAlpha, Action<> onComplete);
    void SetParam(Color color, float alpha);

    // ---- Only other editions call these

    void KillTweener() { m_tweener.Kill(); }

private:
    bool IsAt(float alpha) const { return (m_image || canvas) && Alpha() == alpha; }
    float& Alpha() const;

    Ref<Image> m_image;
    Ref<CanvasGroup> canvas;  // fades where there is no image
    Color m_defColor{0, 0, 0, 1};

    float m_duration = 0.5f;
    float endAlpha = -1;
    Tween m_tweener;
    std::vector<Action<>> waiting;  // for the fade that runs

    REFLECT(ScreenAnimationFade, Behaviour, Optional(m_image), Optional(canvas), m_defColor)
};

}

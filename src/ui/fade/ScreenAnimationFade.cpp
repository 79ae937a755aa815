/*
 * Fades the alpha of an image, or of a canvas group where there is no image, and calls back at the
 * end. Show and Hide hand a new target to Fade, which keeps it in `endAlpha` and the completions
 * in `waiting`. A request for a target that is already being approached joins that list, while one
 * for another target replaces the running fade.
 */
#include "ui/fade/ScreenAnimationFade.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

// Needs one of the two to be set. IsAt and Fade check that before they come here.
float& ScreenAnimationFade::Alpha() const { return m_image ? m_image->color.a : canvas->alpha; }

// ---- In

void ScreenAnimationFade::Show(float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    Show(m_defColor, duration, sAlpha, eAlpha, std::move(onComplete));
}

void ScreenAnimationFade::Show(Color color, float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    Object().SetActive(true);
    // Joining keeps the running fade's colour, start and duration; those of this call go unused.
    if (eAlpha == endAlpha && IsFading()) {
        waiting.push_back(std::move(onComplete));
    } else if (eAlpha == endAlpha && IsAt(eAlpha)) {
        onComplete();
    } else {
        SetParam(color, sAlpha);
        Fade(duration, eAlpha, std::move(onComplete));
    }
}

Routine ScreenAnimationFade::ShowAsync(float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    return ShowAsync(m_defColor, duration, sAlpha, eAlpha, std::move(onComplete));
}

Routine ScreenAnimationFade::ShowAsync(Color color, float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    // The completion is not handed to Show, since Fade would drop it if another fade took over.
    // Here it runs once nothing fades any more, whichever target that was.
    Show(color, duration, sAlpha, eAlpha);
    co_await Until([this] { return !IsFading(); });
    onComplete();
}

// ---- Out

void ScreenAnimationFade::Hide(Action<> onComplete) {
    const Action<> finish(this, [this, onComplete] {
        Object().SetActive(false);
        onComplete();
    });
    // Already on the way to 0, it joins; inactive or at 0, it finishes at once; otherwise it
    // starts a fade from the present alpha.
    if (endAlpha == 0 && IsFading()) waiting.push_back(finish);
    else if (!IsShown() || IsAt(0)) finish();
    else Fade(m_duration, 0, finish);
}

// ---- Both

void ScreenAnimationFade::SetParam(Color color, float alpha) {
    if (m_image) m_image->color = {Vec3(color), alpha};
    else if (canvas) canvas->alpha = alpha;
}

void ScreenAnimationFade::Fade(float duration, float eAlpha, Action<> onComplete) {
    m_tweener.Kill();
    // Actions that still wait for a replaced fade are dropped here and do not run.
    waiting.clear();
    endAlpha = eAlpha;
    m_duration = duration;
    if (!m_image && !canvas) return;
    waiting.push_back(std::move(onComplete));
    const Action<> finish(this, [this] {
        // The list is emptied before its actions run, so that one that starts another fade adds to
        // a fresh list and not to the one being walked.
        for (const auto& action : std::exchange(waiting, {})) Protect("a fade", action);
    });
    m_tweener = TweenField(*this, Alpha(), eAlpha, duration).SetEase(Ease::Linear).OnComplete(finish);
}

}

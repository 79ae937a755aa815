/*
 * Keeps a gate's scenery hidden until it is shown, fades it out, and moves the camera on tall
 * screens. SetObj must come first: it collects the sprites and the animator that Show and FadeOut
 * work on. Alpha goes through SetAlpha, as a share of each sprite's own.
 */
#include "ingame/scenery/WaveBackground.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

constexpr Vec3 AnimObjPos{0, 0, -2.5f};
constexpr float NOTICEABLY_TALLER = 1.01f;

// ---- The gate

void WaveGateAnim::SetObj(GameObject& gate) {
    gate.SetParent(Object(), Keep::LocalValues);
    gate.Transform().SetLocalPosition(AnimObjPos);
    gate.Transform().SetEulerAngles(Vec3(0));
    cachedSprites.clear();
    // The alphas are noted before SetAlpha(0) below overwrites them. Afterwards a sprite of 0.8 at
    // factor 0.5 gets 0.4.
    for (const auto& sprite : gate.FindComponents<SpriteRenderer>(Inactive::Include))
        cachedSprites.emplace_back(sprite, sprite->color.a);
    cachedAnimator = gate.FindComponent<Animator>(Inactive::Include);
    SetAlpha(0);
    SetMoving(false);
}

void WaveGateAnim::Show() {
    // A fade still running would go on lowering the alpha that is set here.
    fade.Kill();
    SetMoving(true);
    if (cachedAnimator) cachedAnimator->Play("");
    SetAlpha(cachedAnimator ? 1 : 0);
}

Routine WaveGateAnim::FadeOut() {
    SetMoving(false);
    // What is hidden already is left alone, as the fade starts from 1 and would make it flash up.
    if (fadeBaseAlpha > 0) {
        fade = TweenFromTo(this, 1.f, 0, FADE_DURATION, [this](const float& factor) { SetAlpha(factor); });
        co_await fade;
    }
}

void WaveGateAnim::SetAlpha(float factor) {
    fadeBaseAlpha = factor;
    for (const auto& [sprite, alpha] : cachedSprites)
        if (sprite) sprite->color.a = alpha * factor;
}

void WaveGateAnim::SetMoving(bool isMoving) {
    if (!cachedAnimator) return;
    cachedAnimator->SetEnabled(isMoving);
    cachedAnimator->speed = isMoving;
}

// ---- The camera

void FlexibleWaveCamera::OnWake() { usualPlace = Object().Transform().LocalPosition(); }

void FlexibleWaveCamera::OnFrame() {
    const float taller = Utility::GetAspectRatioCoeff();
    // A coefficient up to 1.01 counts as the design's own. At 1.2 a usual place of (0, 3, -10)
    // becomes (0, 3.6, -12).
    const float way = taller > NOTICEABLY_TALLER ? taller : 1;
    Object().Transform().SetLocalPosition(usualPlace * Vec3(1, way, way));
}

}

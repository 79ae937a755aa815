/*
 * Animates a button's size with two tweens, made once in OnWake and restarted as needed: one to
 * the pressed size, one back. Both feed SetFactor, which multiplies a remembered size, so the
 * factors don't pile up.
 */
#include "ui/input/ButtonReaction.h"
#include "engine/ui/control/Selectable.h"
#include "ui/motion/BezierCurve.h"

namespace Orbwell {

constexpr float SECONDS = 0.25f;  // each way

void ButtonReaction::OnWake() {
    if (!baseImageTrans) baseImageTrans = Rectangle();
    if (!baseImageButton) baseImageButton = baseImageTrans->Object().GetComponent<Button>();
    UpdateBaseInitSize();
    if (hilightImageTrans) hilightInitSize = hilightImageTrans->Size();

    downSequence = Motion(Ease::OutQuad, [this](float way) { return glm::mix(Vec2(1), downedScale, way); });
    // Starts at the pressed factor and ends at 1; the points between pull it lower and then
    // higher, which makes the bounce.
    const BezierCurve exitCurve({Vec3(downedScale, 0), Vec3(0.75f), Vec3(1.15f), Vec3(1)});
    exitSequence = Motion(Ease::Linear, [exitCurve](float way) { return Vec2(exitCurve.Evaluate(way)); });
}

Tween ButtonReaction::Motion(Ease ease, std::function<Vec2(float)> factorAt) {
    Tween motion = TweenFromTo(this, 0.f, 1, SECONDS, [this, factorAt](float way) { SetFactor(factorAt(way)); });
    motion.SetEase(ease).SetReusable().Pause();
    return motion;
}

void ButtonReaction::UpdateBaseInitSize() {
    // A swollen size would be swollen again: 200 measured as 210 would grow to 220.5.
    if (!downed) baseInitSize = baseImageTrans->Size();
}

void ButtonReaction::OnPointerDown(Pointer&) {
    if (baseImageButton && !baseImageButton->isInteractable) return;
    if (!exitSequence.IsPlaying()) UpdateBaseInitSize();  // somebody may have made it wider
    exitSequence.Pause();
    downSequence.Restart();
    downed = true;
}

void ButtonReaction::Release() {
    // An exit and a click may both come for one press; only the first starts the bounce.
    if (!std::exchange(downed, false)) return;
    downSequence.Pause();
    exitSequence.Restart();
}

// The highlight gets flatter while the button grows.
void ButtonReaction::SetFactor(Vec2 factor) {
    if (baseImageTrans) baseImageTrans->SetSize(baseInitSize * factor);
    if (hilightImageTrans) hilightImageTrans->SetSize(hilightInitSize * Vec2(factor.x, 1 / factor.y));
}

}

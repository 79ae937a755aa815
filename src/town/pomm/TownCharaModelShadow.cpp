/*
 * Keeps a flat spot under the followed target and shrinks it with the owner's height. It is drawn
 * only while both flags hold.
 */
#include "town/pomm/TownCharaModelShadow.h"
#include "engine/draw/Renderer.h"
#include "engine/object/Transform.h"

namespace Orbwell {

constexpr float ABOVE_GROUND = 0.01f;

void TownCharaModelShadow::OnWake() {
    // Kept because each update scales from it; scaling the current value would shrink the spot
    // further every frame.
    baseScale = Object().Transform().scale;
    Hide();
}

void TownCharaModelShadow::SetUp(Ref<Transform> newOwner, Ref<Transform> newTarget, float newRate) {
    ownerTrans = newOwner;
    followTarget = newTarget;
    heightToScaleRate = newRate;
}

void TownCharaModelShadow::SetShown(bool shown, bool ownerShown) {
    isShow = shown;
    isOwnerShown = ownerShown;
    UpdateTransform();
    shadowRenderer->SetEnabled(shown && ownerShown);
}

void TownCharaModelShadow::OnLateFrame() { UpdateTransform(); }

void TownCharaModelShadow::UpdateTransform() {
    if (!followTarget || !ownerTrans) return;
    const Vec3 place = followTarget->WorldPosition();
    const float height = ownerTrans->WorldPosition().y;
    // With a rate of 0.5, a height of 2 gives 2 * 2 * 0.5 + 1 = 3, so the spot is a third as wide.
    const float shrink = height * height * heightToScaleRate + 1;
    Object().Transform().SetWorldPose({place.x, ABOVE_GROUND, place.z}, Quat(1, 0, 0, 0));
    Object().Transform().scale = {baseScale.x / shrink, 1, baseScale.z / shrink};
}

}

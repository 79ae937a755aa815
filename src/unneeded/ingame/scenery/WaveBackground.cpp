/*
 * Takes in a background object and scrolls the texture of its road frame by frame. Others may
 * change the speed, lend the road to another parent or stop the animated parts. Without a road,
 * the methods that need one do nothing.
 */
#include "unneeded/ingame/scenery/WaveBackground.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

void WaveBg::SetWaveObj(WaveBgObj& background) {
    cachedObj = background;
    background.Object().SetParent(Object(), Keep::LocalValues);
    background.Object().Transform().SetLocalPosition(Vec3(0));
    background.Object().Transform().SetEulerAngles(Vec3(0));
    const auto road = RoadRender();
    if (!road) return;
    if (!road->sharedMaterials.empty()) roadMat = road->OwnMaterial();
    // ClearRoadTransform puts the road back here.
    roadLocalPos = road->Object().Transform().LocalPosition();
}

void WaveBg::OnFrame() {
    if (!roadMat || roadScrolSpeed == 0 || std::isnan(roadScrolSpeed)) return;
    const float offset = roadMat->textureOffset.y + roadScrolSpeed;
    // Drops whole turns and keeps the sign: 0.98 + 0.05 becomes 0.03, and -0.98 - 0.05 becomes
    // -0.03. The speed is thus an offset per frame, not per second.
    roadMat->textureOffset.y = offset - (roadScrolSpeed > 0 ? std::floor(offset) : std::ceil(offset));
}

void WaveBg::TweenRoadSpeed(float speed, float duration, Ease ease) {
    // A tween still running would overwrite the new speed.
    acceleration.Kill();
    if (duration <= 0) roadScrolSpeed = speed;
    else acceleration = TweenField(*this, roadScrolSpeed, speed, duration).SetEase(ease);
}

void WaveBg::SetActiveRoad(bool isActive) {
    if (const auto road = RoadRender()) road->Object().SetActive(isActive);
}

void WaveBg::SetRoadParent(GameObject& parent) {
    if (const auto road = RoadRender()) road->Object().SetParent(parent, Keep::WorldPlacement);
}

void WaveBg::ClearRoadTransform() {
    const auto road = RoadRender();
    if (!road) return;
    // The parent comes first, as the stored position is relative to it.
    SetRoadParent(cachedObj->Object());
    road->Object().Transform().SetLocalPosition(roadLocalPos);
}

void WaveBg::PlayBgPartsAnimator(bool plays) {
    const auto parts = PartsAnimator();
    if (!parts) return;
    parts->speed = plays;
    if (plays) parts->Play("");
}

}

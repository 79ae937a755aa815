#include "ingame/scenery/WaveBackground.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

constexpr Vec3 AnimObjPos{0, 0, -2.5f};
constexpr float NOTICEABLY_TALLER = 1.01f;

static void Adopt(GameObject& parent, GameObject& child, Vec3 position) {
    child.SetParent(parent, Keep::LocalValues);
    child.Transform().SetLocalPosition(position);
    child.Transform().SetEulerAngles(Vec3(0));
}

// ---- The gate

void WaveGateAnim::SetObj(GameObject& gate) {
    Adopt(Object(), gate, AnimObjPos);
    cachedSprites.clear();
    for (const auto& sprite : gate.FindComponents<SpriteRenderer>(Inactive::Include))
        cachedSprites.emplace_back(sprite, sprite->color.a);
    cachedAnimator = gate.FindComponent<Animator>(Inactive::Include);
    SetAlpha(0);
    SetMoving(false);
}

void WaveGateAnim::Show() {
    fade.Kill();
    SetMoving(true);
    if (cachedAnimator) cachedAnimator->Play("");
    SetAlpha(cachedAnimator ? 1 : 0);
}

Routine WaveGateAnim::FadeOut() {
    SetMoving(false);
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

// ---- The road

void WaveBg::SetWaveObj(WaveBgObj& background) {
    cachedObj = background;
    Adopt(Object(), background.Object(), Vec3(0));
    const auto road = RoadRender();
    if (!road) return;
    if (!road->sharedMaterials.empty()) roadMat = road->OwnMaterial();
    roadLocalPos = road->Object().Transform().LocalPosition();
}

void WaveBg::OnFrame() {
    if (!roadMat || roadScrolSpeed == 0 || std::isnan(roadScrolSpeed)) return;
    const float offset = roadMat->textureOffset.y + roadScrolSpeed;
    roadMat->textureOffset.y = offset - (roadScrolSpeed > 0 ? std::floor(offset) : std::ceil(offset));
}

void WaveBg::TweenRoadSpeed(float speed, float duration, Ease ease) {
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
    SetRoadParent(cachedObj->Object());
    road->Object().Transform().SetLocalPosition(roadLocalPos);
}

void WaveBg::PlayBgPartsAnimator(bool plays) {
    const auto parts = PartsAnimator();
    if (!parts) return;
    parts->speed = plays;
    if (plays) parts->Play("");
}

// ---- The camera

void FlexibleWaveCamera::OnWake() { usualPlace = Object().Transform().LocalPosition(); }

void FlexibleWaveCamera::OnFrame() {
    const float taller = Utility::GetAspectRatioCoeff();
    const float way = taller > NOTICEABLY_TALLER ? taller : 1;
    Object().Transform().SetLocalPosition(usualPlace * Vec3(1, way, way));
}

}

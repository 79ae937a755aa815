/*
 * Plays an effect where a single finger lands and lets another trail it while it moves. OnFrame
 * acts on the phase of the touch, and PointAt turns its screen position into one in the world.
 * Frames with no touch or with several change nothing.
 */
#include "outgame/hub/OutGameInput.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/particles/ParticleSystem.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float DISTANCE = 10;  // from the camera

void OutGameInput::OnFrame() {
    const Input& input = Input::I();
    if (input.touches.size() != 1) return;
    const Touch& touch = input.touches.front();
    if (touch.phase == Touch::Phase::Began) PlayTapEffect(PointAt(touch.position));
    // Takes in Ended and each phase declared after it.
    if (touch.phase >= Touch::Phase::Ended) swipeEffect->StopEmitting();
    if (touch.phase != Touch::Phase::Moved) return;
    // Moved before it plays, or the first sparkles would appear where the last swipe ended.
    swipeEffect->Object().Transform().SetWorldPosition(PointAt(touch.position));
    if (!swipeEffect->IsEmitting()) swipeEffect->Play();
}

// What sparkled then doesn't begin anew when it is back.
void OutGameInput::OnDisable() {
    for (const auto& effect : poolTapEffectList)
        if (effect) effect->Stop();
}

Vec3 OutGameInput::PointAt(Vec2 screen) const { return targetCamera->ScreenToWorld({screen, DISTANCE}); }

void OutGameInput::PlayTapEffect(Vec3 place) {
    auto idle = std::ranges::find_if(poolTapEffectList, [](const auto& effect) { return !effect->IsPlaying(); });
    // The pool grows only when all its effects are playing. The insertion returns the new one, so
    // idle is valid either way.
    if (idle == poolTapEffectList.end()) idle = poolTapEffectList.insert(idle, tapEffectTemplate.Instantiate(Object()));
    (*idle)->CachedTransform().SetWorldPosition(place);
    (*idle)->Play();
}

}

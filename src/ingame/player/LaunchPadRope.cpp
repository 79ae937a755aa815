/*
 * Moves the pouch of the sling and stretches the rope pictures after it. Each motion begins with
 * Rest, which completes the one before, callbacks included, and puts the pouch back in its resting
 * place.
 */
#include "ingame/player/LaunchPadRope.h"

namespace Orbwell {

constexpr float MAX_PULL = 0.7f;
constexpr Vec3 VIBRATION{0, -0.1f, 0};
constexpr float VIBRATION_SECONDS = 1;
constexpr int VIBRATO = 3;
constexpr float ROPE_PICTURES_A_UNIT = 1.6f;

void LaunchPadRope::SetPosition(Vec2 offset) {
    const float length = glm::length(offset);
    // An offset of (0, -1.4) is cut to (0, -0.7).
    ropeTransform->SetWorldPosition(initialRopePosition +
                                    Vec3(length > MAX_PULL ? offset / length * MAX_PULL : offset, 0));
}

// Whoever hears of the end of one motion may begin the next.
void LaunchPadRope::Rest() {
    while (motion.IsActive()) std::exchange(motion, {}).Kill(true);
    Reset();
}

void LaunchPadRope::PlayAppear(Engine::Transform& chara, Action<> onComplete) {
    Rest();
    // This motion only scales the character; the pouch stays lowered until the next Rest or Reset.
    ropeTransform->position.y -= appearDrop;
    const Vec3 scale = std::exchange(chara.scale, Vec3(0.001f));
    motion = ScaleTo(chara, scale, appearSeconds).SetEase(Ease::Linear).OnComplete(std::move(onComplete));
}

void LaunchPadRope::PlayVibration(Action<> onComplete) {
    Rest();
    motion = PunchPosition(ropeTransform, VIBRATION, VIBRATION_SECONDS, VIBRATO).OnComplete(std::move(onComplete));
}

void LaunchPadSideRope::OnLateFrame() {
    const Vec2 from = fromTrans->WorldPosition(), to = toTrans->WorldPosition();
    Engine::Transform& transform = Object().Transform();
    transform.SetWorldPosition({(from + to) / 2.f, 0});
    transform.position.z = 0;
    // Ends that are 0.5 apart give a scale of 0.8.
    transform.scale = {glm::distance(from, to) * ROPE_PICTURES_A_UNIT, 1, 1};
    transform.SetEulerAngles({0, 0, glm::degrees(std::atan2(to.y - from.y, to.x - from.x))});
}

}

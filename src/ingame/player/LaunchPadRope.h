#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

// The pouch of the sling. It has one motion at a time: the next one completes the one before.
class LaunchPadRope : public Behaviour {
public:
    static constexpr float CHARA_ANIM_DURATION = 0.15f;

    LaunchPadRope() : LaunchPadRope(0.2f, CHARA_ANIM_DURATION) {}

    Engine::Transform& RidingTransform() const { return *ridingTransform; }
    Vec3 InitialRopePosition() const { return initialRopePosition; }  // in the world

    void SetPosition(Vec2 offset);  // it follows only so far
    void SetRotation(Vec3 degrees) { ropeTransform->SetEulerAngles(degrees); }
    Vec3 GetRotation() const { return ropeTransform->EulerAngles(); }

    void PlayAppear(Engine::Transform& chara, Action<> onComplete = {});
    void PlayVibration(Action<> onComplete = {});
    void Rest();  // whatever moves it has ended
    void Reset() { ropeTransform->SetWorldPosition(initialRopePosition); }

protected:
    LaunchPadRope(float appearDrop, float appearSeconds) : appearDrop(appearDrop), appearSeconds(appearSeconds) {}
    void OnFirstFrame() override { initialRopePosition = ropeTransform->WorldPosition(); }

private:
    const float appearDrop, appearSeconds;
    Ref<Engine::Transform> ropeTransform, ridingTransform;
    Vec3 initialRopePosition{0};
    Tween motion;

    REFLECT(LaunchPadRope, Behaviour, ropeTransform, ridingTransform)
};

// A pouch that sinks deeper, and in which a pomm is there at once.
class LaunchPadSprite : public LaunchPadRope {
public:
    LaunchPadSprite() : LaunchPadRope(1, 0.005f) {}
    REFLECT(LaunchPadSprite, LaunchPadRope)
};

// A picture that is stretched between an arm and the pouch.
class LaunchPadSideRope : public Behaviour {
protected:
    void OnLateFrame() override;

private:
    Ref<Engine::Transform> fromTrans, toTrans;

    REFLECT(LaunchPadSideRope, Behaviour, fromTrans, toTrans)
};

}

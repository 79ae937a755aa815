#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

struct BubbleCharaData;

// A character without its bubble: a model that tumbles over the field. It follows a bubble that is hidden itself.
class CharaModel : public Behaviour {
public:
    MEMBER_ENUM(RotateMode, int, Const, LookCamera)  // it spins, or turns its face to the player

    static constexpr std::string_view MotionIdle = "Idle", MotionFall = "Fall", MotionBound = "Bound";

    void Initialize(const BubbleCharaData& chara, int index);

    void FollowInField(Ref<Engine::Transform> target);
    void Idle();
    bool IsIdle() const { return !followTarget; }

    void PlayAnim(std::string_view motion);
    void PauseAnim() { SetAnimSpeed(0); }
    void ResumeAnim() { SetAnimSpeed(1); }

    // ---- Only other editions call these

    void SetRotateMode(RotateMode mode) { rotateMode = mode; }

protected:
    void OnLateFrame() override;

private:
    Vec3 FollowedPlace(float depth) const;
    Quat ToCamera() const;
    void LookAtCamera();
    void SetAnimSpeed(float speed);

    Ref<GameObject> modelRoot;                 // turns towards the camera
    Ref<Engine::Transform> rotationTransform;  // of the character's own model
    Ref<Animator> animator;
    Ref<Engine::Transform> followTarget;
    float depth = 0;  // keeps models apart
    float maxScale = std::numeric_limits<float>::max();
    RotateMode rotateMode = RotateMode::LookCamera;

    float rotateTimer = 0;
    Quat startRotation{1, 0, 0, 0};
    float tilt = 0;
    float maxTilt = 0;

    REFLECT(CharaModel, Behaviour, modelRoot)
};

}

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
    void Initialize(const BubbleCharaData& chara, int index);

    void FollowInField(Ref<Engine::Transform> target);
    void Idle();
    bool IsIdle() const { return !followTarget; }

    void PlayAnim(std::string_view motion);
    void PauseAnim() { SetAnimSpeed(0); }
    void ResumeAnim() { SetAnimSpeed(1); }

protected:
    void OnFrame() override;

private:
    Vec3 FollowedPlace(float depth) const;
    Quat ToCamera() const;
    void SetAnimSpeed(float speed);

    Ref<GameObject> modelRoot;  // turns towards the camera
    Ref<Animator> animator;
    Ref<Engine::Transform> followTarget;
    float depth = 0;  // keeps models apart
    float maxScale = 1.4f;

    float rotateTimer = 0;
    Quat startRotation{1, 0, 0, 0};
    float tilt = 0;
    float maxTilt = 0;

    REFLECT(CharaModel, Behaviour, modelRoot)
};

}

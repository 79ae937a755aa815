#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
class AnimatorController;
}

namespace Orbwell {

namespace Net {
struct OpenTreasure;
}

// A treasure in the cut scene: it flies up, and then moves as its controller says.
class CutSceneTreasure : public Behaviour {
public:
    static CutSceneTreasure& CreateCutSceneTreasure(const Net::OpenTreasure& treasure,
                                                    Ref<AnimatorController> controller, GameObject& parent);

    void StartFlyUp(float duration, Vec3 distance) { StartRoutine(FlyUp(duration, distance)); }
    void SkipFlyUp();  // to the end of it
    bool IsFlyingUp() const { return isFlyingUp; }

private:
    Routine FlyUp(float duration, Vec3 distance);

    Ref<Animator> animator;
    Tween flyUpTweener;
    bool isFlyingUp = false;

    REFLECT(CutSceneTreasure, Behaviour)
};

}

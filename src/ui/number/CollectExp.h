#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class Label;
class RectTransform;
}

namespace Orbwell {

// Experience that a pomm has earned: it appears as a number, waits a little and flies into a gauge.
class CollectExp : public Behaviour {
public:
    void SetExpNum(int num);
    float WaitExpAnim() const { return waitExpAnim; }

    // All of it, or in steps for those who count more in meanwhile.
    Routine PlayExp(Ref<Transform> target);
    Routine PlayExp(Ref<Transform> target, bool isLevelUp, Vec3 levelUpPosition);
    Routine Appear();
    Routine FlyTo(Vec3 target);
    Routine LevelUpAnimation(Vec3 position);

private:
    void OnWake() override;

    Ref<RectTransform> collectExpRoot;
    Ref<Label> collectExpText;
    std::string format = "+{0:N0}";
    float waitExpAnim = 0.5f;
    float initialOffsetY = 0;
    Ref<Animator> expAnim, levelupAnim;

    REFLECT(CollectExp, Behaviour, collectExpRoot, collectExpText, format, waitExpAnim, initialOffsetY, expAnim,
            Optional(levelupAnim))
};

}

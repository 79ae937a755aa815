/*
 * Declares an effect that either just appears or also sends out trails. Show picks between the two
 * by its parameters, and IsMoving tells whether an effect is still under way.
 */
#pragma once
#include "core/Game.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// Something that appears in one place, and may send trails from there to another.
class ItemEffectTrail : public Behaviour {
public:
    void Show(Vec3 appearPosition, Action<> onComplete = {});
    void Show(Vec3 appearPosition, Vec3 trailMoveToPosition, float duration, float delay, Action<> onComplete = {});
    void Hide();
    bool IsMoving() const { return isMoving; }

protected:
    void OnWake() override;

private:
    void Appear(Vec3 position);
    Routine WaitForAppearance(Action<> onComplete);
    Routine MoveTrails(Vec3 target, float duration, float delay, Action<> onComplete);

    std::vector<Ref<ParticleSystem>> appearParticles, trailParticles;
    // Filled in OnWake, one for each trail. Being local, they hold wherever the object is moved.
    std::vector<Vec3> trailOriginalLocalPositions;
    bool isMoving = false;

    REFLECT(ItemEffectTrail, Behaviour, Optional(appearParticles), Optional(trailParticles))
};

}

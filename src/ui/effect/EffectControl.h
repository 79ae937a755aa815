#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// An effect that is seen for a while and then hides, to be played again. Its particles start with its object.
class EffectControl : public Behaviour {
public:
    Transform& CachedTransform() const { return Object().Transform(); }
    Ref<Engine::Animator> Animator() const { return animator; }
    float LifeTime() const { return lifeTime; }

    // For when it is over by itself; in place of the one before.
    void AddEvent(Action<EffectControl&> action) { onFinishPlayParticle = std::move(action); }

    void Play();
    void Stop();
    bool IsPlaying() const { return Object().IsActiveInHierarchy(); }

    // ---- Only other editions call these

    void SetLifeTime(float seconds) { lifeTime = seconds; }

protected:
    void OnWake() override { Stop(); }

private:
    Routine StopParticlesWhenAllFinished();

    float lifeTime = 1;
    Ref<Engine::Animator> animator;
    Action<EffectControl&> onFinishPlayParticle;

    REFLECT(EffectControl, Behaviour, lifeTime, Optional(animator))
};

}

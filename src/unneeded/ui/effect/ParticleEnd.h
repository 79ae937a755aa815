#pragma once
#include "core/Game.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// Does away with its object once all particles are gone.
class ParticleEnd : public Behaviour {
protected:
    void OnFirstFrame() override { StartRoutine(EndWhenStopped()); }
    virtual void End() = 0;

private:
    Routine EndWhenStopped();

    std::vector<Ref<ParticleSystem>> particleSystems;
    float checkStopPerTime = 0.5f;  // in seconds

    REFLECT(ParticleEnd, Behaviour, particleSystems, checkStopPerTime)
};

// Only the first time: an object that is activated again stays so.
class AutoDisableParticle : public ParticleEnd {
    void End() override { Object().SetActive(false); }
    REFLECT(AutoDisableParticle, ParticleEnd)
};

class AutoDestructParticle : public ParticleEnd {
    void End() override { Object().Destroy(); }
    REFLECT(AutoDestructParticle, ParticleEnd)
};

}

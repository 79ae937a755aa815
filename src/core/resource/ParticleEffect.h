#pragma once
#include "core/Game.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// All particles on and below its object, played as one effect.
class ParticleEffect : public Behaviour {
public:
    bool IsPlaying() const;

    void Play();

    // Calls when the last particle is gone.
    void Play(Action<> onStoped);

    // Stops after so many seconds; at 0 when the last particle is gone.
    void Play(float lifeTime, Action<> onStoped = {});

    // Emits no more; what flies, flies on. Whoever waits for the end is called.
    void Stop();

    void Clean();              // nothing is left to see
    void CleanLocalEffects();  // but for what was left behind in the world

protected:
    void OnWake() override;

private:
    Routine StopAfter(float seconds);
    Routine StopWhenOver();

    std::vector<Ref<ParticleSystem>> particles;
    Action<> onStopedAction;
    RoutineHandle ending;  // of this play only: the effect may be somebody else's by the time it is due

    REFLECT(ParticleEffect, Behaviour)
};

}

#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// The root of an effect, which plays anew with its sounds each time it becomes active.
class EventEffectController : public Behaviour {
public:
    // What becomes of it once its last particle is gone, or after its time.
    MEMBER_ENUM(EffectMode, int, NormalMode, AutoDisableMode, AutoDestroyMode, TimerMode)

    bool IsPlayingEffect() const;
    const std::vector<std::uint32_t>& GetUsedSE() const { return effectSE; }
    void SetEffectColor(Color color);

    // ---- Only other editions call these

    void ChangeEffectMode(EffectMode mode) { effectMode = mode; }
    float MainEffectDuration() const;  // of its first particles, or 0
    float EffectDuration() const;      // of all, or -1

protected:
    void OnEnable() override;

private:
    std::vector<Ref<ParticleSystem>> ParticleSystems() const;
    Routine Watch();

    EffectMode effectMode = EffectMode::NormalMode;
    std::vector<std::uint32_t> effectSE;
    float checkStopPerTime = 0.5f;
    float effectPlayTime = 0;

    RoutineHandle effectPlayRoutine;

    REFLECT(EventEffectController, Behaviour, effectMode, effectSE, checkStopPerTime, effectPlayTime)
};

}

#pragma once
#include "core/Game.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// Carries what is seen of a skill into the field. The content that holds it drives it.
class SkillDirectionToPuzzleBase : public Behaviour {
public:
    virtual void Play(Vec3 position, Vec3 scale, float delay) = 0;
    void PlayHere();  // over what holds it, after the time that its content gives
    virtual void Flash() = 0;
    virtual void Reset() = 0;

    // ---- Only other editions call these

    float StopTime() const { return stopTime; }
    float DelayTime() const { return delayTime; }

private:
    float stopTime = 0;
    float delayTime = 0;

    REFLECT(SkillDirectionToPuzzleBase, Behaviour, stopTime, delayTime)
    METHODS(PlayHere, Flash, Reset)
};

// Something that sticks to a place, and then drips from it.
class SkillDirectionToPuzzleWubb : public SkillDirectionToPuzzleBase {
public:
    void Play(Vec3 position, Vec3 scale, float delay) override;
    void Flash() override;
    void Reset() override;

protected:
    void OnWake() override { Reset(); }

private:
    Routine StickAndDrop(float delay);

    Ref<ParticleSystem> stickParticles, dropParticles, flash;
    float delayDrop = 0;

    REFLECT(SkillDirectionToPuzzleWubb, SkillDirectionToPuzzleBase, stickParticles, dropParticles, flash, delayDrop)
};

}

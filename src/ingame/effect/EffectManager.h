#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class ParticleEffect;

// Plays the effects of the field. Those that are over are used again.
class EffectManager : public Singleton<EffectManager>, public IStagePart {
public:
    Routine PrepareStage(std::shared_ptr<InGameParam> param) override;

    // From its template, at a place in the world.
    Ref<ParticleEffect> Play(const std::string& name, Vec3 position);

    void PlayBreakBubbleSmallEffect(Vec3 position) { Play("BurstEffect", position); }
    void PlaySeparateBreakBubbleEffect(Vec3 position, int combo);
    void PlayGatherBreakBubbleEffect(Vec3 position, int combo);

private:
    Ref<GameObject> effectSpace;
    std::map<std::string, std::vector<Ref<ParticleEffect>>> pools;

    REFLECT(EffectManager, Behaviour)
};

}

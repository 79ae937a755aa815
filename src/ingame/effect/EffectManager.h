#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class ParticleEffect;

// Plays the effects of the field. Those that are over are used again.
class EffectManager : public Singleton<EffectManager>, public IStagePart {
public:
    Routine PrepareStage(std::shared_ptr<InGameParam> param) override;

    // From its template, at a place in the world, turned by degrees.
    Ref<ParticleEffect> Play(const std::string& name, Vec3 position, float angle = 0);
    Ref<ParticleEffect> Play(const Engine::Template<ParticleEffect>& effect, Vec3 position, float angle = 0);

    // One that rides on something else until it is given back.
    Ref<ParticleEffect> Borrow(const std::string& name);
    void GiveBack(Ref<ParticleEffect> effect);

    GameObject& EffectSpace() { return effectSpace ? *effectSpace : Object(); }

    void PlayBreakBubbleSmallEffect(Vec3 position) { Play("BurstEffect", position); }
    void PlaySeparateBreakBubbleEffect(Vec3 position, int combo);
    void PlayGatherBreakBubbleEffect(Vec3 position, int combo);

private:
    Ref<ParticleEffect> TakeIdle(const std::string& name, const std::function<GameObject&()>& make);

    Ref<GameObject> effectSpace;
    std::map<std::string, std::vector<Ref<ParticleEffect>>> pools;

    REFLECT(EffectManager, Behaviour)
};

}

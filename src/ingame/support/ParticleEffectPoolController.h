#pragma once
#include "ingame/effect/EffectManager.h"

namespace Orbwell {

class BubbleObject;
struct FlyOutInfo;

// Particles of one kind, some of which ride on bubbles. It takes those back when their bubble leaves the field.
class ParticleEffectPoolController : public Referable {
public:
    using CommonEffect = Ref<ParticleEffect> (EffectManager::*)();

    // Without a template it hands out the stage's common effect.
    ParticleEffectPoolController(Ref<GameObject> pattern, CommonEffect common);

    // The caller plays them.
    Ref<ParticleEffect> GetOrCreateForget();
    Ref<ParticleEffect> GetOrCreate(BubbleObject& parent, float lifeTime = -1);  // below 0: as long as the bubble

private:
    void TryReleaseEffect(Ref<BubbleObject> bubble);
    void OnFlyOut(const FlyOutInfo& info);

    std::optional<EffectManager::EffectPool> pool;
    CommonEffect common;
    Ref<GameObject> directoryObject;
    std::vector<Ref<ParticleEffect>> usages;  // each that was ever handed out
};

}

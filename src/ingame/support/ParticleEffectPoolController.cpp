/*
 * Hands out particles from its own pool, or from a getter of EffectManager when it got no pattern,
 * and can hang one on a bubble so that it moves along. Each one handed out is kept in usages. When
 * BubbleManager reports that a bubble broke, was released or flew out, that list is searched for
 * effects whose parent is the bubble; they go back under directoryObject and are stopped. A
 * limited lifetime ends by the same path.
 */
#include "ingame/support/ParticleEffectPoolController.h"
#include "core/resource/ParticleEffect.h"
#include "core/util/SceneObjects.h"
#include "engine/tween/Tween.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"

namespace Orbwell {

constexpr int POOL_COUNT = 8;  // made before play

// EffectManager and BubbleManager must both exist by now, as their instances are used at once.
// Without a pattern no pool is made, and directoryObject stays the common effect space.
ParticleEffectPoolController::ParticleEffectPoolController(Ref<GameObject> pattern, CommonEffect common)
    : common(common), directoryObject(EffectManager::I()->EffectSpace()) {
    if (pattern) {
        directoryObject = directoryObject->AddChild(pattern->name + "_Pool");
        pool.emplace(pattern, *directoryObject).CreatePool(POOL_COUNT);
    }
    BubbleManager& bubbles = *BubbleManager::I();
    bubbles.SetOnBreakBubble(this, &ParticleEffectPoolController::TryReleaseEffect);
    bubbles.SetOnReleaseBubble(this, &ParticleEffectPoolController::TryReleaseEffect);
    bubbles.SetOnFlyOut(this, &ParticleEffectPoolController::OnFlyOut);
}

Ref<ParticleEffect> ParticleEffectPoolController::GetOrCreateForget() {
    const Ref<ParticleEffect> effect = pool ? pool->GetOrCreateEffect() : ((*EffectManager::I()).*common)();
    effect->Object().SetParent(*directoryObject, Keep::LocalValues);  // one that is over may still ride
    // A reused effect is already listed, so the list grows with distinct effects and not with each
    // call.
    if (std::ranges::find(usages, effect) == usages.end()) usages.push_back(effect);
    return effect;
}

Ref<ParticleEffect> ParticleEffectPoolController::GetOrCreate(BubbleObject& parent, float lifeTime) {
    const Ref<ParticleEffect> effect = GetOrCreateForget();
    effect->Object().SetParent(parent.Object(), Keep::LocalValues);
    Initialize(effect->Object().Transform());
    // A lifetime of 0 does set a timer; only a negative one leaves the effect to the events of the
    // bubble.
    if (lifeTime >= 0) CallLater(this, lifeTime, {this, [this, bubble = Ref(parent)] { TryReleaseEffect(bubble); }});
    return effect;
}

void ParticleEffectPoolController::TryReleaseEffect(Ref<BubbleObject> bubble) {
    for (const Ref<ParticleEffect>& effect : usages) {
        // The present parent decides. An effect that was taken back or has been handed out
        // elsewhere since is passed over, so a timer that fires after the bubble broke changes
        // nothing for it.
        if (!effect || !bubble || effect->Object().Parent() != &bubble->Object()) continue;
        // The world placement is kept so that the effect stays where the bubble was and doesn't
        // jump along with its new parent.
        effect->Object().SetParent(*directoryObject, Keep::WorldPlacement);
        effect->Stop();
    }
}

void ParticleEffectPoolController::OnFlyOut(const FlyOutInfo& info) { TryReleaseEffect(info.bubbleChara); }

}

#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class ParticleEffect;

// Plays the effects of the field. Each template has its pool from its first use on. Places are those of the world.
class EffectManager : public Singleton<EffectManager> {
public:
    using Effect = Template<ParticleEffect>;

    // Effects of one kind, handed out in turn. Free is what doesn't play, even if somebody still holds it.
    class EffectPool {
    public:
        EffectPool() = default;
        EffectPool(Ref<GameObject> pattern, GameObject& parent) : pattern(pattern), parent(parent) {}

        void CreatePool(int poolCount);
        Ref<ParticleEffect> GetOrCreateEffect();

    private:
        Ref<ParticleEffect> CreateEffect();

        Ref<GameObject> pattern, parent;
        std::vector<Ref<ParticleEffect>> effectList;
        std::size_t seekIndex = 0;
    };

    GameObject& EffectSpace() const { return *effectSpace; }

    // ---- Any effect

    Ref<ParticleEffect> Play(const Effect& effect, Vec3 position, float degrees = 0);

    // One that the caller places and plays.
    Ref<ParticleEffect> Get(const Effect& effect);

    // ---- Bubbles that break: the higher the combo, the grander

    void PlayBreakBubbleSmallEffect(Vec3 position) { Play(breakBubbleSmallEffect, position); }
    void PlaySeparateBreakBubbleEffect(Vec3 position, int combo);
    void PlayGatherBreakBubbleEffect(Vec3 position, int combo);

    // ---- An item is sent: where it sets out, on its way, where it takes a bubble's place, and where it takes none

    Ref<ParticleEffect> GetBubbleItemAppearEffect1() { return Get(bubbleItemAppearEffect1); }
    Ref<ParticleEffect> GetBubbleItemAppearTrailEffect() { return Get(bubbleItemAppearTrailEffect); }
    Ref<ParticleEffect> GetBubbleItemAppearEffect2() { return Get(bubbleItemAppearEffect2); }
    Ref<ParticleEffect> GetBubbleItemAppearEffect3() { return Get(bubbleItemAppearEffect3); }

    // ---- A shot that pierces: in flight, and while it waits

    Ref<ParticleEffect> GetSharpShotEffect() { return Get(sharpShotEffect); }
    Ref<ParticleEffect> GetSharpShotLaunchPadEffect() { return Get(sharpShotLaunchPadEffect); }

    // ---- On the display

    void PlaySkillGaugeIncreaseEffect(Vec3 position) { Play(skillGaugeIncreaseItemEffect, position); }
    void PlayComboGaugeIncreaseEffect(Vec3 position) { Play(comboGaugeIncreaseEffect, position); }
    void PlayComboGaugeDecreaseEffect(Vec3 position) { Play(comboGaugeDecreaseEffect, position); }
    void PlayLapseComboEffect(Vec3 position) { Play(lapseComboEffect, position); }
    void PlayClearStarEffect(Vec3 position) { Play(clearStarEffect, position); }

protected:
    void Init() override;

private:
    EffectPool& PoolOf(GameObject& pattern);

    std::vector<Effect> separateBreakBubbleEffects, gatherBreakBubbleEffects;
    Effect breakBubbleSmallEffect;
    Effect bubbleItemAppearEffect1, bubbleItemAppearTrailEffect, bubbleItemAppearEffect2, bubbleItemAppearEffect3;
    Effect sharpShotEffect, sharpShotLaunchPadEffect;
    Effect skillGaugeIncreaseItemEffect, comboGaugeIncreaseEffect, comboGaugeDecreaseEffect, lapseComboEffect,
        clearStarEffect;

    Ref<GameObject> effectSpace;
    std::map<std::string, EffectPool> pools;  // by the names of their templates

    REFLECT(EffectManager, Behaviour, separateBreakBubbleEffects, gatherBreakBubbleEffects, breakBubbleSmallEffect,
            bubbleItemAppearEffect1, bubbleItemAppearTrailEffect, bubbleItemAppearEffect2, bubbleItemAppearEffect3,
            sharpShotEffect, sharpShotLaunchPadEffect, skillGaugeIncreaseItemEffect, comboGaugeIncreaseEffect,
            comboGaugeDecreaseEffect, lapseComboEffect, clearStarEffect)
};

}

/*
 * Plays particle effects out of pools, kept by template name. Play and Get go through PoolOf,
 * which makes a pool at its first use, and then take an effect that isn't playing or copy a new
 * one. Play also places and starts it, while the break effects with a combo first choose their
 * template. Init has to make the effect space before the first pool, since the copies are hung
 * under it.
 */
#include "ingame/effect/EffectManager.h"
#include "core/resource/ParticleEffect.h"
#include "engine/content/Assets.h"

namespace Orbwell {

constexpr int COMBOS_OF_AN_EFFECT = 5;

// ---- A pool

void EffectManager::EffectPool::CreatePool(int poolCount) {
    while (poolCount-- > 0) CreateEffect();
}

Ref<ParticleEffect> EffectManager::EffectPool::GetOrCreateEffect() {
    // The list may shrink here, so seekIndex can point past its end until the check below resets
    // it.
    std::erase_if(effectList, [](const auto& effect) { return !effect; });  // gone with what they rode on
    for (std::size_t left = effectList.size(); left > 0; --left) {
        if (seekIndex >= effectList.size()) seekIndex = 0;
        const auto& effect = effectList[seekIndex++];
        if (!effect->IsPlaying()) return effect;
    }
    ++seekIndex;
    return CreateEffect();
}

Ref<ParticleEffect> EffectManager::EffectPool::CreateEffect() {
    GameObject& made = Copy(*pattern, *parent);
    const auto present = made.GetComponent<ParticleEffect>();
    const Ref<ParticleEffect> effect = present ? present : made.AddComponent<ParticleEffect>();
    effect->Stop();  // it began when it woke
    effect->Clean();
    return effectList.emplace_back(effect);
}

// ---- All of them

void EffectManager::Init() {
    effectSpace = GameManager::I()->CreateSpace("Effect", GameManager::OriginType::BOTTOM);
    PoolOf(breakBubbleSmallEffect->Object()).CreatePool(1);
}

EffectManager::EffectPool& EffectManager::PoolOf(GameObject& pattern) {
    // Templates of the same name share the pool of the first. Map entries stay in place, so the
    // reference holds when other pools are added.
    return pools.try_emplace(pattern.name, pattern, *effectSpace).first->second;
}

Ref<ParticleEffect> EffectManager::Get(const Effect& effect) { return PoolOf(effect->Object()).GetOrCreateEffect(); }

Ref<ParticleEffect> EffectManager::Play(const Effect& effect, Vec3 position, float degrees) {
    const auto played = Get(effect);
    // A reused effect may still hang under what its last holder attached it to.
    played->Object().SetParent(*effectSpace, Keep::LocalValues);
    played->Object().Transform().SetWorldPosition(position);
    played->Object().Transform().SetEulerAngles({0, 0, degrees});
    played->Play();
    return played;
}

static const EffectManager::Effect& ForCombo(const std::vector<EffectManager::Effect>& effects, int combo) {
    // With three effects, combo 4 gives the first, 12 the third (12 / 5 = 2), and 40 also the
    // third by the clamp. The list must hold at least one.
    return effects.at(std::size_t(std::clamp(combo / COMBOS_OF_AN_EFFECT, 0, int(effects.size()) - 1)));
}

void EffectManager::PlaySeparateBreakBubbleEffect(Vec3 position, int combo) {
    Play(ForCombo(separateBreakBubbleEffects, combo), position);
}

void EffectManager::PlayGatherBreakBubbleEffect(Vec3 position, int combo) {
    Play(ForCombo(gatherBreakBubbleEffects, combo), position);
}

}

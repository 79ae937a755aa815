#include "ingame/effect/EffectManager.h"
#include "core/resource/ParticleEffect.h"

namespace Orbwell {

constexpr int GREAT_COMBO = 5;

Routine EffectManager::PrepareStage(std::shared_ptr<InGameParam>) {
    if (!effectSpace) effectSpace = GameManager::I()->CreateSpace("Effect", GameManager::OriginType::BOTTOM);
    co_return;
}

Ref<ParticleEffect> EffectManager::TakeIdle(const std::string& name, const std::function<GameObject&()>& make) {
    auto& pool = pools[name];
    std::erase_if(pool, [](const auto& effect) { return !effect; });
    const auto idle = std::ranges::find_if(pool, [this](const auto& effect) {
        return !effect->IsPlaying() && effect->Object().Parent() == &EffectSpace();
    });
    if (idle != pool.end()) return *idle;
    GameObject& made = make();
    const auto present = made.GetComponent<ParticleEffect>();
    pool.push_back(present ? present : made.AddComponent<ParticleEffect>());
    return pool.back();
}

Ref<ParticleEffect> EffectManager::Borrow(const std::string& name) {
    return TakeIdle(name, [&]() -> GameObject& { return Instantiate(name, EffectSpace()); });
}

void EffectManager::GiveBack(Ref<ParticleEffect> effect) {
    if (!effect) return;
    effect->Stop();
    effect->Object().SetParent(EffectSpace(), Keep::WorldPlacement);
}

static void PlayAt(ParticleEffect& effect, Vec3 position, float angle) {
    effect.Object().Transform().SetWorldPosition(position);
    effect.Object().Transform().SetEulerAngles({0, 0, angle});
    effect.Play();
}

Ref<ParticleEffect> EffectManager::Play(const std::string& name, Vec3 position, float angle) {
    const auto effect = Borrow(name);
    PlayAt(*effect, position, angle);
    return effect;
}

Ref<ParticleEffect> EffectManager::Play(const Template<ParticleEffect>& pattern, Vec3 position, float angle) {
    const auto effect =
        TakeIdle(pattern->Object().name, [&]() -> GameObject& { return pattern.Instantiate(EffectSpace()).Object(); });
    PlayAt(*effect, position, angle);
    return effect;
}

void EffectManager::PlaySeparateBreakBubbleEffect(Vec3 position, int) { Play("BurstEffect", position); }

void EffectManager::PlayGatherBreakBubbleEffect(Vec3 position, int combo) {
    Play("BurstEffect", position);
    Play(combo < GREAT_COMBO ? "SparkleEffect" : "ConfettiEffect", position);
}

}

#include "ingame/effect/EffectManager.h"
#include "core/resource/ParticleEffect.h"

namespace Orbwell {

constexpr int GREAT_COMBO = 5;

Routine EffectManager::PrepareStage(std::shared_ptr<InGameParam>) {
    if (!effectSpace) effectSpace = GameManager::I()->CreateSpace("Effect", GameManager::OriginType::BOTTOM);
    co_return;
}

Ref<ParticleEffect> EffectManager::Play(const std::string& name, Vec3 position) {
    auto& pool = pools[name];
    std::erase_if(pool, [](const auto& effect) { return !effect; });
    auto idle = std::ranges::find_if(pool, [](const auto& effect) { return !effect->IsPlaying(); });
    if (idle == pool.end()) {
        GameObject& made = Instantiate(name, effectSpace ? *effectSpace : Object());
        const auto present = made.GetComponent<ParticleEffect>();
        pool.push_back(present ? present : made.AddComponent<ParticleEffect>());
        idle = pool.end() - 1;
    }
    (*idle)->Object().Transform().SetWorldPosition(position);
    (*idle)->Play();
    return *idle;
}

void EffectManager::PlaySeparateBreakBubbleEffect(Vec3 position, int) { Play("BurstEffect", position); }

void EffectManager::PlayGatherBreakBubbleEffect(Vec3 position, int combo) {
    Play("BurstEffect", position);
    Play(combo < GREAT_COMBO ? "SparkleEffect" : "ConfettiEffect", position);
}

}

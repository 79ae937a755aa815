/*
 * Holds what item bubbles and gimmicks have in common: hit points, looks, sounds and the effect
 * inside. The owner sets the renderer, calls SetAssets and then Fill; after that Lose counts hits
 * down and InvokeBreakAction runs the effect. Resources may be missing, in which case sounds and
 * break effects are left out.
 */
#include "ingame/item/ItemShell.h"
#include "engine/content/Assets.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/resource/InGameResourceManager.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

template<class T>
static Ref<T> FindResource(const std::string& suffix) {
    return suffix.empty() ? nullptr : Assets::I().Find<T>(std::string(T::AssetBundleNamePrefix) + suffix);
}

static void Play(Ref<AudioData> sound) {
    if (sound) ItemEffectUtility::PlaySE(sound->id);
}

// Their sounds come with them.
static void Register(std::vector<Ref<AudioData>> sounds) {
    const auto resources = InGameResourceManager::I();
    for (const auto& sound : sounds)
        if (resources && sound) resources->AddSE(*sound);
}

bool ItemShell::CanHold(Net::PuzzleEffectType type) {
    // Relies on the order of the enum: a type added after the last one here is refused until this
    // bound moves.
    return type >= Net::PuzzleEffectType::None && type <= Net::PuzzleEffectType::ChangeCharaTypeRandom;
}

void ItemShell::SetAssets(const std::string& objectSuffix, const std::string& effectSuffix) {
    objectResource = FindResource<PuzzleObjectResource>(objectSuffix);
    effectResource = FindResource<PuzzleEffectResource>(effectSuffix);
    renderer->SetAssets(objectResource, effectResource);
    if (objectResource) Register({objectResource->hitSE, objectResource->noMatchHitSE, objectResource->breakSE});
    if (effectResource) Register(effectResource->soundEffects);
}

void ItemShell::Fill(int fullHp, Net::PuzzleEffectType type, std::string_view params, PhysicsObjectAbstract& owner) {
    hp = fullHp;
    renderer->ApplyHp(hp);
    // A new effect is made on each filling, so a reused owner carries nothing over from its last
    // use.
    itemEffect = ItemEffectFactory::CreateItemEffect(type, params, effectResource, owner);
    if (itemEffect) renderer->SetItemContentEulerAngleZ(itemEffect->EulerAngleZ());
}

// The effect is a parameter so that the coroutine shares ownership: it lives on even if the shell
// is refilled while it acts.
static Routine Act(Shared<ItemEffectAbstract> effect, Shared<const Damage> damage,
                   ItemEffectAbstract::ScoreAction onScoreAction) {
    if (effect) co_await effect->InvokeBreakAction(std::move(damage), std::move(onScoreAction));
}

Routine ItemShell::InvokeBreakAction(Shared<const Damage> damage, ItemEffectAbstract::ScoreAction onScoreAction) const {
    return Act(itemEffect, std::move(damage), std::move(onScoreAction));
}

bool ItemShell::Lose(int hits) {
    // More hits than points left still end at 0: 2 points and 5 hits break it. The breaking hit
    // changes no sprite and plays no hit sound.
    hp = std::max(0, hp - hits);
    if (hp == 0) return true;
    renderer->ApplyHp(hp);
    if (objectResource) Play(objectResource->hitSE);
    return false;
}

void ItemShell::PlayNoMatchHitSE() const {
    if (objectResource) Play(objectResource->noMatchHitSE);
}

// False tells the caller that nothing was played, so that it can fall back on an effect of its
// own.
bool ItemShell::PlayBreakEffect(Vec3 position) const {
    if (!objectResource || !objectResource->breakEffect) return false;
    EffectManager::I()->Play(objectResource->breakEffect, position);
    return true;
}

void ItemShell::PlayBreakSE() const {
    if (objectResource) Play(objectResource->breakSE);
}

}

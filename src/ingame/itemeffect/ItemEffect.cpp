#include "ingame/itemeffect/ItemEffect.h"
#include "core/sound/SoundManager.h"
#include "ingame/bubble/BubbleObject.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/target/Damage.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

// ---- Making one

static std::map<Net::PuzzleEffectType, ItemEffectFactory::Maker>& Makers() {
    static std::map<Net::PuzzleEffectType, ItemEffectFactory::Maker> makers;
    return makers;
}

bool ItemEffectFactory::Add(Net::PuzzleEffectType type, Maker maker) { return Makers().emplace(type, maker).second; }

std::unique_ptr<ItemEffectAbstract> ItemEffectFactory::CreateItemEffect(Net::PuzzleEffectType type,
                                                                        std::string_view param,
                                                                        Ref<PuzzleEffectResource> resource,
                                                                        PhysicsObjectAbstract& owner) {
    const auto maker = Makers().find(type);
    if (maker == Makers().end()) return nullptr;
    auto effect = maker->second();
    effect->owner = owner;
    effect->resource = resource;
    effect->SetupParams(param);
    return effect;
}

Routine ItemEffectAbstract::InvokeBreakAction(std::shared_ptr<const Damage>, ScoreAction) { co_return; }

// ---- For all of them

Damage ItemEffectAbstract::BlastOf(int value) const {
    Damage damage{DamageType::Blast, value, owner, {}};
    damage.condition.AddExcludeObject(owner->Object());
    return damage;
}

Vec3 ItemEffectAbstract::Position() const { return owner->CachedTransform().WorldPosition(); }
Vec2 ItemEffectAbstract::LocalPosition() const { return owner->CachedTransform().LocalPosition(); }

Template<ParticleEffect> ItemEffectAbstract::EffectAt(int index) const {
    return resource && index < int(resource->effects.size()) ? resource->effects[index] : Template<ParticleEffect>();
}

std::uint32_t ItemEffectAbstract::SoundAt(int index) const {
    const bool exists = resource && index < int(resource->soundEffects.size()) && resource->soundEffects[index];
    return exists ? resource->soundEffects[index]->id : 0;
}

void ItemEffectAbstract::PlayEffect(int index, Vec3 position, float angle) const {
    ItemEffectUtility::PlayParticleOnFixedPosition(EffectAt(index), position, angle);
}

void ItemEffectAbstract::PlaySE(int index) const { ItemEffectUtility::PlaySE(SoundAt(index)); }

// ---- Utilities

void ItemEffectUtility::PlayParticleOnFixedPosition(const Template<ParticleEffect>& effect, Vec3 position,
                                                    float eulerAngleZ) {
    if (effect) EffectManager::I()->Play(effect, position, eulerAngleZ);
}

void ItemEffectUtility::PlayTrackingParticle(const Template<ParticleEffect>& effect, GameObject& parent) {
    if (!effect) return;
    ParticleEffect& made = effect.Instantiate(parent);
    made.Object().Transform().SetLocalPosition(Vec3(0));
    made.Play(Action<>(&made, [&made] { made.Object().Destroy(); }));
}

void ItemEffectUtility::PlaySE(std::uint32_t seId) {
    if (seId == 0) return;
    if (const auto sound = SoundManager::I()) sound->PlaySE(seId);
}

std::vector<Ref<BubbleObject>> ItemEffectUtility::SearchBubblesInRange(
    SelectArea& selectArea, Vec2 centerLocalPosition, const std::function<bool(const BubbleObject&)>& condition) {
    selectArea.UpdateCenterPosition(centerLocalPosition);
    std::vector<Ref<BubbleObject>> found;
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        if (bubble->IsValidInField() && (!condition || condition(*bubble)) &&
            selectArea.ContainsInRange(bubble->CachedTransform().LocalPosition()))
            found.push_back(bubble);
    return found;
}

}

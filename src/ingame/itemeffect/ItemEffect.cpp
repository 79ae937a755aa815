/*
 * Creates effects by type and holds what they share: finding and playing their resources, placing
 * new pomms, paying score and searching the field. A class registers its maker through Add;
 * CreateItemEffect looks the maker up, hands the new effect its owner and resource, and then lets
 * it read its parameters. The methods of ItemEffectAbstract turn an index into an effect or sound
 * of that resource and pass it to the free functions, which quietly skip an empty one.
 * SearchBubblesInRange and LightInChara are the ways into the field and work in local coordinates.
 */
#include "ingame/itemeffect/ItemEffect.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Random.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

// ---- Making one

static std::map<Net::PuzzleEffectType, ItemEffectFactory::Maker>& Makers() {
    // Local to the function so that it is built on first use. KNOWN_EFFECT adds to it while
    // globals are initialised, in no fixed order between files, and a map at file level might not
    // exist yet.
    static std::map<Net::PuzzleEffectType, ItemEffectFactory::Maker> makers;
    return makers;
}

// The first maker for a type stays: a second one is not stored and gives false.
bool ItemEffectFactory::Add(Net::PuzzleEffectType type, Maker maker) { return Makers().emplace(type, maker).second; }

std::unique_ptr<ItemEffectAbstract> ItemEffectFactory::CreateItemEffect(Net::PuzzleEffectType type,
                                                                        std::string_view param,
                                                                        Ref<PuzzleEffectResource> resource,
                                                                        PhysicsObjectAbstract& owner) {
    const auto maker = Makers().find(type);
    if (maker == Makers().end()) return nullptr;
    auto effect = maker->second();
    // Owner and resource are set before SetupParams, so an override may already use them. A
    // constructor can't, as the maker takes no arguments.
    effect->owner = owner;
    effect->resource = resource;
    effect->SetupParams(param);
    return effect;
}

// Ends at once, so an effect that does nothing on a break needs no override and can still be
// awaited.
Routine ItemEffectAbstract::InvokeBreakAction(Shared<const Damage>, ScoreAction) { co_return; }

// ---- For all of them

Damage ItemEffectAbstract::BlastOf(int value) const {
    Damage damage{DamageType::Blast, value, owner, {}};
    damage.condition.AddExcludeObject(owner->Object());
    return damage;
}

// World coordinates, for effects and score. Areas, new pomms and the moves of bubbles use the
// local position below; mixing the two puts things in the wrong place once the field's space is
// shifted or scaled.
Vec3 ItemEffectAbstract::Position() const { return owner->CachedTransform().WorldPosition(); }
Vec2 ItemEffectAbstract::LocalPosition() const { return owner->CachedTransform().LocalPosition(); }

Template<ParticleEffect> ItemEffectAbstract::EffectAt(int index) const {
    // A missing resource or a list that is too short gives an empty template, which the play
    // functions skip. Only the upper end is tested, so the index has to be 0 or more.
    return resource && index < int(resource->effects.size()) ? resource->effects[index] : Template<ParticleEffect>();
}

std::uint32_t ItemEffectAbstract::SoundAt(int index) const {
    // An entry in the list may itself be empty, hence the third test.
    const bool exists = resource && index < int(resource->soundEffects.size()) && resource->soundEffects[index];
    return exists ? resource->soundEffects[index]->id : 0;
}

void ItemEffectAbstract::PlayEffect(int index, Vec3 position, float angle) const {
    ItemEffectUtility::PlayParticleOnFixedPosition(EffectAt(index), position, angle);
}

void ItemEffectAbstract::PlaySE(int index) const { ItemEffectUtility::PlaySE(SoundAt(index)); }

Routine ItemEffectAbstract::EmitTrailTo(int index, Vec3 target, float duration, Ease ease) {
    if (const auto trail = EffectAt(index)) {
        const auto flying = EffectManager::I()->Play(trail, Position());
        MoveTo(flying->Object().Transform(), target, duration).SetEase(ease).OnComplete({flying.Get(), [flying] {
                                                                                             // The callback holds its own copy of the reference,
                                                                                             // because it runs after this block has been left.
                                                                                             flying->Stop();
                                                                                         }});
    }
    co_await Seconds(duration);
}

// ---- Utilities

NewChara NewChara::InPlaceOf(const BubbleObject& bubble, Shared<const BubbleCharaData> chara, float skillPointRate) {
    // Angle and selection are not taken over; they keep the defaults of NewChara.
    return {std::move(chara), bubble.CachedTransform().LocalPosition(), bubble.InnerCount(), skillPointRate};
}

Vec2 ItemEffectUtility::DirectionOf(float eulerAngleZ) {
    const float angle = glm::radians(eulerAngleZ);
    // 0 degrees gives (0, 1), straight up; 90 gives (-1, 0), to the left. The length is 1, so
    // callers can multiply it by a distance.
    return {-std::sin(angle), std::cos(angle)};
}

void ItemEffectUtility::PlayParticleOnFixedPosition(const Template<ParticleEffect>& effect, Vec3 position,
                                                    float eulerAngleZ) {
    if (effect) EffectManager::I()->Play(effect, position, eulerAngleZ);
}

void ItemEffectUtility::PlayTrackingParticle(const Template<ParticleEffect>& effect, GameObject& parent) {
    if (!effect) return;
    // Made as a child of the parent and set to its origin, so it moves along with it. It is not
    // played through EffectManager and has to destroy its own object when it is done.
    ParticleEffect& made = effect.Instantiate(parent);
    made.Object().Transform().SetLocalPosition(Vec3(0));
    made.Play(Action<>(&made, [&made] { made.Object().Destroy(); }));
}

void ItemEffectUtility::PlaySE(std::uint32_t seId) {
    if (seId != 0) Orbwell::PlaySE(seId);
}

void ItemEffectUtility::PayScore(int total, Vec3 position, const ItemEffectAbstract::ScoreAction& onScoreAction) {
    if (total < 1) return;
    // The amount that AwardScore returns is reported, not the total that was asked for. Below 1
    // the callback isn't called either.
    const int paid = GameManager::I()->AwardScore(total, position);
    if (onScoreAction) onScoreAction(paid);
}

Shared<const BubbleCharaData> ItemEffectUtility::DecideGenerateCharaData(const Damage* damage) {
    // No damage, or a source that is no pomm, falls through to a random pick, which needs a deck
    // with at least one entry.
    if (const auto chara = damage ? Ref<BubbleChara>::From(damage->generateSource) : nullptr) return chara->Data();
    const CharaList& deck = GameManager::I()->DeckCharaDataList();
    return deck.at(GameRandom().Range(0, int(deck.size())));
}

BubbleChara& ItemEffectUtility::LightInChara(const NewChara& made, const Template<ParticleEffect>& effect) {
    BubbleChara& bubble = *BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(made.chara, made.innerCount);
    // A pooled pomm may have been used before, so its rate is set each time, even where it is the
    // default.
    bubble.SetPointRate(made.skillPointRate);
    if (made.isSelected) bubble.Select();
    bubble.LightIn(made.localPosition, made.localEulerAngles);
    PlayTrackingParticle(effect, bubble.Object());
    return bubble;
}

void ItemEffectUtility::PunchCharaSprite(BubbleChara& chara, float totalDuration, float scaleRate) {
    // Scales the object of the sprite renderer, and marks the animation with the pomm as its id.
    BubbleObject::ScalePop(chara.Renderer()->CharaSpriteRenderer()->Object().Transform(), totalDuration, scaleRate)
        .SetId(Ref<BubbleObject>(chara));
}

bool ItemEffectUtility::IsChara(const BubbleObject& bubble) { return bubble.ObjectType() == BubbleObject::Type::Chara; }

bool ItemEffectUtility::IsEmptyItem(const BubbleObject& bubble) {
    // The cast relies on everything that is not a pomm being a BubbleItem. A further type of
    // bubble would need its own test here.
    return !IsChara(bubble) && static_cast<const BubbleItem&>(bubble).ItemId() == BubbleManager::BubbleItemEmptyId;
}

bool ItemEffectUtility::IsOfChara(const BubbleObject& bubble, const BubbleCharaData& chara) {
    // The type is tested first, since the cast holds only for pomms. Kinds are compared by id, so
    // two data objects with the same id count as one kind.
    return IsChara(bubble) && static_cast<const BubbleChara&>(bubble).CharaId() == chara.CharaId;
}

bool ItemEffectUtility::CanBecome(const BubbleObject& bubble, const BubbleCharaData& chara) {
    // A pomm qualifies if it is of another kind, an item only if it is empty.
    return IsChara(bubble) ? !IsOfChara(bubble, chara) : IsEmptyItem(bubble);
}

std::vector<Ref<BubbleObject>> ItemEffectUtility::SearchBubblesInRange(
    SelectArea& selectArea, Vec2 centerLocalPosition, const std::function<bool(const BubbleObject&)>& condition) {
    // Moves the caller's area, which stays there after the search.
    selectArea.UpdateCenterPosition(centerLocalPosition);
    std::vector<Ref<BubbleObject>> found;
    // The result is a list of its own, so callers can move, hit or release bubbles while going
    // through it. The condition sees only bubbles that are valid in the field, and an empty
    // condition lets all of those pass.
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        if (bubble->IsValidInField() && (!condition || condition(*bubble)) &&
            selectArea.ContainsInRange(bubble->CachedTransform().LocalPosition()))
            found.push_back(bubble);
    return found;
}

}

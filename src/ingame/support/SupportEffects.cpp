/*
 * Carries out support on the field with the particles, sounds and timing of one
 * PuzzleSupportEffectData. ChangeFor translates an effect of the server into a BubbleChange, which
 * SpawnBubble, AppearBubbles or the switches of BubbleManager then use. ChangeToMyChara needs no
 * such change, since its result is fixed. The three routines can spread their work over time by
 * SpaceTime, so this object has to outlive them.
 */
#include "ingame/support/SupportEffects.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/AudioData.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"
#include "ingame/SE_ID.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/support/PuzzleSupportEffectData.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

// Shared by the bubble, its tail and the delayed ShowAppearing, so that all three end together.
constexpr float FLIGHT_SECONDS = 0.2f;

SupportEffects::SupportEffects(PuzzleSupportEffectData& data)
    : data(data),
      appear(data.appearEffect, &EffectManager::GetBubbleItemAppearEffect3),
      trail(data.trailEffect, &EffectManager::GetBubbleItemAppearTrailEffect),
      switchSelect(data.switchSelectEffect, &EffectManager::GetBubbleItemAppearEffect2),
      switchStart(data.switchStartEffect, &EffectManager::GetBubbleItemAppearEffect3),
      switchOver(data.switchOverEffect, &EffectManager::GetBubbleItemAppearEffect2),
      sounds{HoldSE(data.BubbleAppearSE), HoldSE(data.BubbleMoveSE)} {}

// The getter runs whenever a particle is needed, perhaps long after ChangeFor, so it checks its
// reference to the pool each time and gives null when that is gone.
static BubbleChange::Getter GetterOf(ParticleEffectPoolController& pool) {
    return [pool = Ref(pool)] { return pool ? pool->GetOrCreateForget() : nullptr; };
}

std::optional<BubbleChange> SupportEffects::ChangeFor(const Net::PuzzleSupportEffect& effect, Vec3 start) {
    const bool isItem = effect.DestType == Net::PuzzleSupportDestType::Item;
    const bool isChara = effect.DestType == Net::PuzzleSupportDestType::Chara;
    // Only a missing target for the stated type stops the effect. A type that is neither Item nor
    // Chara passes as a character with id 0.
    if ((isItem && !effect.DestItem) || (isChara && !effect.DestChara)) {
        LogError(fmt::format("[PartyPuzzleSupportEffectController - SwitchChara] Target {} is null.",
                             isItem ? "item" : "chara"));
        return std::nullopt;
    }
    // This is only logged. The change is still returned, and it is up to the user of it what
    // happens with an unknown item.
    if (isItem && !GameManager::I()->FindPuzzleItem(effect.DestItem->ItemId))
        LogError(fmt::format("support brings the item {}, which the stage doesn't have", effect.DestItem->ItemId));
    return BubbleChange{.targetBubbleType = int(isItem ? BubbleObject::Type::Item : BubbleObject::Type::Chara),
                        .targetId = isItem    ? effect.DestItem->ItemId
                                    : isChara ? effect.DestChara->CharaId
                                              : 0,
                        .charaSkillPointRate = isChara ? effect.DestChara->SkillPointRate : 0,
                        .changeEffectAppearPosition = {Vec2(start), 0},
                        .seId = SE_ID::FILL_BOMB,
                        .appendEffect = GetterOf(appear),
                        .selectEffect = GetterOf(switchSelect),
                        .changeEffect1 = GetterOf(switchStart),
                        .changeEffect2 = GetterOf(switchOver),
                        .trailEffect = GetterOf(trail)};
}

// ---- From the bottom

// Also a character comes only where the stage has an item of its id.
Routine SupportEffects::SpawnBubble(BubbleChange change, int amount) {
    // Checked once, before the first bubble; if there is no such item, the routine ends without a
    // log line.
    if (!GameManager::I()->FindPuzzleItem(change.targetId)) co_return;
    for (int i = 0; i < amount; ++i) {
        BubbleManager::I()->CreateBubble(change);
        // With a SpaceTime of 0 there is no wait at all, and the whole amount is created in one
        // go.
        if (data->SpaceTime > 0) co_await Seconds(data->SpaceTime);
    }
}

// ---- Into the field

Routine SupportEffects::AppearBubbles(BubbleChange change, int amount) {
    using Data = PuzzleSupportEffectData;
    const bool hasPlaces = data->BubbleGeneratePositionType == Data::BubbleGeneratePosition::Target;
    for (int i = 0; i < amount; ++i) {
        // Places are used up in the order of the list, one for each bubble. With 3 places and an
        // amount of 5, three bubbles appear, then the log line is written and the routine ends.
        if (hasPlaces && i >= int(data->BubbleGeneratePositions.size()))
            co_return LogError(fmt::format("{} has no places for {} bubbles", data->name, amount));
        const Ref<BubbleObject> bubble = MakeBubble(change, amount);
        // MakeBubble would fail in the same way for the rest, so the routine gives up instead of
        // logging for each.
        if (!bubble) co_return;
        const Vec2 place = hasPlaces ? data->BubbleGeneratePositions[i] : RandomPlace();
        if (data->BubbleAppearType == Data::BubbleAppear::Move) FlyIn(*bubble, place);
        else bubble->Emit(place, Vec2(0));
        if (data->SpaceTime > 0) co_await Seconds(data->SpaceTime);
    }
}

// Each of so many bubbles holds as many pomms.
Ref<BubbleObject> SupportEffects::MakeBubble(const BubbleChange& change, int amount) const {
    BubbleManager& bubbles = *BubbleManager::I();
    if (change.targetBubbleType == int(BubbleObject::Type::Item))
        return bubbles.GetBubbleItemFromPoolOrCreate(change.targetId);
    // A character can only come from the deck of this game, because its bubble is made from the
    // deck's data and not from the id alone.
    for (const auto& chara : GameManager::I()->DeckCharaDataList())
        if (chara->CharaId == change.targetId) return bubbles.GetBubbleCharaFromPoolOrCreate(chara, amount);
    LogError(
        fmt::format("[PartyPuzzleSupportEffectController - AppearBubbles] Can't find charaData from "
                    "DeckCharaDataList. CharaID : {}",
                    change.targetId));
    return nullptr;
}

Vec2 SupportEffects::RandomPlace() const {
    const Rect& area = data->BubbleRandomGenerateField;
    // x is drawn before y in a statement of its own. Swapping them would give other places from
    // the same random sequence.
    const float x = GameRandom().Range(area.min.x, area.max.x);
    return {x, GameRandom().Range(area.min.y, area.max.y)};
}

// The bubble is emitted at the origin without speed and then moved, while a trail particle makes
// the same way beside it.
void SupportEffects::FlyIn(BubbleObject& bubble, Vec2 place) {
    bubble.Emit(data->BubbleAppearOrigionPosition, Vec2(0));
    // The bubble may be gone before the flight ends, so the callback holds a reference that
    // ShowAppearing tests.
    CallLater(this, FLIGHT_SECONDS, {this, [this, bubble = Ref(bubble)] { ShowAppearing(bubble); }});

    ParticleEffect& tail = *trail.GetOrCreateForget();
    tail.Object().Transform().SetWorldPosition(bubble.Object().Transform().WorldPosition());
    // The place is given in the space of the characters, but the tail isn't a child of that space
    // and moves in world coordinates, so its goal is converted. The bubble's own MoveTo below
    // takes the place as it is.
    MoveTo(tail.Object().Transform(), FieldManager::I()->CharaSpaceTrans().WorldPlacement().At(Vec3(place, 0)),
           FLIGHT_SECONDS);
    tail.Play(FLIGHT_SECONDS);
    if (data->BubbleMoveSE) PlaySE(data->BubbleMoveSE->id);
    bubble.MoveTo({place, 0}, FLIGHT_SECONDS, 0, false, false);
}

void SupportEffects::ShowAppearing(Ref<BubbleObject> bubble) {
    if (!bubble) return;
    // No lifetime is passed, so the particle rides along until the bubble leaves the field.
    appear.GetOrCreate(*bubble)->Play();
    if (data->BubbleAppearSE) PlaySE(data->BubbleAppearSE->id);
}

// ---- In place of empty ones

Routine SupportEffects::ChangeToMyChara(int count) {
    const auto bubbles = BubbleManager::I();
    const std::vector<int> TargetBubbleIds{BubbleManager::BubbleItemEmptyId};
    // All bubbles are picked at once, but they are changed one after another with waits between,
    // so each must be checked again at its turn.
    for (const Ref<BubbleObject>& empty : bubbles->GetRandomItemBubbles(count, &TargetBubbleIds, {})) {
        if (!empty->IsValidInField()) continue;  // it broke before its turn
        const auto leader = bubbles->GetBubbleCharaFromPoolOrCreate(GameManager::I()->MyCharaData(), 1);
        // The position is read while the empty bubble still holds its place; releasing it comes
        // last.
        leader->LightIn(empty->Object().Transform().LocalPosition(), Vec3(0));
        ShowAppearing(leader);
        empty->Release();
        co_await Seconds(data->SpaceTime);
    }
}

}

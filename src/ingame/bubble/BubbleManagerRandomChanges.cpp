/*
 * Chooses bubbles at random and runs one routine for each, which plays its effects over several
 * frames and then swaps the bubble. The callers differ in whom they let into the draw;
 * ChangeOrCreate starts the routines and can make up a shortage with new bubbles. While a routine
 * runs, its bubble stands in bubbleWaitForChangeList, which PickRandom passes over, so that
 * overlapping requests don't draw the same one. Combo bonuses take this path too.
 */
#include "core/resource/ParticleEffect.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "engine/base/Random.h"
#include "ingame/SE_ID.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/itemeffect/ItemEffect.h"

// Turns bubbles of the field into others, where they are.
namespace Orbwell {

constexpr float TRAIL_SECONDS = 0.2f;
constexpr Vec2 APPEND_PLACE{-2.6f, 2.1f};
constexpr Vec3 APPEND_ANGLES{0, 3, 0};

static bool Holds(const std::vector<int>& list, int id) { return std::ranges::find(list, id) != list.end(); }

// ---- Picking

std::vector<Ref<BubbleObject>> BubbleManager::PickRandom(int count,
                                                         const std::function<bool(BubbleObject&)>& isWanted) {
    std::vector<Ref<BubbleObject>> candidates, picked;
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        if (bubble->IsValidInField() && isWanted(*bubble) &&
            std::ranges::find(bubbleWaitForChangeList, bubble) == bubbleWaitForChangeList.end())
            candidates.push_back(bubble);
    // Each pick leaves the candidates, so no bubble is drawn twice. When they run out the result
    // is shorter: asking for 3 of 2 candidates gives both, and a count of zero gives none.
    while (int(picked.size()) < count && !candidates.empty()) {
        const auto lot = candidates.begin() + GameRandom().Range(0, int(candidates.size()));
        picked.push_back(*lot);
        candidates.erase(lot);
    }
    return picked;
}

std::vector<Ref<BubbleObject>> BubbleManager::GetRandomItemBubbles(int count, const std::vector<int>* targetItemIds,
                                                                   const std::vector<int>& excludeItemIds) {
    return PickRandom(count, [&](BubbleObject& bubble) {
        const auto item = Ref<BubbleItem>::From(Ref<BubbleObject>(bubble));
        // A null target list admits every item id, while an empty one admits none. An id that is
        // in both lists is excluded.
        return item && (!targetItemIds || Holds(*targetItemIds, item->ItemId())) &&
               !Holds(excludeItemIds, item->ItemId());
    });
}

std::vector<Ref<BubbleObject>> BubbleManager::GetRandomCharaBubbles(int count, const std::vector<int>* targetCharaIds,
                                                                    const std::vector<int>& excludeCharaIds) {
    return PickRandom(count, [&](BubbleObject& bubble) {
        // The cast gives an empty reference for a bubble that isn't a character, and those are
        // turned down first.
        const auto chara = Ref<BubbleChara>::From(Ref<BubbleObject>(bubble));
        return chara && (!targetCharaIds || Holds(*targetCharaIds, chara->CharaId())) &&
               !Holds(excludeCharaIds, chara->CharaId());
    });
}

// ---- Changing some

void BubbleManager::ChangeRandomEmptyBubble(const BubbleChange& change, int count, bool isAppendWhenNoEmpty) {
    const std::vector<int> empty{BubbleItemEmptyId};
    // The list is passed by address, which works because the picking is finished before the call
    // returns.
    ChangeOrCreate(change, count, isAppendWhenNoEmpty, GetRandomItemBubbles(count, &empty, {}));
}

void BubbleManager::ChangeRandomCharaBubble(const BubbleChange& change, int count, bool isAppendWhenNoChara,
                                            bool isIncludeMyPomm) {
    std::vector<int> excluded;
    if (!isIncludeMyPomm) excluded.push_back(GameManager::I()->MyCharaData()->CharaId);
    // Characters that already are the target would change into themselves. The type is checked
    // because targetId may be an item's id, which could equal that of an unrelated character.
    if (change.targetBubbleType == int(BubbleObject::Type::Chara)) excluded.push_back(change.targetId);
    ChangeOrCreate(change, count, isAppendWhenNoChara, GetRandomCharaBubbles(count, nullptr, excluded));
}

void BubbleManager::ChangeOrCreate(const BubbleChange& change, int count, bool appends,
                                   const std::vector<Ref<BubbleObject>>& picked) {
    ChangeBubbleTo(change, picked);
    // With a count of 3 and one bubble picked, two are created. If appends is false the shortage
    // stays.
    for (int missing = count - int(picked.size()); appends && missing > 0; --missing) CreateBubble(change);
}

void BubbleManager::ChangeBubbleTo(const BubbleChange& change, const std::vector<Ref<BubbleObject>>& targetBubbles) {
    // The bubbles change side by side. Targets passed in directly aren't checked against the
    // waiting list; only PickRandom does that.
    for (const auto& bubble : targetBubbles) StartRoutine(ChangeBubble(change, bubble));
}

// ---- Changing one

static Ref<ParticleEffect> PlayAt(const BubbleChange::Getter& getter, Vec3 position) {
    const auto effect = getter ? getter() : nullptr;
    if (!effect) return nullptr;
    effect->Object().Transform().SetWorldPosition(position);
    effect->Play();
    return effect;
}

static Ref<ParticleEffect> PlayOn(const BubbleChange::Getter& getter, BubbleObject& bubble) {
    const auto effect = getter ? getter() : nullptr;
    if (!effect) return nullptr;
    // The former parent is noted before the effect moves under the bubble. The callback given to
    // Play takes it back there, so it doesn't stay with a bubble that returns to its pool. Without
    // a former parent it stays where it is.
    const Ref<GameObject> home = effect->Object().Parent();
    effect->Object().SetParent(bubble.Object(), Keep::LocalValues);
    Initialize(effect->Object().Transform());
    effect->Play(Action<>(effect.Get(), [effect, home] {
        if (home) effect->Object().SetParent(*home, Keep::WorldPlacement);
    }));
    return effect;
}

Ref<BubbleObject> BubbleManager::MakeTarget(const BubbleChange& change) {
    if (change.targetBubbleType == int(BubbleObject::Type::Item)) return GetBubbleItemFromPoolOrCreate(change.targetId);
    // Looks for a CharaId among all characters, unlike Create, which takes a position in the deck.
    // The bubble starts with a count of 1, and an unknown id gives null.
    for (const auto& chara : GameManager::I()->CharaDataList())
        if (chara->CharaId == change.targetId) return GetBubbleCharaFromPoolOrCreate(chara, 1);
    return nullptr;
}

// The change is taken by value, since the routine goes on after the caller's own has gone.
Routine BubbleManager::ChangeBubble(BubbleChange change, Ref<BubbleObject> origin) {
    bubbleWaitForChangeList.push_back(origin);
    // Takes the bubble off the list at each way out, the early co_returns included; otherwise it
    // could never be picked again.
    const Guard waiting([this, origin] { std::erase(bubbleWaitForChangeList, origin); });

    const Vec3 start = change.changeEffectAppearPosition;
    PlayAt(change.changeEffect1, start);
    if (const auto select = PlayOn(change.selectEffect, *origin)) co_await Until([&] { return !select->IsPlaying(); });

    const auto trail = PlayAt(change.trailEffect, start);
    ItemEffectUtility::PlaySE(change.trailSeId);
    // Without a playing trail the flight is skipped altogether, and the swap doesn't wait for
    // TRAIL_SECONDS.
    const bool isTrailSeen = trail && trail->IsPlaying();
    for (float time = 0; isTrailSeen && trail && time < TRAIL_SECONDS; time += Time::DeltaTime()) {
        if (!origin->IsValidInField()) co_return;
        // The bubble's position is read anew each frame, so the trail still meets one that moves.
        // After 0.05 of the 0.2 seconds it is a quarter of the way from the start.
        trail->Object().Transform().SetWorldPosition(
            glm::mix(start, origin->CachedTransform().WorldPosition(), time / TRAIL_SECONDS));
        co_await NextFrame();
    }

    // Frames may have passed since the bubble was picked, so it may have left the field or the
    // game may be over. This is asked before MakeTarget, so that no new bubble is made without a
    // place to go.
    if (!origin->IsValidInField() || GameManager::I()->CurrentMode() == GameManager::Mode::GAME_OVER) co_return;
    const auto made = MakeTarget(change);
    if (!made) co_return;
    // A character takes over the size of the bubble it replaces; an item keeps its own.
    if (made->ObjectType() == BubbleObject::Type::Chara) made->SetInnerCount(origin->InnerCount());
    made->SetPointRate(change.charaSkillPointRate);
    made->Emit(origin->CachedTransform().LocalPosition(), Vec2(0));
    // The old bubble goes last, because its count and place were needed above, and because it
    // should stay if no target could be made.
    origin->Separate();
    origin->Release();
    PlayOn(change.changeEffect2, *made);
    ItemEffectUtility::PlaySE(change.seId);
}

void BubbleManager::CreateBubble(const BubbleChange& change) {
    if (const auto made = MakeTarget(change)) {
        // There is no old bubble to take a place from, so it enters at a fixed spot through
        // LightIn instead of Emit.
        made->LightIn(APPEND_PLACE, APPEND_ANGLES);
        made->SetPointRate(change.charaSkillPointRate);
        PlayOn(change.appendEffect, *made);
    }
    // The sound plays even if no bubble could be made.
    ItemEffectUtility::PlaySE(change.seId);
}

// ---- A bonus, each time that the combo on the display has grown so far

void BubbleManager::OnUpdateCombo(int, int combo) {
    // With an interval of 10, combos of 10 and 20 pass and 15 doesn't. Zero is turned down because
    // it divides evenly by anything, and an interval below 1 before it can become the divisor; it
    // is 0 until PrepareStage has run.
    if (!GameManager::I()->IsPlayingMode() || combo <= 0 || comboBonusInterval < 1 || combo % comboBonusInterval != 0)
        return;
    // Wraps a member function of EffectManager as a getter, which looks up the manager only when
    // the effect is wanted.
    const auto effect = [](auto getter) { return [getter] { return (*EffectManager::I().*getter)(); }; };
    // One empty bubble becomes the bonus item, or a new one is made if there is none. The trail
    // starts from where the combo display is at this moment.
    ChangeRandomEmptyBubble({.targetBubbleType = int(BubbleObject::Type::Item),
                             .targetId = comboBonusItemId,
                             .charaSkillPointRate = 0,
                             .changeEffectAppearPosition = UIManager::I()->GetComboPosition(),
                             .seId = SE_ID::FILL_BOMB,
                             .appendEffect = effect(&EffectManager::GetBubbleItemAppearEffect3),
                             .changeEffect1 = effect(&EffectManager::GetBubbleItemAppearEffect1),
                             .changeEffect2 = effect(&EffectManager::GetBubbleItemAppearEffect2),
                             .trailEffect = effect(&EffectManager::GetBubbleItemAppearTrailEffect)},
                            1, true);
}

}

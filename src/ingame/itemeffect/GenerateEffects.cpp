/*
 * Makes more of what is in the field when an effect's owner breaks: pomms nearby are enlarged,
 * copied or split, and new pomms or items are added. SetupParams first takes the settings from a
 * text; InvokeBreakAction then runs as a coroutine that plays an effect and a sound, in some
 * classes waits a moment, and changes the field. The values of ResourceEffect and ResourceSE are
 * positions in the lists of the effect's resource, so reordering an enum picks other effects or
 * sounds. The lines at the end register the classes, which is how ItemEffectFactory can make them.
 */
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/itemeffect/AreaEffect.h"
#include "model/puzzle/PuzzleItem.h"

// Effects that bring more into the field: larger pomms, more of them, and new items.
namespace Orbwell {

namespace {

using ItemEffectUtility::DecideGenerateCharaData, ItemEffectUtility::IsChara, ItemEffectUtility::LightInChara,
    ItemEffectUtility::PlayTrackingParticle;

// ---- Pomms around it grow

class ItemEffectSizeUpChara : public TurningAreaEffect {
    enum ResourceEffect { Invoke, SizeUpEffect };
    static constexpr float SizeUpDelay = 0.4f;
    static constexpr int UpperLimitSizeToEnlarge = 5;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        ReadArea(fields, 3, 1);
        fields.Read(2, maxSizeUpCount);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlayEffect(Invoke, Position(), eulerAngleZ);
        PlaySE(0);
        co_await Seconds(SizeUpDelay);
        for (const auto& bubble : FindAround(IsChara)) {
            // Skipped, not clamped: the clamp below would shrink a pomm that is already larger
            // than the limit.
            if (bubble->InnerCount() >= UpperLimitSizeToEnlarge) continue;
            // Size 2 with a count of 2 becomes 4; size 4 with a count of 3 would be 7 and stops at
            // 5. The lower bound keeps the size at 1 or more if the count is negative.
            bubble->SetInnerCount(std::clamp(bubble->InnerCount() + maxSizeUpCount, 1, UpperLimitSizeToEnlarge));
            PlayTrackingParticle(EffectAt(SizeUpEffect), bubble->Object());
        }
    }

    int maxSizeUpCount = 0;
};

// ---- Each pomm around it gets copies

class ItemEffectDuplicateChara : public AreaEffect {
    enum ResourceEffect { Invoke, DuplicateEffect1, DuplicateEffectGeneral = 6 };
    static constexpr float InvokeDuration = 0.2f;
    static constexpr int DuplicateEffectPatternCount = 5;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        // Indexing needs the field to be there, so the count is tested first. A text without it
        // leaves selectArea as it was.
        if (fields.Count() > 1) selectArea = SelectArea::CreateSelectArea(fields[1]);
        fields.Read(2, duplicateCount);
        fields.Read(3, duplicateSkillRate);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlayEffect(Invoke, Position());
        PlaySE(0);
        co_await Seconds(InvokeDuration);
        // Searched after the wait, so it finds the pomms that are there by then. The copies made
        // inside the loop are not copied in turn.
        for (const auto& bubble : FindAround(IsChara)) {
            const Engine::Transform& transform = bubble->CachedTransform();
            const auto& chara = static_cast<const BubbleChara&>(*bubble).Data();
            const auto effect = EffectAt(SelectDuplicateEffectBy(chara->Index));
            for (int i = 0; i < duplicateCount; ++i) {
                // A copy starts at the place and angle of its model but with size 1, however large
                // the model is.
                LightInChara({chara, transform.LocalPosition(), 1, duplicateSkillRate, transform.EulerAngles()},
                             effect);
                // Inside the loop on purpose of the count: the model gets the effect once for each
                // copy, so three copies start it three times.
                PlayTrackingParticle(effect, bubble->Object());
            }
        }
    }

    // The other characters of the deck have an effect in their own colour.
    static int SelectDuplicateEffectBy(int deckIndex) {
        const int deckSize = int(GameManager::I()->DeckCharaDataList().size());
        // Gives the position in the resource's effect list. With a deck of 3, index 2 gives 1 + 2
        // = 3, while index 3 is outside the deck and gives the general effect, 6. In a large deck
        // the last index with its own effect is 4, which gives 5; one more would run into the
        // general one. Index 0 and negative ones take the general effect too.
        const bool hasOwn = deckIndex > 0 && deckIndex < std::min(deckSize, DuplicateEffectPatternCount);
        return hasOwn ? DuplicateEffect1 + deckIndex : DuplicateEffectGeneral;
    }

    int duplicateCount = 0;
    float duplicateSkillRate = 0;
};

// ---- Large pomms fall apart

class ItemEffectFissionChara : public TurningAreaEffect {
    enum ResourceEffect { Invoke, Fission, GeneratedChara };
    static constexpr float FissionDelay = 0.4f;

    // The whole text describes the area here; it is not split into fields.
    void SetupParams(std::string_view param) override { selectArea = SelectArea::CreateSelectArea(param); }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        // Kept before the wait, so that the search is made around the place of the break even if
        // the owner has moved since.
        const Vec2 breakLocalPosition = LocalPosition();
        PlayEffect(Invoke, Position());
        PlaySE(0);
        co_await Seconds(FissionDelay);
        // A pomm of size 1 has nothing to split off. The type is tested first, because the loop
        // below casts what passes to BubbleChara.
        const auto isLarge = [](const auto& bubble) { return IsChara(bubble) && bubble.InnerCount() > 1; };
        for (const auto& bubble : FindAround(breakLocalPosition, isLarge)) {
            PlayEffect(Fission, bubble->CachedTransform().WorldPosition());
            auto parts = static_cast<BubbleChara&>(*bubble).FissionUntilToOne();
            // The pomm that was split stays in the field as one of the parts, so it is added to
            // get the same effect as the others.
            parts.push_back(Ref<BubbleChara>::From(bubble));
            for (const auto& part : parts) PlayTrackingParticle(EffectAt(GeneratedChara), part->Object());
        }
    }
};

// ---- Pomms of several kinds, which push each other apart

class ItemEffectGenerateChara : public ItemEffectAbstract {
    enum ResourceEffect { Break, GenerateChara };
    static constexpr float SkillPointRate = 0.1f;
    // Radius of the circle on which the pomms start. It is tiny, so they seem to come from one
    // point, yet no two share exactly the same place and each has a direction to be pushed in.
    static constexpr float RING = 0.01f;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, ',');
        fields.Read(1, generateCharaCount);
        fields.Read(2, generateTypeCount);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlayEffect(Break, Position());
        PlaySE(0);
        // A copy, because shuffling and shortening must not touch the deck that GameManager holds.
        CharaList kinds = GameManager::I()->DeckCharaDataList();
        Utility::ShuffleSelf(kinds, GameRandom());
        // Cuts the shuffled list to a random choice of kinds. The upper bound matters: resizing
        // beyond the deck would append entries without a character. A count of 0 or less leaves no
        // kinds, and the loop then makes nothing.
        kinds.resize(std::clamp(generateTypeCount, 0, int(kinds.size())));
        for (int i = 0; i < generateCharaCount && !kinds.empty(); ++i) {
            // Spreads the pomms evenly over the circle and deals the kinds in turn: 6 pomms of 2
            // kinds stand 60 degrees apart and alternate. The division is not reached with a count
            // of 0, as the loop doesn't start.
            const float angle = 2 * std::numbers::pi_v<float> * float(i) / float(generateCharaCount);
            const Vec2 place = LocalPosition() + RING * Vec2(std::cos(angle), std::sin(angle));
            LightInChara({kinds[i % kinds.size()], place, 1, SkillPointRate}, EffectAt(GenerateChara));
        }
        // Nothing is awaited here, so this statement is what makes the function a coroutine.
        co_return;
    }

    int generateCharaCount = 0;
    int generateTypeCount = 0;
};

// ---- Large pomms of the kind that was shot at it

class ItemEffectGenerateAndPunchChara : public ItemEffectAbstract {
    enum ResourceEffect { Break, GenerateChara };

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        // Only a starting value: SetEulerAngle overwrites it. It turns the break effect and has no
        // influence on the pomms.
        fields.Read(1, eulerAngleZ);
        fields.Read(2, generateBubbleSkillRate);
        fields.Read(3, generateCharaCount);
        fields.Read(4, generateBubbleSize);
    }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction) override {
        PlayEffect(Break, Position(), eulerAngleZ);
        PlaySE(0);
        // Decided once before the loop. Where no pomm was shot the choice is random, and asking
        // again for each new pomm could mix the kinds.
        const auto chara = DecideGenerateCharaData(damage.get());
        for (int i = 0; i < generateCharaCount; ++i)
            LightInChara({chara, LocalPosition(), std::max(1, generateBubbleSize), generateBubbleSkillRate},
                         EffectAt(GenerateChara))
                .PunchScaleAnimation(0.45f, 1.3f);
        co_return;
    }

    float generateBubbleSkillRate = 0;
    int generateCharaCount = 0;
    int generateBubbleSize = 0;
};

// ---- Items, which fly to free places in the upper part of the field

class ItemEffectGenerateItem : public ItemEffectAbstract {
    enum ResourceEffect { Invoke, Trail, GenerateItem };
    enum ResourceSE { OnInvoke, OnGenerate };
    static constexpr Vec2 GENERATABLE_MIN{-2.6f, 4.5f}, GENERATABLE_MAX{2.6f, 8.5f};
    // Square of the distance, so a new item lies at least 3 units from the owner.
    static constexpr float SqrMinimumDistanceOfGeneratePosition = 9;
    static constexpr float MoveTrailDuration = 0.7f;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        fields.Read(1, generateItemId);
        fields.Read(2, generateItemCount);
    }

    // A gimmick may act again before it is done: then all of it ends together.
    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        // Without a usable id or count nothing happens at all, not even the effect or the sound.
        if (generateItemId < 1 || generateItemCount < 1) co_return;
        // The routines run side by side. The wait below relies on each having raised the counter
        // by then, which Generate does before its first co_await.
        for (int i = 0; i < generateItemCount; ++i) owner->StartRoutine(Generate());
        while (generating > 0) co_await NextFrame();
    }

    Routine Generate() {
        ++generating;
        // Counts down however the routine ends, also when no item could be had. A missed count
        // would keep InvokeBreakAction waiting forever.
        const Guard running([this] { --generating; });
        const Vec2 place = DecideGeneratePosition(LocalPosition());
        PlayEffect(Invoke, Position());
        PlaySE(OnInvoke);
        // The place is local to the space of the pomms, but the trail flies in world coordinates,
        // so it is converted for the trail alone. Emit gets the local one.
        const Engine::Transform& space = FieldManager::I()->CharaSpaceTrans();
        co_await EmitTrailTo(Trail, space.WorldPlacement().At({place, 0}), MoveTrailDuration);
        const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(generateItemId);
        if (!item) co_return;
        item->Emit(place, Vec2(0));
        PlayTrackingParticle(EffectAt(GenerateItem), item->Object());
        PlaySE(OnGenerate);
    }

    // Draws random places in the box until one is far enough from the center. Starting at the
    // center itself, with distance 0, makes the loop run at least once. It can end for any center:
    // even from the middle of the box, (0, 6.5), a corner is 2.6 across and 2 up, squared 10.76,
    // which is above 9. A smaller box or a larger distance could leave no such place, and the loop
    // would not end.
    static Vec2 DecideGeneratePosition(Vec2 center) {
        Vec2 place = center;
        while (glm::dot(place - center, place - center) < SqrMinimumDistanceOfGeneratePosition) {
            place.x = GameRandom().Range(GENERATABLE_MIN.x, GENERATABLE_MAX.x);
            place.y = GameRandom().Range(GENERATABLE_MIN.y, GENERATABLE_MAX.y);
        }
        return place;
    }

    int generateItemId = 0;
    int generateItemCount = 0;
    int generating = 0;
};

}

// Each line defines a constant whose initialisation adds the class to the factory. The classes are
// in an unnamed namespace, so other files can reach them only this way.
KNOWN_EFFECT(SizeUpChara, ItemEffectSizeUpChara)
KNOWN_EFFECT(DuplicateChara, ItemEffectDuplicateChara)
KNOWN_EFFECT(FissionChara, ItemEffectFissionChara)
KNOWN_EFFECT(GenerateChara, ItemEffectGenerateChara)
KNOWN_EFFECT(GenerateAndPunchChara, ItemEffectGenerateAndPunchChara)
KNOWN_EFFECT(GenerateItem, ItemEffectGenerateItem)

}

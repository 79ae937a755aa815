/*
 * Replaces bubbles on the field by items or characters. One effect sends trails to randomly picked
 * items and swaps each when its trail arrives; the others search an area around the owner after a
 * short delay and put a new character in the place of each match. There the order is the same
 * throughout: find the matches, make the new character from the old bubble, then remove the old
 * one. The items that trails are flying to are shared by all effects of that kind, so that none is
 * picked twice.
 */
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/itemeffect/AreaEffect.h"
#include "model/puzzle/PuzzleItem.h"

// Effects that turn bubbles of the field into others, where they are.
namespace Orbwell {

namespace {

using ItemEffectUtility::CanBecome, ItemEffectUtility::DecideGenerateCharaData, ItemEffectUtility::DirectionOf,
    ItemEffectUtility::IsChara, ItemEffectUtility::IsEmptyItem, ItemEffectUtility::IsOfChara,
    ItemEffectUtility::LightInChara, ItemEffectUtility::PunchCharaSprite;

// ---- Some items into other ones, wherever they are

class ItemEffectChangeItem : public ItemEffectAbstract {
    enum ResourceEffect { Invoke, Trail, ChangeItem };
    static constexpr float MoveTrailDuration = 0.2f;

    // Those that a trail flies to. No two effects take the same one.
    static std::vector<Ref<BubbleItem>>& AimingBubbleItems() {
        static std::vector<Ref<BubbleItem>> items;
        return items;
    }

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, ',');
        // "1,5,7,2" turns up to two items with id 5 into items with id 7. Without the last field
        // it is one.
        fields.Read(1, changeSourceItemId);
        fields.Read(2, generateItemId);
        fields.Read(3, changeCount);
    }

    // A gimmick may act again before it is done: then all of it ends together.
    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        for (int i = 0; i < changeCount; ++i) {
            const auto source = SelectChangeSourceItem();
            if (!source) break;
            // Played only once a first item is found, so that an effect with nothing to change
            // stays silent.
            if (i == 0) {
                PlayEffect(Invoke, Position());
                PlaySE(0);
            }
            // The next pick must already see this source as taken, and the wait below must see it
            // counted. Change therefore does both before its own first wait.
            owner->StartRoutine(Change(source));
        }
        while (changing > 0) co_await NextFrame();
    }

    // Picks at random among the items of the source id that no trail is flying to, or gives null
    // when there are none.
    Ref<BubbleItem> SelectChangeSourceItem() const {
        std::vector<Ref<BubbleItem>> candidates;
        for (const auto& bubble : FieldManager::I()->BubbleObjectList())
            if (const auto item = Ref<BubbleItem>::From(bubble);
                item && item->ItemId() == changeSourceItemId && std::ranges::count(AimingBubbleItems(), item) == 0)
                candidates.push_back(item);
        return candidates.empty() ? nullptr : candidates[GameRandom().Range(0, int(candidates.size()))];
    }

    // What has broken in the meantime leaves the new one in its place all the same. By then its bubble may have another
    // life, in which it is left alone.
    Routine Change(Ref<BubbleItem> source) {
        AimingBubbleItems().push_back(source);
        ++changing;
        // Bubbles are pooled, so the same object may be back on the field as something else when
        // the trail arrives. Being valid then isn't enough; this remembers whether it was released
        // in between.
        bool hasLeft = false;
        const Ref<BubbleManager> bubbles = BubbleManager::I();
        const auto leaving = bubbles->onReleaseBubble.Add([&](Ref<BubbleObject> left) { hasLeft |= left == source; });
        // Cleans up however the routine ends, also at the early return or when it is dropped
        // midway. The listener refers to hasLeft in this routine, so it must be gone before that
        // is. The guard is declared later and is thus destroyed first.
        const Guard aiming([this, source, bubbles, leaving] {
            std::erase(AimingBubbleItems(), source);
            --changing;
            // The manager may be gone already when the routine is dropped.
            if (bubbles) bubbles->onReleaseBubble.Remove(leaving);
        });
        // Where the new item goes if the source leaves during the flight.
        Vec2 place = source->CachedTransform().LocalPosition();
        co_await EmitTrailTo(Trail, source->CachedTransform().WorldPosition(), MoveTrailDuration);
        if (!hasLeft && source->IsValidInField()) {
            // The source may have moved while the trail flew, so its place is read again.
            place = source->CachedTransform().LocalPosition();
            source->Release();
        }
        const auto made = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(generateItemId);
        if (!made) co_return;
        made->Emit(place, Vec2(0));
        PlayEffect(ChangeItem, made->CachedTransform().WorldPosition());
    }

    int changeSourceItemId = 0;
    int generateItemId = 0;
    int changeCount = 1;
    int changing = 0;
};

// ---- What lies around it into pomms of one kind

class ChangeToCharaEffect : public TurningAreaEffect {
protected:
    enum ResourceEffect { Invoke, Change };

    // What the subclasses decide: how long to wait, which bubbles match, and how the old bubble
    // goes. By the time ChangeBubble runs, the new character has been made.
    virtual float InvokeDelay() const = 0;
    virtual bool IsSelectable(const BubbleObject& bubble, const BubbleCharaData& chara) const = 0;
    virtual void ChangeBubble(BubbleObject& bubble, const NewChara& made) const = 0;

private:
    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        // Fields 1 and 2 are the angle and the area, and field 3 is the skill rate of the new
        // characters.
        ReadArea(fields);
        fields.Read(3, skillRateAfterChange);
    }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction) override {
        // The center and the character are settled before the wait, so that neither depends on
        // what happens to the owner meanwhile.
        const Vec2 breakLocalPosition = LocalPosition();
        const auto chara = DecideGenerateCharaData(damage.get());
        PlayEffect(Invoke, Position(), eulerAngleZ);
        PlaySE(0);
        co_await Seconds(InvokeDelay());
        const auto isSelectable = [&](const BubbleObject& bubble) { return IsSelectable(bubble, *chara); };
        // The search is complete before the first change, so characters made in this loop aren't
        // among those it goes through.
        for (const auto& bubble : FindAround(breakLocalPosition, isSelectable))
            ChangeBubble(*bubble, NewChara::InPlaceOf(*bubble, chara, skillRateAfterChange));
    }

    float skillRateAfterChange = 0;
};

// An empty bubble is released at once, with no fade, as the new character lights up in its place.
class ItemEffectChangeEmptyItemToChara : public ChangeToCharaEffect {
    float InvokeDelay() const override { return 0.1f; }
    bool IsSelectable(const BubbleObject& bubble, const BubbleCharaData&) const override { return IsEmptyItem(bubble); }
    void ChangeBubble(BubbleObject& bubble, const NewChara& made) const override {
        LightInChara(made, EffectAt(Change));
        bubble.Release();
    }
};

class ItemEffectChangeCharaType : public ChangeToCharaEffect {
    float InvokeDelay() const override { return 0.3f; }
    bool IsSelectable(const BubbleObject& bubble, const BubbleCharaData& chara) const override {
        // Pomms that are of the target kind already are left alone, and so keep the skill rate
        // they have.
        return IsChara(bubble) && !IsOfChara(bubble, chara);
    }
    void ChangeBubble(BubbleObject& bubble, const NewChara& made) const override {
        PunchCharaSprite(LightInChara(made, EffectAt(Change)));
        bubble.FadeOut();
    }
};

// ---- In several places around it all into one kind each

class ItemEffectChangeCharaTypeRandom : public AreaEffect {
    // A character's effect is Select0 plus its Index, so Index 2 uses effect 4. The resource has
    // to list them in that order.
    enum ResourceEffect { Invoke, ChangeChara, Select0 };  // and one for each further character of the deck
    static constexpr float InvokeInterval = 0.05f;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        // The area is field 4 here, because the number of places and their distance take fields 2
        // and 3.
        ReadArea(fields, 1, 4);
        int selectAreaCount = 0;
        float selectAreaDistance = 0;
        fields.Read(2, selectAreaCount);
        fields.Read(3, selectAreaDistance);
        fields.Read(5, skillRateAfterChange);
        for (int i = 0; i < selectAreaCount; ++i) {
            // Spreads the places evenly over a full turn, beginning at the effect's own angle.
            // With four places and an angle of 30 they lie at 30, -60, -150 and -240 degrees. A
            // count of 0 skips the loop, and so the division too.
            const float angle = float(i) * -360 / float(selectAreaCount) + eulerAngleZ;
            selectAreaRelativePositions.push_back(selectAreaDistance * DirectionOf(angle));
        }
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        // A copy, since it is shuffled and cut below and the deck must keep its order.
        CharaList charas = GameManager::I()->DeckCharaDataList();
        Utility::ShuffleSelf(charas, GameRandom());
        // One character for each place, as far as both go. Five characters and three places use
        // three of the characters; three characters and six places use only the first three
        // places.
        charas.resize(std::min(charas.size(), selectAreaRelativePositions.size()));
        PlayEffect(Invoke, Position(), eulerAngleZ);
        PlaySE(0);
        // The places are first marked one after the other, then changed in the same order. With
        // five characters each place changes about 0.25 seconds after its mark.
        for (std::size_t i = 0; i < charas.size(); ++i) {
            PlayEffect(Select0 + charas[i]->Index, Position() + Vec3(selectAreaRelativePositions[i], 0));
            co_await Seconds(InvokeInterval);
        }
        for (std::size_t i = 0; i < charas.size(); ++i) {
            ChangeCharaType(selectAreaRelativePositions[i], charas[i]);
            co_await Seconds(InvokeInterval);
        }
    }

    void ChangeCharaType(Vec2 relativePosition, const Shared<const BubbleCharaData>& chara) {
        // The place may hold pomms of this character already, and those are not replaced.
        const auto isOther = [&](const BubbleObject& bubble) { return CanBecome(bubble, *chara); };
        for (const auto& bubble : FindAround(LocalPosition() + relativePosition, isOther)) {
            LightInChara(NewChara::InPlaceOf(*bubble, chara, skillRateAfterChange), EffectAt(ChangeChara))
                .PunchScaleAnimation(0.6f, 1.2f);
            bubble->FadeOut();
        }
    }

    std::vector<Vec2> selectAreaRelativePositions;
    float skillRateAfterChange = 0;
};

// ---- Empty bubbles into pomms, and pomms into those of the player

class ItemEffectInverseBubbleContents : public AreaEffect {
    enum ResourceEffect { Invoke, ChangeEmptyToChara, ChangeSubCharaToMyChara };
    enum ResourceSE { OnInvoke };  // and one for each change, by the number of its effect
    static constexpr float InvokeDelay = 0.3f;
    static constexpr float InverseBubbleInterval = 0.2f;

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        ReadArea(fields);
        fields.Read(3, generateBubbleSkillRate);
    }

    // What has just appeared is not found again, and stays as it is.
    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction) override {
        PlaySE(OnInvoke);
        PlayEffect(Invoke, Position(), eulerAngleZ);
        co_await Seconds(InvokeDelay);
        // Two passes with a pause between them: first the empty bubbles become the character
        // decided by the damage, then pomms that aren't the player's become the player's.
        ChangeAll(FindAround(IsEmptyItem), DecideGenerateCharaData(damage.get()), ChangeEmptyToChara);
        co_await Seconds(InverseBubbleInterval);
        const auto& myChara = GameManager::I()->MyCharaData();
        const auto isOther = [&](const BubbleObject& bubble) {
            return IsChara(bubble) && !IsOfChara(bubble, *myChara);
        };
        ChangeAll(FindAround(isOther), myChara, ChangeSubCharaToMyChara);
    }

    // The change is a number for both the effect and the sound, so the two lists of the resource
    // must agree at 1 and 2.
    void ChangeAll(const std::vector<Ref<BubbleObject>>& bubbles, const Shared<const BubbleCharaData>& chara,
                   ResourceEffect change) const {
        for (const auto& bubble : bubbles) {
            LightInChara(NewChara::InPlaceOf(*bubble, chara, generateBubbleSkillRate), EffectAt(change));
            PlaySE(change);
            bubble->Separate();
            bubble->Release();
        }
    }

    float generateBubbleSkillRate = 0;
};

}

KNOWN_EFFECT(ChangeItem, ItemEffectChangeItem)
KNOWN_EFFECT(ChangeEmptyItemToChara, ItemEffectChangeEmptyItemToChara)
KNOWN_EFFECT(ChangeCharaType, ItemEffectChangeCharaType)
KNOWN_EFFECT(ChangeCharaTypeRandom, ItemEffectChangeCharaTypeRandom)
KNOWN_EFFECT(InverseBubbleContents, ItemEffectInverseBubbleContents)

}

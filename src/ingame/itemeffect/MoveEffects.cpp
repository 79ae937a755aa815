/*
 * Moves bubbles that are already in the field: to the owner, where they gather, are hit or merge,
 * or forward along the owner's angle. Each effect plays its start, waits briefly, and searches its
 * area only then, so it works on what is there after the wait. Moves run on by themselves once
 * started, so code that needs the bubbles to have arrived must wait, either for a fixed time or
 * for their OnMoveToEnd.
 */
#include "ingame/bubble/BubbleObject.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/itemeffect/AreaEffect.h"
#include "model/puzzle/PuzzleItem.h"

// Effects that gather bubbles of the field, or push them on.
namespace Orbwell {

namespace {

using ItemEffectUtility::DecideGenerateCharaData, ItemEffectUtility::DirectionOf, ItemEffectUtility::IsChara,
    ItemEffectUtility::IsEmptyItem, ItemEffectUtility::IsOfChara, ItemEffectUtility::LightInChara,
    ItemEffectUtility::PlayTrackingParticle;

// Used by MoveAway and also as the waiting time in ItemEffectFusionBubble, which would otherwise
// release bubbles on their way.
constexpr float MoveDuration = 0.2f;

// Starts the move and returns at once. The bubble is separated before it sets off.
void MoveAway(BubbleObject& bubble, Vec3 localPosition) {
    bubble.Separate();
    bubble.MoveTo(localPosition, MoveDuration, 0, true, false);
}

// ---- All pomms of one kind come here, where they can chain

class ItemEffectPullChara : public AreaEffect {
    enum ResourceEffect { Invoke, RightSide, LeftSide };
    static constexpr float invokeDelay = 0.2f;

    void SetupParams(std::string_view param) override { ReadArea(ParamFields::Versioned(param, '|')); }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction) override {
        PlayEffect(Invoke, Position(), eulerAngleZ);
        PlaySE(0);
        co_await Seconds(invokeDelay);
        // The damage is still there after the wait, because the coroutine keeps its own share of
        // it.
        const auto chara = DecideGenerateCharaData(damage.get());
        for (const auto& bubble : FindAround([&](const auto& bubble) { return IsOfChara(bubble, *chara); })) {
            // Asked before the move starts, since it is the side the bubble comes from that picks
            // the effect.
            const bool isAbove = selectArea.ExistsInUpperSide(bubble->CachedTransform().LocalPosition());
            MoveAway(*bubble, owner->CachedTransform().LocalPosition());
            PlayTrackingParticle(EffectAt(isAbove ? RightSide : LeftSide), bubble->Object());
        }
    }
};

// ---- All items come here, and are hit

class ItemEffectPullAndBreakItem : public AreaEffect {
    enum ResourceEffect { Horizontal, Vertical, Bubble };
    static constexpr float invokeDelay = 0.1f;
    static constexpr float moveDelay = 0.2f;
    static constexpr float moveDuration = 0.3f;
    static constexpr float breakDelay = 0.1f;
    static constexpr int DAMAGE = 3;

    void SetupParams(std::string_view param) override { ReadArea(ParamFields::Versioned(param, '|')); }

    // Selected bubbles are left alone by everything else.
    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        // The horizontal effect is drawn for an angle of 90, so that much is taken off: at 90 it
        // plays unturned, at 45 it is turned by -45.
        if (eulerAngleZ == 0) PlayEffect(Vertical, Position());
        else PlayEffect(Horizontal, Position(), eulerAngleZ - 90);
        PlaySE(0);
        co_await Seconds(invokeDelay);

        auto items = FindAround([](const auto& bubble) { return !IsChara(bubble); });
        // Unselects the items even if the routine is ended during a wait. It refers to the list,
        // so it has to be declared after it, and it covers only what is still in the list by then.
        const Guard selected([&items] {
            for (const auto& item : items) item->Unselect();
        });
        for (const auto& item : items) {
            item->Select();
            PlayTrackingParticle(EffectAt(Bubble), item->Object());
        }
        co_await Seconds(moveDelay);
        // All were selected above, so one that no longer is has lost it during the wait. It must
        // go before Gather, which waits for every item it is given.
        std::erase_if(items, [](const auto& item) { return !item->IsSelected(); });  // gone from the field
        co_await Gather(items);
        co_await Seconds(breakDelay);

        const Damage damage = BlastOf(DAMAGE);
        for (const auto& item : items) {
            // Unselected first, because a selected bubble is left alone and the hit is meant to
            // count.
            item->Unselect();
            item->Hit(damage);
        }
    }

    // Moves the items to the owner and ends when as many moves have ended as there are items; an
    // empty list ends at once. The list is taken by value, so the routine keeps its own over the
    // frames it waits.
    Routine Gather(std::vector<Ref<BubbleObject>> items) {
        std::size_t arrived = 0;
        std::vector<int> tokens;
        // The callbacks write to a local variable of this routine, so they must be removed before
        // it is gone, also when it is cut short. Token i belongs to item i.
        const Guard listening([&] {
            for (std::size_t i = 0; i < tokens.size(); ++i) items[i]->OnMoveToEnd.Remove(tokens[i]);
        });
        for (const auto& item : items) {
            // Added before the move starts, so that its end can't be missed.
            tokens.push_back(item->OnMoveToEnd.Add([&arrived] { ++arrived; }));
            item->MoveTo(owner->CachedTransform().LocalPosition(), moveDuration, 0, false, false);
        }
        while (arrived < items.size()) co_await NextFrame();
    }
};

// ---- Bursts the empty bubbles ahead, and pushes the pomms to the far end of the box

class ItemEffectMoveBubbleForward : public AreaEffect {
    static constexpr float InvokeDelay = 0.2f;
    static constexpr int DAMAGE = 3;
    static constexpr Vec2 MOVABLE_MIN{-2.6f, 3.7f}, MOVABLE_MAX{2.6f, 9.1f};

    void SetupParams(std::string_view param) override { ReadArea(ParamFields::Versioned(param, '|')); }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        PlaySE(0);
        PlayEffect(0, Position(), eulerAngleZ);
        co_await Seconds(InvokeDelay);
        // The target is taken from the top of a box, so with another shape only the effect and the
        // sound are played.
        if (!selectArea.IsBox()) co_return;

        const Damage damage = BlastOf(DAMAGE);
        for (const auto& bubble : FindAround(IsEmptyItem)) bubble->Hit(damage);

        const Vec2 forward = DirectionOf(eulerAngleZ);
        for (const auto& bubble : FindAround(IsChara)) {
            const Vec2 place = bubble->CachedTransform().LocalPosition();
            const Vec2 destination = CalcMoveDestination(place, forward);
            // A pomm with nowhere to go is not touched, as MoveAway would separate it for nothing.
            if (destination != place) MoveAway(*bubble, {destination, 0});
        }
    }

    // Moves along forward only, so pomms keep their sideways distance. From (1, 5) going up with
    // the top at y = 9, the way is 4 and the pomm ends at (1, 9). With the top at y = 12 it would
    // be 7, but the room of 4.1 stops it at (1, 9.1).
    Vec2 CalcMoveDestination(Vec2 place, Vec2 forward) const {
        const float room = RoomAhead(place, forward);
        return room > 0 ? place + forward * std::min(glm::dot(forward, selectArea.Top() - place), room) : place;
    }

    // How far it is to where bubbles can't be pushed any more.
    static float RoomAhead(Vec2 place, Vec2 forward) {
        // Narrows the stretch of the way that lies inside the movable box, one axis at a time.
        // From (0, 6) along (0.6, 0.8), x allows 2.6 / 0.6 = 4.33 and y allows 3.1 / 0.8 = 3.88,
        // so the room is 3.88.
        float enter = -INFINITY, leave = INFINITY;
        for (int axis = 0; axis < 2; ++axis) {
            const float toMin = MOVABLE_MIN[axis] - place[axis], toMax = MOVABLE_MAX[axis] - place[axis];
            // Without movement on this axis there is nothing to divide by: the place is either
            // within these bounds all the way or never.
            if (forward[axis] == 0) {
                if (toMin > 0 || toMax < 0) return 0;
                continue;
            }
            enter = std::max(enter, std::min(toMin / forward[axis], toMax / forward[axis]));
            leave = std::min(leave, std::max(toMin / forward[axis], toMax / forward[axis]));
        }
        // If enter is beyond leave, the way misses the box. With the box behind the place, leave
        // is negative, which CalcMoveDestination treats as no room.
        return enter <= leave ? leave : 0;
    }
};

// ---- All that is in the area becomes one large pomm

class ItemEffectFusionBubble : public AreaEffect {
    static constexpr float InvokeDelay = 0.2f;
    static constexpr int GenerateBubbleUpperLimitSize = 5;

    // The area stays as its own text has it.
    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        ReadArea(fields);
        selectArea.SetEulerAngle(0);
        fields.Read(3, generateBubbleSkillRate);
        fields.Read(4, incrudesEmptyItemBubble);
    }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction) override {
        PlaySE(0);
        PlayEffect(0, Position(), eulerAngleZ);
        co_await Seconds(InvokeDelay);

        const auto bubbles = FindAround(
            [this](const auto& bubble) { return IsChara(bubble) || (incrudesEmptyItemBubble && IsEmptyItem(bubble)); });
        if (bubbles.empty()) co_return;
        int size = 0;
        for (const auto& bubble : bubbles) {
            // Sizes add up, not the number of bubbles: 3, 1 and 2 make 6, which is cut to 5 below.
            size += bubble->InnerCount();
            MoveAway(*bubble, owner->CachedTransform().LocalPosition());
        }
        co_await Seconds(MoveDuration);
        // A bubble may have left the field during the wait and must not be released again. Its
        // size still counts, as the sum was made before.
        for (const auto& bubble : bubbles)
            if (bubble->IsCountingInField()) bubble->Release();
        LightInChara({DecideGenerateCharaData(damage.get()), LocalPosition(),
                      std::min(size, GenerateBubbleUpperLimitSize), generateBubbleSkillRate})
            .PunchScaleAnimation(0.45f, 1.3f);
    }

    float generateBubbleSkillRate = 0;
    bool incrudesEmptyItemBubble = false;
};

}

// The constant behind each line is named after the class, so one class can't be registered twice
// in the same file.
KNOWN_EFFECT(PullChara, ItemEffectPullChara)
KNOWN_EFFECT(PullAndBreakItem, ItemEffectPullAndBreakItem)
KNOWN_EFFECT(MoveBubbleForward, ItemEffectMoveBubbleForward)
KNOWN_EFFECT(FusionBubble, ItemEffectFusionBubble)

}

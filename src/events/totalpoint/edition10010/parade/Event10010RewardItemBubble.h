/*
 * Declares a tappable reward bubble, its states and the look it takes on for each kind of reward.
 * An owner asks CanShow, calls Setup once, then Shoot, and learns through OnBreak what was won.
 * HasGoneAway tells when the bubble is finished, whether it was broken or cleaned.
 */
#pragma once
#include "engine/tween/Ease.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/totalpoint/edition10010/parade/ParadeRewardBubbles.h"

namespace Engine {
class Sprite;
class SpriteRenderer;
}

namespace Orbwell {

// A bubble that flies from a float into the sky and drifts there until it is tapped.
class Event10010RewardItemBubble : public EventTapableGameObject {
public:
    // Break works only in Floating. Clean leads to GoneAway from every state.
    MEMBER_ENUM(State, int, Ready, Floating, Broken, GoneAway)
    MEMBER_ENUM(RewardItemType, int, Coin, Ticket, TreasureBubble)

    static bool CanShow(const Net::ParadeBubble& content);  // else an error tells why not
    // Needs a content for which CanShow is true, else the search for its look throws.
    void Setup(Event10010ParadeRewardBubbleInfo info);      // hides it until it is shot
    // Counted from the start of the shooting, not from the bubble before.
    float ShootTiming() const { return rewardBubbleInfo.ShootTiming; }

    Routine Shoot(Vec3 originPosition, Vec3 targetPosition);  // places in the world
    void Break();
    void Clean();  // at once, and without a reward to be seen
    bool HasGoneAway() const { return currentState == State::GoneAway; }

    // Raised at the moment of the break, with the bubble's place in the world, before the item
    // flies off.
    Event<const Net::ParadeBubble&, Vec3> OnBreak;
    bool ShouldShowAcquireCount() const { return Look().ShouldShowAcquireCountText; }
    // Covers all kinds, so it can be asked of a template without Setup.
    std::vector<std::uint32_t> GetBreakBubbleSEs() const;

private:
    struct RewardItemResource {
        Ref<Sprite> ItemSprite;
        float ItemSize = 1;
        bool ShouldShowAroundItemEffect = false;
        bool ShouldShowAcquireCountText = false;
        Ref<Sprite> AcquireEffectSprite;
        std::uint32_t BreakSeId = 0;
        // Added to the sorting order of bubble, item and face alike.
        int SortingLayerOffset = 0;
        FIELDS(ItemSprite, ItemSize, ShouldShowAroundItemEffect, ShouldShowAcquireCountText, AcquireEffectSprite,
               BreakSeId, SortingLayerOffset)
    };

    const RewardItemResource& Look() const;
    Routine Sway();
    Routine FlyOff();

    Ease shootEase = Ease::OutCubic;
    float shootDuration = 1;
    float swayRadius = 0.1f, swayDuration = 1;
    std::vector<RewardItemResource> rewardItemResources;  // by RewardItemType
    Ref<SpriteRenderer> bubbleRenderer, itemRenderer, charaRenderer;
    Ref<GameObject> trailEffect, aroundItemEffect, breakBubbleEffect, acquireItemEffect;
    Ref<SpriteRenderer> acquireItemEffectRenderer;

    Event10010ParadeRewardBubbleInfo rewardBubbleInfo;
    State currentState = State::Ready;

    REFLECT(Event10010RewardItemBubble, EventTapableGameObject, shootEase, shootDuration, swayRadius, swayDuration,
            rewardItemResources, bubbleRenderer, itemRenderer, charaRenderer, trailEffect, aroundItemEffect,
            breakBubbleEffect, acquireItemEffect, acquireItemEffectRenderer)
    METHODS(Break)
};

}

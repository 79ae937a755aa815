#pragma once
#include "engine/template/Templates.h"
#include "events/totalpoint/edition10010/parade/Event10010RewardItemBubble.h"

namespace Engine {
class Camera;
class Label;
class Random;
}

namespace Orbwell {

// How much was in a bubble, where it burst.
class Event10010AcquireCountText : public Behaviour {
public:
    void Show(int count, Vec3 displayWorldPosition);

private:
    Ref<Label> countText;
    float displayDuration = 0.5f;
    float initialScale = 0.5f, maxScale = 1.3f;  // of its own

    REFLECT(Event10010AcquireCountText, Behaviour, countText, displayDuration, initialScale, maxScale)
};

// All bubbles of a parade: the small ones fly one by one while the floats pass, and the treasures together at its end.
// They gather in a plane before the camera, in which this stands.
class Event10010RewardItemShooter : public Behaviour {
public:
    using BubbleInfos = std::vector<Event10010ParadeRewardBubbleInfo>;

    // What can't be shown is left out: nobody could take it.
    void SetupRewardBubbleInfos(BubbleInfos cheapRewards, BubbleInfos specialRewards);
    void SetLaunchPadCandidates(std::vector<Ref<GameObject>> candidates) {
        launchPadCandidates = std::move(candidates);
    }
    std::vector<std::uint32_t> GetUsedSE() const;

    void ShootRewardBubbles() { shooting = StartRoutine(ShootInTurn()); }
    Routine ShootLastRewardBubbles();
    bool HasAllBubblesGoneAway() const;

    void StopShooting();
    void CleanAllBubbles();

private:
    // Of the view, from 0 to 1.
    struct ShootableArea {
        Vec2 topRight{1}, bottomLeft{0};
        FIELDS(topRight, bottomLeft)
        Vec2 SelectRandomPoint(Random& random) const;
    };
    using Bubbles = std::vector<Ref<Event10010RewardItemBubble>>;

    Event10010RewardItemBubble& Create();
    Routine ShootInTurn();
    void Shoot(Event10010RewardItemBubble& bubble, const GameObject& launchPad, Vec2 viewPoint);
    const GameObject& SelectLaunchPad(float share) const;
    Vec3 InPlane(Vec2 viewPoint) const;

    Ref<Camera> bubbleDisplayCamera;
    ShootableArea shootableArea;
    Template<Event10010RewardItemBubble> rewardItemBubbleTemplate;
    Template<Event10010AcquireCountText> countTextTemplate;
    Ref<GameObject> lastShootLaunchPad;
    std::vector<Vec2> lastShootTargetPositions;
    float lastShootDelay = 1;
    std::vector<float> selectLaunchPadDivisionRate;  // up to which share of the bubbles each float shoots
    std::uint32_t shootSeId = 0;

    std::vector<Ref<GameObject>> launchPadCandidates;
    Bubbles cheapRewardBubbles, specialRewardBubbles;
    RoutineHandle shooting;
    bool hasStoppedShoot = false;

    REFLECT(Event10010RewardItemShooter, Behaviour, bubbleDisplayCamera, shootableArea, rewardItemBubbleTemplate,
            countTextTemplate, lastShootLaunchPad, lastShootTargetPositions, lastShootDelay,
            selectLaunchPadDivisionRate, shootSeId)
};

}

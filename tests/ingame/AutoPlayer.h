/*
 * Plays the puzzle by itself: it picks a direction for the pomm on the launch pad and carries out
 * the touch that shoots it. An Aim is a function that returns such a direction. AimOfAutoPlayer
 * takes a straight line to a low target, while AimCarefully tries many angles with the pad's guide
 * and rates where each ends. ShootOnce checks that a shot is possible before it asks the aim,
 * because both aims need a pomm on the pad.
 */
#pragma once
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/item/Gimmick.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/stage/GameManager.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

// An item that does something, and takes shots.
inline bool IsWorthAShot(const BubbleItem& item) {
    // DamageTypeSet holds one bit for each damage type, so an item that also takes other damage
    // passes as long as the Shot bit is set.
    return item.EffectType() != Net::PuzzleEffectType::None && item.Data()->DamageTypeSet & int(DamageType::Shot);
}

inline bool CanShoot() {
    // The pad is asked only when the game accepts shots at all.
    return GameManager::I()->IsShootable() && PlayerManager::I()->GetCurrentLaunchPad()->IsTouchable();
}

// Turns the upward direction, so 0 is straight up.
inline Vec2 Towards(float degrees) { return Turned(degrees) * Vec3(0, 1, 0); }

// Something between them would burst the shot.
inline bool IsThornBetween(Vec2 start, Vec2 target) {
    constexpr float ROOM = 0.75f;
    const Vec2 way = glm::normalize(target - start);
    return std::ranges::any_of(FieldManager::I()->GimmickList(), [&](const Ref<Gimmick>& gimmick) {
        // Relative to the start. With way of length 1, the dot product is the distance along the
        // line and the cross product the distance beside it. For a shot from (0, 0) to (0, 10), a
        // thorn at (0.5, 4) lies 4 along and 0.5 aside and blocks; at (0.5, 12) it lies beyond the
        // target.
        const Vec2 place = Vec2(gimmick->CachedTransform().WorldPosition()) - start;
        return gimmick->ShotCollideReactionType() == Net::ShotCollideReactionType::Break &&
               glm::dot(place, way) < glm::distance(start, target) &&
               std::abs(place.x * way.y - place.y * way.x) < ROOM;
    });
}

// Towards the lowest pomm of the right kind, or item that does something. He sees thorns, but doesn't play off the
// walls.
inline Vec2 AimOfAutoPlayer() {
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    const Vec2 start = pad->Object().Transform().WorldPosition();
    // Higher than the bubbles in play, so that the first wanted one replaces it. If none does, the
    // shot goes far to the left, or at 30 degrees when a thorn is in that way.
    Vec2 target(-1000, 100);
    for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
        const Vec2 place = bubble->CachedTransform().WorldPosition();
        const auto item = Ref<BubbleItem>::From(bubble);
        const bool isWanted = item ? IsWorthAShot(*item) : pad->RidingBubbleChara()->CanChainWith(*bubble);
        if (isWanted && place.y < target.y && !IsThornBetween(start, place)) target = place;
    }
    return IsThornBetween(start, target) ? Towards(30) : glm::normalize(target - start);
}

// How many the pomm in the sling would be tied to there. An item is better than a group that stays too small.
inline float WorthOfAShotTo(Vec2 place, const BubbleChara& shot) {
    // Members of a group share one list, so its address tells groups apart. Touching two pomms of
    // a group of 3 and one of a group of 2 gives 5, not 8.
    std::set<const BubbleChara::Group*> groups;
    float worth = 0;
    for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
        // From the landing place to the rim of the bubble, not to its centre.
        const float gap =
            glm::distance(place, Vec2(bubble->CachedTransform().WorldPosition())) - bubble->CalcColliderRealRadius();
        const auto item = Ref<BubbleItem>::From(bubble);
        // Worth more than a group of 2 and less than one of 3.
        if (item && gap < 0.37f && IsWorthAShot(*item)) return 2.5f;
        if (gap > 0.45f || !shot.CanChainWith(*bubble)) continue;
        const auto& group = Ref<BubbleChara>::From(bubble)->SharedConnectedList();
        if (groups.insert(&group).second) worth += float(group.size());
    }
    return worth;
}

// Follows the guide to the largest group.
inline Vec2 AimCarefully() {
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    const BubbleChara& shot = *pad->RidingBubbleChara();
    pad->Guide()->SetBubbleChara(pad->RidingBubbleChara());
    // Sorted by worth, so the last entry is the best. Of equal ones the last added wins, which
    // prefers 10 degrees to -10.
    std::multimap<float, float> degreesByWorth;
    for (float degrees = -60; degrees <= 60; ++degrees) {
        pad->Guide()->Show(shot.CachedTransform().WorldPosition(), degrees);
        // The deduction is at most 0.06 and so only decides between equal worths: 3 at 10 degrees
        // becomes 2.99 and beats 3 at 40 degrees with 2.96.
        degreesByWorth.emplace(WorthOfAShotTo(pad->Guide()->Points().back(), shot) - std::abs(degrees) / 1000, degrees);
    }
    return Towards(degreesByWorth.rbegin()->second);
}

using Aim = std::function<Vec2()>;

inline bool ShootOnce(const Aim& aim = AimOfAutoPlayer) {
    if (!CanShoot()) return false;
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    // The sling is pulled away from the target. With the pad at (0, -3) and an aim of (0, 1), the
    // finger goes to (0, -4).
    const Vec2 touch = Vec2(pad->Object().Transform().WorldPosition()) - aim();
    pad->StartTouch();
    pad->Drag(touch);
    pad->EndTouch(touch);
    return true;
}

}

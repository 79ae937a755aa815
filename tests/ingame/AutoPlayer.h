#pragma once
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

inline bool CanShoot() {
    return GameManager::I()->IsShootable() && PlayerManager::I()->GetCurrentLaunchPad()->IsTouchable();
}

// Towards the lowest pomm of the right kind, or item that does something.
inline Vec2 AimOfAutoPlayer() {
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    Vec2 target(-1000, 100);
    for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
        const Vec2 place = bubble->CachedTransform().WorldPosition();
        const auto item = Ref<BubbleItem>::From(bubble);
        const bool isWanted =
            item ? item->ItemId() != BubbleManager::BubbleItemEmptyId : pad->RidingBubbleChara()->CanChainWith(*bubble);
        if (isWanted && place.y < target.y) target = place;
    }
    return glm::normalize(target - Vec2(pad->Object().Transform().WorldPosition()));
}

using Aim = std::function<Vec2()>;

inline bool ShootOnce(const Aim& aim = AimOfAutoPlayer) {
    if (!CanShoot()) return false;
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    const Vec2 touch = Vec2(pad->Object().Transform().WorldPosition()) - aim();
    pad->StartTouch();
    pad->Drag(touch);
    pad->EndTouch(touch);
    return true;
}

}

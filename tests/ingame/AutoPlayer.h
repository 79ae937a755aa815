#pragma once
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

// Shoots at the lowest pomm of the right kind or item that does something, as soon as it can.
inline bool ShootOnce() {
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    if (!GameManager::I()->IsShootable() || !pad->IsTouchable()) return false;
    Vec2 target(-1000, 100);
    for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
        const Vec2 place = bubble->CachedTransform().WorldPosition();
        const auto item = Ref<BubbleItem>::From(bubble);
        const bool isWanted =
            item ? item->ItemId() != BubbleManager::BubbleItemEmptyId : pad->RidingBubbleChara()->CanChainWith(*bubble);
        if (isWanted && place.y < target.y) target = place;
    }
    const Vec2 rest = pad->Object().Transform().WorldPosition();
    const Vec2 touch = rest - glm::normalize(target - rest);
    pad->StartTouch();
    pad->Drag(touch);
    pad->EndTouch(touch);
    return true;
}

}

/*
 * Moves the object to its target's x and y.
 */
#include "unneeded/ingame/itemeffect/look/FollowCharaTrail.h"

namespace Orbwell {

void FollowCharaTrail::OnLateFrame() {
    if (!parentTarget) return;
    Transform& own = Object().Transform();
    // Taken once, on the first frame with a target.
    if (!depth) depth = own.WorldPosition().z;
    own.SetWorldPosition({Vec2(parentTarget->WorldPosition()), *depth});
}

}

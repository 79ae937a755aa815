#pragma once
#include "core/Game.h"

namespace Orbwell {

// Where it was won in the field, but not so near an edge of the screen that it would be cut off.
inline void PlacePopup(Engine::Transform& popup, Vec3 worldPosition, float lowered = 0) {
    constexpr float FARTHEST = 200;
    popup.SetWorldPosition(worldPosition);
    const Vec3 place = popup.LocalPosition();
    popup.SetLocalPosition({std::clamp(place.x, -FARTHEST, FARTHEST), place.y - lowered, 0});
}

}

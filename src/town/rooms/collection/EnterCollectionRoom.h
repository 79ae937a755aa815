#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// From the street, into the building that stands there. Without one the way is shorter.
void EnterCollectionRoom(std::optional<Vec3> building = {});

}

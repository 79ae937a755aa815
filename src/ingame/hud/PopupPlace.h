#pragma once
#include "core/Game.h"

namespace Orbwell {

// Where it was won in the field, but not so near an edge of the screen that it would be cut off. Older ones of its
// kind that it covers there turn pale, so that the newest can be read.
void PlacePopup(GameObject& popup, Vec3 worldPosition, float lowered = 0);

}

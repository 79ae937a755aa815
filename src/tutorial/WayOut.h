#pragma once

namespace Orbwell {

// Whether there is anything on the screen, on the map or in the town, that the player can tap.
bool HasWayOut();

// Whether something is still on its way that may lead on. Over a slow line that takes minutes.
bool IsWayComing();

}

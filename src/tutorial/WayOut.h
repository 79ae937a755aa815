#pragma once

namespace Orbwell {

// Whether there is anything on the screen, on the map or in the town, that the player can tap.
bool HasWayOut();

}

#pragma once

namespace Orbwell {

// Whether there is anything on the screen, or in the town, that the player can tap.
bool HasWayOut();

}

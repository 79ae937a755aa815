#pragma once

namespace Orbwell {

// For `--event`: opens that event as soon as the player is on the map.
void OpenEventFromTheStart(int eventId);

}

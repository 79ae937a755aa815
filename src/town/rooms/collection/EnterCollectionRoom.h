#pragma once
#include "core/Game.h"

namespace Orbwell {

// From the street, into the building that stands there; or a window over it tells why not yet. Without a building the
// way is shorter.
void EnterCollectionRoom(Ref<GameObject> building = {});

}

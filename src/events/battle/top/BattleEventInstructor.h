#pragma once
#include "core/Game.h"

namespace Orbwell {

// The two lessons of the league, each once in the player's life. Whoever left before one has come up would read it on
// the map, so the way back is locked until they are over.
Routine PlayLeagueLessons(Guard locked);

}

#pragma once
#include "core/Game.h"

namespace Orbwell {

// The two lessons of the league, each once in the player's life.
Routine PlayLeagueLessons();

}

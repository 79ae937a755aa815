#pragma once
#include "town/field/TownGrid.h"

namespace Orbwell {

// Where the player's partner calls for a parade.
inline TownGrid::Point PlaceAtSign(const TownGrid& grid) { return {1, grid.MaxY()}; }

}

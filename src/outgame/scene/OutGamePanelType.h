#pragma once
#include "core/Game.h"

namespace Orbwell {

// What lies over the scenes of the out-game and fills the screen.
ENUM(OutGamePanelType, int, None, Treasure, MyPomm, Gacha, Handbook, Max)

}

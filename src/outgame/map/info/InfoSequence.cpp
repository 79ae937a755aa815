#include "outgame/map/MapManager.h"

namespace Orbwell {

// Nothing piles up yet.
void MapManager::ShowInfo() {}

}

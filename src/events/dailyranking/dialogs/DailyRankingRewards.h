#pragma once
#include "core/Game.h"

namespace Orbwell {

// What days or a whole event have brought, and nobody has seen, one after the other, on the map or the top. Ends when
// all has been closed.
Routine ShowDailyRankingRewards();

}

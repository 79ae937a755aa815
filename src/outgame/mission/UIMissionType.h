#pragma once
#include "core/Game.h"

namespace Orbwell {

// The tabs of the missions.
ENUM(UIMissionType, int, Daily, Special, Event, Max)

}

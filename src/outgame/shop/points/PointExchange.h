#pragma once
#include "engine/flow/Routine.h"

namespace Orbwell {

// Asks what the points of purchases are and how many the player has, and shows what he can get for them.
Engine::Routine OpenPointExchange();

}

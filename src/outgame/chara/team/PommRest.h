#pragma once
#include "core/Game.h"

// Members of an event's team rest after they have played, and coins wake them.
namespace Orbwell {

enum class RestEnd { StillRests, Awake, TooFewCoins };

// Asks the player, with the price in the question, and then the server.
Routine EndPommRest(int charaId, std::string question, Shared<RestEnd> end);

}

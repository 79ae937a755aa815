#pragma once
#include "core/Game.h"
#include "engine/flow/Action.h"

namespace Orbwell {

// Tells at once how somebody is called in the game, and then how the messaging service calls him, where both accounts
// are linked.
Routine TellDisplayName(std::string koloId, std::string gameName, Action<std::string> onName);

}

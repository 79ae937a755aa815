#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Shows the name that somebody has in the game, until the messaging service tells his name there, where both accounts are
// linked.
Routine ShowDisplayName(Ref<Label> label, std::string koloId, std::string gameName);

}

#pragma once
#include "core/Game.h"

namespace Orbwell {

class AudioData;

// Keeps a sound that came inside a template playable, until the last of those who hold it lets go. One that was loaded
// before stays with whoever loaded it.
using HeldSE = Shared<Guard>;
[[nodiscard]] HeldSE HoldSE(Ref<AudioData> sound);

// Loads sounds for whoever keeps the guard. They go with the last guard that has asked for them; those that somebody
// has loaded without one stay. An id of 0 is none.
Routine LoadSEsFor(Guard& holder, std::vector<std::uint32_t> ids);

}

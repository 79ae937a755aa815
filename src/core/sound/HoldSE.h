#pragma once
#include "core/Game.h"

namespace Orbwell {

class AudioData;

// Keeps a sound that came inside a template playable, until the last of those who hold it lets go. One that was loaded
// before stays with whoever loaded it.
using HeldSE = Shared<Guard>;
[[nodiscard]] HeldSE HoldSE(Ref<AudioData> sound);

}

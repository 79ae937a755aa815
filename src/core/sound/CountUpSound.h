#pragma once
#include "core/Game.h"
#include "core/sound/SE_ID.h"

namespace Orbwell {

// The ticking of a number that counts up. It repeats for as long as it is held, and then plays to its end, or
// fades while it repeats.
Guard PlayCountUpSound(std::uint32_t id = SE_ID::RESULT_SCORE_OR_COIN_COUNT, float fadeSeconds = 0);

}

#pragma once
#include "core/Game.h"

namespace Orbwell {

// The ticking of a number that counts up. It repeats for as long as it is held, and then plays to its end.
Guard PlayCountUpSound();

}

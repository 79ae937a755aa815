#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Orbwell::FastForward {

// For what is to be seen whole while there is nothing to press: as long as anybody holds this, a tap lets the game's
// time run faster. Answers, sounds and the server's clock take as long as ever.
Guard Allow(bool atOnce = false);

}

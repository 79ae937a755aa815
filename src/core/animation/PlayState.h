#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// Shows its object, plays that state, and ends with it.
Routine PlayState(Ref<Animator> animator, std::string state);

}

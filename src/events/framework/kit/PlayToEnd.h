#pragma once
#include "core/Game.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

// Over at once where there is no such motion.
inline Routine PlayToEnd(Ref<Animator> animator, std::string state) {
    if (animator && animator->HasState(state)) co_await animator->PlayOnce(state);
}

}

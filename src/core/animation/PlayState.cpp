/*
 * Starts a state, and reads its length only a frame later, when the animator has taken it up.
 */
#include "core/animation/PlayState.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

Routine PlayState(Ref<Animator> animator, std::string state) {
    animator->Object().SetActive(true);
    animator->Play(state);
    co_await NextFrame();
    co_await Seconds(animator->CurrentState().length);
}

}

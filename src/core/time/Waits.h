#pragma once
#include <functional>
#include "core/Game.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

// Until that is so, but no longer than so many seconds. It may be so already.
Routine UntilAtMost(double seconds, std::function<bool()> isSo);

// `co_await WaitForAnimation(animator)` goes on when the state that was just started has played once, or `subTime`
// seconds before that.
Routine WaitForAnimation(Ref<Animator> animator, float subTime = 0, int layerNo = 0);

}

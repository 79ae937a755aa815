/*
 * Waits for routines to `co_await`.
 */
#include "core/time/Waits.h"
#include "core/time/Time.h"

namespace Orbwell {

Routine UntilAtMost(double seconds, std::function<bool()> isSo) {
    // Measured in game time, so the limit doesn't run out while the game stands still.
    const double end = Time::Now() + seconds;
    while (!isSo() && Time::Now() < end) co_await NextFrame();
}

Routine WaitForAnimation(Ref<Animator> animator, float subTime, int layerNo) {
    return animator ? animator->OnePass(-subTime, layerNo) : Routine();
}

}

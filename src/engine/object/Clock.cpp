/*
 * Counts frames; a long one is capped in unscaledStep, not realTime.
 */
#include "engine/object/Clock.h"
#include <algorithm>

namespace Engine {

void Clock::Advance(float seconds) {
    ++frame;
    unscaledStep = std::min(seconds, MAX_STEP);
    time += Step();
    realTime += seconds;
}

}

#include "engine/object/Clock.h"
#include <algorithm>

namespace Engine {

void Clock::Advance(float seconds) {
    ++frame;
    unscaledStep = std::min(seconds, MAX_STEP / std::max(scale, 1.f));
    time += Step();
    realTime += seconds;
}

}

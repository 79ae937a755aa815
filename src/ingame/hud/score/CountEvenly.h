#pragma once
#include "core/Game.h"
#include "core/time/Time.h"

namespace Orbwell {

// Shows a number on its way, once a frame, and ends with the goal.
inline Routine CountEvenly(int from, int to, float duration, Action<int> show) {
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        show(int(from + (double(to) - from) * time / duration));
        co_await NextFrame();
    }
    show(to);
}

}

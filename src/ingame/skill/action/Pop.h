#pragma once
#include "ingame/skill/sequence/Action.h"

namespace Orbwell::Skill {

// How a new bubble shows itself: larger, smaller and back, so many seconds each.
struct Pop {
    float scaleRate, duration;

    float TotalDuration() const { return 3 * duration; }

    // With what a note says otherwise, in two arguments from that one on.
    Pop With(const Arguments& arguments, std::size_t first) const {
        return {arguments.Number(first, scaleRate), arguments.Number(first + 1, duration)};
    }
};

}

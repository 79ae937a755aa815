#pragma once
#include <vector>
#include "engine/Field.h"

namespace Engine {

struct CurveKey {
    float time = 0;
    float value = 0;
    float inSlope = 0;
    float outSlope = 0;
    FIELDS(time, value, inSlope, outSlope)
};

// A value over time, smooth between its keys, which stand in order.
struct Curve {
    std::vector<CurveKey> keys;
    float At(float time) const;
    FIELDS(keys)
};

}

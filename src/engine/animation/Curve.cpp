/*
 * Evaluates a keyed curve by cubic Hermite interpolation, holding the first and last values
 * outside the keys.
 */
#include "engine/animation/Curve.h"
#include <algorithm>

namespace Engine {

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    // Strictly later than time: where keys share a time the last one counts, and length below
    // stays above zero.
    const auto next = std::ranges::upper_bound(keys, time, {}, &CurveKey::time);
    if (next == keys.begin()) return next->value;
    const CurveKey& from = next[-1];
    if (next == keys.end()) return from.value;

    const float length = next->time - from.time;
    const float t = (time - from.time) / length;
    const float t2 = t * t;
    const float t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * length * from.outSlope +
           (3 * t2 - 2 * t3) * next->value + (t3 - t2) * length * next->inSlope;
}

}

/*
 * Turns a share of the time into a share of the way. Eased returns Linear as it is, sends the
 * flashes to Flash, and splits the others into a family and one of three variants, which it builds
 * from SlowStart alone. The order of the Ease values must therefore match Family, three for each,
 * with the flashes last.
 */
#include "engine/tween/Ease.h"
#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

constexpr float PI = std::numbers::pi_v<float>;

// Each family as its slow start; the slow end and the slow start and end are the same curve, mirrored.
enum class Family { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Back, Elastic, Bounce };

float Bounce(float t) {
    constexpr float STEEPNESS = 7.5625f;
    t = 1 - t;  // a ball that falls, then hops three times, each lower than before
    if (t < 1 / 2.75f) return 1 - STEEPNESS * t * t;
    // The top of the hop and how far it stays from the ground. For a progress of 0.5, t is 0.5,
    // middle 1.5 and floor 0.75, which gives about 0.234.
    const float middle = t < 2 / 2.75f ? 1.5f : t < 2.5f / 2.75f ? 2.25f : 2.625f;
    const float floor = t < 2 / 2.75f ? 0.75f : t < 2.5f / 2.75f ? 0.9375f : 0.984375f;
    t -= middle / 2.75f;
    return 1 - STEEPNESS * t * t - floor;
}

float SlowStart(Family family, float t, float overshoot) {
    switch (family) {
        case Family::Sine: return 1 - std::cos(t * PI / 2);
        case Family::Quad: return t * t;
        case Family::Cubic: return t * t * t;
        case Family::Quart: return t * t * t * t;
        case Family::Quint: return t * t * t * t * t;
        case Family::Expo: return t <= 0 ? 0 : std::exp2(10 * (t - 1));
        case Family::Circ: return 1 - std::sqrt(std::max(0.f, 1 - t * t));
        // Goes below 0 first: with the default overshoot down to about -0.1, near t = 0.42.
        case Family::Back: return t * t * ((overshoot + 1) * t - overshoot);
        case Family::Elastic: return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * PI / 0.3f);
        case Family::Bounce: return Bounce(t);
    }
    return t;
}

float Flash(float t, float overshoot, bool isSmooth) {
    const float swings = std::max(1.f, std::round(overshoot));
    const float place = t * swings;
    // With the default overshoot there are 2 swings: t = 0.5 gives 1, and t = 1 gives 0 again.
    const float swing = std::min(std::floor(place), swings - 1);
    const float way = std::fmod(swing, 2) == 0 ? place - swing : 1 - (place - swing);
    return isSmooth ? Eased(Ease::InOutQuad, way) : way;
}

}

float Eased(Ease ease, float t, float overshoot) {
    if (ease == Ease::Linear) return t;
    if (ease >= Ease::Flash) return Flash(t, overshoot, ease == Ease::InOutFlash);
    if (t <= 0) return 0;
    if (t >= 1) return 1;

    // OutQuad has index 4: family 1 is Quad, and the remainder 1 picks the mirrored curve, so t =
    // 0.5 gives 0.75.
    const int index = int(ease) - int(Ease::InSine);
    const Family family = Family(index / 3);
    switch (index % 3) {
        case 0: return SlowStart(family, t, overshoot);
        case 1: return 1 - SlowStart(family, 1 - t, overshoot);
        default:
            if (t < 0.5f) return SlowStart(family, 2 * t, overshoot) / 2;
            return 1 - SlowStart(family, 2 - 2 * t, overshoot) / 2;
    }
}

}

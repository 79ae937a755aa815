/*
 * Maps mission values to bar fills and back, in a straight line between each two neighbouring
 * stars.
 */
#include "ingame/hud/progress/StarScale.h"

namespace Orbwell {

constexpr float PLACES[] = {0, 0.5f, 0.75f, 1};

float StarScale::PlaceOf(int stars) { return PLACES[std::clamp(stars, 0, STARS)]; }

int StarScale::StarsAt(float fill) {
    int stars = 0;
    while (stars < STARS && fill >= PlaceOf(stars + 1)) ++stars;
    return stars;
}

// With targets 100, 200 and 400, a value of 150 has one star and a share of 0.5, which gives
// 0.625. Going down from the last star keeps equal targets from making the divisor 0, for values
// from 0 up.
float StarScale::CalcMissionProgress(int value) const {
    int stars = STARS;
    while (stars > 0 && value < TargetOf(stars)) --stars;
    if (stars == STARS) return 1;
    const float share = float(value - TargetOf(stars)) / float(TargetOf(stars + 1) - TargetOf(stars));

    // With targets in the millions, a float can't tell the last few points from the star.
    return std::min(glm::mix(PlaceOf(stars), PlaceOf(stars + 1), share), std::nextafter(PlaceOf(stars + 1), 0.f));
}

int StarScale::CalcMissionValue(float fill) const {
    const int stars = StarsAt(fill);
    if (stars == STARS) return targets.back();
    const float share = (fill - PlaceOf(stars)) / (PlaceOf(stars + 1) - PlaceOf(stars));
    // The fraction is cut off, so a value may come back one lower.
    return TargetOf(stars) + int(share * float(TargetOf(stars + 1) - TargetOf(stars)));
}

}

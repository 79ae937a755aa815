#pragma once
#include <array>

namespace Orbwell {

// Between a mission's value and how full its bar is. Whatever the targets, the stars stand at 0.5, 0.75 and 1.
struct StarScale {
    static constexpr int STARS = 3;

    std::array<int, STARS> targets{};

    static float PlaceOf(int stars);
    static int StarsAt(float fill);
    float CalcMissionProgress(int value) const;
    int CalcMissionValue(float fill) const;

private:
    int TargetOf(int stars) const { return stars < 1 ? 0 : targets[stars - 1]; }
};

}

#pragma once
#include "engine/base/Math.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Position : Model<Position> {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float Scale = 0;

    // Scale is left out, so a caller that needs it must read the field.
    Engine::Vec3 GetVector3() const { return {X, Y, Z}; }
};

// The origin, for one that didn't come.
inline Engine::Vec3 PointOf(const Shared<Position>& position) {
    // Lets callers skip the null test, but a missing position then looks like a real one at 0, 0,
    // 0.
    return position ? position->GetVector3() : Engine::Vec3(0);
}

}

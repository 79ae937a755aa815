#pragma once
#include <optional>
#include "engine/base/Math.h"

namespace Engine {

// The outline of a collider: all points at most `radius` away from a box, which has no size for a circle.
struct Outline2D {
    Vec2 center{0};
    Vec2 right{1, 0};  // the direction of the box's own x axis
    Vec2 halfSize{0};
    float radius = 0;

    float DistanceTo(Vec2 point) const;  // 0 inside

    // Where a circle that comes along meets this. One that already overlaps does so at once, one that leaves after a
    // mere touch does not.
    struct Impact {
        float distance;
        Vec2 normal;
    };
    std::optional<Impact> Meet(Vec2 origin, Vec2 direction, float circleRadius) const;

    friend bool operator==(const Outline2D&, const Outline2D&) = default;

private:
    Vec2 Inside(Vec2 vector) const { return {glm::dot(vector, right), glm::dot(vector, Up())}; }
    Vec2 Up() const { return {-right.y, right.x}; }
};

}

#pragma once
#include <optional>
#include "engine/base/Math.h"

namespace Engine {

struct Ray;

// The outline of a collider: a box, or a ball, which has no size but a radius.
struct Outline3D {
    Vec3 center{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 halfSize{0};
    float radius = 0;

    Rect3 Bounds() const;

    // Where a ray comes in from outside.
    struct Impact {
        float distance;
        Vec3 normal;
    };
    std::optional<Impact> Meet(const Ray& ray) const;

    friend bool operator==(const Outline3D&, const Outline3D&) = default;

private:
    std::optional<Impact> MeetBall(const Ray& ray) const;
    std::optional<Impact> MeetBox(const Ray& ray) const;
};

}

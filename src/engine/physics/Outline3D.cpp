/*
 * Finds the bounds of a turned outline and where a ray enters it. `Meet` sends an outline without
 * size to the ball test and others to the box test, which works in the box's own axes. Both need a
 * direction of length 1 and report nothing for a ray that starts inside.
 */
#include "engine/physics/Outline3D.h"
#include "engine/draw/Camera.h"

namespace Engine {

Rect3 Outline3D::Bounds() const {
    const glm::mat3 axes = glm::mat3_cast(rotation);
    Vec3 reach(radius);
    // A box with `halfSize` 1, turned 45 degrees about z, reaches 0.71 + 0.71 = 1.41 along x.
    for (const int axis : {0, 1, 2}) reach += glm::abs(axes[axis]) * halfSize[axis];
    return {center - reach, center + reach};
}

std::optional<Outline3D::Impact> Outline3D::Meet(const Ray& ray) const {
    return halfSize == Vec3(0) ? MeetBall(ray) : MeetBox(ray);
}

std::optional<Outline3D::Impact> Outline3D::MeetBall(const Ray& ray) const {
    const Vec3 back = ray.origin - center;
    const float approach = -glm::dot(back, ray.direction);
    const float miss = glm::length(back + ray.direction * approach);
    if (miss > radius || approach <= 0 || glm::length(back) < radius) return std::nullopt;
    // With radius 1, `approach` 5 and `miss` 0.6, the ray enters 0.8 before its nearest point, at
    // 4.2.
    const float distance = approach - std::sqrt(radius * radius - miss * miss);
    return Impact{distance, (back + ray.direction * distance) / radius};
}

// The ray is inside once it has passed the near side on every axis, unless it has passed a far side by then.
std::optional<Outline3D::Impact> Outline3D::MeetBox(const Ray& ray) const {
    const Vec3 from = glm::inverse(rotation) * (ray.origin - center);
    const Vec3 along = glm::inverse(rotation) * ray.direction;
    float in = -1;
    float out = std::numeric_limits<float>::infinity();
    Vec3 normal(0);
    for (const int axis : {0, 1, 2}) {
        const float side = along[axis] < 0 ? 1 : -1;
        const float near = (side * halfSize[axis] - from[axis]) / along[axis];
        const float far = (-side * halfSize[axis] - from[axis]) / along[axis];
        if (near > in) {
            in = near;
            normal = Vec3(0);
            normal[axis] = side;
        }
        out = std::min(out, far);
    }
    // With `halfSize` 1, `from` (-3, 0.5, 0) and `along` (0.8, 0.6, 0), x is entered at 2.5 but y
    // is left at 0.83: a miss.
    if (in < 0 || in > out) return std::nullopt;
    return Impact{in, rotation * normal};
}

}

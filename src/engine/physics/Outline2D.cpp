/*
 * Measures distances to a box with round corners and sweeps circles against it. Both queries turn
 * their input into the box's own axes; `Meet` then treats the moving circle as a point by adding
 * its radius to the outline's, and turns the normals back. Its direction must have length 1.
 */
#include "engine/physics/Outline2D.h"

namespace Engine {

// Physics leaves things that touch overlapping by about this much.
static constexpr float SLOP = 0.005f;

float Outline2D::DistanceTo(Vec2 point) const {
    // With `halfSize` (1, 1) and `radius` 0.5, a point at (4, 5) lies (3, 4) beyond the box, so it
    // is 5 - 0.5 = 4.5 away.
    const Vec2 beyond = glm::max(glm::abs(Inside(point - center)) - halfSize, 0.f);
    return std::max(glm::length(beyond) - radius, 0.f);
}

std::optional<Outline2D::Impact> Outline2D::Meet(Vec2 origin, Vec2 direction, float circleRadius) const {
    // Seen from the box, the middle of the circle meets a larger box with round corners.
    const Vec2 from = Inside(origin - center);
    const Vec2 along = Inside(direction);
    const float reach = radius + circleRadius;

    const Vec2 gap = from - glm::clamp(from, -halfSize, halfSize);
    const float distance = glm::length(gap);
    if (distance < reach - SLOP || distance == 0) {
        // With the middle inside the box there is no gap to take a normal from, so it faces
        // against the movement.
        const Vec2 normal = distance > 0 ? gap / distance : -along;
        return Impact{0, right * normal.x + Up() * normal.y};
    }

    std::optional<Impact> first;
    const auto consider = [&](float at, Vec2 normal) {
        if (!first || at < first->distance) first = {at, right * normal.x + Up() * normal.y};
    };
    for (const int axis : {0, 1}) {
        const float side = along[axis] < 0 ? 1 : -1;  // the one that it could meet from outside
        const float height = from[axis] * side - halfSize[axis] - reach;
        const float speed = std::abs(along[axis]);
        if (speed == 0 || height < -SLOP) continue;
        const float at = std::max(height / speed, 0.f);
        // Past the straight part of a side, the corners below decide.
        if (std::abs(from[1 - axis] + along[1 - axis] * at) > halfSize[1 - axis]) continue;
        Vec2 normal{0};
        normal[axis] = side;
        consider(at, normal);
    }
    for (const Vec2 corner : {halfSize, -halfSize, Vec2(halfSize.x, -halfSize.y), Vec2(-halfSize.x, halfSize.y)}) {
        const Vec2 back = from - corner;
        const float approach = -glm::dot(back, along);
        const float miss = std::abs(back.x * along.y - back.y * along.x);
        // For a ray and a sharp box `reach` is 0, so corners are skipped and nothing of length 0
        // gets normalized.
        if (approach <= 0 || miss > reach - SLOP) continue;
        const float at = std::max(approach - std::sqrt(reach * reach - miss * miss), 0.f);
        consider(at, glm::normalize(back + along * at));
    }
    return first;
}

}

/*
 * Turns paths of points into flat strips of triangles that face one camera. The direction of sight
 * is taken once, on construction, so a band fits the camera's placement at that moment. Add
 * measures a path, gets the sideways direction at each point from ToEdge and appends two vertices
 * per point. Several paths can share the same two lists.
 */
#include "engine/draw/Band.h"
#include "engine/draw/Camera.h"
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

namespace Engine {

Band::Band(const Camera& camera) : sight(camera.Object().Transform().WorldPlacement().rotation * Vec3(0, 0, 1)) {}

// From the middle of a band to its edge at one of its points. Sharp corners are cut off rather than drawn out.
Vec3 Band::ToEdge(std::span<const Vec3> path, std::size_t point) const {
    // At right angles to both the segment and the sight, which turns the strip's face to the
    // camera. Equal points, or a segment straight along the sight, give zero instead of a division
    // by zero.
    const auto side = [&](std::size_t from) {
        const Vec3 across = glm::cross(sight, path[from + 1] - path[from]);
        const float length = glm::length(across);
        return length > 0 ? across / length : Vec3(0);
    };
    if (point == 0) return side(0);
    const Vec3 before = side(point - 1);
    if (point + 1 == path.size()) return before;
    const Vec3 sum = before + side(point);
    // Lengthens the mean direction so that the strip keeps its width round a bend: a right angle
    // gives (1, 1) / 1, a length of 1.41. The floor of 0.5 limits this at sharp turns.
    return sum / std::max(glm::dot(sum, before), 0.5f);
}

void Band::Add(std::span<const Vec3> path, const Look& look) {
    float length = 0;
    std::vector<float> distances{0};
    for (std::size_t i = 1; i < path.size(); ++i) distances.push_back(length += glm::distance(path[i - 1], path[i]));
    // Also stops paths of no or one point, for which ToEdge would read past the end.
    if (length <= 0) return;

    const auto first = std::uint32_t(vertices.size());
    for (std::size_t i = 0; i < path.size(); ++i) {
        const float progress = distances[i] / length;
        const Vec3 side = ToEdge(path, i) * std::lerp(look.startWidth, look.endWidth, progress) * 0.5f;
        const Color tint = glm::mix(look.startColor, look.endColor, progress);
        const float u = look.tile > 0 ? distances[i] / look.tile : progress;
        vertices.push_back({path[i] - side, {u, 0}, tint});
        vertices.push_back({path[i] + side, {u, 1}, tint});
        const auto corner = first + std::uint32_t(i * 2);
        // Two triangles join this pair of vertices to the one before: with first = 0 and i = 1
        // they are 0, 1, 3 and 0, 3, 2.
        if (i > 0) indices.insert(indices.end(), {corner - 2, corner - 1, corner + 1, corner - 2, corner + 1, corner});
    }
}

}

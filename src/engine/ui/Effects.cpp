/*
 * Puts recoloured, shifted copies of a graphic's vertices ahead of its own, so that they are drawn
 * first and lie behind it.
 */
#include "engine/ui/Graphic.h"

namespace Engine {

static void AddCopyBehind(std::vector<Vertex>& vertices, std::span<const Vertex> original, Color color, Vec2 distance) {
    std::vector<Vertex> copy(original.begin(), original.end());
    for (Vertex& vertex : copy) {
        vertex.position += Vec3(distance, 0);
        vertex.color = {Vec3(color), color.a * vertex.color.a};
    }
    vertices.insert(vertices.begin(), copy.begin(), copy.end());
}

void Shadow::Modify(UiMesh& mesh) const {
    if (!IsEnabled()) return;
    const std::vector<Vertex> original = mesh.vertices;
    AddCopyBehind(mesh.vertices, original, color, distance);
}

void Outline::Modify(UiMesh& mesh) const {
    if (!IsEnabled()) return;
    // Taken before the first insertion, so that each copy is of what came in and not of earlier
    // copies: one quad becomes 5, not 16.
    const std::vector<Vertex> original = mesh.vertices;
    for (const Vec2 side : {Vec2(1, 1), Vec2(1, -1), Vec2(-1, 1), Vec2(-1, -1)})
        AddCopyBehind(mesh.vertices, original, color, distance * side);
}

}

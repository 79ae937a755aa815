/*
 * Replaces the graphic's mesh with a rounded rectangle made of four corner fans, four edge strips
 * and an inner rectangle. The helper appends quads to the mesh it refers to, and once all are
 * there, the texture coordinates are worked out from the positions.
 */
#include "unneeded/ui/shape/RoundGraphic.h"
#include <numbers>

namespace Orbwell {

constexpr float QUARTER = std::numbers::pi_v<float> / 2;

namespace {

class RoundShape {
public:
    RoundShape(UiMesh& mesh, Color color) : mesh(mesh), color(color) {}

    // A quarter turn clockwise.
    void AddCornerVertices(Vec2 origin, float radius, float startAngle, int count) {
        const auto edge = [&](int i) {
            // The angle falls from step to step, by 11.25 degrees where count is 8.
            const float angle = startAngle - float(i) * QUARTER / float(count);
            return origin + radius * Vec2(std::cos(angle), std::sin(angle));
        };
        for (int i = 0; i < count; ++i) {
            const Vec2 end = edge(i + 1);
            // A triangle written as a quad: its last corner comes twice, so that the vertices
            // still go in fours.
            for (const Vec2 corner : {origin, edge(i), end, end}) mesh.vertices.push_back({Vec3(corner, 0), {}, color});
        }
    }

    void AddRectVertices(const Rect& rect) { mesh.AddQuad(rect, {}, color); }

private:
    UiMesh& mesh;
    Color color;
};

}

void RoundGraphic::Modify(UiMesh& mesh) const {
    const Rect rect = Rectangle().LocalRect();
    // Its corners are the centres of the round ones: 0 to 100 with radius 20 gives 20 to 80.
    const Rect inner{rect.min + radius, rect.max - radius};
    mesh.vertices.clear();
    // The old vertices are gone, so the colour comes from the graphic, which has to be on the same
    // object.
    RoundShape shape(mesh, Object().GetComponent<Graphic>()->color);
    // From 270 degrees, straight down, to 180, straight left: the lower left corner. The others
    // follow clockwise, each starting 90 degrees lower.
    shape.AddCornerVertices(inner.min, radius, 3 * QUARTER, cornerVertices);
    shape.AddRectVertices({{rect.min.x, inner.min.y}, {inner.min.x, inner.max.y}});
    shape.AddCornerVertices({inner.min.x, inner.max.y}, radius, 2 * QUARTER, cornerVertices);
    shape.AddRectVertices({{inner.min.x, inner.max.y}, {inner.max.x, rect.max.y}});
    shape.AddCornerVertices(inner.max, radius, QUARTER, cornerVertices);
    shape.AddRectVertices({{inner.max.x, inner.min.y}, {rect.max.x, inner.max.y}});
    shape.AddCornerVertices({inner.max.x, inner.min.y}, radius, 0, cornerVertices);
    shape.AddRectVertices({{inner.min.x, rect.min.y}, {inner.max.x, inner.min.y}});
    shape.AddRectVertices(inner);
    for (Vertex& vertex : mesh.vertices) vertex.uv = (Vec2(vertex.position) - rect.min) / rect.Size();
}

}

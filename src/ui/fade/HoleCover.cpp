/*
 * Builds the mesh of a cover with a round hole: 96 segments around `center`, each with one quad
 * for the soft rim and one for the plain area outside it.
 */
#include "ui/fade/HoleCover.h"

namespace Orbwell {

constexpr int CORNERS = 96;
constexpr float SOFT_EDGE = 2;  // UI units

// Rings around the hole: one that fades in, and one that reaches beyond all corners.
void HoleCover::Build(UiMesh& mesh) const {
    // With the pivot inside the rectangle, no corner is farther from the hole than this: 600 by
    // 800 with the centre at 0 gives 1000.
    const float far = glm::length(Rectangle().Size()) + glm::length(center);
    // A hole larger than the area would otherwise put the outer ring inside the rim and turn its
    // quads inside out.
    const float radii[] = {radius, radius + SOFT_EDGE, std::max(far, radius + SOFT_EDGE)};
    const Color clear(Vec3(color), 0);
    for (int ring = 0; ring < 2; ++ring)
        for (int i = 0; i < CORNERS; ++i) {
            const auto vertex = [&](int corner, int edge) {
                // Corner 96 comes round to the angle of corner 0, which closes the ring.
                const float angle = 2 * glm::pi<float>() * float(corner) / CORNERS;
                const Vec2 place = center + radii[edge] * Vec2(std::cos(angle), std::sin(angle));
                return Vertex{{place, 0}, {}, edge == 0 ? clear : color};
            };
            mesh.vertices.insert(mesh.vertices.end(),
                                 {vertex(i, ring), vertex(i, ring + 1), vertex(i + 1, ring + 1), vertex(i + 1, ring)});
        }
}

}

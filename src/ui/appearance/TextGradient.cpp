/*
 * Recolors vertices by their place in each group of four.
 */
#include "ui/appearance/TextGradient.h"

namespace Orbwell {

void TextGradient::Modify(UiMesh& mesh) const {
    if (!IsEnabled()) return;
    for (std::size_t i = 0; i < mesh.vertices.size(); ++i) {
        const bool isTop = i % 4 < 2;
        // With an offset of 0.5 the top stays at 1 and the bottom becomes an even mix.
        mesh.vertices[i].color = glm::mix(BottomColor, TopColor, std::clamp((isTop ? 1 : 0) + Offset, 0.f, 1.f));
    }
}

}

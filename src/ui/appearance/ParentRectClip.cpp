/*
 * Fades vertices by how far they lie outside a rectangle's left or right edge, and rebuilds the
 * graphic when its horizontal place changes.
 */
#include "ui/appearance/ParentRectClip.h"

namespace Orbwell {

// The mesh depends on where it is.
void ParentRectClip::OnLateFrame() {
    const float place = Rectangle().LocalPosition().x;
    if (std::exchange(lastPlace, place) != place) Object().GetComponent<Graphic>()->Rebuild();
}

void ParentRectClip::Modify(UiMesh& mesh) const {
    const auto above = Object().Parent();
    const Ref<RectTransform> clip = Parent ? Parent : above ? above->GetComponent<RectTransform>() : nullptr;
    if (!IsEnabled() || !clip) return;
    const Rect area = clip->LocalRect();
    for (Vertex& vertex : mesh.vertices) {
        const float x = vertex.position.x + Rectangle().LocalPosition().x;
        // Not above 0 inside the area, where the alpha stays as it is. With a distance of 50, a
        // vertex 20 beyond gets 0.6.
        const float beyond = std::max(area.min.x - x, x - area.max.x);
        if (beyond > 0) vertex.color.a = std::max(1 - beyond / exclusiveDistance, 0.f);
    }
}

}

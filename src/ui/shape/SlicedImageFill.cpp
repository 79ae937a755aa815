#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

// Along the way that it fills.
struct SlicedImageFillBase::Bar {
    float start, end;
    float startCap, endCap;  // how long they are
};

void SlicedImageFillBase::Modify(UiMesh& mesh) const {
    const Ref<Image> image = Object().GetComponent<Image>();
    if (!IsEnabled() || !image || !image->sprite || image->sprite->border == Vec4(0)) return;
    const Rect rect = Rectangle().LocalRect();
    const int axis = Axis();
    const Vec4 border = image->sprite->border;
    const Bar bar{rect.min[axis], rect.max[axis], border[axis], border[axis + 2]};
    innerOnly ? FillInner(mesh, bar) : FillNormal(mesh, bar);
}

// What lies beyond the end is drawn with no width. A cap in which the end lies is cut, not squeezed; the middle is
// stretched in any case.
void SlicedImageFillBase::FillNormal(UiMesh& mesh, const Bar& bar) const {
    const int axis = Axis();
    const float fillEnd = glm::mix(bar.start, bar.end, fillAmount);
    const bool isCapCut = fillEnd < bar.start + bar.startCap || fillEnd > bar.end - bar.endCap;
    for (std::size_t quad = 0; quad + 3 < mesh.vertices.size(); quad += 4) {
        const Vertex low = mesh.vertices[quad];
        const Vertex high = mesh.vertices[quad + 2];
        const float from = low.position[axis];
        const float to = high.position[axis];
        for (std::size_t i = quad; i < quad + 4; ++i) {
            Vertex& vertex = mesh.vertices[i];
            if (vertex.position[axis] <= fillEnd) continue;
            vertex.position[axis] = fillEnd;
            if (isCapCut && from < fillEnd)
                vertex.uv[axis] = glm::mix(low.uv[axis], high.uv[axis], (fillEnd - from) / (to - from));
        }
    }
}

// The middle shrinks, and the far cap comes nearer.
void SlicedImageFillBase::FillInner(UiMesh& mesh, const Bar& bar) const {
    const int axis = Axis();
    const float middle = bar.start + bar.startCap;
    const float capStart = bar.end - bar.endCap;
    const float limit = glm::mix(middle, capStart, fillAmount);
    for (Vertex& vertex : mesh.vertices) {
        float& place = vertex.position[axis];
        if (place >= capStart) place += limit - capStart;
        else if (place > middle) place = std::min(place, limit);
    }
}

}

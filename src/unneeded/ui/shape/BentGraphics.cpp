/*
 * Moves the vertices of a mesh in place: mirrored, lifted along a curve, or bent round a circle.
 * The effect for bars first cuts its vertices at the fill limit and then hands the mesh to the
 * circle effect, so the bend works on the shortened bar.
 */
#include "unneeded/ui/shape/BentGraphics.h"

namespace Orbwell {

void ReverseGraphic::Modify(UiMesh& mesh) const {
    const Rect rect = Rectangle().LocalRect();
    // An edge lands on the opposite edge: with x from -30 to 70 the sum is 40, so -30 becomes 70.
    const Vec2 edges = rect.min + rect.max;
    for (Vertex& vertex : mesh.vertices) {
        if (isReverseX) vertex.position.x = edges.x - vertex.position.x;
        if (isReverseY) vertex.position.y = edges.y - vertex.position.y;
    }
}

void TextCurve::Modify(UiMesh& mesh) const {
    if (mesh.vertices.size() < 4) return;
    const float start = mesh.vertices.front().position.x;
    const float end = mesh.vertices[mesh.vertices.size() - 2].position.x;  // a right corner of the last character
    const auto rise = [&](float x) {
        // A text without width takes the start of the curve, as there is nothing to divide by.
        return curve.At(end == start ? 0 : std::clamp((x - start) / (end - start), 0.f, 1.f)) * power;
    };
    for (std::size_t quad = 0; quad + 3 < mesh.vertices.size(); quad += 4) {
        const std::span character(&mesh.vertices[quad], 4);
        // One lift for all four corners, taken at the middle of the first two, keeps the
        // character's shape.
        const float middle = (character[0].position.x + character[1].position.x) / 2;
        for (Vertex& vertex : character) vertex.position.y += rise(isParallel ? middle : vertex.position.x);
    }
}

Vec3 TextVertexesOnCircumference::Bent(Vec3 position) const {
    const float radius = std::abs(originPos.y) + position.y;
    // x = 0 lies at 90 degrees, straight above the origin, and half the width adds r. At 95
    // degrees the cosine is negative, so it is negated below to keep the right side on the right.
    const float angle = glm::radians(90 + r * position.x / (Rectangle().Size().x / 2));
    return {-radius * std::cos(angle), radius * std::sin(angle) + originPos.y, position.z};
}

void TextVertexesOnCircumference::Modify(UiMesh& mesh) const {
    if (!IsEnabled()) return;
    for (Vertex& vertex : mesh.vertices) vertex.position = Bent(vertex.position);
}

void ImageVertexesOnCircumference::Modify(UiMesh& mesh) const {
    const Ref<Image> image = Object().GetComponent<Image>();
    if (!IsEnabled() || !image || !image->sprite) return;
    const Rect rect = Rectangle().LocalRect();
    const float left = image->sprite->border.x;
    const float right = image->sprite->border.z;
    const float limit = rect.min.x + left + (rect.Size().x - left - right) * fillAmount;
    for (Vertex& vertex : mesh.vertices) {
        // Has to be asked before x is cut. For a bar from 0 to 100 with borders of 10, half full,
        // the limit is 50: the vertex at 90 goes to 50 and the one at 100 to 60, so the end keeps
        // its width.
        const bool isRightEnd = vertex.position.x > rect.max.x - right;
        vertex.position.x = std::min(vertex.position.x, limit) + (isRightEnd ? right : 0);
    }
    TextVertexesOnCircumference::Modify(mesh);
}

}

/*
 * Describes a circle, an arc or a box around a centre, and tells whether a position lies in it. An
 * area comes from a factory or from a versioned text. For a box, the user sets the angle first and
 * the centre after it, since a forward box is shifted along its direction.
 */
#include "ingame/target/SelectArea.h"
#include "ingame/target/ParamFields.h"

namespace Orbwell {

constexpr float DefaultRadius = 1.3f;

static Vec2 DirectionOf(float angle) {
    // The 90 degrees make angle 0 point up, to (0, 1). Angles grow counterclockwise, so 90 points
    // left, to (-1, 0).
    const float radians = glm::radians(angle + 90);
    return {std::cos(radians), std::sin(radians)};
}

SelectArea SelectArea::Circle(float radius) {
    SelectArea area;
    area.radius = radius;
    return area;
}

SelectArea SelectArea::Arc(float radius, float degree, float angle) {
    SelectArea area = Circle(radius);
    area.kind = Kind::Arc;
    area.degree = degree;
    // An arc of 90 degrees at angle 0 runs from -45, up and to the right, to 45, up and to the
    // left.
    area.startEdge = DirectionOf(angle - degree / 2);
    area.endEdge = DirectionOf(angle + degree / 2);
    return area;
}

SelectArea SelectArea::Box(Vec2 range, bool isForwardArea) {
    SelectArea area;
    area.kind = Kind::Box;
    area.range = range;
    area.isForwardArea = isForwardArea;
    return area;
}

SelectArea SelectArea::CreateSelectArea(std::string_view text) {
    const auto fields = ParamFields::Versioned(text, ',', 3);
    int version = 0;
    float radius = 0, degree = 0, angle = 0;
    Vec2 range(0);
    bool isForward = false;
    fields.Read(0, version);
    if (fields[1] == "c" && fields.Read(2, radius)) return Circle(radius);
    if (fields[1] == "a" && fields.Read(2, radius) && fields.Read(3, degree) && fields.Read(4, angle))
        return Arc(radius, degree, angle);
    // Version 1 needs two ranges, version 2 also the forward flag, and version 3 also an angle.
    // Whatever can't be read in full becomes the default circle.
    if (fields[1] != "b" || !fields.Read(2, range.x) || !fields.Read(3, range.y) ||
        (version > 1 && !fields.Read(4, isForward)) || (version > 2 && !fields.Read(5, angle)))
        return Circle(DefaultRadius);
    SelectArea box = Box(range, isForward);
    box.angleOffset = angle;
    // Gives the box a direction from its own angle, even if nobody turns it later.
    box.SetEulerAngle(0);
    return box;
}

void SelectArea::SetEulerAngle(float angle) { normalizedUp = DirectionOf(angleOffset + angle); }

void SelectArea::UpdateCenterPosition(Vec2 position) {
    // range.y is half the length of the box, so this shift puts its near edge on the position.
    centerPosition = isForwardArea ? position + normalizedUp * range.y : position;
}

bool SelectArea::ExistsInUpperSide(Vec2 position) const {
    return glm::dot(normalizedUp, position - centerPosition) > 0;
}

static float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// The rim belongs to an arc and to a box, but not to a circle.
bool SelectArea::ContainsInRange(Vec2 position) const {
    const Vec2 way = position - centerPosition;
    const float distance = glm::dot(way, way);
    if (kind == Kind::Circle) return distance < radius * radius;
    if (kind == Kind::Box) {
        // The direction turned clockwise by a quarter: up (0, 1) gives right (1, 0).
        const Vec2 right(normalizedUp.y, -normalizedUp.x);
        return std::abs(glm::dot(normalizedUp, way)) <= range.y && std::abs(glm::dot(right, way)) <= range.x;
    }
    const bool isPastStart = Cross(startEdge, way) >= 0;
    const bool isBeforeEnd = Cross(endEdge, way) <= 0;
    // From 180 degrees on, one side is enough. In an arc of 270 at angle 0, the point (1, 0) is
    // past the start but fails the test for the end, and still belongs to it; (0, -1) fails both
    // and lies in the gap.
    return distance <= radius * radius && (degree < 180 ? isPastStart && isBeforeEnd : isPastStart || isBeforeEnd);
}

}

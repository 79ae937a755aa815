/*
 * Turns cells into positions and positions into cells, at one unit a cell.
 */
#include "town/field/StreetField.h"

namespace Orbwell {

constexpr Vec3 NOWHERE{0, 0, -1000};

Vec3 StreetField::PointToPosition(Point point) const {
    if (point == Point::None) return NOWHERE;
    // Column 3 lies at x = 0, and column 0 at -3.
    return {float(point.x - SpaceLeftGrid), 0, OffsetZ() + float(point.y)};
}

StreetField::Point StreetField::PositionToPoint(Vec3 position, int maxY) const {
    // The added half makes the cut to int round to the nearest cell: 2.6 becomes 3.
    return {int(std::clamp(position.x + 0.5f, 0.f, RoadLength())),
            int(std::clamp(position.z - OffsetZ() + 0.5f, 0.f, float(maxY)))};
}

}

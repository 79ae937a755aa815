#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// The cells of a scene of the town, on which pomms stand and walk. Each is one unit wide and deep.
class StreetField {
public:
    struct Point {
        int x = 0;  // along the road
        int y = 0;  // away from the viewer

        static const Point None;
        friend bool operator==(Point, Point) = default;
        friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
        friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
        int Distance(Point other) const { return std::max(std::abs(x - other.x), std::abs(y - other.y)); }
    };

    static constexpr int SpaceLeftGrid = 3;  // cells to the left of the first building
    static constexpr int BUILDING_GRID = 3;  // cells that a building takes

    virtual ~StreetField() = default;

    // The last cell each way. There are cells 0, too.
    int MaxGridWidth() const { return maxGridWidth; }
    virtual int MaxGridHeight() const { return 5; }

    float RoadLength() const { return float(maxGridWidth); }
    void CalcGridWidth(int buildMaxCount) { maxGridWidth = (buildMaxCount + 1) * BUILDING_GRID + SpaceLeftGrid; }

    virtual Vec3 PointToPosition(Point point) const;

    // For distances alone: it counts columns from the first building, and rows up to the given one.
    Point PositionToPoint(Vec3 position, int maxY) const;

protected:
    virtual float OffsetZ() const { return -2.2f; }  // of the first row
    int maxGridWidth = 0;
};

constexpr StreetField::Point StreetField::Point::None{-1, -1};

}

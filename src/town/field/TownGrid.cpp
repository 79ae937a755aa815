/*
 * Keeps two separate facts about each cell, who stands there and whether it is promised, in one
 * array, row after row. Build sets the size and empties everything. Outside the grid nobody
 * stands, nothing can be promised and no cell is free, so callers may pass Point::None.
 */
#include "town/field/TownGrid.h"

namespace Orbwell {

void TownGrid::Build(const StreetField& field) {
    // The field gives its last cell, not a count: with 15 there are 16 columns, 0 to 15.
    width = field.MaxGridWidth() + 1;
    height = field.MaxGridHeight() + 1;
    cells.assign(std::size_t(width * height), {});
}

bool TownGrid::IsOutRange(Point point) const {
    return point.x < 0 || point.y < 0 || point.x >= width || point.y >= height;
}

// ---- Who stands there

RefBase TownGrid::PommAt(Point point) const { return IsOutRange(point) ? RefBase() : Cell(point).pomm; }

void TownGrid::SetPomm(const RefBase& pomm, Point point) {
    if (!IsOutRange(point)) Cell(point).pomm = pomm;
}

void TownGrid::MovePomm(const RefBase& pomm, Point from, Point to) {
    if (PommAt(from) == pomm) SetPomm(nullptr, from);
    SetPomm(pomm, to);
}

// ---- What is promised

bool TownGrid::Reserve(Point point) { return !IsOutRange(point) && !std::exchange(Cell(point).isReserved, true); }

void TownGrid::Release(Point point) {
    if (!IsOutRange(point)) Cell(point).isReserved = false;
}

// ---- A free place

TownGrid::Point TownGrid::NearFree(Point start, bool isCheckLeft, bool isCheckRight) const {
    Point found = FreeInColumn(start);
    // Goes outwards a column at a time, left before right. From a start inside the grid, width - 1
    // steps reach even the opposite edge.
    for (int way = 1; way < width && found == Point::None; ++way) {
        if (isCheckLeft) found = FreeInColumn(start - Point{way, 0});
        if (isCheckRight && found == Point::None) found = FreeInColumn(start + Point{way, 0});
    }
    return found;
}

// Farther from the viewer first.
TownGrid::Point TownGrid::FreeInColumn(Point start) const {
    // From row 2 it tries 2, 3, 1, 4, 0 and so on. Rows outside the grid aren't free, so they are
    // passed over.
    for (int way = 0; way < height; ++way)
        for (const Point point : {start + Point{0, way}, start - Point{0, way}})
            if (IsFree(point)) return point;
    return Point::None;
}

}

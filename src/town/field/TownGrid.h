#pragma once
#include "town/field/StreetField.h"

namespace Orbwell {

// Who stands on which cell, and which cells are promised. Whoever wants to walk somewhere reserves that cell first;
// only those who stand in the way stop him.
class TownGrid {
public:
    using Point = StreetField::Point;

    // With the cells of the field, empty.
    void Build(const StreetField& field);

    int MaxX() const { return width - 1; }
    int MaxY() const { return height - 1; }
    bool IsOutRange(Point point) const;

    // Somebody who has left the town stands nowhere.
    RefBase PommAt(Point point) const;
    void SetPomm(const RefBase& pomm, Point point);
    void MovePomm(const RefBase& pomm, Point from, Point to);  // leaves alone who has come to the old cell meanwhile

    bool Reserve(Point point);  // unless it is promised already
    void Release(Point point);
    bool IsReserved(Point point) const { return !IsOutRange(point) && Cell(point).isReserved; }

    bool IsFree(Point point) const { return IsMovable(point) && !IsReserved(point); }
    bool IsMovable(Point point) const { return !IsOutRange(point) && !PommAt(point); }

    // The nearest free cell: in the same column, then in those beside it. None, where all are taken.
    Point NearFree(Point start, bool isCheckLeft, bool isCheckRight) const;

private:
    struct GridData {
        RefBase pomm;
        bool isReserved = false;
    };

    const GridData& Cell(Point point) const { return cells[std::size_t(point.y * width + point.x)]; }
    GridData& Cell(Point point) { return cells[std::size_t(point.y * width + point.x)]; }
    Point FreeInColumn(Point start) const;

    int width = 0;
    int height = 0;
    std::vector<GridData> cells;
};

}

#pragma once
#include "town/field/StreetField.h"

namespace Orbwell {

// The cells of a room that is one long wall: two rows, and a column for each place on the wall.
class RoomField : public StreetField {
public:
    RoomField(int columns, float spacing, float first) : spacing(spacing), first(first) {
        maxGridWidth = std::max(columns - 1, 0);
    }
    int MaxGridHeight() const override { return 1; }

    // Half way between two columns it is the even one.
    Point NearestPoint(float position, int row) const {
        return {std::clamp(int(std::nearbyint((position - first) / spacing)), 0, maxGridWidth), row};
    }

protected:
    float ColumnAt(int column) const { return first + spacing * float(column); }

    float spacing = 1;
    float first = 0;  // where the first column is
};

}

/*
 * Fits a row into the length it had on waking, `room`, by scaling it down or by narrowing its
 * gaps.
 */
#include "ui/fit/SnugRow.h"

namespace Orbwell {

void SnugRow::OnWake() {
    room = Rectangle().Size()[int(row->isVertical)];
    usualScale = Rectangle().scale;
    usualSpacing = row->spacing;
}

void SnugRow::ArrangeAlong(int axis) {
    if (axis != int(row->isVertical)) return;
    if (overlaps) return MoveTogether(axis);
    Vec2 size = Rectangle().Size();
    // A row of 600 in a room of 400 gets its full 600 and a scale of 2/3, so it still looks 400
    // long. A shorter one keeps its usual scale.
    size[axis] = std::max(row->PreferredLength(axis), room);
    Rectangle().SetSize(size);
    Rectangle().scale = usualScale * Vec3(Vec2(room / size[axis]), 1);
}

// Each gap takes its share of what is too much.
void SnugRow::MoveTogether(int axis) {
    row->spacing = usualSpacing;
    const float length = row->PreferredLength(axis);
    // Narrowing the spacing by 1 shortens the row by the number of its gaps. With 4 gaps and 40
    // too much, each loses 10.
    row->spacing -= 1;
    const float gaps = length - row->PreferredLength(axis);
    row->spacing = usualSpacing - (gaps > 0 ? std::max(length - room, 0.f) / gaps : 0);
}

}

#include "ui/fit/SnugRow.h"

namespace Orbwell {

void SnugRow::OnWake() {
    room = Rectangle().Size()[int(row->isVertical)];
    usualScale = Rectangle().scale;
}

void SnugRow::ArrangeAlong(int axis) {
    if (axis != int(row->isVertical)) return;
    Vec2 size = Rectangle().Size();
    size[axis] = std::max(row->PreferredLength(axis), room);
    Rectangle().SetSize(size);
    Rectangle().scale = usualScale * Vec3(Vec2(room / size[axis]), 1);
}

}

#include "ui/fit/SnugRow.h"

namespace Orbwell {

void SnugRow::OnWake() {
    room = Rectangle().Size().x;
    usualScale = Rectangle().scale;
}

void SnugRow::ArrangeAlong(int axis) {
    if (axis != 0) return;
    const float width = std::max(row->PreferredLength(0), room);
    Rectangle().SetSize({width, Rectangle().Size().y});
    Rectangle().scale = usualScale * Vec3(Vec2(room / width), 1);
}

}

#include "ui/fit/SnugRow.h"

namespace Orbwell {

void SnugRow::OnWake() {
    room = Rectangle().Size().x;
    usualScale = Rectangle().scale;
    usualSpacing = row->spacing;
}

void SnugRow::ArrangeAlong(int axis) {
    if (axis != 0) return;
    if (overlaps) return MoveTogether();
    const float width = std::max(row->PreferredLength(0), room);
    Rectangle().SetSize({width, Rectangle().Size().y});
    Rectangle().scale = usualScale * Vec3(Vec2(room / width), 1);
}

// Each gap takes its share of what is too much.
void SnugRow::MoveTogether() {
    row->spacing = usualSpacing;
    const float width = row->PreferredLength(0);
    row->spacing -= 1;
    const float gaps = width - row->PreferredLength(0);
    row->spacing = usualSpacing - (gaps > 0 ? std::max(width - room, 0.f) / gaps : 0);
}

}

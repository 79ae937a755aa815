#include "engine/ui/Layout.h"

namespace Engine {

void LinearLayout::Arrange() {}
Vec2 LinearLayout::PreferredSize() const { return Vec2(0); }
void GridLayout::Arrange() {}
Vec2 GridLayout::PreferredSize() const { return Vec2(0); }
void ContentFitter::Fit() {}

}

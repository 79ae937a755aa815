/*
 * Stops the movement of a scroll view when a pointer goes down, and remembers from begin to end
 * whether it is being dragged.
 */
#include "engine/GameObject.h"
#include "engine/ui/Controls.h"

namespace Engine {

Vec2 ScrollView::NormalizedPosition() const { return Vec2(0); }
void ScrollView::SetNormalizedPosition(Vec2) {}
void ScrollView::OnPointerDown(Pointer&) { StopMovement(); }
void ScrollView::OnBeginDrag(Pointer&) { isDragged = true; }
void ScrollView::OnDrag(Pointer&) {}
void ScrollView::OnEndDrag(Pointer&) { isDragged = false; }
void ScrollView::OnPointerScroll(Pointer&) {}
void ScrollView::OnLateFrame() {}

}

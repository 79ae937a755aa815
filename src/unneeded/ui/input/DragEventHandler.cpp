#include "unneeded/ui/input/DragEventHandler.h"

namespace Orbwell {

constexpr float TAP_DISTANCE = 10;  // pixels of the screen, from which on it is no tap

void DragEventHandler::Clear(Vec2 clearPos) {
    beginDragPos = endDragPos = clearPos;
    invokeNoDrag = false;
}

void DragEventHandler::OnDrag(Pointer& pointer) {
    onDragEvent(pointer.position - endDragPos);
    endDragPos = pointer.position;
}

void DragEventHandler::OnEndDrag(Pointer& pointer) {
    OnDrag(pointer);
    TellTap();
}

// A press may end as a drag and as a click, in any order, and still is one tap.
void DragEventHandler::TellTap() {
    if (std::exchange(invokeNoDrag, true)) return;
    if (glm::distance(beginDragPos, endDragPos) < TAP_DISTANCE) noDragEvent();
}

}

/*
 * Decides whether a control can be used, and keeps its pressed state, which ends with the lift or
 * with disabling.
 */
#include "engine/GameObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"

namespace Engine {

bool Selectable::CanBeUsed() const {
    if (!isInteractable) return false;
    for (auto object = Ref(&Object()); object; object = object->Parent())
        if (const auto group = object->GetComponent<CanvasGroup>()) {
            if (!group->isInteractable) return false;
            // Comes after the group's own flag: it shuts out the groups above, not this one.
            if (group->ignoresParents) break;
        }
    return true;
}

void Selectable::OnPointerDown(Pointer&) { isPressed = CanBeUsed(); }
void Selectable::OnPointerUp(Pointer&) { isPressed = false; }
void Selectable::OnDisable() { isPressed = false; }
void Selectable::OnFrame() {}

}

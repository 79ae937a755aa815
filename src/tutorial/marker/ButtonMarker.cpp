/*
 * Locks a button by disabling it, and tells whether it can be clicked now. The button may come
 * late: a routine waits for it before it adds the click, and until then a lock changes nothing
 * here.
 */
#include "tutorial/marker/ButtonMarker.h"
#include "engine/ui/Selectable.h"

namespace Orbwell {

void ButtonMarker::Initialize() {
    StartRoutine(WaitForButton());
    InitGraphics();
}

Routine ButtonMarker::WaitForButton() {
    while (!button) co_await NextFrame();
    button->onClick.Add(this, &ButtonMarker::Click);
}

bool ButtonMarker::CheckClickable() const {
    return button && Object().IsActiveInHierarchy() && button->isInteractable && button->IsEnabled();
}

void ButtonMarker::LockImpl() {
    if (!button) return;
    // Leaves isInteractable alone, so a button that was not interactable before the lock isn't
    // clickable after it.
    button->SetEnabled(false);
    ColorChangeLockableMarker::LockImpl();
}

void ButtonMarker::UnLockImpl() {
    if (!button) return;
    button->SetEnabled(true);
    ColorChangeLockableMarker::UnLockImpl();
}

void ButtonColorChangeableMarker::ChangeDefaultColor(Graphic& graphic) {
    InitGraphics();
    for (DefaultGraphic& captured : *defaultGraphics)
        if (captured.graphic == Ref(graphic)) {
            // From here on this is the graphic's default colour; one that isn't in the list
            // changes nothing.
            captured.graphicColor = graphic.color;
            break;
        }
}

}

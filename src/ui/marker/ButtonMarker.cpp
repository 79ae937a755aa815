/*
 * Connects a button to the locking and click checks of markers. Initialize finds the button or
 * waits for it; locks are counted meanwhile, but LockImpl and UnLockImpl act only once there is a
 * button.
 */
#include "ui/marker/ButtonMarker.h"
#include "engine/ui/control/Selectable.h"
#include "ui/input/ButtonInteractable.h"

namespace Orbwell {

void ButtonMarker::Initialize() {
    if (!button) button = Object().GetComponent<Button>();
    if (button) button->onClick.Add(this, &ButtonMarker::Click);
    else StartRoutine(WaitForButton());
    InitGraphics();
    if (isLocked() && !IsExceptionUnLock()) LockImpl();  // by a lesson, before it had its button
}

Routine ButtonMarker::WaitForButton() {
    while (!button) co_await NextFrame();
    // Goes through Initialize again, now with a button, so that the click handler is added and a
    // pending lock takes effect.
    Initialize();
}

bool ButtonMarker::CheckClickable() const {
    return button && Object().IsActiveInHierarchy() && button->isInteractable && button->IsEnabled();
}

void ButtonMarker::SetUsable(bool usable) {
    button->SetEnabled(usable);
    if (const auto group = Object().GetComponent<ButtonInteractableGroup>()) group->SetInteractable(usable);
}

void ButtonMarker::LockImpl() {
    if (!button) return;
    SetUsable(false);
    ColorChangeLockableMarker::LockImpl();
}

void ButtonMarker::UnLockImpl() {
    if (!button) return;
    SetUsable(true);
    ColorChangeLockableMarker::UnLockImpl();
}

void ButtonColorChangeableMarker::ChangeDefaultColor(Graphic& graphic) {
    InitGraphics();
    // Changes only the captured color, which later tints are multiplied onto. Without this the
    // next tint would bring the old color back.
    for (DefaultGraphic& captured : *defaultGraphics)
        if (captured.graphic == Ref(graphic)) {
            captured.graphicColor = graphic.color;
            break;
        }
}

}

#include "core/time/Waits.h"
#include "engine/device/Input.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

Routine WaitForAnimation(Ref<Animator> animator, float subTime, int layerNo) {
    return animator ? animator->OnePass(-subTime, layerNo) : Routine();
}

WaitForDialog::WaitForDialog(Ref<DialogBase> dialog) : dialog(dialog) {
    if (dialog) dialog->OpenDialog();
}

bool WaitForDialog::IsOver() { return !dialog || dialog->IsClosed(); }

// ---- A wait that the player can cut short

SecondsOrTouch::SecondsOrTouch(double seconds) : end(World::I().clock.Time() + seconds) {}
bool SecondsOrTouch::IsOver() { return World::I().clock.Time() >= end || Input::I().IsPointerDown(); }

}

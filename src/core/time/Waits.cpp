#include "core/time/Waits.h"
#include "core/time/Time.h"
#include "engine/device/Input.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

WaitForAnimation::WaitForAnimation(Ref<Animator> animator, float subTime, int layerNo)
    : animator(animator), subTime(subTime), layerNo(layerNo) {}

bool WaitForAnimation::IsOver() {
    if (!animator) return true;
    if (waitCount-- > 0) return false;
    if (time <= 0) targetTime = animator->CurrentState(layerNo).length;
    time += Time::DeltaTime();
    return time >= targetTime - subTime;
}

WaitForDialog::WaitForDialog(Ref<DialogBase> dialog) : dialog(dialog) {
    if (dialog) dialog->OpenDialog();
}

bool WaitForDialog::IsOver() { return !dialog || dialog->IsClosed(); }

// ---- A wait that the player can cut short

SecondsOrTouch::SecondsOrTouch(double seconds) : end(World::I().clock.Time() + seconds) {}
bool SecondsOrTouch::IsOver() { return World::I().clock.Time() >= end || Input::I().IsPointerDown(); }

}

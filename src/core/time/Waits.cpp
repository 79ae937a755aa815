#include "core/time/Waits.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

Routine WaitForAnimation(Ref<Animator> animator, float subTime, int layerNo) {
    return animator ? animator->OnePass(-subTime, layerNo) : Routine();
}

WaitForDialog::WaitForDialog(Ref<DialogBase> dialog) : dialog(dialog) {
    if (dialog) dialog->OpenDialog();
}

bool WaitForDialog::IsOver() { return !dialog || dialog->IsClosed(); }

}

/*
 * Opens a dialog on construction and waits for its end; a null one makes the wait over at once.
 */
#include "unneeded/core/time/Waits.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

WaitForDialog::WaitForDialog(Ref<DialogBase> dialog) : dialog(dialog) {
    if (dialog) dialog->OpenDialog();
}

bool WaitForDialog::IsOver() { return !dialog || dialog->IsClosed(); }

}

/*
 * Closes a dialog with or without its sound, opens it in place of another, and lines up the
 * canvases of dialogs made beside it.
 */
#include "ui/screen/ClosableDialog.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

void ClosableDialog::OnClickClose() {
    if (IsOpened()) CloseDialog();
}

void ClosableDialog::CloseSilently(Action<> onComplete) {
    // The flag is set only when there is something to close. CloseDialog ignores a closed dialog,
    // so a flag left behind would mute a later close.
    closesSilently = IsOpen();
    CloseDialog({}, std::move(onComplete));
}

void ClosableDialog::OnClose() {
    if (!std::exchange(closesSilently, false)) PlayCloseSE();
}

void ClosableDialog::OpenInPlaceOf(DialogBase& previous, Action<> onClosed) {
    SetPrevUI(previous);
    OpenDialog(true, {}, std::move(onClosed));
    previous.AvoidDialog();
}

bool ClosableDialog::TakeTap() {
    if (IsOpened()) PlayOpenSE();
    return IsOpened();
}

void ClosableDialog::ShareCanvasWith(UI_Base& other) const {
    const Canvas& own = *CachedCanvas();
    Canvas& canvas = *other.CachedCanvas();
    canvas.place = own.place;
    canvas.camera = own.camera;
    canvas.overrideSorting = own.overrideSorting;
    canvas.sortingOrder = own.sortingOrder;
}

}

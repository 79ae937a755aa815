/*
 * Fills the dialog from one notice, which counts as told once it is shown, and notes whether the
 * player left by its button or merely closed it.
 */
#include "outgame/shop/tickets/TicketNotificationDialog.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void TicketNotificationDialog::Show(const TicketNotice& notice, Action<> onClosed) {
    if (!OpenDialog(true, {}, std::move(onClosed))) return;
    isAway = false;
    noteText->text = notice.note;
    list->Show(notice.tickets);
    wayText->text = notice.way;
    goButton->Object().SetActive(!notice.way.empty());
    besideWindow->isInteractable = notice.closesBeside;
    go = notice.go;
    notice.forget();
}

void TicketNotificationDialog::OnClickGo() {
    if (!IsOpened()) return;
    // Set before closing, so that whoever waits for the close reads the right answer.
    isAway = true;
    go();
    CloseDialog();
}

}

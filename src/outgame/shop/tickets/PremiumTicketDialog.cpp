/*
 * Shows a given list of tickets, or the none object if it is empty. The callback for closing is
 * used once, as OnClose empties the member first.
 */
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "engine/ui/Label.h"

namespace Orbwell {

bool PremiumTicketDialog::Open(TicketListing listing) {
    if (!OpenDialog(true, std::move(listing.onOpen))) return false;
    onCloseAction = std::move(listing.onClose);
    titleText->text = listing.title;
    noteText->text = listing.note;
    none->SetActive(listing.tickets.empty());
    list->Show(std::move(listing.tickets));
    return true;
}

void PremiumTicketDialog::OnClose() {
    ClosableDialog::OnClose();
    std::exchange(onCloseAction, {})();
}

}

/*
 * Puts the name and the note on limits into its labels, hands the tickets to the list, and only
 * then opens.
 */
#include "outgame/treasure/TreasureTicketDialog.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void TreasureTicketDialog::Open(Tickets tickets, Action<> onBack) {
    titleText->text = TextOf(Message::TREASURE_TICKET_NAME);
    infoText->text = TextOf(Message::TREASURE_TICKET_LIMIT_FLAVOR);
    list->Show(std::move(tickets));
    OpenDialog(true, {}, std::move(onBack));
}

}

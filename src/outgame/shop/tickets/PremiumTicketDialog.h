#pragma once
#include "outgame/shop/tickets/TicketList.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// What a list of tickets says, and who hears of it.
struct TicketListing {
    std::string title;
    std::string note = {};
    Tickets tickets;
    Action<> onOpen = {};
    Action<> onClose = {};  // as it begins to close
};

// Lists the player's tickets of one kind.
class PremiumTicketDialog : public ClosableDialog {
public:
    // False, and nothing changes, unless it is closed.
    bool Open(TicketListing listing);

protected:
    void OnClose() override;

private:
    Ref<Label> titleText, noteText;
    Ref<TicketList> list;
    Ref<GameObject> none;
    Action<> onCloseAction;

    REFLECT(PremiumTicketDialog, ClosableDialog, titleText, noteText, list, none)
};

}

#pragma once
#include "outgame/shop/tickets/TicketList.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// The tickets that open bubbles, and until when each can be used.
class TreasureTicketDialog : public ClosableDialog {
public:
    void Open(Tickets tickets, Action<> onBack);

private:
    Ref<Label> titleText, infoText;
    Ref<TicketList> list;

    REFLECT(TreasureTicketDialog, ClosableDialog, titleText, infoText, list)
};

}

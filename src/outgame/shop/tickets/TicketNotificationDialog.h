#pragma once
#include "outgame/shop/tickets/TicketList.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Tickets that are about to expire, and the way to where they are used.
struct TicketNotice {
    std::string note;
    Tickets tickets;
    bool closesBeside = true;
    std::string way;  // empty: there is none
    Action<> go;
    Action<> forget;  // the player has been warned
};

class TicketNotificationDialog : public ClosableDialog {
public:
    void Show(const TicketNotice& notice, Action<> onClosed);
    bool IsAway() const { return isAway; }  // the player has left by that way

    void OnClickGo();

private:
    Ref<Label> noteText, wayText;
    Ref<Button> goButton, besideWindow;
    Ref<TicketList> list;
    Action<> go;
    bool isAway = false;

    REFLECT(TicketNotificationDialog, ClosableDialog, noteText, wayText, goButton, besideWindow, list)
    METHODS(OnClickGo)
};

}

#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Friend;
}

// What a ticket to or from a friend has brought.
class UIFriendTicketConfirmDialog : public ClosableDialog {
public:
    void OpenFriendTicketConfirmDialog(const Net::Friend& user, int prevFriendPoint, int prevTicketCount,
                                       bool isSendTicket, Action<> onClosed);

private:
    Ref<Label> descriptionText;
    Ref<GameObject> ticketRoot;  // only for tickets that the player has got
    Ref<Label> receivedTicketCountText;
    Ref<Label> prevFriendPointText, currentFriendPointText;

    REFLECT(UIFriendTicketConfirmDialog, ClosableDialog, descriptionText, ticketRoot, receivedTicketCountText,
            prevFriendPointText, currentFriendPointText)
};

}

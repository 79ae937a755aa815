#pragma once
#include "model/player/TicketRecovery.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Tells a player without tickets that some wait for him, and leads there.
class UITicketCheckDialog : public ClosableDialog {
public:
    static bool CanLeadTo(Net::ReceivableTicketType type);

    // `onClosed` is for one who doesn't go.
    void OpenTicketCheckDialog(const Net::TicketAvailableAmountsResponse& sources, Action<> onClosed,
                               Action<int> updateMissionBadge);

    void OnClickButton();

private:
    void GoToTickets();

    Ref<Label> buttonText;
    Net::TicketAvailableAmountsResponse response;
    Action<int> updateMissionBadgeAction;

    REFLECT(UITicketCheckDialog, ClosableDialog, buttonText)
    METHODS(OnClickButton)
};

}

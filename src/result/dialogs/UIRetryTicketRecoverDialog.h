#pragma once
#include "result/dialogs/TicketShopDialog.h"

namespace Orbwell {

// For a player who wants to play again and has no ticket: also shows when the next one comes.
class UIRetryTicketRecoverDialog : public TicketShopDialog {
public:
    void OpenTicketRecoverDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed);

protected:
    void OnOpen() override;
    void OnFrame() override;
    void OnClose() override { PlayCloseSE(); }  // also after a share
    void OnPaid() override;
    void RefuseToSell() override;

private:
    void ShowTimer();

    Ref<GameObject> canRecoverObject, cannotRecoverObject;  // by whether the coins do for one ticket
    Ref<Label> ticketText, ticketTimeText, currentCoinText;

    REFLECT(UIRetryTicketRecoverDialog, TicketShopDialog, canRecoverObject, cannotRecoverObject, ticketText,
            ticketTimeText, currentCoinText)
};

}

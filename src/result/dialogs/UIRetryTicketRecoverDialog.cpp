/*
 * Shows the player's coins, tickets and the time to the next ticket on top of the ticket shop
 * dialog. Opening fills in everything, and each frame while it is open renews the ticket count and
 * the timer.
 */
#include "result/dialogs/UIRetryTicketRecoverDialog.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"

namespace Orbwell {

static Net::User& Player() { return GlobalDataManager::I()->User(); }

void UIRetryTicketRecoverDialog::OpenTicketRecoverDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed) {
    OpenShop(std::move(adMission), std::move(onClosed));
}

void UIRetryTicketRecoverDialog::OnOpen() {
    PlayOpenSE();  // the key was silent
    TicketShopDialog::OnOpen();
    // Nothing has been paid yet: the call is there to write the coin text.
    OnPaid();
    canRecoverObject->SetActive(CanRecoverFromCoin());
    cannotRecoverObject->SetActive(!CanRecoverFromCoin());
    ShowTimer();
}

void UIRetryTicketRecoverDialog::OnFrame() {
    TicketShopDialog::OnFrame();
    if (IsOpened()) ShowTimer();
}

void UIRetryTicketRecoverDialog::OnPaid() { currentCoinText->text = Utility::FormatNumber(Player().Coin); }
void UIRetryTicketRecoverDialog::RefuseToSell() { CloseAfter(TextOf(Message::TICKET_RECOVER_ERROR)); }

void UIRetryTicketRecoverDialog::ShowTimer() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    const int tickets = all.TicketCount();
    ticketText->text = std::to_string(tickets);
    if (tickets < Player().GetMaxRecoverableTicketCount()) {
        ticketTimeText->text =
            Format("{0:D2}:{1:D2}", all.TicketRecoveryMinutesTime(), all.TicketRecoverySecondsTime());
    } else if (const std::string full(Constant::MAX_TICKET_COUNT_TIME_TEXT);
               std::exchange(ticketTimeText->text, full) != full) {
        // std::exchange returned the text shown before, so this runs on the change to the full
        // text and not again in each frame that keeps it.
        Player().TicketRemaining = tickets;
        Player().TicketRecoveryStartedAt = DateTime();
    }
}

}

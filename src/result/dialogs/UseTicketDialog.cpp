/*
 * Asks before a ticket is spent, or says that there is none. Texts and buttons are set on opening
 * and again in each frame while it is open, so they follow the ticket counts. Yes runs the accept
 * action, the other buttons just close.
 */
#include "result/dialogs/UseTicketDialog.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UseTicketDialog::Open(std::string question, std::string notice, Action<> onAccept) {
    notlackBody = std::move(question);
    lackBody = std::move(notice);
    onAcceptAction = std::move(onAccept);
    ShowTickets();
    OpenDialog();
}

void UseTicketDialog::OnInit() { ticketRecoverInterval = GlobalDataManager::I()->TicketRecoverInterval(); }
void UseTicketDialog::OnOpen() { PlaySE(SE_ID::TAP_FOOTER_MENU); }

void UseTicketDialog::OnFrame() {
    if (IsOpened()) ShowTickets();
}

void UseTicketDialog::ShowTickets() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    // The exchange stores the new interval as it returns the old one, so a change is logged once
    // and not in each frame.
    if (const int now = all.TicketRecoverInterval(), kept = std::exchange(ticketRecoverInterval, now); kept != now)
        LogError(Format("TicketRecoverInterval was {0} and is {1}", kept, now));

    // Both counts must be below 1; a single ticket in either keeps the question.
    const bool lacks = all.TicketRemainingCount() < 1 && all.TicketCount() < 1;
    okButton->SetActive(lacks);
    yesButton->SetActive(!lacks);
    noButton->SetActive(!lacks);
    bodyText->text = lacks ? lackBody : notlackBody;
    ticketText->text = std::to_string(all.TicketCount());
}

void UseTicketDialog::OnClickYes() {
    if (!IsOpened()) return;
    onAcceptAction();
    CloseDialog();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UseTicketDialog::OnClickNo() {
    if (!IsOpened()) return;
    CloseDialog();
    PlayCloseSE();
}

void UseTicketDialog::OnClickOk() {
    if (IsOpened()) CloseDialog();
}

}

/*
 * Asks a yes or no question about spending a ticket. Open fills in the texts and keeps the action;
 * Yes runs it and closes, No only closes.
 */
#include "unneeded/events/framework/scenes/UIUseEventTicketDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UIUseEventTicketDialog::Open(int ticketCount, Action<> onAccept) {
    // If it doesn't open, the texts and the earlier action stay.
    if (!OpenDialog(true, [] { PlaySE(SE_ID::TAP_FOOTER_MENU); })) return;
    bodyText->text = InChinese("イベントチケットを消費して\nもう一度プレイしますか？");
    ticketText->text = std::to_string(ticketCount);
    onAcceptAction = std::move(onAccept);
}

void UIUseEventTicketDialog::OnClickYes() {
    if (!IsOpened()) return;
    onAcceptAction();
    CloseDialog();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UIUseEventTicketDialog::OnClickNo() {
    if (!IsOpened()) return;
    CloseDialog();
    PlayCloseSE();
}

}

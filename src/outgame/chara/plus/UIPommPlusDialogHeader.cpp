/*
 * Shows the player's gold and usable tickets, and opens the gold shop or the ticket list on
 * request. UpdateText reads both amounts afresh from the shared player data, so it must run
 * whenever either may have changed. The shop and the list open with the character stage hidden,
 * and what Hide returns is tied to their close callback.
 */
#include "outgame/chara/plus/UIPommPlusDialogHeader.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/TicketData.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"

namespace Orbwell {

constexpr const char* TICKETS_TITLE = "噗噗加成券";
constexpr const char* NO_TICKETS = "并未拥有噗噗加成券。";

void UIPommPlusDialogHeader::UpdateText() {
    goldAmountText->text = Utility::FormatNumber(GlobalDataManager::I()->User().Gold);
    ticketAmountText->text = Utility::FormatNumber(Data<UserCharaPlusTicketData>().GetEnableCount());
}

void UIPommPlusDialogHeader::OpenGoldPlusDialog() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The amounts are refreshed before the event fires, so its listeners find the header already
    // up to date.
    const auto onClosed = [this] {
        UpdateText();
        CompletGoldChargeDialog();
    };
    OutGameUI::I()->OutgameDialog()->OpenGoldChargeDialog(
        GivingBack(OutGameUI::I()->CharaStage()->Hide(), {this, onClosed}));
}

void UIPommPlusDialogHeader::OnClickTicketDetailButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    UpdateText();
    Tickets tickets = TicketsOf(Data<UserCharaPlusTicketData>().GetEnableTickets());
    // Leaves before Hide is called, so this notice keeps the stage as it is.
    if (tickets.empty())
        return CommonUIManager::I()->OpenOKDialog(
            NO_TICKETS, [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }, false);
    // Earliest end first: a ticket that expires on the 3rd stands before one that expires on the
    // 10th.
    std::ranges::sort(tickets, {}, [](const auto& ticket) { return ticket->ExpireAt; });
    OutGameUI::I()->OutgameDialog()->OpenTicketList({.title = TICKETS_TITLE,
                                                     .note = TextOf(Message::POMM_PLUS_TICKET_LIMIT_FLAVOR),
                                                     .tickets = std::move(tickets),
                                                     .onClose = GivingBack(OutGameUI::I()->CharaStage()->Hide())});
}

}

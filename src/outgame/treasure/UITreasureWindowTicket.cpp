/*
 * Shows the list of tickets and spends one on a bubble. Both routines read
 * top->UserTreasureTickets, and a successful opening replaces that list with the one in the
 * server's answer, so nothing is subtracted here. Each leaves early when the list is empty, before
 * a curtain or dialog has moved.
 */
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/treasure/TreasureOpening.h"
#include "model/treasure/TreasureTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "outgame/treasure/OpeningShow.h"
#include "outgame/treasure/TreasureOpenConfirmDialog.h"
#include "outgame/treasure/TreasureResetConfirmDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

// The player's treasure tickets, and opening a bubble with one. The server chooses both.
namespace Orbwell {

// ---- What he has

int UITreasureWindow::UserTreasureTicketAmount() const {
    if (!top) return 0;
    return int(std::ranges::count_if(top->UserTreasureTickets, &Net::UserTreasureTicket::IsExpire));
}

// Picks the ticket with the smallest ExpireAt. Of equal ones the first in the list stays, so times
// 5, 3, 3 give the second ticket. The result is null without top or with an empty list.
Shared<Net::UserTreasureTicket> UITreasureWindow::LastTicket() const {
    Shared<Net::UserTreasureTicket> last;
    for (std::size_t i = 0; top && i < top->UserTreasureTickets.size(); ++i)
        if (!last || top->UserTreasureTickets[i].ExpireAt < last->ExpireAt) last = top->UserTreasureTickets.Share(i);
    return last;
}

static void TellThatNoneIsLeft() {
    MessageBox::Tell(TextOf(Message::TREASURE_TICKET_NOT_HAVE),
                     {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = Dialog::ButtonType::OK});
}

void UITreasureWindow::OpenTicketLimitDateDialog() { Do(ShowTickets()); }

// Over the curtain, from the shelf or from the question what to open.
Routine UITreasureWindow::ShowTickets() {
    isOnlyAsked = false;
    const auto hub = OutGameUI::I();
    // Whether the question was open is noted now, because it is closed below and the way back
    // depends on it.
    const auto question = hub->OutgameDialog()->Find<TreasureOpenConfirmDialog>();
    const bool isAsking = question && question->IsOpen();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (top->UserTreasureTickets.empty()) co_return TellThatNoneIsLeft();

    if (isAsking) CloseConfirmDialog();
    else co_await MoveCurtain(false);
    // The routine rests here until the list calls closed, so the curtain or the question comes
    // back only after that.
    co_await Ask<>([&](auto closed) {
        hub->OutgameDialog()->OpenTicketList({.title = TextOf(Message::TREASURE_TICKET_NAME),
                                              .note = TextOf(Message::TREASURE_TICKET_LIMIT_FLAVOR),
                                              .tickets = TicketsOf(top->UserTreasureTickets),
                                              .onClose = closed});
    });
    if (isAsking) OpenConfirmDialog();
    else co_await MoveCurtain(true);
}

// ---- Opening one

Routine UITreasureWindow::LotteryTicket() {
    if (top->UserTreasureTickets.empty()) co_return TellThatNoneIsLeft();
    if (!HasTreasure(userTreasures)) co_return co_await AskAgain();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    auto& question = OutGameUI::I()->OutgameDialog()->Kept<TreasureOpenTicketConfirmDialog>();
    const auto agreed = co_await question.Open(userTreasures, UserTreasureTicketAmount());
    // No answer counts like a refusal. The first question is closed only after a yes, so it is
    // still there to return to.
    if (!agreed || !agreed.value) co_return;  // back to the other question, below
    CloseConfirmDialog();
    // Counted anew, since the number handed to the dialog may be out of date by the time he
    // agrees.
    if (UserTreasureTicketAmount() < 1) {  // he has thought for too long
        WaitForCommonDialog notice("", TextOf(Message::TREASURE_TICKET_LIMITE_OVER));
        co_await notice.DialogOK();
        Play(opening, OpenTreasureWindowRequest({}));
        co_return;
    }
    // The treasures are checked a second time too, as other code could run while the dialog was
    // awaited.
    if (!HasTreasure(userTreasures)) co_return co_await AskAgain();

    isOnlyAsked = false;
    Net::TreasureLotForTicketApi api;
    api.Param = {.UseTicket = 1, .Token = Utility::GenerateRandomString()};
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (answer) {
        const Net::TreasureLotForTicketResponse& won = answer.value;
        // Everything won is stored before the show starts, so what runs during it already finds
        // the new data. The user is saved only if the answer carries one.
        Data<UserCharaData>().Save(won.UserCharas);
        if (won.User) SaveUser(won.User);
        top->UserTreasureTickets = won.UserTreasureTickets;
        co_await PlayOneByOne(Winnings::Of(won));
    }
    // Reached after a failed call as well. Then nothing was stored or shown, and only the curtain
    // has to move.
    co_await MoveCurtain(true, 1);
}

}

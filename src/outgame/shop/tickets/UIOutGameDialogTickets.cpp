/*
 * Opens ticket lists from a bundle that is brought in on demand, and walks through the notices
 * about tickets that are about to expire. A notice is built from the player's data only when its
 * turn comes, and is passed over where it has no ticket left to use. The others are shown one at a
 * time, each waiting for the one before it to close. The walk ends early when the dialog can't be
 * brought or the player leaves by its button, and a flag keeps which way the last one ended.
 */
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserTreasureData.h"
#include "model/map/AttractionDirection.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserGachaTicket.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "outgame/shop/tickets/TicketNotificationDialog.h"
#include "tutorial/TutorialManager.h"

// How the hub lists tickets, and warns of those that are about to expire.
namespace Orbwell {

constexpr const char* TICKETS_BUNDLE = "tickets";

// ---- Lists

void UIOutGameDialog::OpenTicketList(TicketListing listing) {
    // The listing is captured by value, since the bundle may arrive after this call has returned.
    Bring(TICKETS_BUNDLE, {this, [=, this] { Kept<PremiumTicketDialog>().Open(listing); }});
}

void UIOutGameDialog::OpenPremiumTicketDialog(Action<> onOpen, Action<> onClose, bool isGachaTicket) {
    OpenTicketList({.title = "抽取券",
                    .tickets = isGachaTicket ? TicketsOf(Data().UserGachaTicket.GetAllByList())
                                             : TicketsOf(Data().UserPremiumTicket.GetAllByList()),
                    .onOpen = std::move(onOpen),
                    .onClose = std::move(onClose)});
}

// ---- The notices. The server decides which tickets they are about

// Bubbles that have expired since are no reason to go there.
static void GoToShelf() {
    if (Data().UserTreasure.GetAvailableCount() > 0) {
        OutGameUI::I()->ToTreasure(OutGameUI::Panel::Treasure);
        return;
    }
    CommonUIManager::I()->OpenOKDialog(
        TextOf(Message::TREASURE_TICKET_NOTHING), [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }, false);
}

// Those of the draws and of the shelf in one list. Where there are both, it leads to the draws.
static TicketNotice NoticeOfDraws() {
    Tickets tickets = TicketsOf(Data().UserPremiumTicketWillExpire.GetAllByList());
    // Asked before the shelf's tickets are appended, since afterwards the list no longer tells
    // whether any were for the draws.
    const bool isForDraws = !tickets.empty();
    std::ranges::copy(TicketsOf(Data().UserTreasureTicketsWillExpire), std::back_inserter(tickets));
    TicketNotice notice{
        .note = "这些券快要到期了，\n记得早点使用哦！", .tickets = tickets, .closesBeside = false, .forget = [] {
            Data().UserPremiumTicketWillExpire.Clear();
            Data().UserTreasureTicketsWillExpire = {};
        }};
    // Tickets for the draws without the Gacha feature get no way at all, not the shelf's, because
    // the second case asks for `!isForDraws` too. An empty `way` hides the button, so `go` may
    // then stay empty.
    if (isForDraws && HasFeature(Feature::Gacha)) {
        notice.way = "去抽取";
        notice.go = [] { OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha); };
    } else if (!isForDraws && HasFeature(Feature::Treasure)) {
        notice.way = "去宝物架";
        notice.go = &GoToShelf;
    }
    return notice;
}

static TicketNotice NoticeOfPommPlus() {
    return {.note = TextOf(Message::POMM_PLUS_TICKET_LIMIT_FLAVOR),
            .tickets = TicketsOf(Data().UserCharaPlusTicketsWillExpire.GetAllByList()),
            .way = "去看噗噗",
            .go = [] { OutGameUI::I()->Footer()->OnClickPomm(); },
            .forget = [] { Data().UserCharaPlusTicketsWillExpire.Clear(); }};
}

// `go` is set even without the Street feature; the empty `way` then hides the button that would
// call it.
static TicketNotice NoticeOfParades() {
    return {.note = TextOf(Message::SPECIAL_PARADE_TICKET_LIMIT_FLAVOR),
            .tickets = TicketsOf(Data().UserSpecialParadeTicketsWillExpire.GetAllByList()),
            .way = HasFeature(Feature::Street) ? "去小镇" : "",
            .go = [] { OutGameUI::I()->Footer()->OnClickTown(); },
            .forget = [] { Data().UserSpecialParadeTicketsWillExpire.Clear(); }};
}

static bool HasMoreToTell(const Net::AttractionDirection& direction) {
    return direction.IsCompleteClearStar() || direction.IsFirstClear() || direction.IsShowMapAttraction() ||
           direction.IsGetGuideRewards();
}

void UIOutGameDialog::OpenTicketNotifications(Shared<const Net::AttractionDirection> direction) {
    if (IsLockedTicketNotifications()) return;
    // Cleared even when nothing is shown after all, so that the answer of an earlier round doesn't
    // linger.
    isTransitionedFromTicketNotifications = false;
    // A missing direction counts as having nothing more to tell.
    if (TutorialManager::I()->IsTutorialPlaying || (direction && HasMoreToTell(*direction))) return;
    ticketNotifications = StartRoutine(ShowTicketNotifications());
}

Routine UIOutGameDialog::ShowTicketNotifications() {
    for (const auto noticeOf : {&NoticeOfDraws, &NoticeOfPommPlus, &NoticeOfParades}) {
        const TicketNotice notice = noticeOf();
        const auto hasExpired = [now = GlobalDataManager::I()->Now()](const auto& ticket) {
            // A ticket that ends exactly now still counts as usable.
            return ticket->ExpireAt < now;
        };
        // This is also true of an empty list, so a notice without tickets is skipped as well. One
        // usable ticket is enough to show the whole list: at 12:00, tickets that end at 11:00 and
        // 13:00 are both shown.
        if (std::ranges::all_of(notice.tickets, hasExpired)) continue;
        const auto made = co_await Brought<TicketNotificationDialog>(TICKETS_BUNDLE);
        // `forget` runs only in Show, so the notices that aren't reached keep their tickets on
        // record for a later call.
        if (!made) co_return;
        const Ref<TicketNotificationDialog> dialog = made.value;
        // The notice lives in this routine's frame, so the reference holds while the dialog is
        // awaited.
        co_await Ask<>([&](auto closed) { dialog->Show(notice, closed); });
        isTransitionedFromTicketNotifications = dialog->IsAway();
        if (dialog->IsAway()) co_return;
    }
}

}

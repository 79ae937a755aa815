/*
 * Checks for tickets before a stage, leads to more of them, and keeps the player's count and the
 * row in step when one is spent or returned. With too few, CheckTicket asks the server for
 * sources: a source whose feature is there gets the check dialog, and closing that, or having no
 * such source, leads to the request dialog. All the ways that come to an answer end in one
 * `finish`.
 */
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/RectTransform.h"
#include "model/player/TicketRecovery.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/TicketRow.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

// A stage costs a ticket: the check before it, and the ways to more.
namespace Orbwell {

int UIGlobalHeader::TicketCount() const { return GlobalDataManager::I()->TicketCount(); }
int UIGlobalHeader::ViewTicketCountMax() const { return GlobalDataManager::I()->User().GetMaxRecoverableTicketCount(); }

static void AskForTicketSources(Action<Net::TicketAvailableAmountsResponse&> onAnswer) {
    Net::TicketAvailableAmountsApi api;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(std::move(onAnswer));
    Net::NetworkManager::I()->Request(api);
}

void UIGlobalHeader::CheckTicket(int count, Action<bool> onCompleted, std::function<bool()> validCheckFunc,
                                 bool shouldUseTicket, Action<int> updateMissionBadgeAction) {
    // Spends one ticket, whatever `count` was. If `validCheckFunc` refuses, nothing is spent, yet
    // `onCompleted` still hears true; without tickets it isn't asked.
    const Action<bool> finish(this, [=, this](bool hasTickets) {
        if (hasTickets && (!validCheckFunc || validCheckFunc()) && shouldUseTicket) UseTicket(1, TicketCount());
        onCompleted(hasTickets);
    });
    if (TicketCount() >= count) return finish(true);
    // During the first tutorial step there is only a message, and closing it answers false.
    if (!TutorialManager::I()->IsClearFirstTutorialStep())
        return CommonUIManager::I()->OpenOKDialog(TextOf(Message::TICKET_EMPTY_FIRST_BOOT),
                                                  [finish](Dialog::Result) { finish(false); });

    const auto onSources = [=, this](Net::TicketAvailableAmountsResponse& sources) {
        // Serves both as the direct next step and as what follows when the check dialog is closed
        // without going.
        const Action<> offer(this, [=, this] { OpenTicketRequestDialog(sources.AdMission, finish); });
        if (!UITicketCheckDialog::CanLeadTo(sources.AvailableTicketType)) return offer();
        OpenTicketCheckDialog(sources, offer, updateMissionBadgeAction);
    };
    AskForTicketSources({this, onSources});
}

void UIGlobalHeader::OnClickLifePlus() {
    if (!CanOpenOverScene()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Whether a lesson was playing is noted at the tap, since the answer comes later. A lesson
    // that was already on doesn't stop the dialog.
    const auto offer = [this, wasTaught = Lessons::ArePlaying()](Net::TicketAvailableAmountsResponse& sources) {
        if (Lessons::ArePlaying() && !wasTaught) return;  // it would open under the lesson that has begun since
        OpenTicketRequestDialog(sources.AdMission, {this, [this](bool) { UpdateHeader(); }});
    };
    AskForTicketSources({this, offer});
}

void UIGlobalHeader::OpenTicketCheckDialog(const Net::TicketAvailableAmountsResponse& response, Action<> onClosedAction,
                                           Action<int> updateMissionBadgeAction) {
    OutGameUI::I()->OutgameDialog()->Kept<UITicketCheckDialog>().OpenTicketCheckDialog(
        response, std::move(onClosedAction), std::move(updateMissionBadgeAction));
}

void UIGlobalHeader::OpenTicketRequestDialog(Shared<Net::AdMission> adMission, Action<bool> onClosedAction) {
    OpenFeature(Feature::TicketRequest, {adMission, onClosedAction});
}

// ---- Spending one. The server does the same when it prepares the stage.

void UIGlobalHeader::UseTicket(int useTicketCount, int prevTicketCount) {
    Net::User& user = GlobalDataManager::I()->User();
    // With a maximum of 5, spending 1 of 5 stores 5, starts the clock now and leaves 4. From 3
    // only the stored number falls, and the running clock goes on; restarting it would lose the
    // time already waited.
    if (prevTicketCount >= ViewTicketCountMax()) {
        // From a full row, the next one begins to come back now.
        user.TicketRemaining = prevTicketCount;
        user.TicketRecoveryStartedAt = GlobalDataManager::I()->Now();
    }
    user.TicketRemaining -= useTicketCount;
    ticketRow->Refresh();
}

void UIGlobalHeader::ReturnTicket() {
    // The recovery clock isn't touched.
    ++GlobalDataManager::I()->User().TicketRemaining;
    ticketRow->Refresh();
}

Routine UIGlobalHeader::PlayUseTicketAnimation(Action<> onCompleted, bool shouldTicketThrowAnimation,
                                               std::optional<float> turn) {
    // The target is fixed before the wait, so a button that moves during the flight isn't
    // followed. The footer is asked even when an override is set, so it must exist either way.
    const Vec3 target = overridePlayButtonPos.value_or(OutGameUI::I()->Footer()->PlayButtonRect()->WorldPosition());
    // Without a target the ticket isn't thrown.
    co_await ticketRow->PlayUse(shouldTicketThrowAnimation ? std::optional(target) : std::nullopt, turn);
    onCompleted();
}

}

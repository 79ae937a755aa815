/*
 * Handles clicks on the buttons that lead out of the party's top or into a lobby. The clicks read
 * the lobby controller's present state and send a request, and news of the lobby then shows or
 * hides the parts. A match first passes the ticket check in the header, whose answer calls Match.
 */
#include "events/party/parts/PartyNavigationParts.h"
#include "core/sound/PlaySE.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyEventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/effect/UIFooterButton.h"

namespace Orbwell {

// ---- Ways out

void UIEventPartyBackToMapParts::OnClick(const UiEventNotification& notification) {
    const auto lobby = EventPartyTopLobbyController::I();
    if (!canBack || !lobby) return;
    if (!lobby->InLobby()) return UIEventBackToMapParts::OnClick(notification);
    PlaySE(SE_ID::TAP_CLOSE);
    canBack = false;
    // canBack stays false until the answer comes, so a second tap sends no second exit. Any answer
    // frees the button, so a failed exit can be tried again.
    lobby->RequestExitLobbyApi({this, [this](bool) { canBack = true; }});
}

void UIEventPartyBackToMapParts::OnChangeLobbyInfo(Lobby) {
    ShowRoot(!EventPartyTopLobbyController::I()->IsEnoughUser());
}

void UIEventPartyHideUiParts::OnChangeLobbyInfo(Lobby lobby) {
    ShowOutsideLobby(lobby, Response->PartyEvent->HasCompleted() || Response->Event->IsExpire());
}

// ---- Into a lobby

void UIEventPartyMatchingPartsBase::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto top = EventPartyTopManager::I();
    if (Response->Event->IsExpire()) return top->ReloadAll(true);  // it has ended while the player looked on
    const auto match = [this](bool hasTicket) {
        const auto lobby = EventPartyTopLobbyController::I();
        // The lobby is asked again here because it may have changed while the ticket was checked.
        if (hasTicket && lobby && !lobby->InLobby()) Match();
    };
    OutGameUI::I()->Header()->CheckTicket(1, {this, match}, {}, false,
                                          {top.Get(), &EventTopManagerBase::UpdateMissionBadge});
}

void UIEventPartyRandomMatchingParts::OnEnable() {
    if (const auto key = Object().GetComponent<UIFooterButton>()) key->PlayCreateEffect();
}

void UIEventPartyRandomMatchingParts::Match() {
    ShowRoot(false);
    // After a success the root stays hidden, and from then on news of the lobby decides.
    const auto restore = [this](bool isDone) {
        if (!isDone) ShowRoot(true);
    };
    EventPartyTopLobbyController::I()->RequestRandomMatchingApi({this, restore});
}

}

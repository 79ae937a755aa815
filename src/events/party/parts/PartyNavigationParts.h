#pragma once
#include "events/framework/top/parts/UIEventMissionParts.h"
#include "events/framework/top/parts/UIEventNavigationParts.h"
#include "events/party/parts/UIEventPartyPartsBase.h"

// Buttons that every event has, as they behave around a lobby.
namespace Orbwell {

// First out of the lobby, then to the map.
class UIEventPartyBackToMapParts : public UIEventPartyPartsOf<UIEventBackToMapParts> {
    void OnClick(const UiEventNotification& notification) override;
    void OnChangeLobbyInfo(Lobby lobby) override;

    bool canBack = true;

    REFLECT(UIEventPartyBackToMapParts, UIEventPartyPartsOf)
};

class UIEventPartyHelpParts : public UIEventPartyPartsOf<UIEventHelpParts> {
    void OnChangeLobbyInfo(Lobby lobby) override { ShowOutsideLobby(lobby); }
    REFLECT(UIEventPartyHelpParts, UIEventPartyPartsOf)
};

class UIEventPartyMissionParts : public UIEventPartyPartsOf<UIEventMissionParts> {
    void OnChangeLobbyInfo(Lobby lobby) override { ShowOutsideLobby(lobby); }
    REFLECT(UIEventPartyMissionParts, UIEventPartyPartsOf)
};

// For who has won all there is.
class UIEventPartyHideUiParts : public UIEventPartyPartsOf<UIEventHideUiParts> {
    void OnChangeLobbyInfo(Lobby lobby) override;
    REFLECT(UIEventPartyHideUiParts, UIEventPartyPartsOf)
};

// A way into a lobby, for who has a ticket.
class UIEventPartyMatchingPartsBase : public UIEventPartyPartsBase {
protected:
    virtual void Match() = 0;

private:
    void OnClick(const UiEventNotification&) override;
    void OnChangeLobbyInfo(Lobby lobby) override { ShowOutsideLobby(lobby); }

    REFLECT(UIEventPartyMatchingPartsBase, UIEventPartyPartsBase)
};

// Finds a party with whoever wants to play.
class UIEventPartyRandomMatchingParts : public UIEventPartyMatchingPartsBase {
    void OnEnable() override;
    void Match() override;

    REFLECT(UIEventPartyRandomMatchingParts, UIEventPartyMatchingPartsBase)
};

}

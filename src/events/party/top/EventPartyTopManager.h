#pragma once
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"

namespace Orbwell {

namespace Net {
struct PartyEventTop;
struct PartyLobbyInfo;
}

class EventPartyTopLobbyController;

// The top of the parties: a place where the player gathers one, in a lobby.
class EventPartyTopManager : public EventTopManagerBase {
public:
    static constexpr int EventPartyCommonID = 70000;  // what is alike in all of them, the player learns once

    static Ref<EventPartyTopManager> I() { return Current<EventPartyTopManager>(); }

    Ref<EventPartyTopLobbyController> LobbyController() const { return lobbyController; }
    Net::PartyEventTop& Event() const;

    // All have gathered. Where no stage comes of it, the top is made anew, and the player has his ticket back.
    void StartStage();
    void TakeTicket();

protected:
    Routine Prepare() override;
    Routine OnSetup() override;
    void OnClose() override;
    Routine EventTutorialProcess() override;

private:
    Routine PreLoadInGameAsset();
    Routine RequestRetryProcess();
    void OnStartRefused();

    Ref<EventPartyTopLobbyController> lobbyController;
    bool hasTakenTicket = false;

    REFLECT(EventPartyTopManager, EventTopManagerBase)
};

class EventPartyTopModelManager : public EventTopModelManagerBase {
public:
    MEMBER_ENUM(DirectionState, int, OP, Normal, Expired)

protected:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionState()); }
    int PrepareDirectionData() const override;

private:
    REFLECT(EventPartyTopModelManager, EventTopModelManagerBase)
};

// In a lobby there is no header, and a full one can't be left.
class EventPartyTopUiManager : public EventTopUiManagerBase {
public:
    MEMBER_ENUM(TopUiStyleState, int, Normal, End)

    bool HasEscapeClose() const override;
    bool CanNotificationMessage() const override { return true; }

protected:
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(TopUiStyleState()); }
    bool ShouldShowHeaderFooterOnOpen() const override { return !lastPartyLobbyInfo; }
    bool IsShowFooter() const override { return false; }
    Routine OnSetUp() override;

private:
    void OnChangeLobbyInfo(Shared<Net::PartyLobbyInfo> info);

    Shared<Net::PartyLobbyInfo> lastPartyLobbyInfo;

    REFLECT(EventPartyTopUiManager, EventTopUiManagerBase)
};

}

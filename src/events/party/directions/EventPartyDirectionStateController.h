#pragma once
#include "core/Game.h"

namespace Orbwell {

class EventPartyTopModelDirectionCommon_Normal;

// What happens in the lobby, from the empty place to the stage. It only goes forward: where the lobby is lost, the top
// or its scenery begins anew.
class EventPartyDirectionStateController : public Behaviour {
public:
    MEMBER_ENUM(DirectionState, int, Normal, EnteringLobby, Retry, PartyReady, PartyMissionSelect, PartyWaitGameStart,
                PartyGameStart)

    void Begin(Ref<EventPartyTopModelDirectionCommon_Normal> direction);
    void OnChangeLobbyInfo();

    DirectionState GetCurrentDirectionState() const { return state; }

    // It goes on to there as soon as it can, whatever would be to wait for before.
    void ChangeCurrentDirectionState(DirectionState later) { wanted = std::max(wanted, later); }

private:
    Routine Tell();
    Routine EnterLobby();
    void ReturnToLobby();
    Routine ShowMission();
    Routine LookBack();
    Routine GoToStage();
    bool HasLobby() const;

    Ref<EventPartyTopModelDirectionCommon_Normal> owner;
    DirectionState state = DirectionState::Normal, wanted = DirectionState::Normal;

    REFLECT(EventPartyDirectionStateController, Behaviour)
};

}

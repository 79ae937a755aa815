#pragma once
#include "core/Game.h"
#include "engine/flow/Event.h"
#include "model/event/party/EventLobbyActionApi.h"
#include "net/Error.h"

namespace Orbwell {

// The lobby in which the player gathers a party. All requests about it go through here, and each answer replaces it. A
// top that is made anew has another one: whatever must end with that runs here.
class EventPartyTopLobbyController : public Behaviour {
public:
    using Lobby = Shared<Net::PartyLobbyInfo>;
    using OnEnd = Action<bool>;  // whether it was done. The player has been told why not
    static constexpr int PartyEventMaxUser = 4;

    static Ref<EventPartyTopLobbyController> I();  // of the party's top that is shown

    void SetUp(int newEventId, int seconds) { eventId = newEventId, fetchIntervalSec = seconds; }

    // ---- As the server has told it last

    bool InLobby() const { return bool(currentLobbyInfo); }
    bool IsEnoughUser() const;

    // The listener hears at once, and then with each answer, also where that says nothing new. Null: he is in none.
    void SetOnChangeLobbyInfo(Action<Lobby> listener);

    // The stage begins: from now on the lobby stays as it is.
    void StopLobbyActionApi();
    Event<> onGameStart;

    // ---- What the player does

    void RequestCreateLobbyApi(Net::LobbyType type, OnEnd onEnd = {});
    void RequestRandomMatchingApi(OnEnd onEnd = {});
    void RequestEnterApi(std::int64_t lobbyId, OnEnd onEnd = {});
    void RequestRetryApi(std::int64_t lobbyId, OnEnd onEnd = {});
    void RequestInviteLobbyApi(Zelkor::Net::List<int> targetUserIds, OnEnd onEnd = {});
    void RequestSwitchLobbyApi(Net::LobbyType type, OnEnd onEnd = {});
    void RequestExitLobbyApi(OnEnd onEnd = {});

    // ---- Only other editions call these

    const Lobby& CurrentLobbyInfo() const { return currentLobbyInfo; }

private:
    void RequestLobbyActionApi(const Net::EventLobbyActionRequest& request, OnEnd onEnd);
    void OnCustomExceptionError(Net::Error& error, bool isOnlyLooking);
    void SetCurrentLobbyInfo(Lobby info);
    Routine FetchLobby();

    int eventId = 0, fetchIntervalSec = 0;
    Lobby currentLobbyInfo;
    Event<Lobby> onChangeLobbyInfoEvent;
    RoutineHandle fetchLobbyRoutine;
    bool isRequestingLeaveApi = false;
    bool isGamePrepare = false;

    REFLECT(EventPartyTopLobbyController, Behaviour)
};

}

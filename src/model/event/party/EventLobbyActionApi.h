#pragma once
#include "model/event/party/PartyLobbyInfo.h"
#include "net/Api.h"

// Whatever is done with the lobby in which a party gathers. The answer is the lobby after it.
namespace Orbwell::Net {

ENUM(LobbyActionType, int, Fetch = 1, Create = 2, Search = 3, Enter = 4, Leave = 5, Invite = 6, Switch = 7, Retry = 8)

struct EventLobbyActionRequest : Model<EventLobbyActionRequest> {
    int EventId = 0;
    LobbyActionType ActionType{};
    std::int64_t LobbyId = 0;
    Net::LobbyType LobbyType{};
    List<int> TargetUserIds;
};

struct EventLobbyActionResponse : Model<EventLobbyActionResponse> {
    Shared<Net::PartyLobbyInfo> PartyLobbyInfo;
};

ENDPOINT(EventLobbyActionApi, EventLobbyActionRequest, EventLobbyActionResponse, Post, "/api/event/lobby-action",
         authorize)

}

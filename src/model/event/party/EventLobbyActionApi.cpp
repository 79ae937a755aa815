/*
 * Lists the fields by which the lobby request and its answer are serialized.
 */
#include "model/event/party/EventLobbyActionApi.h"

namespace Orbwell::Net {

SERIALIZER(EventLobbyActionRequest, EventId, ActionType, LobbyId, LobbyType, TargetUserIds)
SERIALIZER(EventLobbyActionResponse, PartyLobbyInfo)

}

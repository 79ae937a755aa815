/*
 * Names the fields that the serializer handles when party progress is exchanged.
 */
#include "model/puzzle/InGameUpdateProgressApi.h"

namespace Orbwell::Net {

SERIALIZER(InGameUpdateProgressRequest, EventId, LobbyId, MissionValue, IsFinish, Secret(Token), PlayLog)
SERIALIZER(InGameUpdateProgressResponse, PartyProgress)

}

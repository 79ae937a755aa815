#include "model/puzzle/InGameMissionProgress.h"

namespace Orbwell::Net {

SERIALIZER(InGameMissionProgress, UserId, MissionValue, IsFinish, HasLostConnection)
SERIALIZER(InGameUpdateProgressRequest, EventId, LobbyId, MissionValue, IsFinish, Secret(Token), PlayLog)

}

#include "model/event/party/PartyLobbyInfo.h"

namespace Orbwell::Net {

SERIALIZER(PartyLobbyInfo, LobbyId, LobbyType, Secret(Token), PartyEventUsers, PartyEventMission, GameStartAt,
           GameStartWaitTime)
SERIALIZER(PartyEventMission, StageMission, TargetValue, MissionSteps, MissionEffectAssetPath, MissionEffectAttribute,
           CharaReactionType, OutGameAssetSuffix, Time)
SERIALIZER(PartyEventMissionStep, Step, TargetValue, PointBonus)

}

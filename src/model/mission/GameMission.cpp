/*
 * Lists the serialized members for fetching the missions, following one and receiving its reward.
 * The list request has an entry too, though it carries no members.
 */
#include "model/mission/GameMission.h"

namespace Orbwell::Net {

SERIALIZER(GameMissionListRequest)
SERIALIZER(GameMissionListResponse, DailyMissions, DailyCompleteMission, SpecialMissions, EventMissionGroups,
           EventMissionEventSpecialGroups, AdMission)
SERIALIZER(GameMissionActionRequest, MissionId)
SERIALIZER(GameMissionActionResponse, Action)
SERIALIZER(GameMissionReceiveRewardRequest, MissionId)
SERIALIZER(GameMissionReceiveRewardResponse, UserUpdateResource, TutorialMission, ResultRewardCharas, PresentCount,
           DialogMessage)

}

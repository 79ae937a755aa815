#include "model/event/teammatch/TeamMatchEventChallengeMission.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventChallengeMission, OrderNo, StageMission, MissionSteps, MyTeamProgressValue,
           RivalTeamProgressValue, MyMissionValue, StartAt, EndAt)
SERIALIZER(TeamMatchEventChallengeMissionStep, Step, TargetValue, TeamPoint, EventPoint)

}

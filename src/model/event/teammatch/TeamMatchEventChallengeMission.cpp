#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventChallengeMission, OrderNo, StageMission, MissionSteps, MyTeamProgressValue,
           RivalTeamProgressValue, MyMissionValue, StartAt, EndAt)
SERIALIZER(TeamMatchEventChallengeMissionStep, Step, TargetValue, TeamPoint, EventPoint)

Shared<TeamMatchEventChallengeMissionStep> TeamMatchEventChallengeMission::CurrentMissionStep() const {
    Shared<TeamMatchEventChallengeMissionStep> next;
    const int reached = MyTeamProgressValue ? MyTeamProgressValue->CurrentValue : 0;
    for (std::size_t i = 0; i < MissionSteps.size(); ++i)
        if (MissionSteps[i].TargetValue > reached && (!next || MissionSteps[i].Step < next->Step))
            next = MissionSteps.Share(i);
    return next;
}

}

/*
 * Tells when a challenge of a team match runs and what each team has gained in it. Both teams use
 * the same helpers, which differ only in the progress they are given: a step is cleared once the
 * progress has reached its target. The number of cleared steps then picks the team points, while
 * event points are summed over the cleared steps of the player's team.
 */
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "data/GlobalDataManager.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventChallengeMission, OrderNo, StageMission, MissionSteps, MyTeamProgressValue,
           RivalTeamProgressValue, MyMissionValue, StartAt, EndAt)
SERIALIZER(TeamMatchEventChallengeMissionStep, Step, TargetValue, TeamPoint, EventPoint)

using Mission = TeamMatchEventChallengeMission;
using MissionStep = TeamMatchEventChallengeMissionStep;

static DateTime ServerTime() { return Orbwell::GlobalDataManager::I()->Now(); }

bool Mission::IsOpened() const { return StartAt <= ServerTime(); }
bool Mission::IsOpening() const { return IsOpened() && ServerTime() < EndAt; }
bool Mission::IsEnded() const { return EndAt < ServerTime(); }

// ---- The steps. Without a progress a team works on none

Shared<MissionStep> Mission::StepAfter(const Shared<ProgressValue>& progress) const {
    // The lowest Step above the progress wins, whatever the order of the list. With targets 100,
    // 200 and 300 and a value of 200, the third is next; at 300 there is none.
    Shared<MissionStep> next;
    for (const auto& step : progress ? SharesOf(MissionSteps) : std::vector<Shared<MissionStep>>())
        if (step->TargetValue > progress->CurrentValue && (!next || step->Step < next->Step)) next = step;
    return next;
}

int Mission::StepsCleared(const Shared<ProgressValue>& progress) const {
    // Reads the progress without a test, so it may run only behind the null check below.
    const auto isCleared = [&](const MissionStep& step) { return step.TargetValue <= progress->CurrentValue; };
    return progress ? int(std::count_if(MissionSteps.begin(), MissionSteps.end(), isCleared)) : 0;
}

Shared<MissionStep> Mission::CurrentMissionStep() const { return StepAfter(MyTeamProgressValue); }
Shared<MissionStep> Mission::RivalCurrentMissionStep() const { return StepAfter(RivalTeamProgressValue); }
int Mission::ClearedStepCount() const { return StepsCleared(MyTeamProgressValue); }
int Mission::RivalClearedStepCount() const { return StepsCleared(RivalTeamProgressValue); }

// Adds up: steps worth 10, 20 and 30 give 30 once two are cleared.
int Mission::AcquiredEventPoint() const {
    int points = 0;
    for (const MissionStep& step : MissionSteps)
        if (MyTeamProgressValue && step.TargetValue <= MyTeamProgressValue->CurrentValue) points += step.EventPoint;
    return points;
}

// Takes one step's points, not a sum: two cleared steps read MissionSteps[1]. The count serves as
// a place in the list, so the steps must be listed from the lowest target up.
int Mission::TeamPointAfter(int steps) const { return steps < 1 ? 0 : MissionSteps[std::size_t(steps - 1)].TeamPoint; }

}

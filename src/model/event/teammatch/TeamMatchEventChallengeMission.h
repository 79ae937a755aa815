#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ProgressValue;
struct StageMissionInGame;
struct TeamMatchEventChallengeMissionStep;

struct TeamMatchEventChallengeMission : Model<TeamMatchEventChallengeMission> {
    int OrderNo = 0;
    Shared<StageMissionInGame> StageMission;
    List<TeamMatchEventChallengeMissionStep> MissionSteps;
    Shared<ProgressValue> MyTeamProgressValue;
    Shared<ProgressValue> RivalTeamProgressValue;
    int MyMissionValue = 0;
    DateTime StartAt;
    DateTime EndAt;

    // ---- By the server's clock. In the second of its end it is neither running nor over

    bool IsOpened() const;
    bool IsOpening() const;
    bool IsEnded() const;

    // ---- The steps: the first that a team has still to reach, or none, and how many it has cleared

    Shared<TeamMatchEventChallengeMissionStep> CurrentMissionStep() const;
    Shared<TeamMatchEventChallengeMissionStep> RivalCurrentMissionStep() const;
    int ClearedStepCount() const;
    int RivalClearedStepCount() const;

    // ---- What they have brought. The last step counts for the team, and each for the player

    int AcquiredEventPoint() const;
    int MyTeamAcquiredTeamPoint() const { return TeamPointAfter(ClearedStepCount()); }
    int RivalTeamAcquiredTeamPoint() const { return TeamPointAfter(RivalClearedStepCount()); }

private:
    Shared<TeamMatchEventChallengeMissionStep> StepAfter(const Shared<ProgressValue>& progress) const;
    int StepsCleared(const Shared<ProgressValue>& progress) const;
    int TeamPointAfter(int steps) const;
};

struct TeamMatchEventChallengeMissionStep : Model<TeamMatchEventChallengeMissionStep> {
    int Step = 0;
    int TargetValue = 0;
    int TeamPoint = 0;
    int EventPoint = 0;
};

}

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

    // The first that the player's team has still to reach, or none.
    Shared<TeamMatchEventChallengeMissionStep> CurrentMissionStep() const;
};

struct TeamMatchEventChallengeMissionStep : Model<TeamMatchEventChallengeMissionStep> {
    int Step = 0;
    int TargetValue = 0;
    int TeamPoint = 0;
    int EventPoint = 0;
};

}

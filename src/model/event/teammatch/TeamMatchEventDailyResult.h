#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct TeamMatchEventDailyResult : Model<TeamMatchEventDailyResult> {
    int ChallengePoint = 0;
    int RankPoint = 0;
    List<int> MissionSteps;
};

}

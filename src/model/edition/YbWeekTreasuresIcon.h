#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(MissionState, int, NotAchieved = 0, Achieved = 1, Received = 2)

struct YbWeekTreasuresIcon : Model<YbWeekTreasuresIcon> {
    bool Reddot = false;
    int State = 0;
    std::string TrailerUrl;
};

}

/*
 * Carries the treasures icon's red dot, state and trailer address.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct YbWeekTreasuresIcon : Model<YbWeekTreasuresIcon> {
    bool Reddot = false;
    int State = 0;
    std::string TrailerUrl;
};

}

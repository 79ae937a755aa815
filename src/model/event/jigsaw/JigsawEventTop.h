#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct JigsawEventTop : Model<JigsawEventTop> {
    std::string CharaIntervalInfo;         // who rests, see UserEventTeam::SetBreakTimeParam
    int CharaIntervalResetCoinAmount = 0;  // what it costs to end that
};

}

#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct TotalPointEventParam;

struct TotalPointEventTop : Model<TotalPointEventTop> {
    Shared<TotalPointEventParam> EventParam;
};

struct TotalPointEventParam : Model<TotalPointEventParam> {
    int ResetCoinAmount = 0;        // what it costs to end a pomm's rest
    std::string CharaIntervalInfo;  // who rests, see UserEventTeam::SetBreakTimeParam
};

}

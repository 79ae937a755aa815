#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AdventureEventStageInfo;
struct EventCommunicateInfo;

struct AdventureEventTop : Model<AdventureEventTop> {
    std::string CharaIntervalInfo;                           // who rests, see UserEventTeam::SetBreakTimeParam
    int CharaIntervalResetCoinAmount = 0;                    // what it costs to end that
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;  // what friends have sent
    Shared<AdventureEventStageInfo> StageInfo;               // its rewards, and how far the player is
};

}

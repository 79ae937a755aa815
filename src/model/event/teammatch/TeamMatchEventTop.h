#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct EventCommunicateInfo;

struct TeamMatchEventTop : Model<TeamMatchEventTop> {
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;  // the cheers for the player
};

}

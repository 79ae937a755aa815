#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct InGameMissionProgress;

struct PartyProgress : Model<PartyProgress> {
    List<InGameMissionProgress> InGameMissionProgresses;
};

}

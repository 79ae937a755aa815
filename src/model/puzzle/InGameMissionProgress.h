#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// How far one member of a party is.
struct InGameMissionProgress : Model<InGameMissionProgress> {
    int UserId = 0;
    int MissionValue = 0;
    bool IsFinish = false;
    bool HasLostConnection = false;

    bool IsMyProgress() const;
    bool HasLostConnectionWithNoProgress() const { return HasLostConnection && MissionValue == 0; }
};

}

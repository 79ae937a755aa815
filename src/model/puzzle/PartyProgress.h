#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct InGameMissionProgress;

// How far the members of a party are with the mission that they share.
struct PartyProgress : Model<PartyProgress> {
    List<InGameMissionProgress> InGameMissionProgresses;

    int MissionValueSum() const;
    Shared<InGameMissionProgress> FindTargetUsersMissionProgress(int userId) const;
    std::vector<int> MvpUserIds() const;  // all who share the greatest value

    // ---- Only other editions call these

    // The member's value with those of all before it, or 0 for a stranger.
    int AccumulatedMissionValue(int userId) const;
};

}

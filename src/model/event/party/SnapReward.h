#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct SnapShot;

// Pictures of pomms that an event gives one after the other.
struct SnapReward : Model<SnapReward> {
    int EventId = 0;
    std::string SnapShotAsset;  // the scene in which they are taken
    List<int> PerformanceCharaIds;
    List<SnapShot> SnapShots;

    // ---- Only other editions call these

    Shared<SnapShot> GetCurrent() const;  // the last one that the player has; the first, if he has none
};

struct SnapShot : Model<SnapShot> {
    int Id = 0;
    int CharaId = 0;
    bool IsAcquired = false;
};

}

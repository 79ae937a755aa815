/*
 * Serializes an event's snapshots and finds the one to show now.
 */
#include "model/event/party/SnapReward.h"

namespace Orbwell::Net {

SERIALIZER(SnapReward, EventId, SnapShotAsset, PerformanceCharaIds, SnapShots)
SERIALIZER(SnapShot, Id, CharaId, IsAcquired)

Shared<SnapShot> SnapReward::GetCurrent() const {
    if (SnapShots.empty()) return nullptr;
    // Stops at the first one not acquired, so later ones behind a gap don't count. The max keeps a
    // count of 0 from wrapping round.
    std::size_t count = 0;
    while (count < SnapShots.size() && SnapShots[count].IsAcquired) ++count;
    return SnapShots.Share(std::max<std::size_t>(count, 1) - 1);
}

}

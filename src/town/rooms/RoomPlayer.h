#pragma once
#include "town/view/TownPlayer.h"

namespace Orbwell {

// The viewpoint of a room: along the wall, or close before something on it.
class RoomPlayer : public TownPlayer {
public:
    void ZoomIn(Vec3 place, float seconds, Action<> onComplete = {});  // also beyond the limits
    void ZoomOut(float seconds, Action<> onComplete = {});

    REFLECT(RoomPlayer, TownPlayer)
};

}

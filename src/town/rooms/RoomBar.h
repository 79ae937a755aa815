#pragma once
#include "core/util/Utility.h"
#include "outgame/hub/bar/SlidingBar.h"

namespace Orbwell {

// A bar that a room has of its own.
class RoomBar : public SlidingBar {
    void Init() override { InitBar(way < 0 ? Utility::SafeArea().bottom : -Utility::SafeArea().top, way); }

    float way = -200;  // out of view, upwards or down

    REFLECT(RoomBar, SlidingBar, way)
};

}

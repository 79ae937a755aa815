#pragma once
#include "core/Game.h"

namespace Orbwell {

// Makes the particles and models on and below its object a part of the UI that they are in: they are drawn just above
// their canvas, whichever order that has.
class DrawAboveCanvas : public Behaviour {
public:
    int offset = 1;  // below 0: behind it

protected:
    void OnEnable() override { Follow(); }
    void OnLateFrame() override { Follow(); }

private:
    void Follow();

    std::optional<int> order;  // that they have now

    REFLECT(DrawAboveCanvas, Behaviour, offset)
};

}

#pragma once
#include "core/Game.h"

namespace Orbwell {

// Lets a stage's marker wobble, for a template's events.
class StageControl : public Behaviour {
public:
    void Bound();

private:
    Vec3 punchScale{0.1f};

    REFLECT(StageControl, Behaviour, punchScale)
    METHODS(Bound)
};

}

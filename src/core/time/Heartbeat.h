#pragma once
#include "core/Game.h"

namespace Orbwell {

// Tells the server now and then that a stage is still being played.
class Heartbeat : public Behaviour {
protected:
    void OnFirstFrame() override { StartRoutine(Send()); }

private:
    Routine Send();

    REFLECT(Heartbeat, Behaviour)
};

}

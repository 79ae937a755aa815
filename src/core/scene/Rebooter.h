#pragma once
#include "core/Game.h"

namespace Orbwell {

// The whole of the reboot scene, in which nothing else lives: lets the loader come to rest, then boots again.
class Rebooter : public Behaviour {
protected:
    void OnFirstFrame() override { StartRoutine(Reboot()); }

private:
    Routine Reboot();
    virtual void CleanUp() {}  // while nothing loads

    REFLECT(Rebooter, Behaviour)
};

// The same, without what was downloaded or can be made again.
class CacheDeleter : public Rebooter {
    void CleanUp() override;
    REFLECT(CacheDeleter, Rebooter)
};

}

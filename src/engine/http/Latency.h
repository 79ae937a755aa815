#pragma once
#include "engine/object/World.h"

namespace Engine {

// How long files and the servers inside the program take to answer. A test makes them slow to see what a player can do
// to the game while it waits.
struct Latency : Service {
    static Latency& I() { return World::I().Get<Latency>(); }

    int frames = 2;          // a player must see that something is loading, but hardly wait
    int bytesPerSecond = 0;  // of all answers together; 0: they come at once
};

}

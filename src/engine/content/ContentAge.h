#pragma once
#include "engine/object/World.h"

namespace Engine {

// Counts the sets of bundles that have come to the device in this run. What closed bundles have left behind may refer
// to assets whose files have been replaced since, so only those of the same set take it over.
struct ContentAge : Service {
    int sets = 0;
};

}

#pragma once
#include "engine/flow/Action.h"
#include "engine/object/World.h"

namespace Engine {

class Bundle;

// A bundle may open well, and something in it turn out to be damaged only when it is first asked for. A placeholder
// stands in for that, and who can bring the file anew hears of it here.
struct BundleDamage : Service {
    Action<const Bundle&> onFound;
};

}

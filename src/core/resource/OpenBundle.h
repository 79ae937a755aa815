#pragma once
#include "engine/content/Bundle.h"

namespace Orbwell {

// Opens a bundle by its name, without an ending, and calls with it; with nothing when that can't be done, which has
// then been logged. To be started on whoever waits for it.
Engine::Routine OpenBundle(std::string name, Engine::Action<std::shared_ptr<Engine::Bundle>> onOpened);

}

#pragma once
#include "engine/app/Options.h"

namespace Engine {

// Starts a world as the options say, hands it to the game, and plays it until it is closed or its frames are over.
void Play(const Options& options, const Action<World&>& start);

}

#pragma once
#include "core/Game.h"

namespace Orbwell {

// Asks the player to rate the game, where the server wishes that and nothing else claims his attention. Each wish is
// tried once. It waits while `isBusy`, and `onOpened` hears when it has asked.
Routine OfferAppReview(std::function<bool()> isBusy, Action<> onOpened = {});

}

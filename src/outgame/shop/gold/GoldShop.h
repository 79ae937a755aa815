#pragma once
#include "core/Game.h"

namespace Orbwell {

// Over whatever is shown, to which the player comes back. `onClosed` runs in any case, also when nothing can be sold
// now.
void OpenGoldShop(Action<> onClosed);

}

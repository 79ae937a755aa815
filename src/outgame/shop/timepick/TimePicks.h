#pragma once
#include "core/Game.h"

namespace Orbwell {

// `onClosed` runs in any case.
void OpenTimePicks(Action<> onClosed);

}

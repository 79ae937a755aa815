#pragma once
#include "core/Game.h"

namespace Orbwell {

// `onReddot` hears how many days wait to be received, each time that one has been.
void OpenEgg(Action<int> onReddot);

}

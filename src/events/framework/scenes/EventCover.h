#pragma once
#include "core/Game.h"

namespace Orbwell {

// Nothing of a top's show is to be missed behind the screen that has told of the loading.
Routine UntilUncovered();

}

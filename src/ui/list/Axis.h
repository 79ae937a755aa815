#pragma once
#include "engine/Enum.h"

namespace Orbwell {

// Along which a list scrolls.
ENUM(Axis, int, Horizontal, Vertical)

}

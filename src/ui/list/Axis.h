#pragma once
#include "engine/reflect/Enum.h"

namespace Orbwell {

// Along which a list scrolls.
ENUM(Axis, int, Horizontal, Vertical)

}

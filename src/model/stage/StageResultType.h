/*
 * Names the three outcomes of a stage, counted from 1, so 0 is none of them.
 */
#pragma once
#include "core/Game.h"
#include "engine/reflect/Enum.h"

namespace Orbwell {

ENUM(StageResultType, int, Clear = 1, Fail, Continue)

}

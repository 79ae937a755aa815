/*
 * Gives the treasure and mission tutorials the same three states.
 */
#pragma once
#include "engine/reflect/Enum.h"

namespace Orbwell::Net {

ENUM(TutorialTreasureStatus, int, None, Now, Complete)
ENUM(TutorialMissionStatus, int, None, Now, Complete)

}

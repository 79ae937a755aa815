#pragma once
#include "ingame/stage/InGameParam.h"

namespace Orbwell {

// Asks the server for a stage, as the player's character would play it.
Ask<std::shared_ptr<InGameParam>> RequestStage(int stageId);

}

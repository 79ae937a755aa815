#pragma once
#include "ingame/stage/InGameParam.h"

namespace Orbwell {

// What `--stage` understands besides the ids of the map's stages.
constexpr int SCORE_ATTACK_SHORTCUT = 900;
constexpr int PARTY_SHORTCUT = 901;

// Does what the map would have done: asks the server for the stage.
Ask<Shared<InGameParam>> TakeShortcutToStage(int stageId);

}

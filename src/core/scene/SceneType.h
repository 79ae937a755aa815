#pragma once
#include "engine/reflect/Enum.h"

namespace Orbwell {

// The game's scenes. Each has the file and the root object of its name; the server counts them, too.
ENUM(SceneType, int, None, PrepareOpening, Opening, InGame, OutGame, Street, Map, InGamePuzzle, InGameResult, Parade,
     Event, EventTop, CollectionRoom, DecoViewer, MedalRoom, Campaign)

}

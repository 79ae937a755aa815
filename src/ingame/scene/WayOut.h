#pragma once
#include "outgame/scene/SceneOutGame.h"

// Where the out-game opens after a stage, be it finished or given up.
namespace Orbwell {

using WayOut = Shared<SceneOutGame::Param>;

WayOut WayToMap(Shared<SceneMapParam> map = {});
WayOut WayToEvent(int eventId);
void TakeWayOut(WayOut way);

}

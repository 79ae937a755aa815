#pragma once
#include "scenes/outgame/SceneOutGame.h"

// Where the out-game opens after a stage, be it finished or given up.
namespace Orbwell {

using WayOut = std::shared_ptr<SceneOutGame::Param>;

WayOut WayToMap(std::shared_ptr<SceneMapParam> map = {});
WayOut WayToEvent(int eventId);  // to the map where the program has no screens of events
void TakeWayOut(WayOut way);

}

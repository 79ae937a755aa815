/*
 * Builds the parameter with which the out-game scene opens, on the map or on an event, and changes
 * to that scene. Building a way changes nothing yet; TakeWayOut does.
 */
#include "ingame/scene/WayOut.h"
#include "core/scene/SceneManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/scene/EventSceneParams.h"

namespace Orbwell {

WayOut WayToMap(Shared<SceneMapParam> map) {
    const auto way = std::make_shared<SceneOutGame::Param>();
    way->subSceneType = SceneType::Map;
    // Without a map parameter a default one is made, so the map scene gets one in either case.
    way->subSceneParam = map ? std::move(map) : std::make_shared<SceneMapParam>();
    return way;
}

WayOut WayToEvent(int eventId) {
    const auto top = std::make_shared<SceneEventParam>();
    top->eventId = eventId;
    top->parentScene = SceneType::Event;
    const auto way = std::make_shared<SceneOutGame::Param>();
    way->subSceneType = SceneType::Event;
    way->subSceneParam = top;
    way->isCloseLoadingDialog = false;
    return way;
}

void TakeWayOut(WayOut way) {
    if (const auto scenes = SceneManager::I()) scenes->ChangeScene({SceneType::OutGame, true, std::move(way)});
}

}

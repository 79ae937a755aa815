/*
 * Starts a routine that waits for the map's attraction screen and then opens the event list there
 * with the given id.
 */
#include "events/framework/scenes/EventShortcut.h"
#include "core/scene/SceneManager.h"
#include "core/time/RoutineManager.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/attraction/EventGate.h"

namespace Orbwell {

static bool IsOnMap() {
    // Comes first, so that the map is asked for only when no change of sub-scene is working.
    if (!SceneManager::IsValid() || !SceneManager::I()->IsLoaded() || SceneManager::I()->IsSubSceneChangeWorking())
        return false;
    const auto map = SceneMap::Current();
    return map && map->IsOpend(MapState::ATTRACTION_TOP);
}

static Routine OpenFromMap(int eventId) {
    co_await Until(&IsOnMap);
    EventGate::OpenEventList(eventId);
}

void OpenEventFromTheStart(int eventId) { RoutineManager::Start(OpenFromMap(eventId)); }

}

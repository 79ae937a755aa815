#include "tutorial/WayOut.h"
#include "engine/draw/Camera.h"
#include "engine/object/World.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/control/Selectable.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/input/MapInput.h"
#include "town/street/StreetVisit.h"
#include "tutorial/marker/MapMarkers.h"
#include "tutorial/marker/TownMarkers.h"

namespace Orbwell {

template<class T>
static bool HasAny(bool (*isInReach)(const T&)) {
    return std::ranges::any_of(World::I().Root().FindComponents<T>(),
                               [=](const Ref<T>& found) { return isInReach(*found); });
}

static bool IsKeyInReach(const Selectable& key) { return bool(EventSystem::I().PlaceToPress(key)); }
static bool IsPlaceInReach(const WorldMarker& place) { return place.CheckClickable(); }

// What no screen has taken goes to the map.
static bool IsIconInReach(const MapIconMarker& icon) {
    const auto map = OutGameUI::ShownMap();
    if (!map || !icon.CheckClickable()) return false;
    const auto hit = EventSystem::I().HitAt(map->MapCamera()->WorldToScreen(icon.GetWorldPosition()));
    return hit && hit->FindComponentAbove<MapInput>();
}

bool HasWayOut() {
    return HasAny(&IsKeyInReach) || HasAny(&IsIconInReach) || (HasAny(&IsPlaceInReach) && StreetVisit::IsFree());
}

}

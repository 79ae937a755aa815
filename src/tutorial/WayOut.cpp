#include "tutorial/WayOut.h"
#include "engine/object/World.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/control/Selectable.h"
#include "town/street/StreetVisit.h"
#include "tutorial/marker/TownMarkers.h"

namespace Orbwell {

template<class T>
static bool HasAny(bool (*isInReach)(const T&)) {
    return std::ranges::any_of(World::I().Root().FindComponents<T>(),
                               [=](const Ref<T>& found) { return isInReach(*found); });
}

static bool IsKeyInReach(const Selectable& key) { return bool(EventSystem::I().PlaceToPress(key)); }
static bool IsPlaceInReach(const WorldMarker& place) { return place.CheckClickable(); }

bool HasWayOut() { return HasAny(&IsKeyInReach) || (HasAny(&IsPlaceInReach) && StreetVisit::IsFree()); }

}

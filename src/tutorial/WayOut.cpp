/*
 * Searches the living objects for anything that a tap would reach at this moment, so that
 * TutorialManager can tell a player who is stuck from one who merely taps beside things. Controls
 * are asked of the event system, markers in the world answer for themselves, and icons on the map
 * must also be what is hit where they appear. Downloads are asked about separately, as they may
 * still bring a way on.
 */
#include "tutorial/WayOut.h"
#include "assets/AssetBundleLoader.h"
#include "engine/draw/Camera.h"
#include "engine/object/World.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/control/Selectable.h"
#include "engine/ui/control/Slider.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/input/MapInput.h"
#include "tutorial/marker/MapMarkers.h"
#include "tutorial/marker/TownMarkers.h"

namespace Orbwell {

// The bar of a list leads nowhere.
static bool IsInReach(const Selectable& key) {
    return !dynamic_cast<const Scrollbar*>(&key) && EventSystem::I().PlaceToPress(key);
}
static bool IsInReach(const WorldMarker& place) { return place.CheckClickable(); }

// What no screen has taken goes to the map.
template<class Icon>
static bool IsInReach(const Icon& icon) {
    const auto map = OutGameUI::ShownMap();
    if (!map || !icon.CheckClickable()) return false;
    // An icon can be clickable and yet lie under a window, so what is hit at its place on the
    // screen must belong to the map's input.
    const Ref<GameObject> hit = EventSystem::I().HitAt(map->MapCamera()->WorldToScreen(icon.GetWorldPosition()));
    return hit && hit->FindComponentAbove<MapInput>();
}

template<class T>
static bool HasAny() {
    return std::ranges::any_of(World::I().Root().FindComponents<T>(),
                               [](const Ref<T>& found) { return IsInReach(*found); });
}

bool HasWayOut() {
    return HasAny<Selectable>() || HasAny<WorldMarker>() || HasAny<MapIconMarker>() || HasAny<EventTriggerMarker>();
}

bool IsWayComing() {
    const auto loader = AssetBundleLoader::I();
    // Without a loader nothing counts as coming, and those who wait count their time in full.
    return loader && loader->HasLoading();
}

}

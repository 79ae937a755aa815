#pragma once
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "town/street/StreetManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/view/TownCameraManager.h"

// Where on the screen the house of that slot is, or its plot.
inline Engine::Vec2 PlaceOfHouse(int slot) {
    const auto street = Orbwell::StreetManager::I();
    const auto house = street->Building()->GetObjectByPosition(slot);
    const Engine::Vec3 foot = house->Object().Transform().WorldPosition();
    return Engine::Vec2(street->Camera()->Main()->WorldToScreen((foot + house->TopPos()) / 2.f));
}

/*
 * Plants scenery at the places on a turning drum and draws another piece each time a place comes
 * up again. OnLoaded plants first and then lets each location collect its children, so that what
 * is planted is among them. From then on every late frame compares the heights of the place and
 * the drum's middle.
 */
#include "events/drumbackground/RoundBgController.h"
#include "core/log/Debug.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"

namespace Orbwell {

float RoundBgPlantingObjData::GetElevationY(std::size_t entry) const {
    const PlantingObjInfo& info = obj.at(entry);
    // An override counts only above zero: with elevationY 5, an override of 7 gives 7, but 0 or -2
    // gives 5.
    return info.ovarrideElevation && info.ovarrideElevationY > 0 ? info.ovarrideElevationY : elevationY;
}

// ---- Planting

static void Plant(const PlantingObjInfo& info, GameObject& locator, float height) {
    for (const auto& original : info.resourceObj) {
        if (!original) continue;
        GameObject& planted = Utility::InstantiateSceneObject(*original, locator, false);
        Transform& place = planted.Transform();
        place.position = {0, height, 0};
        place.rotation = FromEuler({0, 180, 0});
        place.scale = Vec3(1);
        planted.SetLayerOfAll(locator.layer);
    }
}

void RoundBgController::OnLoaded(const RoundBgPlantingObjData& data) {
    cacheLocation.clear();
    for (std::size_t i = 0; i < objLocator.size(); ++i) {
        // An empty locator is left out, so cacheLocation can be shorter than objLocator and their
        // indices may differ.
        if (!objLocator[i]) {
            Debug::LogError("[Round Bg] Locator is null ! ( index = {0} )", i);
            continue;
        }
        GameObject& locator = objLocator[i]->Object();
        // The common height is the least: with 5, an override of 3 still plants at 5.
        for (std::size_t entry = 0; entry < data.obj.size(); ++entry)
            if (locator.name.find(data.obj[entry].locatorSuffix) != std::string::npos)
                Plant(data.obj[entry], locator, std::max(data.GetElevationY(entry), data.elevationY));
        cacheLocation.push_back(AddComponentIfNotExists<RoundBgPlantingLocation>(locator));
        cacheLocation.back()->Init(portRoot);
    }
}

void RoundBgController::OnLateFrame() {
    for (const auto& location : cacheLocation)
        if (location) location->UpdateCheckRotate();
}

// ---- A place

void RoundBgPlantingLocation::Init(Ref<Transform> centre) {
    centerRoot = centre;
    cachePlantingObj = Object().Children();
    cacheTransform = cachePlantingObj.empty() ? Object().Transform() : cachePlantingObj.front()->Transform();
    SetActiveRand(true);
}

void RoundBgPlantingLocation::SetActiveRand(bool active) {
    activeObj = active;
    // The -1 matches no index, so below the middle nothing is shown.
    const int shown = active ? Utility::NewRandom().Range(0, int(cachePlantingObj.size())) : -1;
    for (int i = 0; i < int(cachePlantingObj.size()); ++i) SetActiveCheck(cachePlantingObj[std::size_t(i)], i == shown);
}

void RoundBgPlantingLocation::UpdateCheckRotate() {
    if (!centerRoot || !cacheTransform) return;
    const bool isAbove = cacheTransform->WorldPosition().y > centerRoot->WorldPosition().y;
    // Acts only on a change of side, or a new piece would be drawn every frame.
    if (isAbove != activeObj) SetActiveRand(isAbove);
}

// ---- The turn

void RoundBgRotate::PlayRotate() {
    if (turning.IsActive()) return;
    // -360 degrees looks the same as 0, so the endless loop restarts without a jump.
    turning = TweenFromTo(this, 0.f, -360.f, duration,
                          [this](const float& angle) { cachedTransform->SetEulerAngles({angle, 0, 0}); })
                  .SetEase(Ease::Linear)
                  .SetLoops(-1);
}

}

#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "engine/template/Templates.h"
#include "engine/tween/Tween.h"

// Scenery on a drum that turns below the view, so that it rolls past without end. What stands at a place there changes
// whenever that is out of sight.
namespace Orbwell {

struct PlantingObjInfo {
    std::string locatorSuffix;  // at all places whose name has it
    std::vector<Template<GameObject>> resourceObj;
    bool ovarrideElevation = false;
    float ovarrideElevationY = 0;

    FIELDS(locatorSuffix, resourceObj, ovarrideElevation, ovarrideElevationY)
};

class RoundBgPlantingObjData : public Asset {
public:
    std::vector<PlantingObjInfo> obj;
    float elevationY = 0;  // from the axis to the surface

    float GetElevationY(std::size_t entry) const;

    REFLECT(RoundBgPlantingObjData, Asset, obj, elevationY)
};

// A place on the drum. It shows one of the things below it at a time, while it is in the upper half.
class RoundBgPlantingLocation : public Behaviour {
public:
    void Init(Ref<Transform> centre);
    void UpdateCheckRotate();

private:
    void SetActiveRand(bool active);

    Ref<Transform> cacheTransform, centerRoot;
    std::vector<Ref<GameObject>> cachePlantingObj;
    bool activeObj = false;

    REFLECT(RoundBgPlantingLocation, Behaviour)
};

class RoundBgRotate : public Behaviour {
public:
    void PlayRotate();  // unless it does already

private:
    Ref<Transform> cachedTransform;  // turns about its x axis
    float duration = 35;             // of one turn
    Tween turning;

    REFLECT(RoundBgRotate, Behaviour, cachedTransform, duration)
};

class RoundBgController : public Behaviour {
public:
    void OnLoaded(const RoundBgPlantingObjData& data);
    void PlayRotate() { bgRotate->PlayRotate(); }

private:
    void OnLateFrame() override;

    std::vector<Ref<Transform>> objLocator;  // on the axis, turned to where they are on the surface
    Ref<RoundBgRotate> bgRotate;
    Ref<Transform> portRoot;  // the middle of the drum

    std::vector<Ref<RoundBgPlantingLocation>> cacheLocation;

    REFLECT(RoundBgController, Behaviour, objLocator, bgRotate, portRoot)
};

}

/*
 * Switches one directional light between presets that are looked up by type. The current type is
 * kept apart from a stack of earlier ones: a screen pushes, changes the light, and later changes
 * back to what it pops, and Hold bundles these steps. Applying a preset directly leaves both the
 * type and the stack alone.
 */
#include "core/view/LightManager.h"
#include "engine/draw/Model.h"

namespace Orbwell {

void LightData::ApplyTo(Light& light) const {
    light.color = directionalLightColor;
    light.intensity = intensity;
    light.ambient = ambientLightColor;
    light.Object().Transform().SetEulerAngles(localRotation);
}

void LightManager::ChangeSceneLight(SceneLightType type) {
    currentLightType = type;
    ApplyDirectionalLight(GetLightData(type));
}

const LightData& LightManager::GetLightData(SceneLightType type) const {
    static const LightData plain;
    const auto found = std::ranges::find(lightDataList, type, &LightData::lightType);
    if (found != lightDataList.end()) return *found;
    return lightDataList.empty() ? plain : lightDataList.front();
}

void LightManager::ApplyDirectionalLight(const LightData& data) {
    if (directionalLight) data.ApplyTo(*directionalLight);
}

Guard LightManager::Hold(SceneLightType type) {
    PushCurrentLightType();
    ChangeSceneLight(type);
    // The type is popped only when the guard is given back, so nested holds must end in reverse
    // order, or they restore each other's types.
    return Guard({this, [this] { ChangeSceneLight(PopLightType()); }});
}

SceneLightType LightManager::PopLightType() {
    if (lightTypeStack.empty()) {
        LogError("[LightManager->Pop()] no light type has been pushed");
        return SceneLightType::UI;
    }
    const SceneLightType type = lightTypeStack.back();
    lightTypeStack.pop_back();
    return type;
}

void LightManager::OverrideLightData(const LightData& data) {
    if (data.lightType != SceneLightType::EventStageSelectShotPomm) return;
    // GetLightData takes the first match, so an old preset left in the list would hide the new
    // one.
    std::erase_if(lightDataList, [&](const LightData& old) { return old.lightType == data.lightType; });
    lightDataList.push_back(data);
}

void ExternalLightSetting::OnWake() {
    if (const auto own = Object().GetComponent<Light>()) light.ApplyTo(*own);
}

}

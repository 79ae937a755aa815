#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/flow/Guard.h"

namespace Engine {
class Light;
}

namespace Orbwell {

// What the models on the screen are lit for.
ENUM(SceneLightType, int, UI, InGame, Street, StageSelectShotPomm, DizuDad, FriendQuestRequest, DizuDadBubble, Mission,
     Parade, MyPomm, TreasureCutScene, ScoreAttack, GachaUI, BattleEvent, EventStageSelectShotPomm, Max)

struct LightData {
    SceneLightType lightType = SceneLightType::UI;
    Vec3 localRotation{0};  // in degrees
    Color directionalLightColor = WHITE;
    Color ambientLightColor = WHITE;
    float intensity = 1;

    void ApplyTo(Light& light) const;

    FIELDS(lightType, localRotation, directionalLightColor, ambientLightColor, intensity)
};

// Owns the one light of the game. A screen that wants its own pushes the present type, changes the light, and when it
// closes changes it back to what it pops.
class LightManager : public Singleton<LightManager> {
public:
    using LightData = Orbwell::LightData;

    Ref<Light> DirectionalLight() const { return directionalLight; }
    SceneLightType CurrentSceneLightType() const { return currentLightType; }

    void ChangeSceneLight(SceneLightType type);
    Guard Hold(SceneLightType type);  // until it is given back
    void PushCurrentLightType() { lightTypeStack.push_back(currentLightType); }
    SceneLightType PopLightType();  // changes no light

    // A type without a preset has that of the UI.
    const LightData& GetLightData(SceneLightType type) const;

    // Without changing the type.
    void ApplyDirectionalLight(const LightData& data);

    // For the preset that differs from event to event, and no other.
    void OverrideLightData(const LightData& data);

private:
    void Init() override { ChangeSceneLight(currentLightType); }

    Ref<Light> directionalLight;
    std::vector<LightData> lightDataList;  // the first one is for the UI
    SceneLightType currentLightType = SceneLightType::UI;
    std::vector<SceneLightType> lightTypeStack;

    REFLECT(LightManager, Behaviour, Optional(directionalLight), lightDataList, currentLightType)
};

// Lights its own object's light, for scenes that bring one along.
class ExternalLightSetting : public Behaviour {
protected:
    void OnWake() override;

private:
    LightData light;

    REFLECT(ExternalLightSetting, Behaviour, light)
};

}

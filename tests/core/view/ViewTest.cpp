/*
 * Checks two helpers of the view: LightManager, which sets a light from a list of data by type and
 * keeps a stack of types to return to, and CameraToMatchThinScreen, which widens the camera's
 * angle on tall screens.
 */
#include "TestWorld.h"
#include "core/view/CameraToMatchThinScreen.h"
#include "core/view/LightManager.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"

using namespace Orbwell;

namespace {

using ViewTest = TestWorld;

TEST_F(ViewTest, AScreenLightsItsModelsAndGivesTheLightBack) {
    // The first entry names no type and serves as UI, the type the screen starts with.
    world.templates.Describe("Lit", R"({"Light": {}, "LightManager": {"directionalLight": "", "lightDataList": [
        {"intensity": 0.5}, {"lightType": "InGame", "intensity": 2, "directionalLightColor": "red", "localRotation": [45, 0, 0]}
    ]}})");
    const auto lights = Instantiate("Lit", scene).GetComponent<LightManager>();
    const Light& light = *lights->DirectionalLight();
    EXPECT_EQ(light.intensity, 0.5f);

    lights->PushCurrentLightType();
    lights->ChangeSceneLight(SceneLightType::InGame);
    EXPECT_EQ(light.intensity, 2);
    EXPECT_EQ(light.color, Color(1, 0, 0, 1));
    EXPECT_NEAR(light.Object().Transform().EulerAngles().x, 45, 0.01);
    lights->ChangeSceneLight(lights->PopLightType());
    EXPECT_EQ(light.intensity, 0.5f);

    // The stack is empty by now, so Pop reports an error and falls back to UI.
    EXPECT_EQ(lights->PopLightType(), SceneLightType::UI);
    EXPECT_EQ(TakeError(), "[LightManager->Pop()] no light type has been pushed");

    // Only the second of these types accepts an override; for Street the call changes nothing.
    for (const SceneLightType type : {SceneLightType::Street, SceneLightType::EventStageSelectShotPomm}) {
        lights->OverrideLightData({.lightType = type, .intensity = 7});
        EXPECT_EQ(lights->GetLightData(type).intensity == 7, type == SceneLightType::EventStageSelectShotPomm);
    }
}

TEST_F(ViewTest, ACameraSeesMoreOnThinnerScreens) {
    Device::I().screenSize = {640, 1136 * 1.2f};
    auto& camera = scene.AddChild("Camera").AddComponent<Camera>();
    auto& fit = camera.Object().AddComponent<CameraToMatchThinScreen>();
    EXPECT_FALSE(fit.IsEnabled());
    // Rates above 1 are cut to 1.
    fit.InitCamera(5);
    EXPECT_EQ(fit.Rate(), 1);
    fit.InitCamera(0.5f);
    // A negative rate leaves the 0.5 in place. The screen is 20 percent taller than 640 by 1136,
    // half of that counts, and 60 degrees become 60 * 1.1 = 66.
    fit.InitCamera(-1);
    Frames(2);
    EXPECT_NEAR(camera.fieldOfView, 66, 0.01f);
}

}

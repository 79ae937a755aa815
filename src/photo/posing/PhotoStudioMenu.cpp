/*
 * Drives a sliding menu for the colour, strength and direction of the light on the photo. Its
 * settings act on the one directional light of LightManager, and the lamp model mirrors that
 * light: the size of its ray shows the strength, its rotation the direction. The colour is kept in
 * photoColor and pushed to the light by ApplyColor, while the two Sync methods read strength and
 * direction back from the light, so they have to run after it has changed.
 */
#include "photo/posing/PhotoStudioMenu.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "engine/draw/Model.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Slider.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

constexpr float MenuMoveDistance = 450, SLIDE_TIME = 0.2f;
constexpr const char* PhotoMenuTweenId = "PhotoMenuTweenId";
constexpr const char* LightLampAssetBundleName = "photostudio/light_lamp";
constexpr float LightStrengthMax = 3;
constexpr float SEE_THROUGH = 0.15f;
constexpr Vec3 LAMP_TO_LIGHT{90, 0, 0};  // the lamp shines upwards, the light ahead

static Light& TheLight() { return *LightManager::I()->DirectionalLight(); }
static const LightData& UsualLight() { return LightManager::I()->GetLightData(SceneLightType::UI); }

// ---- The menu itself

void PhotoStudioMenu::OpenMenu() {
    if (isOpenMenu) return;
    OnChangeTabColor();
    isOpenMenu = true;
    Slide();
}

void PhotoStudioMenu::HideMenu() {
    // The exchange closes the menu and tells whether it was open, so a second call doesn't slide
    // again.
    if (std::exchange(isOpenMenu, false)) Slide();
}

void PhotoStudioMenu::Slide() {
    KillTweens(PhotoMenuTweenId);
    const float height = isOpenMenu ? 0 : -MenuMoveDistance;
    // Shown in both directions, so that the way down is seen too. The callback reads isOpenMenu
    // only when the slide ends, and then hides a closed menu.
    Show(true);
    AnchoredMoveTo(Rectangle(), {Rectangle().position.x, height}, SLIDE_TIME)
        .SetId(PhotoMenuTweenId)
        .OnComplete({this, [this] { Show(isOpenMenu); }});
}

// Below a notched screen's safe part there is room from which it would peep.
void PhotoStudioMenu::Show(bool isShown) {
    group->alpha = isShown ? 1 : 0;
    group->blocksTouches = isShown;
}

void PhotoStudioMenu::OnTapMenu() {
    PlaySE(SE_ID::TAP_CLOSE);
    // Taps during a slide change nothing. Direct calls of OpenMenu and HideMenu can still reverse
    // it, since Slide ends the running tween first.
    if (IsTweening(PhotoMenuTweenId)) return;
    if (isOpenMenu) HideMenu();
    else OpenMenu();
}

void PhotoStudioMenu::SelectTab(bool isColor) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ColorTab->isInteractable = !isColor;
    rotateTab->isInteractable = isColor;
    colorRoot->SetActive(isColor);
    rotateRoot->SetActive(!isColor);
}

void PhotoStudioMenu::OnMoveTouch() {
    if (isOpenMenu) group->alpha = SEE_THROUGH;
}

void PhotoStudioMenu::OnEndTouch() {
    if (isOpenMenu) group->alpha = 1;
}

// Afterwards it shows what is in force.
void PhotoStudioMenu::SetIgnoreChangeValue(bool ignore) {
    isIgnoreChangeSliderVaule = ignore;
    if (ignore) return;
    // Slider changes left photoColor alone while they were ignored, so it still holds the colour
    // to go back to.
    SetColor(photoColor);
    SyncLightStorangth();
    SyncLightRotate();
}

// ---- The colour

// Each slider tells of its change, and the light changes once.
void PhotoStudioMenu::SetColor(ColorHSV color) {
    photoColor = color;
    // While this is set ChangePhotoColor returns at once, so a slider that limits its value can't
    // write it back into photoColor.
    isSettingPreset = true;
    brightnessSlider->SetValue(color.V);
    colorSlider->SetValue(color.H);
    seturationSlider->SetValue(color.S);
    isSettingPreset = false;
    ApplyColor();
}

// The part must belong to photoColor, because ApplyColor takes the colour from there.
void PhotoStudioMenu::ChangePhotoColor(float& part, float value) {
    if (isIgnoreChangeSliderVaule || isSettingPreset) return;
    part = value;
    ApplyColor();
}

void PhotoStudioMenu::ApplyColor() { TheLight().color = HSV2RGB(photoColor); }

void PhotoStudioMenu::ChooseColor(ColorHSV color) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SetColor(color);
}

// These three change the colour only; the two lamp presets below also set strength and direction.
void PhotoStudioMenu::OnChangeColorNight() { ChooseColor({.H = 0.65f, .S = 0.6f, .V = 0.3f}); }
void PhotoStudioMenu::OnChangeColorSettingSun() { ChooseColor({.H = 0.1f, .S = 0.3f, .V = 0.9f}); }
void PhotoStudioMenu::OnChangeColorCloudy() { ChooseColor({.H = 0.6f, .S = 0.15f, .V = 0.8f}); }

void PhotoStudioMenu::OnChangeFuorescentLight() {
    ChooseColor({.H = 0.5f, .S = 0.15f, .V = 0.85f});
    SetLamp(1.15f, {38, 25, 0});
}

void PhotoStudioMenu::OnChangeIncandescentLight() {
    ChooseColor({.H = 0.1f, .S = 0.5f, .V = 0.8f});
    SetLamp(1.5f, {40, 20, 0});
}

void PhotoStudioMenu::OnChangeColorReset() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ColorReset();
}

// White, and otherwise as it shines on the UI.
void PhotoStudioMenu::ColorReset() {
    LightManager::I()->ApplyDirectionalLight(UsualLight());
    // A slider value of 1 means the usual strength, so if the slider reports it, the light gets
    // the usual intensity again.
    lightStrengthSlider->SetValue(1);
    // After the usual light is applied, so that white replaces the colour which that may have
    // brought.
    SetColor({.V = 1});
    SyncLightStorangth();
    SyncLightRotate();
}

// ---- The lamp

void PhotoStudioMenu::LoadAsset() {
    if (lamp) return;
    const auto show = [this](Ref<GameObject> original) {
        // Two loads can be under way before the first is done, so the lamp is checked again here
        // and a second one isn't made.
        if (!original || lamp) return;
        lamp = Utility::InstantiateSceneObject(*original, lightModelRoot->Object());
        lamp->AddComponent<DrawAboveCanvas>();
        lightModelRay = lamp->Find("Ray");
        // The strength may have changed while there was no ray to show it.
        SyncLightStorangth();
    };
    AssetBundleLoader::I()->Load<GameObject>(LightLampAssetBundleName, {this, show}, {}, {.isOptional = true});
}

// How strong it is, where the usual light is 1: a model that gets much more of it is white.
static void SetStrength(float strength) { TheLight().intensity = strength * UsualLight().intensity; }
// The inverse of SetStrength: with a usual intensity of 0.8, a strength of 1.5 sets 1.2, and 1.2 /
// 0.8 reads back as 1.5.
static float Strength() { return TheLight().intensity / UsualLight().intensity; }

void PhotoStudioMenu::SetLamp(float strength, Vec3 direction) {
    SetStrength(strength);
    TheLight().Object().Transform().SetEulerAngles(direction);
    SyncLightStorangth();
    SyncLightRotate();
}

void PhotoStudioMenu::OnChangeLightStrangth(float value) {
    if (isIgnoreChangeSliderVaule) return;
    SetStrength(value);
    SyncLightStorangth();
}

void PhotoStudioMenu::SyncLightStorangth() {
    // The usual light, 1, gives the ray a third of its full size, and 3 gives all of it.
    if (lightModelRay) lightModelRay->Transform().scale = Vec3(Strength() / LightStrengthMax);
}

void PhotoStudioMenu::SyncLightRotate() {
    const Quat light = TheLight().Object().Transform().WorldPlacement().rotation;
    // The fixed quarter turn stands on the right, so it acts on the model before the light's
    // rotation does. The lamp keeps its position.
    lightModelRoot->SetWorldPose(lightModelRoot->WorldPosition(), light * FromEuler(LAMP_TO_LIGHT));
}

void PhotoStudioMenu::SetLightModelActive(bool isShown) { lightModelRoot->Object().SetActive(isShown); }

void PhotoStudioMenu::OnDrag(Pointer& pointer) {
    if (isIgnoreChangeSliderVaule || !lamp || !rotateRoot->IsActive()) return;
    Transform& light = TheLight().Object().Transform();
    // Multiplied from the left, the drag turns the light about the axes of the world, one degree
    // for each pixel, whichever way it already points.
    light.SetWorldPose(light.WorldPosition(),
                       FromEuler({pointer.delta.y, -pointer.delta.x, 0}) * light.WorldPlacement().rotation);
    SyncLightRotate();
}

}

/*
 * Converts points and widths between the world, the screen and the UI camera, and fades the blur
 * in and out. Widths rest on the view height that OnWake works out for a distance of 1. ShowBlur
 * and HideBlur both go through Blur, which kills the running fade before it starts the next.
 */
#include "town/view/TownCameraManager.h"
#include "core/Constant.h"
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "ui/filter/GaussBlur.h"

namespace Orbwell {

constexpr float BLUR_MAX_RESOLUTION = 2;
constexpr float BLUR_SHOW_TIME = 0.15f;
constexpr float BLUR_HIDE_TIME = 0.12f;

static_assert(TownCameraManager::NonBlurLayer == Constant::LAYER_MASK_3D);

void TownCameraManager::OnWake() { frustumHeightBase = 2 * std::tan(glm::radians(mainCamera->fieldOfView) / 2); }

float TownCameraManager::ScreenToWorldWidthRate(float worldZ) const {
    const float distance = worldZ - mainCamera->Object().Transform().WorldPosition().z;
    // Height times aspect is the width of the view, shared out among the pixels. A base of 1.155
    // (60 degrees) at distance 10, with aspect 0.5 and 1000 pixels, gives about 0.0058 units for
    // each.
    return frustumHeightBase * distance * mainCamera->Aspect() / mainCamera->PixelSize().x;
}

bool TownCameraManager::IsPointInMainCamera(Vec3 point) const {
    const float x = mainCamera->WorldToScreen(point).x;
    return x >= 0 && x <= mainCamera->PixelSize().x;
}

Vec3 TownCameraManager::GetWorld3DToUISpace(Vec3 point) const {
    const Vec3 place = uiCamera->ViewportToWorld(mainCamera->WorldToViewport(point));
    return {place.x, place.y, 0};
}

// ---- The blur

void TownCameraManager::ShowBlur(Action<> onComplete) {
    Blur(true, 0, BLUR_MAX_RESOLUTION, BLUR_SHOW_TIME, std::move(onComplete));
}

void TownCameraManager::HideBlur(Action<> onComplete) {
    // Starts from the strength reached so far, so hiding halfway through a show doesn't jump.
    Blur(false, blur->NowResolution(), 0, BLUR_HIDE_TIME, std::move(onComplete));
}

void TownCameraManager::Blur(bool shown, float from, float to, float seconds, Action<> onComplete) {
    blurring.Kill();
    isBlur = shown;
    // Listeners hear of the change before the fade begins, with IsBlur already up to date.
    onBlur(shown);
    blurring = TweenFromTo(this, from, to, seconds, [this](float strength) { blur->SetResolution(strength); })
                   .SetEase(Ease::OutCubic)
                   .OnComplete(std::move(onComplete));
}

}

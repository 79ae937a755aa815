/*
 * Places and moves the map's camera, answers what it sees, and switches the blur and the
 * characters' camera. InitCamera picks the resting z from the screen's shape, and the distance,
 * the pull-back and the view height are all worked out from that stored value, so it has to run
 * before them. ShowBlur and HideBlur share one component on the map camera's object. The last part
 * turns the stage select and score attack objects on and off.
 */
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/guideevent/MapGuideEvent.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "platform/share/ShareManager.h"
#include "ui/filter/GaussBlur.h"

namespace Orbwell {

constexpr float PLANE_Z = 10;
constexpr float CAMERA_POSITION_Z = -2.4f;
constexpr float GALAXY_S8_CAMERA_POSITION_Z = -4.5f;  // farther away, so that thin screens see the whole width
constexpr float THIN_SCREEN = 0.5f;                   // width for height

// The pull-back
constexpr float CAMERA_TWEEN_POSITION_Z = 1.4f;
// In seconds.
constexpr float CAMERA_DURATION = 2;

constexpr int SHARE_VIEW_IN_CASTLE = 4;
constexpr int SHARE_VIEW_OUTSIDE = 5;

// ---- The camera of the map

void MapManager::InitCamera() {
    const Vec2 screen = Device::I().screenSize;
    // The comparison is strict: 1080 x 2160 is exactly half as wide as high and keeps -2.4, while
    // 1080 x 2340 is thinner (1080 < 1170) and gets -4.5.
    cameraPositionZ = screen.x < THIN_SCREEN * screen.y ? GALAXY_S8_CAMERA_POSITION_Z : CAMERA_POSITION_Z;
}

void MapManager::SetEnableMapCamera(bool enable) { SetEnableCheck(mapCamera, enable); }
bool MapManager::GetEnableMapCamera() const { return mapCamera && mapCamera->IsEnabled(); }

void MapManager::SetCameraPosition(Vec3 position) { mapCamera->Object().Transform().position = position; }

void MapManager::MoveCamera(Vec3 position, float duration, Action<> onComplete) {
    // A zero duration sets the position at once and starts no tween; onComplete belongs to the
    // tween alone.
    if (duration == 0) SetCameraPosition(position);
    else LocalMoveTo(mapCamera->Object().Transform(), position, duration).OnComplete(std::move(onComplete));
}

// Puts the camera 1.4 nearer to the plane than at rest, at -1.0 or, on thin screens, -3.1.
// UICameraTween then draws it back from there.
void MapManager::PlaceForPullBack() { SetCameraPositionZ(cameraPositionZ + CAMERA_TWEEN_POSITION_Z); }

void MapManager::UICameraTween() {
    // A pull-back under way is left to finish. Starting again would make the camera jump back to
    // the near place.
    if (IsTweening(CAMERA_TWEEN_ID)) return;
    mapAttraction->ShowAnimation();
    PlaceForPullBack();
    LocalMoveTo(mapCamera->Object().Transform(), GetCameraDefaultPosition(), CAMERA_DURATION)
        .SetEase(Ease::OutCubic)
        .SetId(CAMERA_TWEEN_ID);
}

// ---- What it sees

float MapManager::CameraDistance() const { return PLANE_Z - cameraPositionZ; }

// Half the height seen on the map's plane: distance times the tangent of half the vertical angle.
// With 60 degrees and a distance of 12.4 that is about 7.16. It uses the resting z, so the result
// does not change during the pull-back.
float MapManager::GetCameraUnderPosition() const {
    return CameraDistance() * std::tan(glm::radians(mapCamera->fieldOfView) / 2);
}

// Takes a world position, not a screen one: it is projected to the screen and then taken back into
// the world at depth z along the same line of sight.
Vec3 MapManager::GetScreenToWorldPoint(Vec3 position, float z) const {
    return mapCamera->ScreenToWorld({Vec2(mapCamera->WorldToScreen(position)), z});
}

Vec3 MapManager::GetCameraRightPosition(float z) const { return mapCamera->ViewportToWorld({1, 0.5f, z}); }
Vec3 MapManager::GetCameraLeftPosition(float z) const { return mapCamera->ViewportToWorld({0, 0.5f, z}); }

// ---- The blur

void MapManager::ShowBlur(float resolution) {
    const auto blur = AddComponentIfNotExists<GaussBlur>(mapCamera->Object());
    // A fade begun by HideBlur has this same component as its target. Left running, it would lower
    // the new resolution and finally remove the blur.
    KillTweens(RefBase(blur));
    blur->SetEnabled(true);
    blur->SetResolution(resolution);
}

void MapManager::HideBlur(float duration) {
    const auto blur = mapCamera->Object().GetComponent<GaussBlur>();
    if (!blur) return;
    // Zero skips the fade and removes the component at once, as EnterStage needs before it changes
    // the scene.
    if (duration == 0) return blur->RemoveFromObject();

    TweenValue<float>(
        blur, [blur] { return blur->NowResolution(); }, [blur](float value) { blur->SetResolution(value); }, 0,
        duration)
        .OnComplete([blur] { blur->RemoveFromObject(); });
}

// ---- The camera of the pomms

void MapManager::AwakeCharaCamera() {
    SetCharaCameraEneble(false);
    // The depth is multiplied in place, so a second call would scale it again. The scale below is
    // assigned and can be set repeatedly.
    CameraScoreAttackRoot()->position.z *= Utility::GetAspectRatioCoeff();
    charaScaleRoot->scale = Vec3(Utility::GetShrinkScaleFromAspectRatio());
}

void MapManager::SetCharaCameraEneble(bool enable) { charaCamera->SetEnabled(enable); }
void MapManager::SetCharaCameraDepth(float depth) { charaCamera->depth = depth; }

// The stage select root is the parent of its object, while the score attack root is the object's
// own transform.
Ref<Transform> MapManager::CameraStageSelectRoot() const { return cameraStageSelectObject->Parent()->Transform(); }
Ref<Transform> MapManager::CameraScoreAttackRoot() const { return cameraScoreAttackObject->Transform(); }

void MapManager::SetStageSelectObjectEnable(bool enable) {
    // While an event has brought its own background model, that model is switched and the usual
    // stage select object is left as it is.
    SetActiveCheck(shown->eventBgModel ? Utility::ObjectOf(shown->eventBgModel) : cameraStageSelectObject, enable);
}

void MapManager::SetScoreAttackObjectEnable(bool enable) {
    SetActiveCheck(cameraScoreAttackObject, enable);
    if (const auto share = ShareManager::Instance()) share->Setup(enable ? SHARE_VIEW_IN_CASTLE : SHARE_VIEW_OUTSIDE);
}

}

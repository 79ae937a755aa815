/*
 * Gives a display its background and picture when it comes near the screen and takes them away
 * when it leaves, checked every frame once the room is prepared. Subclasses pass the names to Init
 * and can replace Load and Unload. Fingers change its scale, and a tap also stops the player's
 * movement.
 */
#include "town/rooms/RoomDisplay.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float SWELL_TIME = 0.04f;
// The viewport's x runs from 0 to 1 across the screen, so half a screen on either side is left for
// loading before the display comes into view.
constexpr float NEAR_LEFT = -0.5f, NEAR_RIGHT = 1.5f;  // in screens

void RoomDisplay::Init(std::string newBackground, std::string newPicture) {
    backgroundName = std::move(newBackground);
    pictureName = std::move(newPicture);
}

// ---- Its pictures

void RoomDisplay::OnFrame() {
    if (!RoomManager::I()->IsPrepared()) return;
    const float place = RoomManager::I()->Camera()->Main()->WorldToViewport(Object().Transform().WorldPosition()).x;
    const bool isNear = place > NEAR_LEFT && place < NEAR_RIGHT;
    // Only a change of side gets past this line. The flag flips before the loading has finished,
    // so Load isn't started again in each frame.
    if (isNear == std::exchange(isLoaded, isNear)) return;
    loading.Stop();  // what comes late would come twice
    if (isNear) RestartRoutine(loading, Load());
    else Unload();
}

Routine RoomDisplay::Load() {
    if (backgroundRoot) {
        const auto pattern = co_await LoadOptional<GameObject>(backgroundName);
        if (pattern.value) {
            background = Copy(*pattern.value, backgroundRoot->Object());
            background->SetLayerOfAll(Object().layer);
        }
    }
    co_await LoadSprite(displaySpriteRenderer, pictureName);
}

Routine RoomDisplay::LoadSprite(Ref<SpriteRenderer> renderer, std::string name) {
    if (!renderer || name.empty()) co_return;
    renderer->sprite = (co_await LoadOptional<Sprite>(name)).value;
}

void RoomDisplay::Unload() {
    // The field is emptied in the same step, so Background() no longer hands out an object that is
    // being destroyed.
    Utility::DestroySceneObject(std::exchange(background, nullptr));
    if (displaySpriteRenderer) displaySpriteRenderer->sprite = nullptr;
}

// ---- Fingers

void RoomDisplay::SetColliderEnabled(bool enabled) {
    if (displayCollider) displayCollider->SetEnabled(enabled);
}

bool RoomDisplay::IsColliderEnabled() const { return displayCollider && displayCollider->IsEnabled(); }

void RoomDisplay::OnTapUp() {
    isTapUp = true;
    RoomManager::I()->Player()->StopMove();
}

void RoomDisplay::Swell(float scale, Ease ease) {
    // A quick press and release would otherwise leave two tweens pulling at the same scale.
    swelling.Kill();
    swelling = ScaleTo(Object().Transform(), Vec3(scale), SWELL_TIME).SetEase(ease);
}

}

/*
 * Moves a passer-by through the background and reports the catch when he is tapped. A tap only
 * starts his motion; the motion calls GetParadePoint, which asks the server and hands the answer
 * to the street manager. The flag exit, set by the end of the game, by Disable or by the server's
 * answer, doesn't remove him at once: the left-to-right walker goes on to the end of the street
 * and is destroyed there, out of sight.
 */
#include "town/street/background/StreetBackgroundCharacter.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/animation/LoadUtility.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/object/World.h"
#include "engine/physics/Physics3D.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/minigame/MiniGameReport.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

namespace Orbwell {

constexpr Vec3 ABOVE_HIM{0, 1, 0};

Routine StreetBackgroundCharacter::Load() { return LoadUtility::LoadAsyncSEs(animator->Controller()); }

void StreetBackgroundCharacter::OnWake() {
    AddComponentIfNotExists<TownTapEvent>(collider->Object())->onTapUpAction = {this,
                                                                                &StreetBackgroundCharacter::OnTapUp};
}

void StreetBackgroundCharacter::OnFrame() {
    // Set each frame, because sounds that his motion has just started need the street's volume,
    // too.
    for (const auto& sound : playSe->GetPlayingAudios()) sound->SetVolume(StreetManager::I()->StreetWorldSEVolume);
    if (game && game->EndAt && GlobalDataManager::I()->Time.CurrentTime() > *game->EndAt) exit = true;
}

void StreetBackgroundCharacter::SetActiveCollider(bool active) { SetEnableCheck(collider, active); }

// ---- Catching him

void StreetBackgroundCharacter::OnTapUp() {
    // The flag is not reset, so a second tap during the motion or the request can't bring points
    // twice.
    if (tapped || exit) return;
    tapped = true;
    animator->SetTrigger("Tap");
}

void StreetBackgroundCharacter::GetParadePoint() { StartRoutine(ReportCatch()); }

// Refused or not, he goes his way.
Routine StreetBackgroundCharacter::ReportCatch() {
    const auto answer = co_await ReportMiniGame(game->Id, 1);
    // Set before the answer is checked, so that he also leaves after a refusal.
    exit = true;
    if (!answer) co_return;
    const Ref<Transform> scenery = Object().Parent()->Transform();  // he himself goes on
    StreetManager::I()->ReceiveParadePoint(answer.value, scenery, Object().Transform().position + ABOVE_HIM);
}

// ---- From left to right

void StreetBackgroundCharacterLeftToRight::SetUp(Shared<Net::BackgroundCharaGame> newGame) {
    StreetBackgroundCharacter::SetUp(std::move(newGame));
    BeginAtLeft();
}

// Only x changes; height and depth stay as they were placed. He starts a full screen-out distance
// before the player's left limit.
void StreetBackgroundCharacterLeftToRight::BeginAtLeft() {
    Vec3 place = Object().Transform().WorldPosition();
    place.x = StreetManager::I()->Player()->PosLimitLeft() - DistanceToScreenOut();
    Object().Transform().SetWorldPosition(place);
}

void StreetBackgroundCharacterLeftToRight::OnFrame() {
    StreetBackgroundCharacter::OnFrame();
    Transform& own = Object().Transform();
    own.position.x += speed * World::I().clock.Step();
    if (own.WorldPosition().x <= StreetManager::I()->Player()->PosLimitRight() + DistanceToScreenOut()) return;
    if (Exit()) return Object().Destroy();
    // Tapped but not yet released, he walks on out of sight until the answer sets exit. Starting
    // again would show a caught one on the street.
    if (!Tapped()) BeginAtLeft();
}

// How far from the end of the street he is out of sight, however far away the player looks from.
float StreetBackgroundCharacterLeftToRight::DistanceToScreenOut() const {
    const Camera& camera = *StreetManager::I()->Camera()->Main();
    const Vec3 own = Object().Transform().WorldPosition();
    const float depth = own.z - camera.Object().Transform().WorldPosition().z;
    // From the middle of the view to its right edge, at his depth. If that is 5 units and his
    // collider is 2 wide at scale 1, the distance is 5 + 1 = 6.
    const float halfView = camera.ViewportToWorld({1, 0, depth}).x - camera.ViewportToWorld({0.5f, 0, depth}).x;
    return halfView + collider->size.x / 2 * collider->Object().Transform().WorldPlacement().scale.x;
}

}

/*
 * Moves the viewpoint of the street between two modes: sliding along the road, and standing at a
 * fixed pose of the camera. FixedMove enters the second mode and FixedMoveEnd leaves it; tracking
 * is a FixedMove that follows its target once it has arrived. GoBack reads isTracking and isFixed
 * to find the right way back, so the moves have to keep both flags true to the state of the
 * camera.
 */
#include "town/street/StreetPlayer.h"
#include "core/Constant.h"
#include "engine/object/Transform.h"
#include "town/field/StreetField.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float FirstViewWait = 0.5f;
constexpr float FirstViewTime = 1;
constexpr float STORE_OFFSET = 0.8f;  // of the last house on the left

void StreetPlayer::CalcLimits(int buildMaxCount, int decoMaxCount) {
    // The road starts at 0 and decorations lie on the negative side. With 3 decorations the left
    // limit is 5 building grids plus SpaceLeftGrid and STORE_OFFSET; with 5 buildings the right
    // limit is 6 building grids.
    const int left = (decoMaxCount + 2) * StreetField::BUILDING_GRID + StreetField::SpaceLeftGrid;
    SetLimits(-float(left) - STORE_OFFSET, float((buildMaxCount + 1) * StreetField::BUILDING_GRID));
}

// ---- On arrival

void StreetPlayer::StartAnimation(std::optional<Vec3> collectionRoom, Action<> onComplete) {
    SetDepth(0, true);
    // Without a room the view waits half a second at the start of the road, then its depth grows
    // from 0 to that of the first view within a second.
    if (!collectionRoom) {
        Position = TargetPosition = 0;
        Engine::CallLater(this, FirstViewWait,
                          {this, [=, this] {
                               Play(
                                   FirstViewTime, Ease::OutQuad,
                                   [this](float progress) { TargetDepth = FirstViewDepth() * progress; }, onComplete);
                           }});
        return;
    }
    const auto camera = townCamera->Control();
    // The view is put in front of the room's door without any movement, and FixedMoveEnd then
    // leads it back to the road as if a FixedMove had brought it there.
    Position = TargetPosition = collectionRoom->x;
    camera->SetTransformParam(*collectionRoom + doorCameraOffset, camera->MaxDepthRot());
    camera->SetFov(camera->MaxDepthFov());
    FixedMoveEnd(FirstViewTime, Ease::OutQuad, std::move(onComplete));
}

void StreetPlayer::MoveToDoor(Vec3 house, float seconds) {
    FixedMove(house + doorCameraOffset, Constant::QUATERNION_IDENTITY, seconds);
}

// ---- To a fixed pose, and back

void StreetPlayer::FixedMove(Vec3 place, const Quat& rotation, float seconds, Action<> onComplete) {
    isFixed = true;
    const auto camera = townCamera->Control();
    camera->MoveToFixedPos(place, rotation, camera->MaxDepthFov());
    // A fixed pose may lie beyond the limits of the road, so overflow stays enabled until
    // FixedMoveEnd has brought the view back inside.
    EnableOverflow = true;
    PlayPose(place.x, seconds, Ease::InOutSine, std::move(onComplete));
}

void StreetPlayer::FixedMoveEnd(float seconds, Ease ease, Action<> onComplete, float endDepth) {
    if (endDepth <= 0) endDepth = FirstViewDepth();
    townCamera->Control()->MoveToAutoControl(endDepth);
    EnableOverflow = true;
    // onComplete comes last, when control is automatic again and the flags are cleared, so a new
    // FixedMove begun in it isn't undone by these lines.
    PlayPose(InLimits(Position), seconds, ease, {this, [=, this] {
                                                     SetDepth(endDepth, true);
                                                     townCamera->Control()->StartAutoControl();
                                                     EnableOverflow = false;
                                                     isFixed = false;
                                                     onComplete();
                                                 }});
}

void StreetPlayer::GoBack(float seconds, Action<> onComplete) {
    // Tracking has to end first, or OnUpdate would go on pulling TargetPosition to the target.
    // isFixed is still set then, so the way back is FixedMoveEnd.
    if (isTracking) EndTransformTrackingMove();
    if (isFixed) return FixedMoveEnd(seconds, Ease::InOutQuad, std::move(onComplete));
    if (TargetDepth == FirstViewDepth()) return onComplete();
    Move(InLimits(Position), FirstViewDepth(), seconds, std::move(onComplete));
}

// ---- Beside somebody

void StreetPlayer::StartTransformTrackingMove(Ref<Transform> target, const Quat& rotation, Vec3 offset, float seconds,
                                              Action<> onComplete) {
    targetTransform = target;
    FixedMove(target->WorldPosition() + offset, rotation, seconds, {this, [=, this] {
                                                                        // Tracking begins only on arrival; until then the
                                                                        // pose is the one taken from the target's position
                                                                        // at the start.
                                                                        MoveEnable = false;
                                                                        isTracking = true;
                                                                        onComplete();
                                                                    }});
}

void StreetPlayer::EndTransformTrackingMove() {
    isTracking = false;
    targetTransform = nullptr;
    MoveEnable = true;
}

void StreetPlayer::OnUpdate() {
    // If the target is gone, the view stays where it last was.
    if (isTracking && targetTransform) TargetPosition = targetTransform->WorldPosition().x;
}

}

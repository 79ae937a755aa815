/*
 * Sets the pose and field of view of the town's cameras from the player's position and depth.
 * Under automatic control the depth picks a pose between the near and the far one; after a MoveTo
 * call it is the share of the way from start to end. OnExecute takes x from the player, so only y
 * and z of a pose's place count there.
 */
#include "town/view/TownCameraControl.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "town/view/TownPlayer.h"

namespace Orbwell {

// On an arc round the origin.
static Vec3 Slerp(Vec3 from, Vec3 to, float share) {
    const float length = glm::length(from), otherLength = glm::length(to);
    // A vector of length 0 has no direction to divide out.
    if (length == 0 || otherLength == 0) return glm::mix(from, to, share);
    const Vec3 direction = from / length, otherDirection = to / otherLength;
    const float angle = std::acos(std::clamp(glm::dot(direction, otherDirection), -1.f, 1.f));
    if (std::sin(angle) < 0.001f) return glm::mix(from, to, share);
    // The direction turns at an even pace while the length is mixed apart from it. Halfway from
    // (0, 2, 0) to (0, 0, 4) the angle is 90 degrees, both weights are 0.707 and the length is 3,
    // which gives about (0, 2.12, 2.12).
    const Vec3 turned = std::sin((1 - share) * angle) * direction + std::sin(share * angle) * otherDirection;
    return turned / std::sin(angle) * glm::mix(length, otherLength, share);
}

// Thin screens see as much of the road as others.
void TownCameraControl::AdjustMaxFov() {
    // This widens the field in place, so a second call would widen it again. With 30 near, 40 far
    // and a coefficient of 0.5, the far one becomes 45.
    maxDepthFov += std::abs(maxDepthFov - minDepthFov) * Utility::GetAspectRatioCoeff();
}

void TownCameraControl::OnExecute() {
    const float share = std::clamp(player->Depth, 0.f, 1.f);
    const Pose pose =
        moveType == MoveType::AUTO_CONTROL
            ? PoseAt(share)
            : Pose{glm::mix(start.place, end.place, share),
                   glm::normalize(glm::lerp(start.rotation, end.rotation, share)), glm::mix(start.fov, end.fov, share)};
    SetFov(pose.fov);
    SetTransformParam({player->Position, pose.place.y, pose.place.z}, pose.rotation);
}

TownCameraControl::Pose TownCameraControl::PoseAt(float depth) const {
    return {Slerp(minDepthPos, maxDepthPos, depth), glm::slerp(MinDepthRot(), MaxDepthRot(), depth),
            glm::mix(minDepthFov, maxDepthFov, depth)};
}

// ---- To a fixed pose, and back

void TownCameraControl::MoveToFixedPos(Vec3 place, const Quat& rotation, float fov) {
    // Starting from the present pose avoids a jump, as long as the depth counts up from 0.
    start = PresentPose();
    end = {place, rotation, fov};
    moveType = MoveType::MOVE_TO_FIXED;
}

void TownCameraControl::MoveToAutoControl(float depth) {
    start = PresentPose();
    end = PoseAt(depth);
    moveType = MoveType::MOVE_TO_AUTO_CONTROL;
}

void TownCameraControl::SetDirectParam(Vec3 place, const Quat& rotation, float fov) {
    SetTransformParam(place, rotation);
    SetFov(fov);
    // With start and end alike, OnExecute holds this height, rotation and field of view at any
    // depth, but x is the player's again.
    start = end = {place, rotation, fov};
    moveType = MoveType::MOVE_TO_FIXED;
}

TownCameraControl::Pose TownCameraControl::PresentPose() const {
    const Transform& own = Object().Transform();
    return {own.position, own.rotation, targetCameras.empty() ? minDepthFov : targetCameras.front()->fieldOfView};
}

void TownCameraControl::SetTransformParam(Vec3 place, const Quat& rotation) {
    Object().Transform().position = place;
    Object().Transform().rotation = rotation;
}

void TownCameraControl::SetFov(float fov) {
    for (const auto& camera : targetCameras) camera->fieldOfView = fov;
}

}

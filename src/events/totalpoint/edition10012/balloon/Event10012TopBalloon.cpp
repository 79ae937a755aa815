/*
 * Moves a balloon after the joint it is tied to, and draws the rope between them. In each late
 * frame FindOrigin looks for the joint until it has one, then Drift moves the balloon and DrawRope
 * follows, as the rope ends where the balloon has just gone. The joint is kept until the balloon
 * is enabled again, so a change of pomm needs that. While there is no joint the rope stays hidden.
 */
#include "events/totalpoint/edition10012/balloon/Event10012TopBalloon.h"
#include <numbers>
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "engine/draw/Renderer.h"
#include "events/framework/kit/PommPlace.h"

namespace Orbwell {

constexpr const char* TIED_TO = "Spine1Top";
constexpr float STEPS_A_SECOND = 30;
constexpr int ROPE_POINTS = 10;

// Another pomm has another back.
bool Event10012TopBalloon::FindOrigin() {
    if (origin) return true;
    const auto pomm = PommAt(rider);
    const auto joint = pomm ? FindRecursively(pomm->Object(), TIED_TO) : nullptr;
    if (!joint) return false;
    origin = joint->Transform();
    // Starts at rest above the new joint, instead of drifting over from an old place.
    Reset();
    return true;
}

Vec3 Event10012TopBalloon::Anchor() const {
    // The joint is brought into the space of the balloon's parent, because Drift compares it with
    // local positions.
    return Object().Parent()->Transform().WorldPlacement().Inside(origin->WorldPosition()) + offset;
}

void Event10012TopBalloon::Reset() {
    if (!origin) return;
    target = Anchor() + Vec3(0, range.y / 2, 0);
    Object().Transform().SetLocalPosition(target);
}

void Event10012TopBalloon::OnLateFrame() {
    const bool isTied = FindOrigin();
    rope->SetEnabled(isTied);
    if (!isTied) return;
    Drift();
    DrawRope();
}

void Event10012TopBalloon::Drift() {
    Transform& own = Object().Transform();
    const Vec3 anchor = Anchor();
    const float steps = Time::DeltaTime() * STEPS_A_SECOND;
    // The limits are whole widths: 0.9 allows 0.45 to each side of the anchor. If he moves off
    // faster, the balloon is dragged along at once.
    const Vec3 place = glm::clamp(own.LocalPosition(), anchor - limit / 2.f, anchor + limit / 2.f);
    target = glm::clamp(target, anchor - range / 2.f, anchor + range / 2.f);
    target.y = std::min(target.y + buoyancy * Time::DeltaTime(), anchor.y + range.y / 2);
    // At 60 frames a second steps is 0.5, so a damping of 0.9 covers 0.05 of the way per frame.
    // The clamp keeps a long frame from shooting past the target.
    own.SetLocalPosition(glm::mix(place, target, glm::clamp((1.f - positionDamping) * steps, 0.f, 1.f)));
    // The 1 upwards keeps it upright when place and target are the same.
    const Vec3 up = place - target + Vec3(0, 1, 0);  // it leans back as it is pulled
    const Quat leaning = FromEuler({glm::degrees(std::atan2(up.z, up.y)), 0, -glm::degrees(std::atan2(up.x, up.y))});
    own.rotation = glm::slerp(own.rotation, leaning, std::min((1 - rotationDamping) * steps, 1.f));
}

void Event10012TopBalloon::DrawRope() const {
    const Placement back = origin->WorldPlacement();
    const Vec3 end = Object().Transform().WorldPosition();
    // With the balloon 0.021 above the joint, the rope sags by (0.041 - 0.021) * 0.5 = 0.01. From
    // the threshold on it is 0, and the rope is a straight line of two points.
    const float sag = std::max(heightThreshold - (end.y - back.position.y), 0.f) * dropRangeRate;
    const Vec3 side = back.rotation * Vec3(1, 0, 0);
    rope->points = {back.position};
    for (int i = 0; sag > 0 && i < ROPE_POINTS; ++i) {
        // Runs from 0.1 to 0.82; both ends are added separately.
        const float t = 0.8f / ROPE_POINTS * float(i) + 0.1f;
        const Vec3 point = glm::mix(back.position, end, Vec3(t, t * t, t));
        rope->points.push_back(point - side * std::sin(t * std::numbers::pi_v<float>) * sag);
    }
    rope->points.push_back(end);
}

}

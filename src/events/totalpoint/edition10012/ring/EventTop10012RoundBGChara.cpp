/*
 * Moves a pomm around the ring by turning this object about the middle, while charaRoot holds the
 * pomm at its distance and turns its body. WalkTo animates the way there; AppearAt and StandAt set
 * it at once and end a walk first. The single walking tween is shared state: it decides whether a
 * new walk waits and whether the pomm may look around.
 */
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGChara.h"
#include "core/util/Utility.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/framework/kit/PommPlace.h"

namespace Orbwell {

constexpr const char *IDLE = "Idle", *WALK = "Walk", *LOOK_AROUND = "LookAround", *TAPPED = "TapA";
constexpr float BEFORE_WALK = 0.2f, TURN = 0.1f, TURN_BACK = 0.2f;
constexpr float DEGREES_A_SECOND = 20, SHORTEST = 0.5f, LONGEST = 3;
constexpr Vec3 TO_THE_RIGHT{0, 270, 0}, TO_THE_LEFT{0, 90, 0}, TO_THE_CAMERA{0, 0, 0};

// A walk that interrupts another one begins at once.
EventTop10012RoundBGChara::Way EventTop10012RoundBGChara::WalkTo(float angle, float delay) {
    const float start = Angle(), way = std::remainder(angle - start, 360.f);
    // Near enough means that nothing changes: a walk already under way is not stopped and goes on
    // to its own goal.
    if (std::abs(way) < stayRange) return Way::None;
    // Has to be read before Kill, after which the old walk no longer tells whether it was running.
    const bool isWalking = walking.IsActive();
    walking.Kill();
    Transform& body = charaRoot->Transform();
    // 20 degrees take 1 second; 5 would take 0.25 and are raised to 0.5, 90 would take 4.5 and are
    // cut to 3.
    const float seconds = std::clamp(std::abs(way) / DEGREES_A_SECOND, SHORTEST, LONGEST);
    Sequence walk;
    walk.AppendInterval(isWalking ? 0 : delay + BEFORE_WALK);
    walk.AppendCallback({this, [this] { Play(WALK); }});
    walk.Append(RotateTo(body, way > 0 ? TO_THE_RIGHT : TO_THE_LEFT, TURN));
    // Runs to start + way rather than to angle, so a walk from 350 to 10 goes on to 370 and not
    // back around the ring.
    walk.Append(TweenFromTo(this, start, start + way, seconds, [this](float now) {
                    Object().Transform().SetEulerAngles({0, now, 0});
                }).SetEase(Ease::Linear));
    walk.AppendCallback({this, [this] { Play(IDLE); }});
    walk.AppendInterval(Utility::NewRandom().Range(0.05f, 0.1f));
    walk.Append(RotateTo(body, TO_THE_CAMERA, TURN_BACK));
    walking = walk;
    return way > 0 ? Way::Right : Way::Left;
}

void EventTop10012RoundBGChara::AppearAt(float angle) {
    // Otherwise a running walk would overwrite the angle in its next step.
    walking.Kill();
    Object().Transform().SetEulerAngles({0, angle, 0});
    charaRoot->Transform().SetEulerAngles(TO_THE_CAMERA);
    Play(IDLE);
}

void EventTop10012RoundBGChara::StandAt(const Transform& spot) {
    // Taken in the parent's space and split into angle and distance: a spot at (3, 1, 4) puts the
    // pomm 5 from the middle at height 1, and atan2(3, 4) turns it to about 36.9 degrees.
    const Vec3 place = Object().Parent()->Transform().WorldPlacement().Inside(spot.WorldPosition());
    charaRoot->Transform().SetLocalPosition({0, place.y, glm::length(Vec2(place.x, place.z))});
    AppearAt(glm::degrees(std::atan2(place.x, place.z)));
}

// ---- The pomm

Ref<EventPommController> EventTop10012RoundBGChara::Pomm() const { return PommAt(charaRoot); }

Ref<Transform> EventTop10012RoundBGChara::Over() const {
    const auto over = charaRoot->Find("Over");
    return over ? Ref<Transform>(over->Transform()) : nullptr;
}

void EventTop10012RoundBGChara::SetTapable(bool isTapable) const {
    if (const auto touched = charaRoot->GetComponent<EventTapableGameObject>()) touched->SetColliderEnable(isTapable);
}

void EventTop10012RoundBGChara::Play(const char* state) const {
    // A place without a pomm is passed over, so walking and placing work there too.
    if (const auto pomm = Pomm()) pomm->PlayAnimation(state);
}

void EventTop10012RoundBGChara::Greet() {
    // Only from "Idle", so that a tap does not break off a walk or a greeting that is still
    // playing.
    if (const auto pomm = Pomm(); pomm && pomm->IsPlayingTargetAnimationState(IDLE)) Play(TAPPED);
}

void EventTop10012RoundBGChara::PlayLookAround() {
    if (!walking.IsActive()) Play(LOOK_AROUND);
}

}

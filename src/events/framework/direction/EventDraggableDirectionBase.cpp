/*
 * Moves the object given by Target after the player's fingers, either turning or shifting it. A
 * drag changes the wanted angles or place directly, while a flick adds speed. Steps of fixed
 * length then brake that speed, add it to the wanted value, keep the value within its limits and
 * ease the object towards it. Move uses the same path: it only tweens the wanted place, with input
 * blocked meanwhile.
 */
#include "events/framework/direction/EventDraggableDirectionBase.h"
#include "core/time/Time.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"

namespace Orbwell {

constexpr float STEP_SECONDS = 1 / 60.f;
// With 60 steps in a second, each step covers 20/60, a third of the remaining way.
constexpr float LerpSpeed = 20;  // of what is left, in a second
constexpr const char* MoveTweenId = "MoveEventBgCamera";
constexpr float SEAM = 270;  // angles that differ by more lie on two sides of 0

void EventDraggableDirectionBase::Limit::Set(float min, float max) {
    // The upper end is never below the lower one: Set(300, 20) gives 300 to 300, not a range
    // across 0.
    range.x = std::clamp(min, 0.f, 359.f);
    range.y = std::clamp(max, range.x, 359.f);
}

float EventDraggableDirectionBase::Limit::Clamp(float value) const {
    return Enable ? std::clamp(value, range.x, std::max(range.x, range.y)) : value;
}

// ---- Steps, which are all as long: they brake by a fixed amount

void EventDraggableDirectionBase::OnFrame() {
    if (!IsLoadAssetsOver()) return;
    // Rounds to the nearest number of steps. A frame of 0.016 seconds is a little short of a step
    // but still makes one, and the small debt is carried over; a frame of 1/30 makes two.
    for (untilStep += Time::DeltaTime(); untilStep > STEP_SECONDS / 2; untilStep -= STEP_SECONDS) {
        UpdateDrag();
        OnUpdate();
    }
}

void EventDraggableDirectionBase::UpdateDrag() {
    if (!Target() || dragMode == DragMode::Disable) return;
    Brake();
    if (dragMode == DragMode::Rotation) Turn();
    else Shift();
}

// What an axis that is off had is forgotten.
void EventDraggableDirectionBase::Brake() {
    const auto input = EventDirectionInput();
    const bool isHeld = input && input->IsTap() && !input->IsObjectDrag();
    const float length = glm::length(speed);
    // The brake points along the speed, so both axes slow down without a change of direction:
    // speed (3, 4) with a brake of 1 becomes (2.4, 3.2). At rest there is no direction to divide
    // by.
    const Vec2 brake = length > 0 ? speed / length * (isHeld ? OnTapSpeedAtten() : speedAtten) : Vec2(0);
    const int axes = dragMode == DragMode::Position ? int(positionDragMode) : int(rotationDragMode);
    for (int axis = 0; axis < 2; ++axis) {
        // Bit 0 of the drag mode stands for x, bit 1 for y.
        if (axes & 1 << axis) {
            const float slower = speed[axis] - brake[axis];
            // A change of sign means that the brake was stronger than the speed. The axis then
            // stops instead of creeping backwards.
            speed[axis] = slower * speed[axis] < 0 ? 0 : slower;
        } else speed[axis] = targetPosition[axis] = targetRotation[axis] = 0;
    }
}

void EventDraggableDirectionBase::Turn() {
    targetRotation += speed * STEP_SECONDS;
    const Placement now = Target()->WorldPlacement();
    // The components trade places: a sideways drag turns around the y axis, an upward one around
    // x.
    Quat aim = FromEuler({targetRotation.y, targetRotation.x, 0});
    if (rotationLimit.X.Enable || rotationLimit.Y.Enable) {
        Vec3 angles = ToEuler(aim);
        const Vec3 difference = ToEuler(now.rotation) - angles;
        // Brings the aim to the same side of 0 as the present angle before it is clamped. At 350
        // with an aim of 10, the aim becomes 370, and a range of 300 to 355 stops it at 355; the
        // bare 10 would have jumped to 300.
        for (int axis = 0; axis < 2; ++axis)
            if (std::abs(difference[axis]) > SEAM) angles[axis] += std::copysign(360.f, difference[axis]);
        aim = FromEuler({rotationLimit.X.Clamp(angles.x), rotationLimit.Y.Clamp(angles.y), 0});
        const Vec3 clamped = ToEuler(aim);
        // The clamped angles are written back, so dragging against a limit doesn't pile up a way
        // that must be undone first.
        targetRotation = {clamped.y, clamped.x};
    }
    Target()->SetWorldPose(now.position, glm::slerp(now.rotation, aim, STEP_SECONDS * LerpSpeed));
}

void EventDraggableDirectionBase::Shift() {
    const Rect& free = Border();
    // The lower bound is applied last, so it wins where the background is smaller than the view
    // and the bounds cross.
    targetPosition = glm::max(glm::min(targetPosition + speed * STEP_SECONDS, free.max), free.min);
    const Vec2 now = glm::mix(Vec2(Target()->WorldPosition()), targetPosition, STEP_SECONDS * LerpSpeed);
    Target()->SetWorldPosition({now, 0});
}

// ---- The border

void EventDraggableDirectionBase::SetBgCollider(Ref<BoxCollider3D> newBorder) {
    bgCollider = newBorder;
    border.reset();
}

// The camera sees half of its view to each side of the target. Worked out once for each border.
Rect EventDraggableDirectionBase::Border() {
    if (border) return *border;
    // Set before the check, so that a missing collider or camera is logged once and not at every
    // step. SetBgCollider clears it for another try.
    border.emplace();
    const auto camera = BgCamera();
    if (!bgCollider || !camera) {
        LogError(
            "[EventDraggableDirectionBase - BgColliderMoth] The bgCollider is not set! Can't get the bg border line!");
        return *border;
    }
    const Vec3 place = bgCollider->Object().Transform().WorldPosition();
    const float distance = std::abs(place.z - camera->Object().Transform().WorldPosition().z);
    // With a field of view of 60 degrees at distance 10, this is about 5.77, and with an aspect of
    // 2 the half width is 11.55. A centered collider 40 wide then lets the target go from -8.45 to
    // 8.45.
    const float height = std::tan(glm::radians(camera->fieldOfView) / 2) * distance;
    const Vec2 seen(height * camera->Aspect(), height);
    const Vec2 middle = Vec2(place) + Vec2(bgCollider->center), half = Vec2(bgCollider->size) / 2.f;
    border = Rect{middle - half + seen, middle + half - seen};
    return *border;
}

// ---- Fingers

void EventDraggableDirectionBase::OnBeginDrag(Vec2 place) {
    if (!allowDrag || dragMode == DragMode::Disable || isDragging) return;
    startPos = place;
    startTime = Time::Now();
    isDragging = true;
    OnBegunDrag();
}

// The view goes the other way than the finger, once a frame.
void EventDraggableDirectionBase::OnDrag(Vec2 place, Vec2 delta) {
    if (dragMode == DragMode::Disable || !isDragging || Time::Now() == lastUpdateDragTime) return;
    lastUpdateDragTime = Time::Now();
    (dragMode == DragMode::Rotation ? targetRotation : targetPosition) -= delta * dragSpeedRate;
    // If dragging was forbidden meanwhile, the drag ends here as if the finger had been lifted.
    if (!allowDrag) OnEndDrag(place);
}

// A flick is long, short in time, and quick. One that is only too slow is neither that nor a drag.
void EventDraggableDirectionBase::OnEndDrag(Vec2 place) {
    // Lowers the flag as it is read, so a drag that has already ended isn't judged again when the
    // finger really leaves.
    if (dragMode == DragMode::Disable || !std::exchange(isDragging, false)) return;
    const Vec2 way = (place - startPos) * dragSpeedRate;
    // At least one frame and never 0, as the way is divided by it below.
    const float seconds = std::max({float(Time::Now() - startTime), Time::DeltaTime(), 0.001f});
    if (glm::length(way) <= FlickJudgeDelta() || seconds >= FlickJudgeTime()) return OnUnFlickRelease();
    if (glm::length(way) / seconds < FlickJudge()) return;
    AddSpeedByFlick(way / seconds);
    OnFlickRelease();
}

// Flicks the same way add up.
void EventDraggableDirectionBase::AddSpeedByFlick(Vec2 flickSpeed) {
    for (int axis = 0; axis < 2; ++axis) {
        // Negated, as the view moves against the finger. With a maximum of 100 and a speed of 60,
        // another 50 gives 100, while -50 replaces the old speed and gives -50.
        const float added = -flickSpeed[axis] * ToMoveSpeed();
        speed[axis] = std::clamp(added * speed[axis] > 0 ? speed[axis] + added : added, -MaxSpeed(), MaxSpeed());
    }
}

void EventDraggableDirectionBase::StopMove() {
    // The wanted place or angle stays, so the object still eases towards it.
    speed = Vec2(0);
    isDragging = false;
}

// ---- The event's own moves

Ref<EventDirectionInputManager> EventDraggableDirectionBase::EventDirectionInput() const {
    const auto top = EventTopManagerBase::I();
    return top ? top->EventTopModelManager()->Input() : nullptr;
}

void EventDraggableDirectionBase::Move(Vec2 endPosition, float endDepth, float seconds, Action<> onComplete) {
    // Ends an earlier move and gives back its block before a new one is taken.
    KillMove(false);
    if (const auto input = EventDirectionInput()) blocked = input->Block();
    const Vec2 start = Target()->WorldPosition();
    TweenFromTo(this, start, endPosition, seconds, [this](const Vec2& place) { targetPosition = place; })
        .SetEase(Ease::InOutSine)
        .SetId(MoveTweenId)
        .OnComplete({this, [=, this] {
                         targetDepth = endDepth;
                         // Given back before onComplete, so that a Move started there keeps the
                         // block it takes.
                         blocked.GiveBack();
                         onComplete();
                     }});
}

void EventDraggableDirectionBase::KillMove(bool complete) {
    KillTweens(MoveTweenId, complete);
    blocked.GiveBack();
}

}

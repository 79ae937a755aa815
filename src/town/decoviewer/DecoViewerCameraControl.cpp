/*
 * Turns the fingers on the screen into movements of the camera and the decoration. In each frame
 * FollowFingers measures how far every finger has gone, Feel adds that to three amounts still to
 * come, and Glide carries out a share of them. So the picture follows softly and goes on after the
 * fingers are lifted. Glide runs only while ControlEnabled is set, but needs no finger.
 */
#include "town/decoviewer/DecoViewerCameraControl.h"
#include "core/time/Time.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/EventSystem.h"

namespace Orbwell {

// A finger that goes 0.5 to the right turns the decoration by -45 degrees in all.
constexpr float DEGREES_A_UNIT = -90;
constexpr float PINCH_STRENGTH = 2;
constexpr float GLIDE = 12;  // the share of what is to come that comes in a second, at its beginning

// Remembers whether the screens were on and restores just that, so it doesn't switch on what
// somebody else had switched off.
static Guard KeepFromScreens() {
    const bool before = std::exchange(EventSystem::I().isEnabled, false);
    return Guard(Action<>([before] { EventSystem::I().isEnabled = before; }));
}

Vec2 DecoViewerCameraControl::ScreenToLocalPoint(Vec2 screen) const {
    const Transform& eye = Object().Transform();
    // Measured along the z axis of the world, so the camera has to look along it.
    const float distance = decoRoot->WorldPosition().z - eye.WorldPosition().z;
    return Vec2(eye.WorldPlacement().Inside(Object().GetComponent<Camera>()->ScreenToWorld({screen, distance})));
}

void DecoViewerCameraControl::OnEnable() {
    bothHands = Guard([was = std::exchange(Input::I().isMultiTouch, true)] { Input::I().isMultiTouch = was; });
}

void DecoViewerCameraControl::OnDisable() {
    pinch.GiveBack();
    bothHands.GiveBack();
}

void DecoViewerCameraControl::OnFrame() {
    const std::vector<Way> fingers = FollowFingers();
    // The guard changes only when the pinch begins or ends. Taken anew in each frame, it would
    // find the screens off already and remember that as their former state.
    if (const bool two = isOnStage && fingers.size() > 1; two != std::exchange(isPinching, two))
        pinch = two ? KeepFromScreens() : Guard();
    if (ControlEnabled && isOnStage) Feel(fingers);
    else totalAbsDeltaPosition = Vec2(0);
    if (ControlEnabled) Glide();
}

// A gesture belongs to what its first finger has met.
std::vector<DecoViewerCameraControl::Way> DecoViewerCameraControl::FollowFingers() {
    std::vector<Way> fingers;
    std::map<int, Vec2> places;
    for (const Touch& touch : Input::I().touches) {
        // A finger that is lifted is missing from places and so is forgotten. If its id returns,
        // it begins anew.
        if (touch.phase >= Touch::Phase::Ended) continue;
        const auto last = lastPlaces.find(touch.id);
        // A new finger starts and ends at the same point, so it makes no jump in its first frame.
        const bool isNew = last == lastPlaces.end() || touch.phase == Touch::Phase::Began;
        // Asked for the first finger only, and the answer holds until all are lifted. A second
        // finger doesn't change it, wherever it lands.
        if (lastPlaces.empty() && places.empty()) isOnStage = EventSystem::I().HitAt(touch.position) == stage;
        fingers.push_back(
            {ScreenToLocalPoint(isNew ? touch.position : last->second), ScreenToLocalPoint(touch.position)});
        places[touch.id] = touch.position;
    }
    lastPlaces = std::move(places);
    if (fingers.empty()) isOnStage = false;
    return fingers;
}

void DecoViewerCameraControl::Feel(const std::vector<Way>& fingers) {
    // If the distance grows from 1 to 1.3, 0.6 is added, and the camera comes nearer by that much
    // unless maxZ stops it.
    if (fingers.size() == 2)
        scalingAmount += PINCH_STRENGTH * (glm::distance(fingers[0].to, fingers[1].to) -
                                           glm::distance(fingers[0].from, fingers[1].from));
    if (fingers.size() > 2) totalAbsDeltaPosition = Vec2(0);
    if (fingers.size() != 1) return;
    const Vec2 way = fingers[0].to - fingers[0].from;
    totalAbsDeltaPosition += glm::abs(way);
    // The sums since the gesture began decide, not the last step, so a small slip sideways doesn't
    // turn what is being lifted. After 0.1 across and 0.3 down or up it lifts. If both are equal,
    // it turns.
    if (totalAbsDeltaPosition.x < totalAbsDeltaPosition.y) translatingAmount -= way.y;
    else rotatingAmount += way.x * DEGREES_A_UNIT;
}

void DecoViewerCameraControl::Glide() {
    // At 60 frames a second the share is 0.2: of an amount of 1, 0.2 comes now, then 0.16, and so
    // on. Without the limit a frame longer than a twelfth of a second would overshoot.
    const float share = std::min(Time::DeltaTime() * GLIDE, 1.f);
    const auto take = [share](float& amount) {
        const float now = amount * share;
        amount -= now;
        return now;
    };
    Vec3& eye = Object().Transform().position;
    // What goes beyond the limits is used up all the same, so nothing piles up that the player
    // would first have to undo.
    eye.y = std::clamp(eye.y + take(translatingAmount), minY, maxY);
    eye.z = std::clamp(eye.z + take(scalingAmount), minZ, maxZ);
    decoRoot->rotation = decoRoot->rotation * FromEuler({0, take(rotatingAmount), 0});
}

}

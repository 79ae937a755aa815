/*
 * Both controls turn a finger's place into a share of the way across the handle's parent, and a
 * value back into anchors. A press records the grip and then follows the finger as a drag does,
 * through SetValue, which clamps, places the parts and raises the event. Slider keeps its value
 * between its limits and places its parts anew each late frame; Scrollbar keeps 0 to 1 and places
 * its handle on enabling and on changes.
 */
#include "engine/ui/control/Slider.h"
#include "engine/object/GameObject.h"
#include "engine/ui/Canvas.h"

namespace Engine {

// ---- A way along one axis, from 0 to 1

static int AxisOf(Slider::Direction direction) { return direction >= Slider::Direction::BottomToTop ? 1 : 0; }

static bool IsReversed(Slider::Direction direction) {
    return direction == Slider::Direction::RightToLeft || direction == Slider::Direction::TopToBottom;
}

// Stretches something between two points of the way, in the rectangle that it is in.
static void PlaceBetween(RectTransform& rect, Slider::Direction direction, float from, float to) {
    // The way is mirrored, so the ends change places too: 0 to 0.3 becomes 0.7 to 1. The pair is
    // built before either variable is written.
    if (IsReversed(direction)) std::tie(from, to) = std::pair(1 - to, 1 - from);
    const int axis = AxisOf(direction);
    rect.anchorMin = Vec2(0);
    rect.anchorMax = Vec2(1);
    rect.anchorMin[axis] = from;
    rect.anchorMax[axis] = to;
}

// Measured in the parent's rectangle, because the part itself moves as the value changes. The
// result is not clamped: beyond the ends it is below 0 or above 1.
static float PointOnWay(const RectTransform& part, Slider::Direction direction, Vec2 screen) {
    const auto way = part.Object().Parent()->GetComponent<RectTransform>();
    if (!way) return 0;
    const Rect rect = way->LocalRect();
    const int axis = AxisOf(direction);
    const float point = (ScreenToLocal(*way, screen)[axis] - rect.min[axis]) / std::max(rect.Size()[axis], 0.001f);
    return IsReversed(direction) ? 1 - point : point;
}

static bool IsOn(const Ref<RectTransform>& part, Vec2 screen) {
    return part && part->LocalRect().Contains(ScreenToLocal(*part, screen));
}

// ---- Slider

void Slider::SetValue(float newValue) {
    // Rounding comes before clamping, so a limit that is not whole can still be the result: with a
    // maximum of 2.5, 2.7 gives 3 and then 2.5. The inner max keeps the bounds in order, which
    // std::clamp requires.
    newValue = std::clamp(isWhole ? std::round(newValue) : newValue, minValue, std::max(minValue, maxValue));
    if (newValue == value) return;
    value = newValue;
    Place();
    onValueChanged(value);
}

void Slider::Place() {
    const float part = maxValue > minValue ? std::clamp((value - minValue) / (maxValue - minValue), 0.f, 1.f) : 0;
    // Both anchors meet at one point, so the handle keeps its own size along the way, while the
    // fill stretches from the start.
    if (handle) PlaceBetween(*handle, direction, part, part);
    if (fill) PlaceBetween(*fill, direction, 0, part);
}

void Slider::OnEnable() {
    Selectable::OnEnable();
    Place();
}

// The limits may have changed.
void Slider::OnLateFrame() {
    Selectable::OnLateFrame();
    Place();
}

void Slider::OnPointerDown(Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    const auto part = handle ? handle : fill;
    if (!part || !CanBeUsed()) return;
    const float range = std::max(maxValue - minValue, 0.001f);
    // Taken off again in Follow, so that a handle doesn't jump when pressed off its middle: at
    // value 5 of 0 to 10, a press at 0.53 gives a grip of 0.03 and the value stays 5. A press
    // beside the handle has no grip and brings it to the finger.
    grip = IsOn(handle, pointer.position) ? PointOnWay(*part, direction, pointer.position) - (value - minValue) / range
                                          : 0;
    Follow(pointer);
}

void Slider::OnDrag(Pointer& pointer) { Follow(pointer); }

void Slider::Follow(const Pointer& pointer) {
    const auto part = handle ? handle : fill;
    if (!part || !CanBeUsed()) return;
    const float point = std::clamp(PointOnWay(*part, direction, pointer.position) - grip, 0.f, 1.f);
    SetValue(glm::mix(minValue, maxValue, point));
}

// ---- Scrollbar

void Scrollbar::SetValue(float newValue) {
    newValue = std::clamp(newValue, 0.f, 1.f);
    if (newValue == value) return;
    value = newValue;
    Place();
    onValueChanged(value);
}

void Scrollbar::SetSize(float newSize) {
    size = std::clamp(newSize, 0.f, 1.f);
    Place();
}

void Scrollbar::Place() {
    // The handle covers part of the way, so the value runs over what is left: value 0.5 with size
    // 0.2 fills 0.4 to 0.6.
    const float start = value * (1 - size);
    if (handle) PlaceBetween(*handle, direction, start, start + size);
}

void Scrollbar::OnEnable() {
    Selectable::OnEnable();
    Place();
}

void Scrollbar::OnPointerDown(Pointer& pointer) {
    Selectable::OnPointerDown(pointer);
    if (!handle || !CanBeUsed()) return;
    const bool isTaken = IsOn(handle, pointer.position);
    // Here the grip counts from the handle's start. Beside the handle it is half the size, which
    // centres it on the finger: with size 0.2, a press at 0.7 gives (0.7 - 0.1) / 0.8 = 0.75, so
    // the handle fills 0.6 to 0.8.
    grip = isTaken ? PointOnWay(*handle, direction, pointer.position) - value * (1 - size) : size / 2;
    Follow(pointer);
}

void Scrollbar::OnDrag(Pointer& pointer) { Follow(pointer); }

void Scrollbar::Follow(const Pointer& pointer) {
    // A handle that fills the way has nowhere to go, and 1 - size would be a division by zero.
    if (!handle || !CanBeUsed() || size >= 1) return;
    SetValue((PointOnWay(*handle, direction, pointer.position) - grip) / (1 - size));
}

}

#include "engine/ui/EventSystem.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Leaving.h"
#include "engine/ui/ReadFirst.h"
#include "engine/ui/TouchTargets.h"
#include "engine/ui/control/Slider.h"

namespace Engine {

// A quick second tap is meant for what the first one has met. What comes there instead takes no tap until it has been
// seen for so long, and longer where it is a ReadFirst.
constexpr double TIME_TO_BE_SEEN = 0.25;
constexpr double TIME_FOR_SECOND_TAP = 2;
constexpr float SAME_PLACE = 0.1f;  // of the screen's width

constexpr float SLIP = 0.04f;  // of a thumb that taps, of the screen's width

constexpr float WIDEST = 0.75f;  // of the screen's height: beside that, a wide window has only scenery

namespace {

float ScreenWidth() {
    const Vec2 screen = Device::I().screenSize;
    return std::min(screen.x, screen.y * WIDEST);
}

// Those of an object's components that want to know now.
template<class Interface>
std::vector<Ref<Component>> ListenersOn(const GameObject& object) {
    std::vector<Ref<Component>> listeners;
    for (const Ref<Component>& component : object.Components()) {
        const auto* behaviour = dynamic_cast<Behaviour*>(component.Get());
        if (dynamic_cast<Interface*>(component.Get()) && (!behaviour || behaviour->IsEnabled()))
            listeners.push_back(component);
    }
    return listeners;
}

// The object itself, or the nearest one above, that has such a component.
template<class Interface>
Ref<GameObject> FindListener(Ref<GameObject> object) {
    for (; object; object = object->Parent())
        if (object->IsActiveInHierarchy() && !ListenersOn<Interface>(*object).empty()) return object;
    return nullptr;
}

// Who takes a tap there.
Ref<GameObject> FindTaker(const Ref<GameObject>& hit) {
    const auto pressed = FindListener<IPointerDown>(hit);
    return pressed ? pressed : FindListener<IPointerClick>(hit);
}

// How far a finger goes until it drags. A slider follows it at once, and a list takes no tap away from a key for less
// than a slip.
float WayOfDrag(const Pointer& pointer, const Ref<GameObject>& dragged, float threshold) {
    const auto key = pointer.pressed ? pointer.pressed->GetComponent<Selectable>() : nullptr;
    if (!key) return threshold;
    if (CastTo<Slider>(*key) || CastTo<Scrollbar>(*key)) return 1;
    return dragged == pointer.pressed ? threshold : std::max(threshold, SLIP * ScreenWidth());
}

bool IsLeaving(const Ref<GameObject>& hit) { return hit && hit->FindComponentAbove<Leaving>(); }

template<class Interface>
void Tell(const Ref<GameObject>& object, void (Interface::*notice)(Pointer&), Pointer& pointer) {
    if (!object || !object->IsActiveInHierarchy()) return;
    for (const Ref<Component>& listener : ListenersOn<Interface>(*object))
        if (listener) Protect(listener->Class().name, [&] { (dynamic_cast<Interface&>(*listener).*notice)(pointer); });
}

}

EventSystem::EventSystem() {
    World::I().onInput.Add([this] { HandleInput(); });
}

Ref<GameObject> EventSystem::HitAt(Vec2 screen) const { return FindTouchTarget(screen).object; }

// So is a second tap that was meant for what has just gone from there.
bool EventSystem::IsOverUi(int id) const {
    const auto finger = fingers.find(id);
    if (finger == fingers.end()) return false;
    const Pointer& pointer = finger->second.pointer;
    return !pointer.canClick || (pointer.hit && pointer.hit->GetComponent<Graphic>());
}

std::optional<Vec2> EventSystem::PlaceToPress(const Selectable& control) const {
    const auto canvas = control.Object().FindComponentAbove<Canvas>();
    if (!control.IsEnabled() || !control.CanBeUsed() || !canvas || !canvas->IsShown() || !canvas->ActiveCamera())
        return {};
    const RectTransform& area = control.Rectangle();
    const Vec3 middle = area.WorldPlacement().At(Vec3(area.LocalRect().Center(), 0));
    const Vec2 place = canvas->ActiveCamera()->WorldToScreen(middle);
    const auto hit = Rect{{0, 0}, Device::I().screenSize}.Contains(place) ? HitAt(place) : nullptr;
    if (!hit || IsLeaving(hit) || hit->FindComponentAbove<Selectable>().Get() != &control) return {};
    return place;
}

// ---- Each frame

void EventSystem::HandleInput() {
    std::erase_if(fingers, [](const auto& entry) { return entry.second.isLifted; });
    WatchTappedPlace();
    const auto touches = isEnabled ? Input::I().touches : std::vector<Touch>();
    for (const Touch& touch : touches) {
        const bool isKnown = fingers.contains(touch.id);
        if (touch.phase == Touch::Phase::Began) {
            if (isKnown) Cancel(fingers[touch.id]);
            Finger& finger = fingers[touch.id] = {};
            finger.pointer.id = touch.id;
            finger.pointer.position = finger.pointer.pressPosition = touch.position;
            Press(finger);
        } else if (isKnown) {
            Finger& finger = fingers[touch.id];
            Move(finger, touch.position);
            if (touch.phase == Touch::Phase::Ended) Release(finger);
            if (touch.phase == Touch::Phase::Canceled) Cancel(finger);
        }
    }
    for (auto& [id, finger] : fingers)
        if (std::ranges::find(touches, id, &Touch::id) == touches.end()) Cancel(finger);
    if (isEnabled && Input::I().scroll != Vec2(0)) Scroll();
}

void EventSystem::Press(Finger& finger) {
    Pointer& pointer = finger.pointer;
    LookUnder(finger);
    finger.start = pointer.hit;
    pointer.canClick = !IsLeaving(pointer.hit) && !IsMeantForWhatWasThere(pointer);
    if (pointer.canClick) pointer.pressed = FindTaker(pointer.hit);
    Tell(FindListener<IPointerDrag>(pointer.hit), &IPointerDrag::OnPress, pointer);
    if (pointer.pressed) Tell(FindListener<IPointerDown>(pointer.hit), &IPointerDown::OnPointerDown, pointer);
}

void EventSystem::Move(Finger& finger, Vec2 position) {
    Pointer& pointer = finger.pointer;
    pointer.delta = position - pointer.position;
    pointer.position = position;
    LookUnder(finger);
    if (!pointer.dragged) {
        const auto dragged = FindListener<IPointerDrag>(finger.start);
        const float way = glm::distance(position, pointer.pressPosition);
        const float least = WayOfDrag(pointer, dragged, dragThreshold);
        if (!dragged || way < least) return;
        pointer.dragged = dragged;
        pointer.canClick = false;
        if (pointer.dragged != pointer.pressed) EndPress(finger);
        // It begins where the finger has gone so far, not where the frame has found it: a flick is over in a few.
        pointer.position = glm::mix(pointer.pressPosition, position, least / way);
        Tell(pointer.dragged, &IPointerDrag::OnBeginDrag, pointer);
        pointer.position = position;
    }
    if (pointer.delta != Vec2(0)) Tell(pointer.dragged, &IPointerDrag::OnDrag, pointer);
}

void EventSystem::Release(Finger& finger) {
    Pointer& pointer = finger.pointer;
    const auto clicked = FindListener<IPointerClick>(finger.start);
    const bool isClick =
        pointer.canClick && !IsLeaving(pointer.hit) && clicked == FindListener<IPointerClick>(pointer.hit);
    if (isClick && pointer.pressed)
        lastTap = {pointer.position, World::I().clock.RealTime(), pointer.pressed, pointer.pressed};
    EndPress(finger);
    if (isClick) Tell(clicked, &IPointerClick::OnPointerClick, pointer);
    EndDrag(finger);
}

// The finger has gone, and nobody knows what it wanted.
void EventSystem::Cancel(Finger& finger) {
    if (finger.isLifted) return;
    EndPress(finger);
    EndDrag(finger);
}

void EventSystem::EndPress(Finger& finger) {
    if (!finger.pointer.pressed) return;
    Tell(FindListener<IPointerUp>(finger.start), &IPointerUp::OnPointerUp, finger.pointer);
    finger.pointer.pressed = nullptr;
}

void EventSystem::EndDrag(Finger& finger) {
    if (finger.pointer.dragged) Tell(finger.pointer.dragged, &IPointerDrag::OnEndDrag, finger.pointer);
    finger.pointer.dragged = nullptr;
    Enter(finger, nullptr);
    finger.isLifted = true;
}

// ---- Second taps

void EventSystem::WatchTappedPlace() {
    const double time = World::I().clock.RealTime();
    if (time > lastTap.time + TIME_FOR_SECOND_TAP) return;
    const auto hit = HitAt(lastTap.position), taker = FindTaker(hit);
    const auto now = taker ? taker : hit;  // a window may shrink below the finger before it has gone
    if (std::exchange(lastTap.now, now) != now) lastTap.timeOfChange = time;
}

// A question may come long after the tap, as with a slow answer. And who goes on tapping hasn't read it; but once it
// has been there for twice as long, only who hammers doesn't mean it.
bool EventSystem::IsMeantForWhatWasThere(const Pointer& pointer) {
    const float distance = glm::distance(pointer.position, lastTap.position) / ScreenWidth();
    const auto taker = FindTaker(pointer.hit);
    if (distance >= SAME_PLACE || (taker && taker == lastTap.tapped)) return false;
    const double time = World::I().clock.RealTime();
    const auto question = taker ? taker->GetComponent<ReadFirst>() : nullptr;
    if (!question) return time < lastTap.timeOfChange + TIME_TO_BE_SEEN;
    if (question->TimeOfAppearance() >= lastTap.time)
        lastTap.timeOfChange = std::max(lastTap.timeOfChange, question->TimeOfAppearance());
    const double seen = time - lastTap.timeOfChange;
    const double pause = seen < 2 * question->seconds ? question->seconds : question->seconds / 2;
    if (seen >= question->seconds && time >= lastTap.timeOfRefusal + pause) return false;
    lastTap.timeOfRefusal = time;
    return true;
}

// ---- What lies under a finger

void EventSystem::LookUnder(Finger& finger) {
    const TouchTarget target = FindTouchTarget(finger.pointer.position);
    finger.pointer.hit = target.object;
    finger.pointer.hitPoint = target.point;
    Enter(finger, target.object);
}

void EventSystem::Enter(Finger& finger, Ref<GameObject> target) {
    std::vector<Ref<GameObject>> now;
    for (; target; target = target->Parent()) now.push_back(target);
    const auto before = std::exchange(finger.entered, now);
    const auto isIn = [](const auto& list, const auto& object) {
        return std::ranges::find(list, object) != list.end();
    };
    for (const auto& object : before)
        if (object && !isIn(now, object)) Tell(object, &IPointerExit::OnPointerExit, finger.pointer);
    for (const auto& object : now)
        if (object && !isIn(before, object)) Tell(object, &IPointerEnter::OnPointerEnter, finger.pointer);
}

void EventSystem::Scroll() {
    Pointer wheel;
    wheel.position = Input::I().PointerPosition();
    wheel.scroll = Input::I().scroll;
    const TouchTarget target = FindTouchTarget(wheel.position);
    wheel.hit = target.object;
    wheel.hitPoint = target.point;
    Tell(FindListener<IPointerScroll>(wheel.hit), &IPointerScroll::OnPointerScroll, wheel);
}

}

/*
 * Turns one finger on a scene into taps and drags for the objects under it. OnPointerDown picks a
 * tap and a drag target, Update has to run each frame to start the drag and to notice when the
 * finger leaves, and EndTap closes both after a release, a block or a lost touch. A drag outlives
 * the tap: once begun, it goes on after the finger has left the object.
 */
#include "ui/input/SceneInputManager.h"
#include "core/time/Time.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"

namespace Orbwell {

constexpr double TapTimeLimit = 0.3;
constexpr float TapDist = 60;  // pixels of the screen

// ---- A finger comes down

void SceneInputManager::OnPointerDown(Pointer& pointer) {
    if (!IsHeard()) return;
    isTap = true;
    tapStartPos = pointer.position;
    onTapObject = nullptr;
    onDragObject = nullptr;
    isObjectDragStart = false;
    for (const Ref<GameObject>& object : ObjectsAt(pointer.position)) {
        const auto touched = object->GetComponent<ITapHandler>();
        // Only something that can be tapped is asked for a drag, and the first one found keeps it.
        if (touched && !onDragObject) onDragObject = object->GetComponent<IDragHandler>();
        if (touched && !onTapObject) {
            onTapObject = touched;
            tapTime = Time::Now();
        }
        if (!ReachesBehind() || (onTapObject && onDragObject)) break;
    }
    if (onTapObject) onTapObject->OnTapDown();
}

// ---- It stays, and may move. Its release is lost when another finger was down as well

void SceneInputManager::Update() {
    if (isTap && !IsTouching()) EndTap(false);
    if (!onTapObject) return;

    // First, as in a long frame a quick finger may have left the thing that it drags.
    if (onDragObject && !isObjectDragStart &&
        BeginsDrag(Time::Now() - tapTime, glm::distance(GetTouchPosition(), tapStartPos))) {
        isObjectDragStart = true;
        onDragObject->OnDragStart();
    }
    const auto objects = ObjectsAt(GetTouchPosition());
    const Ref<ITapHandler> under = objects.empty() ? nullptr : objects.front()->GetComponent<ITapHandler>();
    // A thing in front that has no tap handler doesn't count as leaving, but the target is told
    // nothing while covered by it.
    const bool isLeft = objects.empty() || (under && under != onTapObject);
    // The field is emptied before the call, so a handler that blocks input from there causes no
    // second leave.
    if (const auto left = isLeft ? std::exchange(onTapObject, nullptr) : nullptr) return left->OnTapLeave();
    if (under) under->OnTapWhile();
}

void SceneInputManager::OnDrag(Pointer& pointer) {
    if (isObjectDragStart && onDragObject) onDragObject->OnDrag(pointer.position, pointer.delta);
}

// ---- And is lifted

void SceneInputManager::OnPointerUp(Pointer& pointer) {
    if (!IsHeard()) return;
    // After 0.2 seconds and 40 pixels this is a tap; after 0.4 seconds or 70 pixels the target
    // only gets its leave.
    EndTap(isTap && Time::Now() <= tapTime + TapTimeLimit && glm::distance(pointer.position, tapStartPos) <= TapDist);
}

void SceneInputManager::EndTap(bool isComplete) {
    isTap = false;
    if (const auto tapped = std::exchange(onTapObject, nullptr)) {
        tapped->OnTapLeave();
        if (isComplete && tapped) tapped->OnTapUp();
    }
    if (std::exchange(isObjectDragStart, false) && onDragObject) onDragObject->OnDragEnd();
}

// ---- What it meets

std::vector<Ref<GameObject>> SceneInputManager::ObjectsAt(Vec2 place) const {
    std::vector<Ref<GameObject>> objects;
    if (const auto camera = SceneCamera())
        for (const Hit3D& hit : Physics3D::I().RayCast(camera->ScreenRay(place), camera->farPlane))
            objects.push_back(hit.collider->Object());
    return objects;
}

// A second finger neither taps nor ends a tap.
bool SceneInputManager::IsHeard() const { return !IsInputBlock() && Input::I().touches.size() <= 1; }
bool SceneInputManager::IsTouching() const { return Input::I().IsPointerHeld(); }
Vec2 SceneInputManager::GetTouchPosition() const { return Input::I().PointerPosition(); }

Guard SceneInputManager::Block() {
    // Of overlapping blocks just the first runs OnBlock; with two guards out, giving one back
    // leaves the input blocked.
    if (blocks++ == 0) OnBlock();
    return Guard({this, [this] { --blocks; }});
}

}

#include "town/view/TownInputManager.h"
#include "core/time/Time.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownPlayer.h"

namespace Orbwell {

constexpr double TapTimeLimit = 0.3;
constexpr double DragTime = 0.6;
constexpr float DragStartDist = 30;  // pixels of the screen
constexpr float TapDist = 60;

void TownTapEvent::OnTapDown() {
    onTapDownAction();
    onTap = false;
}

void TownTapEvent::OnTapUp() {
    onTapUpAction();
    onTap = true;
}

// ---- Things

void TownInputManager::OnPointerDown(Pointer& pointer) {
    if (!IsHeard()) return;
    isTap = true;
    tapStartPos = pointer.position;
    const auto object = ObjectAt(pointer.position);
    onTapObject = object ? object->GetComponent<ITownTapHandler>() : nullptr;
    if (!onTapObject) return;
    tapTime = Time::Now();
    onDragObject = object->GetComponent<ITownDragHandler>();
    isObjectDragStart = false;
    onTapObject->OnTapDown();
}

void TownInputManager::Update() {
    if (!onTapObject) return;
    const auto object = ObjectAt(GetTouchPosition());
    const Ref<ITownTapHandler> under = object ? object->GetComponent<ITownTapHandler>() : nullptr;
    if (!object || (under && under != onTapObject)) return std::exchange(onTapObject, nullptr)->OnTapLeave();
    if (!under) return;
    under->OnTapWhile();
    if (!onDragObject || isObjectDragStart || Time::Now() < tapTime + DragTime) return;
    if (glm::distance(GetTouchPosition(), tapStartPos) > DragStartDist) return;
    isObjectDragStart = true;
    onDragObject->OnDragStart();
}

void TownInputManager::OnPointerUp(Pointer& pointer) {
    if (!IsHeard()) return;
    EndTap(isTap && Time::Now() <= tapTime + TapTimeLimit && glm::distance(pointer.position, tapStartPos) <= TapDist);
}

void TownInputManager::EndTap(bool isComplete) {
    isTap = false;
    if (const auto tapped = std::exchange(onTapObject, nullptr)) {
        tapped->OnTapLeave();
        if (isComplete && tapped) tapped->OnTapUp();
    }
    if (std::exchange(isObjectDragStart, false) && onDragObject) onDragObject->OnDragEnd();
}

Ref<GameObject> TownInputManager::ObjectAt(Vec2 place) const {
    const Camera& camera = *townCamera->Main();
    const auto hits = Physics3D::I().RayCast(camera.ScreenRay(place), camera.farPlane);
    return hits.empty() ? nullptr : Ref<GameObject>(hits.front().collider->Object());
}

// ---- The viewpoint

void TownInputManager::OnBeginDrag(Pointer& pointer) {
    if (IsInputBlock()) return;
    isDrag = isTap = true;
    if (player) player->OnBeginDrag(pointer.position);
}

void TownInputManager::OnDrag(Pointer& pointer) {
    if (isDrag && player) player->OnDrag(pointer.delta);
    if (isObjectDragStart && onDragObject) onDragObject->OnDrag(pointer.position, pointer.delta);
}

void TownInputManager::OnEndDrag(Pointer& pointer) {
    if (std::exchange(isDrag, false) && player) player->OnEndDrag(pointer.position);
    if (!IsTouching()) isTap = false;
}

// ---- All of it

// A second finger neither taps nor ends a tap.
bool TownInputManager::IsHeard() const { return !IsInputBlock() && Input::I().touches.size() <= 1; }
bool TownInputManager::IsTouching() const { return Input::I().IsPointerHeld(); }
Vec2 TownInputManager::GetTouchPosition() const { return Input::I().PointerPosition(); }

Guard TownInputManager::Block() {
    if (blocks++ == 0) {
        isDrag = false;
        EndTap(false);
    }
    return Guard({this, [this] { --blocks; }});
}

}

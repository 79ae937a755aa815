/*
 * Passes touches on an event's scenery to listeners, together with the pointer's place, and tells
 * the underlying input manager which camera to use and when a touch becomes a drag. Blocking the
 * input clears the tapped object first and then ends the touch.
 */
#include "events/framework/direction/EventDirectionInputManager.h"
#include "core/util/SceneObjects.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"

namespace Orbwell {

constexpr float DragStartWay = 30;  // pixels of the screen

Ref<Camera> EventDirectionInputManager::SceneCamera() const {
    // There is no camera as long as the top or its model manager is absent.
    const auto top = EventTopManagerBase::I();
    return top && top->EventTopModelManager() ? top->EventTopModelManager()->CurrentDirectionCamera() : nullptr;
}

// Time plays no part: 29 pixels are no drag however long they take, 30 are one at once.
bool EventDirectionInputManager::BeginsDrag(double, float way) const { return way >= DragStartWay; }

// What is tapped hears no more of it, what is dragged ends.
void EventDirectionInputManager::OnBlock() {
    onTapObject = nullptr;
    EndTap(false);
}

// ---- What is touched

void EventTapableGameObject::SetColliderEnable(bool enabled) {
    SetEnableCheck(Object().GetComponent<BoxCollider3D>(), enabled);
}

void EventTapableGameObject::OnTapDown() {
    onTapDownEvent(Input::I().PointerPosition());
    // Changed after the event, so its listeners can still ask how the previous touch ended.
    onTap = false;
}

void EventTapableGameObject::OnTapWhile() { onTapWhileEvent(Input::I().PointerPosition()); }
void EventTapableGameObject::OnTapLeave() { onTapLeaveEvent(Input::I().PointerPosition()); }

void EventTapableGameObject::OnTapUp() {
    onTapUpEvent(Input::I().PointerPosition());
    onTap = true;
}

void EventDraggableGameObject::OnDragStart() { onDragStartEvent(Input::I().PointerPosition()); }
void EventDraggableGameObject::OnDragEnd() { onDragEndEvent(Input::I().PointerPosition()); }

}

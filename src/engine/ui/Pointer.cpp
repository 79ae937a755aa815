/*
 * Listens to the world's input and tells from the kept pointers whether one of them has hit
 * something.
 */
#include "engine/ui/Pointer.h"
#include "engine/device/Input.h"

namespace Engine {

EventSystem::EventSystem() {
    World::I().onInput.Add([this] { HandleInput(); });
}

void EventSystem::HandleInput() {}
Ref<GameObject> EventSystem::HitAt(Vec2) const { return nullptr; }
bool EventSystem::IsOverUi(int id) const { return pointers.contains(id) && pointers.at(id).hit; }

}

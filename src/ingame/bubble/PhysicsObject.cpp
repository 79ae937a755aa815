/*
 * Signs objects on with the manager as they wake, which then updates them once a frame in that
 * order.
 */
#include "ingame/bubble/PhysicsObject.h"

namespace Orbwell {

void PhysicsObjectAbstract::OnWake() {
    cachedRigidbody2D = Object().GetComponent<Body2D>();
    cachedCollider = Object().GetComponent<Collider2D>();
    if (const auto manager = PhysicsObjectManager::I()) manager->Register(this);
    AwakeAction();
}

void PhysicsObjectAbstract::OnDestroy() { OnDestroyAction(); }

// Those who come during this frame have their first update in the next.
void PhysicsObjectManager::OnFrame() {
    std::erase_if(physicsObjectList, [](const auto& object) { return !object; });
    if (!isInvokeMainUpdate) return;
    // Goes by index, since an update may add objects and move the list's storage.
    for (std::size_t i = 0, count = physicsObjectList.size(); i < count; ++i)
        if (const auto object = physicsObjectList[i]) object->UpdateAction();
}

}

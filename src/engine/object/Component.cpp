/*
 * Wakes and ends a component, each at most once, as the flag is set before the notice.
 */
#include "engine/object/Component.h"
#include <utility>
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"

namespace Engine {

bool Component::IsLive() const { return !IsDestroyed() && object->IsActiveInHierarchy(); }

void Component::FollowObject() {
    if (IsLive() && !std::exchange(hasWoken, true)) Protect(*this, [&] { OnWake(); });
}

void Component::RemoveFromObject() {
    if (IsDestroyed()) return;
    // Marked first, so that IsLive is false and FollowObject switches it off.
    MarkDestroyed();
    FollowObject();
    EndLife();
    object->Drop(*this);
}

void Component::EndLife() {
    if (!std::exchange(hasEnded, true)) Protect(*this, [&] { OnDestroy(); });
}

}

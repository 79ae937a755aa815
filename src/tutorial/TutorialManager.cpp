#include "tutorial/TutorialManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "tutorial/marker/LockableMarker.h"

namespace Orbwell {

// ---- The locks of the running tutorial

void TutorialManager::AddLock(LockableMarker& marker) {
    MarkerLock& lock = currentTutorialLock[marker.InstanceId()];
    lock.marker = marker;
    ++lock.count;
}

void TutorialManager::RemoveLock(LockableMarker& marker) {
    const auto lock = currentTutorialLock.find(marker.InstanceId());
    if (lock != currentTutorialLock.end() && lock->second.count > 0) --lock->second.count;
}

void TutorialManager::RemoveMarkerCurrentTutorialLock(const LockableMarker& marker) {
    currentTutorialLock.erase(marker.InstanceId());
}

void TutorialManager::ClearCurrentTutorialLock() {
    for (const auto& [id, lock] : std::exchange(currentTutorialLock, {}))
        for (int i = 0; i < lock.count && lock.marker; ++i) lock.marker->UnLock();
}

// ---- Names

void TutorialManager::AddLockList(MarkerName name) {
    ++TutorialLockList[name];
    if (const auto common = CommonUIManager::I()) common->Lock(name);
}

void TutorialManager::RemoveLockList(MarkerName name) {
    int& count = TutorialLockList[name];
    const auto common = CommonUIManager::I();
    if (count > 0) count = common && common->CheckRegistMarker(name) ? 0 : count - 1;
    if (common) common->UnLock(name);
}

// Whatever has a name.
void TutorialManager::AddAllLockList() {
    for (const auto& [name, value] : InfoOf(MarkerName()).members) AddLockList(MarkerName(value));
}

void TutorialManager::RemoveAllLockList() {
    for (const auto& [name, value] : InfoOf(MarkerName()).members) RemoveLockList(MarkerName(value));
}

bool TutorialManager::CheckIsLockMarkerNameType(MarkerName name) const {
    const auto entry = TutorialLockList.find(name);
    return entry != TutorialLockList.end() && entry->second > 0;
}

// ---- What is pointed out

// Some cameras see its layer, and look at another place.
static bool Sees(const Camera& camera, const Transform& target) {
    const Vec2 seen(camera.WorldToViewport(target.WorldPosition()));
    return camera.layerMask >> target.Object().layer & 1 && Rect{{0, 0}, Vec2(1)}.Contains(seen);
}

Ref<Camera> TutorialManager::PickUpCamera() const {
    if (!pickUp) return Camera::Main();
    Ref<Camera> front;
    for (const Ref<Camera>& camera : Drawing::I().Cameras())
        if (Sees(*camera, *pickUp) && (!front || camera->depth > front->depth)) front = camera;
    return front;
}

}

#include "tutorial/TutorialManager.h"
#include "core/ui/CommonUIManager.h"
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

bool TutorialManager::CheckIsLockMarkerNameType(MarkerName name) const {
    const auto entry = TutorialLockList.find(name);
    return entry != TutorialLockList.end() && entry->second > 0;
}

}

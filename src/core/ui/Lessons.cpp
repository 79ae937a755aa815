/*
 * Keeps two counts: locks on single markers, by instance id, and locks on names, which AddMarker
 * of CommonUIManager looks up for markers that come later. Locking a name also locks the markers
 * already listed, and while a tutorial plays that call comes back here through AddLock.
 */
#include "core/ui/Lessons.h"
#include "core/ui/CommonUIManager.h"
#include "ui/marker/LockableMarker.h"

namespace Orbwell {

// ---- The locks of the running one

void Lessons::AddLock(LockableMarker& marker) {
    MarkerLock& lock = currentTutorialLock[marker.InstanceId()];
    lock.marker = marker;
    ++lock.count;
}

void Lessons::RemoveLock(LockableMarker& marker) {
    const auto lock = currentTutorialLock.find(marker.InstanceId());
    // The count stops at zero, so an UnLock without a counted lock leaves nothing negative behind.
    if (lock != currentTutorialLock.end() && lock->second.count > 0) --lock->second.count;
}

void Lessons::RemoveMarkerCurrentTutorialLock(const LockableMarker& marker) {
    currentTutorialLock.erase(marker.InstanceId());
}

void Lessons::ClearCurrentTutorialLock() {
    // The map is emptied first, so that an UnLock which changes the locks can't disturb the loop.
    // The marker is tested each time, as it may go away in between.
    for (const auto& [id, lock] : std::exchange(currentTutorialLock, {}))
        for (int i = 0; i < lock.count && lock.marker; ++i) lock.marker->UnLock();
}

// ---- Names

void Lessons::AddLockList(MarkerName name) {
    ++TutorialLockList[name];
    if (const auto common = CommonUIManager::I()) common->Lock(name);
}

void Lessons::RemoveLockList(MarkerName name) {
    int& count = TutorialLockList[name];
    const auto common = CommonUIManager::I();
    // From 3 the count drops to 0 if CheckRegistMarker says yes, otherwise to 2.
    if (count > 0) count = common && common->CheckRegistMarker(name) ? 0 : count - 1;
    if (common) common->UnLock(name);
}

// Whatever has a name.
void Lessons::AddAllLockList() {
    for (const auto& [name, value] : InfoOf(MarkerName()).members) AddLockList(MarkerName(value));
}

void Lessons::RemoveAllLockList() {
    for (const auto& [name, value] : InfoOf(MarkerName()).members) RemoveLockList(MarkerName(value));
}

bool Lessons::AreLocking() {
    return ArePlaying() &&
           std::ranges::any_of(present->TutorialLockList, [](const auto& entry) { return entry.second > 0; });
}

bool Lessons::CheckIsLockMarkerNameType(MarkerName name) const {
    const auto entry = TutorialLockList.find(name);
    return entry != TutorialLockList.end() && entry->second > 0;
}

}

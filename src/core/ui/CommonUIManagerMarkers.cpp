/*
 * Keeps the list of markers on the screens and locks or unlocks them singly, by name or all
 * together. A marker that joins is checked against Lessons and may come up locked. Lock and UnLock
 * by name end in the versions for one marker, which also keep the count in Lessons while a
 * tutorial plays; HoldAllLocks goes past that count and returns a Guard that undoes its own locks.
 */
#include "core/ui/CommonUIManager.h"
#include "core/ui/Lessons.h"
#include "ui/marker/LockableMarker.h"

namespace Orbwell {

struct CommonUIManager::MarkerList {
    std::vector<Ref<Marker>> all;
    // One Guard for each AllLock that hasn't been undone, the latest at the back.
    std::vector<Guard> locks;  // of them all
};

static Ref<LockableMarker> AsLockable(const Ref<Marker>& marker) { return Ref<LockableMarker>::From(marker); }

// ---- Coming and going

void CommonUIManager::AddMarker(Marker& marker) {
    // Joining twice would list the marker twice, and a lock by name would then hit it twice.
    if (CheckMarkerExitsMarkerList(marker)) return;
    markers->all.push_back(marker);

    const auto lockable = AsLockable(marker);
    const auto lessons = Lessons::Present();
    if (!lockable || !lessons) return;
    // Counted in Lessons even when no tutorial is playing, so ClearCurrentTutorialLock undoes it.
    // If both tests below hold, the count is 2 and so is the number of UnLock calls.
    const auto lockFromStart = [&] {
        lessons->AddLock(*lockable);
        lockable->Lock();
    };
    if (lessons->CheckIsLockMarkerNameType(marker.MarkerName())) lockFromStart();
    if (marker.MarkerName() == MarkerName::MenuNewsButton && !lessons->IsClearFirstTutorialStep()) lockFromStart();
}

void CommonUIManager::RemoveMarker(Marker& marker) { std::erase(markers->all, Ref(marker)); }

bool CommonUIManager::CheckMarkerExitsMarkerList(const Marker& marker) const {
    return std::ranges::any_of(markers->all, [&](const Ref<Marker>& listed) { return listed.Get() == &marker; });
}

// ---- Finding them

std::vector<Ref<Marker>> CommonUIManager::GetMarkers(MarkerName name) const {
    std::vector<Ref<Marker>> found;
    std::ranges::copy_if(markers->all, std::back_inserter(found),
                         [&](const Ref<Marker>& marker) { return marker && marker->MarkerName() == name; });
    return found;
}

Ref<Marker> CommonUIManager::GetMarker(MarkerName name, int uniqueId) const {
    for (const Ref<Marker>& marker : GetMarkers(name)) {
        // A marker without an id of its own fits whatever uniqueId is asked for, so the first such
        // one in the list wins.
        const auto* unique = dynamic_cast<const UniqueIdMarkerInterface*>(marker.Get());
        if (!unique || unique->GetId() == uniqueId) return marker;
    }
    return nullptr;
}

void CommonUIManager::ResetMarkersClick() {
    // Goes through a copy, so that a reset which adds or removes markers can't disturb the loop.
    for (const Ref<Marker>& marker : std::vector(markers->all))
        if (auto* clicked = dynamic_cast<CheckClickInterface*>(marker.Get())) clicked->ResetOnClick();
}

// ---- Locks: those of a running tutorial are counted, so that its end can give them back

void CommonUIManager::Lock(LockableMarker& marker) {
    if (Lessons::ArePlaying()) Lessons::Present()->AddLock(marker);
    marker.Lock();
}

void CommonUIManager::UnLock(LockableMarker& marker) {
    if (Lessons::ArePlaying()) Lessons::Present()->RemoveLock(marker);
    marker.UnLock();
}

void CommonUIManager::Lock(MarkerName name) {
    for (const Ref<Marker>& marker : GetMarkers(name))
        if (const auto lockable = AsLockable(marker)) Lock(*lockable);
}

void CommonUIManager::UnLock(MarkerName name) {
    for (const Ref<Marker>& marker : GetMarkers(name))
        if (const auto lockable = AsLockable(marker)) UnLock(*lockable);
}

// Markers that come later have not been locked by this, and are not unlocked by it. A lesson may begin meanwhile: these
// are none of its locks.
Guard CommonUIManager::HoldAllLocks() {
    std::vector<Ref<LockableMarker>> locked;
    for (const Ref<Marker>& marker : std::vector(markers->all))
        if (const auto lockable = AsLockable(marker)) {
            lockable->Lock();
            locked.push_back(lockable);
        }
    // The Guard keeps its own list and skips markers that have gone by the time it is given back.
    return Action<>(this, [locked] {
        for (const Ref<LockableMarker>& marker : locked)
            if (marker) marker->UnLock();
    });
}

void CommonUIManager::AllLock() { markers->locks.push_back(HoldAllLocks()); }

void CommonUIManager::AllUnLock() {
    // Dropping the Guard unlocks what it held. Two AllLock calls need two AllUnLock calls; one too
    // many does nothing.
    if (!markers->locks.empty()) markers->locks.pop_back();
}

}

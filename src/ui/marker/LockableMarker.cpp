/*
 * Counts locks and calls LockImpl or UnLockImpl only when the outcome changes. During an exception
 * the count goes on silently, so ResetExceptionUnLock locks again only if a lock is left.
 */
#include "ui/marker/LockableMarker.h"
#include "core/ui/Lessons.h"

namespace Orbwell {

void LockableMarker::Lock() {
    if (lockCount++ == 0 && !isExceptionUnLock) LockImpl();
}

void LockableMarker::UnLock() {
    // With two locks the first call leaves one and changes nothing; at zero, further calls are
    // ignored.
    if (lockCount > 0 && --lockCount == 0 && !isExceptionUnLock) UnLockImpl();
}

void LockableMarker::ExceptionUnLock() {
    if (!std::exchange(isExceptionUnLock, true)) UnLockImpl();
}

void LockableMarker::ResetExceptionUnLock() {
    if (std::exchange(isExceptionUnLock, false) && isLocked()) LockImpl();
}

void LockableMarker::RemoveMarker() {
    UnLock();
    Marker::RemoveMarker();
    if (const auto lessons = Lessons::Present()) lessons->RemoveMarkerCurrentTutorialLock(*this);
}

}

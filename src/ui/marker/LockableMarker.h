#pragma once
#include "ui/marker/Marker.h"

namespace Orbwell {

// An element that can't be used while anybody locks it. One lock is lifted for a moment by an exception, during which
// the others go on being counted.
class LockableMarker : public Marker {
public:
    bool isLocked() const { return lockCount > 0; }
    void Lock();
    void UnLock();

    bool IsExceptionUnLock() const { return isExceptionUnLock; }
    void ExceptionUnLock();
    void ResetExceptionUnLock();

protected:
    // What shows and does it. Unlocking may come twice.
    virtual void LockImpl() = 0;
    virtual void UnLockImpl() = 0;

    void RemoveMarker() override;

private:
    int lockCount = 0;
    bool isExceptionUnLock = false;

    REFLECT(LockableMarker, Marker)
};

}

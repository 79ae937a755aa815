#include "net/call/ApiHelper.h"
#include "net/NetworkHooks.h"

namespace Orbwell::Net {

void CallLock::Lock() {
    if (hasEnded) return;
    const NetworkHooks& hooks = NetworkHooks::I();
    if (hooks.fillShield) held.push_back(hooks.fillShield(false));
    if (hooks.showSimpleLoading) held.push_back(hooks.showSimpleLoading());
    if (hooks.lockMarkers) held.push_back(hooks.lockMarkers());
}

void CallLock::End() {
    hasEnded = true;
    Unlock();
}

}

/*
 * Gathers up to three guards in one lock that is given back as a whole, and takes none after End.
 */
#include "unneeded/call/ApiHelper.h"
#include "core/ui/CommonUIManager.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell::Net {

void CallLock::Lock() {
    if (hasEnded) return;
    held.push_back(OutGameShield::Hold());
    // Without the common UI, the shield alone is held.
    const auto common = CommonUIManager::I();
    if (!common) return;
    held.push_back(common->SimpleLoading()->Show());
    held.push_back(common->HoldAllLocks());
}

void CallLock::End() {
    hasEnded = true;
    Unlock();
}

}

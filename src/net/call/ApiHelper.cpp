/*
 * Covers the screen during a call with guards from whichever UI exists, and gives them back at the
 * end.
 */
#include "net/call/ApiHelper.h"
#include "core/ui/CommonUIManager.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell::Net {

void CallLock::Lock() {
    if (hasEnded) return;
    if (const auto hub = OutGameUI::I()) held.push_back(hub->Shield()->Hold());
    const auto common = CommonUIManager::I();
    if (!common) return;
    held.push_back(common->SimpleLoading()->Show());
    held.push_back(common->HoldAllLocks());
}

void CallLock::End() {
    // Set before unlocking, and for good: a Lock that comes late takes nothing.
    hasEnded = true;
    Unlock();
}

}

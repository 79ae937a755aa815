/*
 * Brings the dialog of timed packs and waits for its end in a routine of the hub's dialog, whose
 * guard calls `onClosed` even when the dialog couldn't be brought.
 */
#include "outgame/shop/timepick/TimePicks.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/timepick/UITimePickDialog.h"

namespace Orbwell {

static Routine ShowTimePicks(Action<> onClosed) {
    const Guard closed(onClosed);
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<UITimePickDialog>("timepicks");
    if (dialog) co_await Ask<>([&](auto onEnd) { dialog.value->OpenPacks(onEnd); });
}

void OpenTimePicks(Action<> onClosed) {
    OutGameUI::I()->OutgameDialog()->StartRoutine(ShowTimePicks(std::move(onClosed)));
}

}

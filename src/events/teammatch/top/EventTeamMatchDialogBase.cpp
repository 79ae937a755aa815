/*
 * Hides the keys of the current layout while a dialog is open, by one guard that shows them again
 * when it goes.
 */
#include "events/teammatch/top/EventTeamMatchDialogBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"

namespace Orbwell {

void EventTeamMatchDialogBase::OnOpen() {
    UIAutoDisplayFooterHeaderDialogBase::OnOpen();
    const auto layout = EventTeamMatchTopManager::I()->EventTopUiManager()->CurrentUiLayout();
    if (keys || !layout) return;
    layout->ShowKeys(false);
    keys = Guard({layout.Get(), [layout] { layout->ShowKeys(true); }});
}

void EventTeamMatchDialogBase::CloseAction(Action<> onComplete) {
    // Given up before the base closes, so the keys return as the closing starts.
    keys.reset();
    UIAutoDisplayFooterHeaderDialogBase::CloseAction(std::move(onComplete));
}

}

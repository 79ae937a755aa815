/*
 * Adds what two of the layouts do by themselves: the normal one announces presents on opening, the
 * other celebrates a finished picture and then reloads the top. Both send a notification and wait
 * until it has been dealt with.
 */
#include "events/jigsaw/top/Event80000UiLayouts.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"

namespace Orbwell {

// Help that has come back brings presents.
Routine Event80000UiLayout_Normal::PlayOpenDirection() {
    const auto returned = EventTopResponse()->JigsawEvent->ReturnedAssistInfo;
    if (returned && !returned->SentAssistUsers.empty())
        co_await UiEventNotificationCenter::I().DispatchAndWait("ReceiveFriendsPresent",
                                                                Notify("ShowReceiveFriendsPresentsEvent"));
}

Routine Event80000UiLayout_JigsawComplete::OnSetUp() {
    // Not awaited, since Celebrate itself waits for the UI to be opened.
    StartRoutine(Celebrate());
    return {};
}

Routine Event80000UiLayout_JigsawComplete::Celebrate() {
    const auto top = EventJigsawTopManager::I();
    co_await Until([top] {
        return top->EventTopModelManager()->CurrentDirectionPlayed() && top->EventTopUiManager()->IsOpened();
    });
    co_await UiEventNotificationCenter::I().DispatchAndWait("FriendsSupport", Notify({}));
    // Must come before the reload, because PrepareLayoutData chooses this layout only while the
    // direction counts as unplayed.
    top->Event().SetDirectionPlayed();
    top->ReloadAll(false);
}

}

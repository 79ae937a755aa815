/*
 * Passes changes on the party's top to its parts as notifications, and plays the use of a ticket
 * before the game starts.
 */
#include "events/party/top/EventPartyTopUiLayouts.h"
#include "events/party/top/EventPartyTopManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"

namespace Orbwell {

void EventPartyTopUiLayout_Normal::SetStandByBonus(int role, bool isActive, bool isReplay) {
    UiEventNotification notification = Notify("StandByBonus");
    // The order matters, as the values carry no names: role, isActive, isReplay.
    notification.args = {role, isActive, isReplay};
    UiEventNotificationCenter::I().Dispatch("StandByBonus", notification);
}

void EventPartyTopUiLayout_Normal::OnUpdateCharacter() {
    UiEventNotificationCenter::I().Dispatch("MyPomm", Notify("OnUpdateCharacter"));
}

// The header comes only for that.
Routine EventPartyTopUiLayout_Normal::UseTicket(Action<> onComplete) {
    if (const auto hub = OutGameUI::I()) {
        const Ref<UIGlobalHeader> header = hub->Header();
        if (!header->IsShow()) header->Show();
        EventPartyTopManager::I()->TakeTicket();
        co_await header->PlayUseTicketAnimation({}, false);
        header->Hide();
    }
    // Called without a hub too, so the start is not held up where there is no header to animate.
    onComplete();
}

}

/*
 * Holds one count and shows it on a badge. The count comes from the top's answer at set up and at
 * a badge update, from an increment under a separate key, or from the mission dialog; all of them
 * go through SetMissionCount, which keeps field and badge alike.
 */
#include "events/framework/top/parts/UIEventMissionParts.h"
#include "core/sound/PlaySE.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/player/Badge.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"

namespace Orbwell {

static int CountOf(const Shared<Net::EventTopResponse>& top) {
    return top && top->Badge ? top->Badge->MissionClearCount : 0;
}

Routine UIEventMissionParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) {
    // Bound to this part, so that a later one can take over the key once this one is gone.
    UiEventNotificationCenter::I().AddEventListener(AddBadgeFuncName, {this, &UIEventMissionParts::AddMissionCount});
    SetMissionCount(CountOf(response));
    return {};
}

void UIEventMissionParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName == UpdateBadgeFuncName) SetMissionCount(CountOf(notification.eventTopResponse));
    else EventTopUiPartsBase::Invoke(notification);
}

void UIEventMissionParts::AddMissionCount(const UiEventNotification& notification) {
    // Adds to the count held here: 3 with an argument of 2 becomes 5. Without an argument nothing
    // changes.
    if (!notification.args.empty()) SetMissionCount(missionCount + notification.args.front().As<int>());
}

void UIEventMissionParts::SetMissionCount(int count) {
    missionCount = count;
    missionBadge->Show(count);
}

void UIEventMissionParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto hub = OutGameUI::I();
    if (!hub || !notification.eventTopResponse || !notification.eventTopResponse->Event) return;
    hub->OutgameDialog()->OpenMissionDialogForEvent(notification.eventTopResponse->Event->Id,
                                                    {this, &UIEventMissionParts::SetMissionCount});
}

}

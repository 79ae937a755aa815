/*
 * Lets the player join a team for the day and shows which day it is. The entry part first gets a
 * callback by notification; a click then sends the request, and the answer replaces the event in
 * the shared response. Only then is the callback run and the ui hidden. A request that brings no
 * event changes none of this, and the player can click again.
 */
#include "events/teammatch/top/TeamMatchEntryParts.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "events/teammatch/top/TeamMatchSaveData.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;

// ---- Joining

Routine UIEventTeamMatchEntryButtonParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                Ref<EventTopDataBase>) {
    const auto keep = [this](const UiEventNotification& notification) {
        // A notification without an action leaves the callback kept before.
        if (!notification.actionArray.empty()) onEntryCallBack = notification.actionArray[0];
    };
    UiEventNotificationCenter::I().AddEventListener(TeamMatchEntrySetCallBackKey, {this, keep});
    return {};
}

void UIEventTeamMatchEntryButtonParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // A click while a request is still on its way is ignored, so that the player doesn't ask to
    // join twice.
    if (!entering.IsRunning()) RestartRoutine(entering, EntryRequest(notification));
}

// All of the top shares the response, and so has the team from here on.
Routine UIEventTeamMatchEntryButtonParts::EntryRequest(UiEventNotification notification) {
    // Refers to the pointer inside the response, so the assignment below reaches all who hold the
    // response. The notification is taken by value and keeps its share of it while the routine
    // waits.
    Shared<Net::TeamMatchEventTop>& event = notification.eventTopResponse->TeamMatchEvent;
    // The day is over from DailyEndAt itself on, and then no request is sent.
    if (event->DailyEndAt <= GlobalDataManager::I()->Now())
        co_return EventTeamMatchUtility::TellThatItIsOver(
            MessageManager::I()->GetSubMessage(MatchText::TEAM_MATCH_ENTRY_EXPIRED));
    Net::EventJoinGroupApi api;
    api.Param.EventId = notification.eventTopResponse->Event->Id;
    api.onError.Add([](Net::Error& error) {
        // Only the custom kind gets this dialog, with an empty text if the error brings no
        // message.
        if (error.ExceptionType() != Net::ExceptionType::Custom) return;
        CommonUIManager::I()->OpenNetworkErrorDialog(Dialog::ButtonType::OK, error.Message.value_or(""),
                                                     [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); });
    });
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer || !answer.value.TeamMatchEvent) co_return;
    event = answer.value.TeamMatchEvent;
    // Ranks, points and cheers saved before this entry have to go before the callback leads on.
    TeamMatchSaveData::DeleteAll();
    onEntryCallBack();
    notification.sender->HideAllUI(false);  // and with it this part
}

// ---- The day

Routine UIEventTeamMatchDailyTitleParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                               Ref<EventTopDataBase> resource) {
    // With a resource of another kind the image keeps the sprite it has.
    if (const auto data = Ref<EventTeamMatchOutGameData>::From(resource)) logoImage->sprite = data->logoSprite;
    dailyText->text = MessageManager::I()->GetSubMessage(MatchText::TEAM_MATCH_TEAM_ENTRY_DAILY_TEXT,
                                                         response->TeamMatchEvent->DayId);
    return {};
}

}

/*
 * Asks the player before a cheer is spent, then sends it. SetUp keeps the notification that opened
 * the dialog, because the team mate, the event and the sender are all read from it later. A yes
 * starts Send, which on success finishes that notification, closes the dialog and dispatches a new
 * one that opens the cheering scene.
 */
#include "events/teammatch/cheers/UIEventTeamMatchCheerDialog.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "events/teammatch/cheers/UIEventTeamMatchCheerPerformDialog.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "net/call/WaitForApi.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;

// The first argument of the notification has to be the team mate, as a whole
// TeamMatchEventRankUser.
static Net::TeamMatchEventRankUser MateOf(const UiEventNotification& cheer) {
    return cheer.args.at(0).As<Net::TeamMatchEventRankUser>();
}

void UIEventTeamMatchCheerDialog::SetUp(UiEventNotification notification) {
    cheer = std::move(notification);
    const Net::TeamMatchEventTop& match = *cheer.eventTopResponse->TeamMatchEvent;
    const MessageManager& messages = *MessageManager::I();
    remainText->text = messages.GetSubMessage(MatchText::TEAM_MATCH_CHEER_REMAIN_TEXT, match.SupportCnt);
    bodyText->text =
        messages.GetSubMessage(MatchText::TEAM_MATCH_CHEER_BODY_TEXT, MateOf(cheer).Name, match.SupportPlayCnt);
}

void UIEventTeamMatchCheerDialog::OnClickYes() {
    // While a request is under way a further yes is dropped, so that one decision can't send two
    // cheers.
    if (sending.IsRunning() || !TakeTap()) return;
    if (cheer.eventTopResponse->Event->IsExpire())
        EventTeamMatchUtility::TellThatItIsOver(TextOf(Message::EVENT_LIST_FINISHED));
    else RestartRoutine(sending, Send());
}

// After a refusal the player may try again. When the day has turned, the top opens anew.
Routine UIEventTeamMatchCheerDialog::Send() {
    const Net::TeamMatchEventRankUser mate = MateOf(cheer);
    Net::EventCommunicateSendApi api;
    api.Param.EventId = cheer.eventTopResponse->Event->Id;
    api.Param.EventCommunicateType = Net::EventCommunicateType::SupportItem;
    api.Param.ToUserId = mate.UserId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    if (answer.value.EventCondition == Net::EventCondition::Reload) {
        // The reload waits until the message has been closed. This path returns before Done, so
        // the cheer doesn't count as sent and no scene follows.
        const auto reload = [] { EventTeamMatchTopManager::I()->ReloadAll(true); };
        MessageBox::Tell(answer.value.EventConditionMsg,
                         {.buttons = Dialog::ButtonType::OK, .onClosed = {this, reload}});
        co_return;
    }
    cheer.Done();
    CloseSilently();
    const std::string message = MessageManager::I()->GetSubMessage(MatchText::TEAM_MATCH_CHEER_SEND, mate.Name);
    // OpenPerformDialog reads these arguments by position: first the character id as an int, then
    // the message as a string.
    UiEventNotificationCenter::I().Dispatch(UIEventTeamMatchCheerPerformParts::OpenCheerPerformKey,
                                            {.sender = cheer.sender, .args = {mate.CharaId, message}});
}

}

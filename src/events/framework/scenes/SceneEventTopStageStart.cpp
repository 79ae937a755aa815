/*
 * Takes the player from a top into a stage. Start checks the event's end and the skill version,
 * CheckTicket asks for a ticket where one is due, PlayStart plays the animation and asks the
 * server, and EnterStage builds the stage's parameter and changes the scene. A pending ticket
 * check may be replaced by a new one, but while PlayStart runs, further starts are dropped. If the
 * server gives no stage, PlayStart returns the ticket and calls onRefused.
 */
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "data/save/EventRankingSaveData.h"
#include "events/framework/scenes/SceneEventTop.h"
#include "events/framework/top/IEventTop.h"
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "ingame/scene/WayOut.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/GameEvent.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/stage/SkillVersion.h"
#include "ui/loading/Waiting.h"

// The way from an event's top into a stage.
namespace Orbwell {

using Net::InGameType;

// ---- May the player play?

// He may leave the ticket check for wherever tickets wait, and it never answers then: the next start begins anew.
void SceneEventTop::Start(Shared<EventStart> start, bool takesTicket) {
    if (!viewModel || starting.IsRunning()) return;
    if (IsExpireSelectEvent()) return OpenExpireDialog();
    // A top with nothing to say may pass null; the default stands in, so the code from here on
    // reads start without a check.
    if (!start) start = std::make_shared<EventStart>();
    CheckSkillVersion(SE_ID::APPEAR_MENU_WINDOW,
                      {this,
                       [=, this] {
                           // This may be called later, when another start is already running. The
                           // way without a ticket therefore checks starting again here, and
                           // CheckTicket does so after its own wait.
                           if (takesTicket) RestartRoutine(checking, CheckTicket(start));
                           else if (!starting.IsRunning()) RestartRoutine(starting, PlayStart(*start, false));
                       }},
                      start->onRefused);
}

Routine SceneEventTop::CheckTicket(Shared<EventStart> start) {
    const auto hasTicket = co_await Ask<bool>([this](Reply<bool> reply) {
        OutGameUI::I()->Header()->CheckTicket(1, reply, [this] { return !IsExpireSelectEvent(); }, true,
                                              {this, [this](int count) {
                                                   if (viewModel) viewModel->UpdateMissionBadge(count);
                                               }});
    });
    // No reply, a refusal and a start that began during the wait all end here, before PlayStart.
    if (!hasTicket || !hasTicket.value || starting.IsRunning()) co_return;
    if (IsExpireSelectEvent()) co_return OpenExpireDialog();
    RestartRoutine(starting, PlayStart(*start, true));
}

// ---- The stage

static void FillRequest(Net::EventPrepareRequest& request, const EventStart& start) {
    const auto all = GlobalDataManager::I();
    request.CharaId = all->User().CharaId;
    request.UseSupportItemIds = Data<UserSupportItemData>().GetSelectItemIdes();
    // The default dailyIndex of -1 is sent as 0, and 2 stays 2. EnterStage gives the stage the
    // index unchanged, so there -1 still tells that none was set.
    request.StageId = std::max(start.dailyIndex, 0);
    request.CharaIds = start.charaIds;
    request.DailyEventId = start.dailyEventId;
    request.EventStageId = start.eventStageId;
}

// A refusal gives back all that the start has taken: touches, the back key and the ticket.
Routine SceneEventTop::PlayStart(EventStart start, bool takesTicket) {
    // On the way into a stage neither of these is turned on again; only a failed request does that
    // below. The parameter start is a copy, so it lasts through all the waits of this routine.
    viewModel->SetInputEnabled(false);
    viewModel->SetEscapeEnabled(false);
    {
        // Lives until the end of the block: it covers the animation, and is gone before the
        // request brings a waiting display of its own.
        const Guard covered = Waiting::Covered();
        co_await Ask<>([this](auto played) { viewModel->EventPlayAnimation(played); });
    }
    Net::EventPrepareApi api;
    api.Param.EventId = eventData->Id;
    FillRequest(api.Param, start);
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // An answer with the condition Reload offers no stage. It goes on below together with a failed
    // request, and both return the ticket and call onRefused.
    if (answer && answer.value.EventCondition != Net::EventCondition::Reload) co_return EnterStage(answer.value, start);

    if (takesTicket) OutGameUI::I()->Header()->ReturnTicket();
    if (answer) {
        // Touches stay off on this branch, because the dialog's OK leaves this top for a new one.
        TellNewDay(answer.value.EventConditionMsg);
    } else {
        viewModel->SetInputEnabled(true);
        viewModel->SetEscapeEnabled(true);
    }
    start.onRefused();
}

// The event stands differently by now: its top opens anew.
void SceneEventTop::TellNewDay(const std::string& message) {
    // The id is copied into the callback, which so needs nothing of this scene when OK is pressed.
    const auto reopen = [eventId = eventData->Id](Dialog::Result) { TakeWayOut(WayToEvent(eventId)); };
    CommonUIManager::I()->OpenOKDialog(message, reopen);
}

void SceneEventTop::EnterStage(const Net::EventPrepareResponse& response, const EventStart& start) {
    const auto all = GlobalDataManager::I();
    // FillRequest has read the chosen items by now, so the choice can be cleared. A refused start
    // doesn't come here and keeps it for the next try.
    Data<UserSupportItemData>().ResetSelectIds();
    // A response without InGameData counts as Normal, and neither ranking's saved deck is cleared.
    const InGameType type = response.InGameData ? response.InGameData->InGameType : InGameType::Normal;
    if (type == InGameType::FixedTermRankingEvent) all->EventGlobalRankingSaveData->ClearDeckData();
    if (type == InGameType::DailyRankingEvent) all->EventRankingSaveData->ClearDeckData();
    // The card is shared with the stage's parameter below, so the stage gets it with the server's
    // new state. It takes both a card from the top and a bingo part in the response.
    if (start.bingoCard && response.BingoEvent) start.bingoCard->Renew(*response.BingoEvent);

    const auto stage = std::make_shared<InGameParam>();
    stage->SetStage(response);
    stage->eventParam = std::make_shared<InGameEventParam>();
    // Goes before the fields below, so that nothing it sets can replace what the top has said.
    stage->eventParam->SetParam(response, eventData);
    stage->eventParam->dailyEventId = start.dailyEventId;
    stage->eventParam->eventDailyIndex = start.dailyIndex;
    stage->eventParam->bingoCardDirectionData = start.bingoCard;
    stage->eventParam->jigsawSupportUsers = start.jigsawSupportUsers;
    SceneManager::I()->ChangeScene({SceneType::InGame, true, stage});
}

}

/*
 * Takes a guide event's stage from its preparation to the start of play, and lets a team give up
 * the one it is in. OpenEventStageSelect changes the map's state, PrepareEventStageSelect puts up
 * the screen and the scenery, both supplied by the installer that was made on entry, and
 * ReturnToEventStageTop takes the scenery away again. RequestEventPrepare asks the server, and
 * then enters the stage, cancels the start, or has the map loaded anew when the event is over.
 */
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTeamData.h"
#include "ingame/scene/WayOut.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/guideevent/MapGuideEvent.h"
#include "outgame/scene/SceneOutGame.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/Waiting.h"

// A stage of a guide event: its preparation, the way into it, and how a team gives it up.
namespace Orbwell {

// ---- The team gives up its stage

void MapManager::ResetCurrentEventStage(const std::string& title, const std::string& description, Action<> onReset) {
    // With no stage under way `onReset` is not called either, so a caller that must go on
    // regardless tests for that itself, as ChangeEventDifficulty does.
    if (CurrentEventStageIndex() < 0) return;
    const Net::Attraction& attraction = *shown->eventCurrentStage->StageInAttraction;
    const std::string stage = TextOf(Message::STAGE_NUM, attraction.Stages[CurrentEventStageIndex()].OrderId());

    const auto common = CommonUIManager::I();
    Dialog::Option option = common->GetDialogOption();
    option.YesButtonColor = Dialog::ButtonColor::Red;
    option.YesButtonText = MessageManager::I()->GetSubMessage("20000_TEAM_STAGE_RESET");
    option.NoButtonText = TextOf(Message::BTN_CANCEL);

    // A copy of `onReset` waits with the dialog until it is answered; any answer but Yes leaves it
    // uncalled.
    const auto onAnswer = [this, onReset](Dialog::Result result) {
        PlaySE(result == Dialog::Result::Yes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) StartRoutine(RequestEventReset(onReset));
    };
    common->OpenDialog(Dialog::ButtonType::YesNo, title, Format(description, attraction.Name, stage), {this, onAnswer},
                       {}, {}, {}, option);
}

Routine MapManager::RequestEventReset(Action<> onReset) {
    Net::EventResetEventTeamApi api;
    api.Param.EventId = shown->gameEventData->Id;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;

    Data<UserTeamData>().UpdateTeam(answer.value.UserEventTeam);
    OutGameUI::I()->InvokeUpdateTeamPommEvent();
    // The new stage is in place before the screens are refreshed and before `onReset`, so whatever
    // they read from the map is already the state after the reset.
    shown->eventCurrentStage = answer.value.EventCurrentStage;
    if (shown->eventStageTopUI) shown->eventStageTopUI->UpdateProgress();
    if (shown->installer) shown->installer->ResetTeamOrder();
    onReset();
}

// ---- A stage of the event

Routine MapManager::OpenEventStageSelect(int stageId) {
    if (shown->gameEventData->IsExpire()) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        co_return CommonUIManager::I()->OpenOKDialog("活动已结束");
    }
    // PrepareEventStageSelect destroys the scenery to make another, so one that is still loading
    // is waited for. Both guards last to the end of this block.
    if (IsEventBgModelLoading()) {
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        const Guard busy = CommonUIManager::I()->SimpleLoading()->Show();
        co_await Until([this] { return !IsEventBgModelLoading(); });
    }
    ChangeState(MapState::STAGE_SELECT, stageId);
}

Ref<UIMapStageSelect> MapManager::PrepareEventStageSelect(const Net::Stage& stage) {
    const Ref<UIMapStageSelect> screen = shown->installer->StageSelect(stage.IsExtra());
    // The top is closed but not destroyed: it still takes the screen's root for its team button,
    // and the scenery calls StartAutoUpdateTeamData on it.
    shown->eventStageTopUI->Close();
    shown->eventStageTopUI->SetTeamButtonRoot(screen->TeamPommChangeButtonRoot());

    // The old scenery goes first, since the map owns it and the next line overwrites the reference
    // kept in `shown`.
    SetStageSelectObjectDefault();
    shown->eventBgModel = shown->installer->CreateBgModel(
        stage.IsExtra(), CameraStageSelectRoot()->Object(),
        {shown->eventStageTopUI.Get(), &EventAttractionStageTop::StartAutoUpdateTeamData});
    screen->SetEventPresentation(shown->eventBgModel);
    return screen;
}

void MapManager::SetStageSelectObjectDefault() { Utility::DestroySceneObject(shown->eventBgModel, true); }

void MapManager::ReturnToEventStageTop() {
    SetStageSelectObjectDefault();
    StartRoutine(OpenEventStageTop());
}

// The event has ended meanwhile. The map is loaded anew, and shows what is left of it.
static void TellEventHasEnded(Shared<Net::GameEvent> event) {
    const auto map = std::make_shared<SceneMapParam>();
    map->SelectLocationId = event->Id;  // or it would begin in the park, where any attraction would open the event
    // Moved only after its Id has been read in the line above.
    map->gameEventData = std::move(event);
    const WayOut way = WayToMap(map);
    way->isCloseLoadingDialog = false;
    CommonUIManager::I()->OpenOKDialog(
        InChinese("イベントは終了しました"), [way](Dialog::Result) { TakeWayOut(way); }, false);
}

Routine MapManager::RequestEventPrepare(int stageId) {
    const auto all = GlobalDataManager::I();
    Net::EventPrepareApi api;
    api.Param.EventId = shown->gameEventData->Id;
    api.Param.StageId = stageId;
    api.Param.CharaId = all->User().CharaId;
    api.Param.UseSupportItemIds = Data<UserSupportItemData>().GetSelectItemIdes();

    MapStageSelect()->BreakPlayButton();
    co_await ThrowTicket();
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    if (!answer) co_return CancelStart();

    // The chosen items are forgotten only when the server has answered; after a failed request
    // they are still chosen for the next try.
    Data<UserSupportItemData>().ResetSelectIds();
    // OpenEventStageSelect has tested for the end already, but the event can end while the player
    // prepares.
    if (answer.value.EventCondition == Net::EventCondition::Reload) {
        CancelStart();
        co_return TellEventHasEnded(shown->gameEventData);
    }

    const auto stage = std::make_shared<InGameParam>();
    stage->SetStage(answer.value);
    stage->eventParam = std::make_shared<InGameEventParam>();
    stage->eventParam->SetParam(answer.value, shown->gameEventData);
    const auto played =
        Find(shown->currentEventAttraction->Stages, [&](const Net::Stage& each) { return each.Id == stageId; });
    // A stage that the current attraction does not have counts as a plain one.
    stage->eventParam->isExtraStage = played && played->IsExtra();
    EnterStage(stage);
}

}

/*
 * Loads and runs a guide event within MapManager, from the server's answer to the stage top, the
 * stage selects and the start of play. OpenGuideEvent requests the event or, while
 * changeEventAttraction is set, reuses eventTopResponse; either way InitGuidEvent picks the
 * attraction, builds the screens in order and uncovers them. The group is chosen before the
 * attraction, and the location in the save data links the two. Changing attraction or difficulty
 * saves a new location and runs the same setup again behind a mask. LeaveGuideEvent stops the load
 * before it drops the shared state.
 */
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "data/save/SaveData.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/AttractionDirection.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/event/GuideEventParts.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "scenes/SceneOutGame.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/Waiting.h"
#include "ui/loading/screen/LoadingDialog.h"

// A guide event is played on the map: the stage top shows one attraction of one of its difficulties.
namespace Orbwell {

constexpr const char* STAGE_TOP_TEMPLATE = "EventAttractionStageTop";
constexpr const char* INSTALLER_TEMPLATE = "EventStageSelectInstaller";

// Kept per event id. It gives -1 where nothing was saved, and the callers then rely on no
// attraction being found for it.
static int SavedLocation(int eventId) {
    return SaveData::GetInt(SaveData::Key::GuideEventSelectedLocation, std::to_string(eventId), -1);
}

static void SaveLocation(int eventId, int locationId) {
    SaveData::SetInt(SaveData::Key::GuideEventSelectedLocation, std::to_string(eventId), locationId);
    SaveData::Save();
}

// ---- What is shown

Net::List<Net::Attraction> MapManager::EventAttractions() const {
    return eventAttractionGroup ? eventAttractionGroup->Attractions : nullptr;
}

// A stage that none of the attractions has counts as none.
int MapManager::CurrentEventStageIndex() const {
    // FindCurrentStage fills StageInAttraction and StageIndex together, so the index counts only
    // when the attraction is there. Callers test for a result below 0.
    return eventCurrentStage && eventCurrentStage->StageInAttraction ? eventCurrentStage->StageIndex : -1;
}

bool MapManager::IsTeamEvent() const {
    return eventTopResponse && gameEventData && GlobalDataManager::I()->Data.GetTeam(gameEventData->Id);
}

bool MapManager::IsEventStagePrepared() const {
    return eventStageTopUI && eventStageTopUI->IsOpened() && eventStageTopUI->Object().IsActive();
}

bool MapManager::IsEventBgModelLoading() const { return eventBgModel && eventBgModel->IsLoading(); }

// ---- Which attraction

// That of the stage which the team is in the middle of. The stage learns where it is.
static std::shared_ptr<Net::AttractionGroup> FindCurrentStage(const Net::GuideEventTop& top) {
    Net::EventCurrentStage& current = *top.EventCurrentStage;
    return Find(top.AttractionGroups, [&](const Net::AttractionGroup& group) {
        // This is written anew for each group tried, so it ends up null when no group has the
        // stage.
        current.StageInAttraction = Find(group.Attractions, [&](const Net::Attraction& attraction) {
            // With stage ids 11, 12 and 13 and a StageId of 12, the loop stops at i = 1.
            // StageIndex is thus counted from zero, and within this attraction alone.
            for (std::size_t i = 0; i < attraction.Stages.size(); ++i) {
                if (attraction.Stages[i].Id != current.StageId) continue;
                current.StageIndex = int(i);
                current.Mission = attraction.Stages[i].ClearMission;
                return true;
            }
            return false;
        });
        return bool(current.StageInAttraction);
    });
}

static std::shared_ptr<Net::Attraction> AttractionAt(const Net::AttractionGroup& group, int locationId) {
    return Find(group.Attractions, [&](const Net::Attraction& each) { return each.LocationId == locationId; });
}

// Where the team is, else where the player was last.
void MapManager::ChooseEventGroup() {
    const Net::GuideEventTop& top = *eventTopResponse->GuideEvent;
    const auto& team = eventTopResponse->UserEventTeam;
    eventCurrentStage = top.EventCurrentStage;
    // A stage counts as being played only if it has a positive id and the team has moved off index
    // 0. Otherwise the saved location decides.
    if (eventCurrentStage && eventCurrentStage->StageId > 0 && team && team->CurrentIndex != 0) {
        eventAttractionGroup = FindCurrentStage(top);
        // Saving the stage's location makes ChooseEventAttraction, which goes by the saved one,
        // land on the same attraction.
        if (eventAttractionGroup) SaveLocation(gameEventData->Id, eventCurrentStage->StageInAttraction->LocationId);
        // The saved location isn't tried when the stage is in no group: the group stays null, and
        // ChooseEventAttraction takes the first.
        return;
    }
    eventAttractionGroup = Find(top.AttractionGroups, [&](const Net::AttractionGroup& group) {
        // A saved location that is no longer open is passed over here, so the group may stay null
        // even though the location still exists.
        const auto last = AttractionAt(group, SavedLocation(gameEventData->Id));
        return last && last->IsOpen();
    });
}

// The event begins anew where that leads nowhere.
void MapManager::ChooseEventAttraction() {
    // CanBeShown has made sure that the first group exists and has an attraction, so this fallback
    // can be used without a check.
    const auto first = eventTopResponse->GuideEvent->AttractionGroups.Share(0);
    if (!eventAttractionGroup) eventAttractionGroup = first;
    // After a change of attraction the group is kept and only the saved location differs, so this
    // lookup is what carries the change out.
    currentEventAttraction = AttractionAt(*eventAttractionGroup, SavedLocation(gameEventData->Id));
    if (currentEventAttraction) return;

    eventAttractionGroup = first;
    currentEventAttraction = first->Attractions.Share(0);
    // The fallback is saved as well, so that the next lookup finds it and doesn't come here again.
    SaveLocation(gameEventData->Id, currentEventAttraction->LocationId);
}

// ---- Entering

static bool CanBeShown(const Net::EventTopResponse& top) {
    // These are the things that the setup uses without asking again: the event's id, the first
    // attraction to fall back on, and both templates that are instantiated later.
    const Templates& templates = World::I().templates;
    return top.Event && top.Event->Id >= 0 && top.GuideEvent && !top.GuideEvent->AttractionGroups.empty() &&
           !top.GuideEvent->AttractionGroups[0].Attractions.empty() && templates.Has(STAGE_TOP_TEMPLATE) &&
           templates.Has(INSTALLER_TEMPLATE);
}

void MapManager::OpenGuideEvent(MapState previous) {
    // Only a change within the event skips the request. It works on the group that is already
    // chosen, so ChooseEventGroup isn't run again and can't undo a new difficulty.
    if (!changeEventAttraction) return RestartRoutine(guideEventLoad, RequestEventTop(previous));
    mapStage->Hide(false);
    RestartRoutine(guideEventLoad, InitGuidEvent(previous));
}

Routine MapManager::RequestEventTop(MapState previous) {
    Net::EventTopApi api;
    api.Param.EventId = gameEventData->Id;
    api.HoldWhileSent(&Waiting::Shielded);
    const auto answer = co_await Net::WaitForApi(api);
    // A failed request and an event that can't be shown end alike, on the attraction top, before
    // any of the event's state has been replaced.
    if (!answer || !CanBeShown(answer.value)) co_return ChangeState(MapState::ATTRACTION_TOP);

    eventTopResponse = std::make_shared<Net::EventTopResponse>(answer.value);
    // From here on the server's own event replaces the one that was used to ask for it.
    gameEventData = eventTopResponse->Event;
    ServerDataManager& data = GlobalDataManager::I()->Data;
    data.OpeningDirections = eventTopResponse->OpeningDirections;
    data.StandbyBonus.Save(eventTopResponse->StandbyBonuses);
    data.UpdateTeam(eventTopResponse->UserEventTeam);

    // This must come before InitGuidEvent, whose ChooseEventAttraction takes a null group to mean
    // the first one.
    ChooseEventGroup();
    co_await InitGuidEvent(previous);
}

Routine MapManager::InitGuidEvent(MapState previous) {
    ChooseEventAttraction();
    OutGameUI::I()->Footer()->HideImmediate();
    if (currentEventAttraction->OutGameBgmId >= 0) SoundManager::I()->PlayBGM(currentEventAttraction->OutGameBgmId);

    // Touches are kept off while the three parts are built one after another. The stage selects
    // come first, and the icons of the stages last.
    Guard shield = OutGameUI::I()->Shield()->Hold();
    co_await InitGuidEventMapStageSelect();
    co_await InitGuidEventAttractionTop();
    co_await InitGuidEventMapStage();
    shield.GiveBack();  // the stage top may have something to ask
    isOpenStage = true;

    // With several attractions to choose from, the event first asks for one.
    const bool isChosen = std::exchange(changeEventAttraction, false) || EventAttractions().size() == 1;
    if (isChosen || previous == MapState::RESULT) FadeInLocationAudio();
    // The event's own music, if it has one, is started after the attraction's and so takes its
    // place.
    if (eventTopData && eventTopData->bgmId >= 0) SoundManager::I()->PlayBGM(eventTopData->bgmId);

    // The mask may go only when both the map's stage and the stage top are ready, or the player
    // would see them being put together.
    co_await OpenEventStageTop();
    while (mapStage->IsLoading() || !IsEventStagePrepared()) co_await NextFrame();
    UncoverGuideEvent();
    // A team in the middle of a stage goes straight on to it, but only if that stage belongs to
    // the attraction now shown.
    if (CurrentEventStageIndex() >= 0 && eventCurrentStage->StageInAttraction->Id == currentEventAttraction->Id)
        OpenStageSelect(eventCurrentStage->StageId);
}

Routine MapManager::InitGuidEventMapStageSelect() {
    // The installer is set up for one difficulty, so the old one and its background model go
    // before another is made.
    RemoveEventStageSelects();
    installer = Instantiate(INSTALLER_TEMPLATE, *stageRoot).GetComponent<EventStageSelectInstaller>();
    co_await installer->Setup(this, gameEventData->Id, eventAttractionGroup->AttractionDifficultyEnum());
}

// A change of attractions keeps the screen and its data.
Routine MapManager::InitGuidEventAttractionTop() {
    if (eventStageTopUI) {
        // The screen that is kept must have finished closing, since OpenEventStageTop sets it up
        // and opens it again later.
        eventStageTopUI->Close();
        while (!eventStageTopUI->IsClosed()) co_await NextFrame();
        co_return;
    }
    eventStageTopUI = Instantiate(STAGE_TOP_TEMPLATE, *stageRoot).GetComponent<EventAttractionStageTop>();
    eventStageTopUI->SetMapManager(this);
    eventStageTopUI->CachedCanvas()->camera = OutGameUI::I()->UiCamera();

    const std::string path =
        EventAttractionTopDataPath(std::to_string(gameEventData->Id), currentEventAttraction->SubClearStarId);
    // This is loaded only along with a new screen, which is why CleanEventObjects drops the two
    // together. The value is null if the load fails, and InitGuidEvent checks for that before it
    // reads the music.
    eventTopData = (co_await AssetBundleLoader::I()->LoadSync<EventAttractionTopData>(path)).value;
}

Routine MapManager::InitGuidEventMapStage() {
    subClearStarId = currentEventAttraction->SubClearStarId;
    std::string suffix = std::to_string(gameEventData->Id);
    // For event 7 the suffix is "7_3" with a SubClearStarId of 3, and plain "7" with 0.
    if (subClearStarId > 0) suffix += fmt::format("_{}", subClearStarId);

    StageIconSprite sprites[2];  // of plain stages, and of extra ones
    // The flag is also the index: false fills sprites[0] and true sprites[1]. Where there is no
    // extra stage or no data, the sprite keeps its default.
    for (const bool isExtra : {false, true}) {
        if (isExtra && !currentEventAttraction->HasExtraStage()) break;
        const std::string path = EventAttractionStageIconDataPath(suffix, isExtra);
        if (const auto data = co_await AssetBundleLoader::I()->LoadSync<EventAttractionStageIconData>(path); data.value)
            sprites[isExtra] = data.value->ToStageIconSprite();
    }

    SetStageLocation(currentEventAttraction, sprites[0], sprites[1], {});
    while (!mapStage->IsOpen()) co_await NextFrame();
}

Routine MapManager::OpenEventStageTop() {
    if (!eventStageTopUI) co_return;
    // Setup has to finish before Open, so that the screen doesn't appear without its data. Its
    // last argument ties the screen's way out to the map stage's own close.
    co_await eventStageTopUI->Setup(eventTopResponse, eventTopData, {mapStage.Get(), &UIMapStage::OnClickClose});
    eventStageTopUI->Open(Action<>(mapStage.Get(), &UIMapStage::SetUiDisplay));
}

static Routine CloseLoadingDialog() {
    co_await CommonUIManager::I()->LoadingDialog()->CloseLoadingDialog();
    OutGameUI::I()->Shield()->Empty();
}

// Whoever has sent the player here has left the loading dialog and a shield, and a change of attractions the mask.
void MapManager::UncoverGuideEvent() {
    // Both parts clear what they act on first, so a second call does nothing. LeaveGuideEvent
    // relies on this, as it calls here whether or not the load got this far.
    if (std::exchange(param->isCloseLoadingDialogOnEventLoad, false)) StartRoutine(CloseLoadingDialog());
    // The shield moves into the callback, which gives it back once the fade is over. Until then
    // touches stay blocked, though the member is already null.
    if (eventSwitchShield)
        OutGameUI::I()->FadeIn([shield = std::exchange(eventSwitchShield, nullptr)] { shield->GiveBack(); });
}

// ---- To another attraction or difficulty

void MapManager::ChangeEventAttraction(int eventId, int location) {
    // The location is saved first because the setup reads it back to find the attraction. The
    // group stays as it is, so the location should be one of the current difficulty's.
    SaveLocation(eventId, location);
    StartRoutine(SwitchEventAttraction(false));
}

void MapManager::ChangeEventDifficulty(Net::AttractionDifficulty difficulty, int index, bool isSilent) {
    if (!eventTopResponse || difficulty == eventAttractionGroup->AttractionDifficultyEnum()) return;
    // Nothing is changed until this runs, which may be after a dialog and a request. If the player
    // declines, the old group and location stay.
    const auto change = [this, difficulty, index] {
        eventAttractionGroup =
            eventTopResponse->GuideEvent->AttractionGroups.Share(GetAttractionGroupIndex(difficulty));
        SaveLocation(gameEventData->Id, eventAttractionGroup->Attractions[index].LocationId);
        StartRoutine(SwitchEventAttraction(true));
    };
    // Without a stage in progress there is nothing to give up. ResetCurrentEventStage would return
    // at once and never call the change, so it has to be made here.
    if (CurrentEventStageIndex() < 0) return change();

    const auto messages = MessageManager::I();
    ResetCurrentEventStage(messages->GetSubMessage("20000_TEAM_STAGE_RESET"),
                           messages->GetSubMessage("20000_TEAM_STAGE_RESET_CONFIRM"), {this, change});
    // Being silent mutes only this sound. The question itself is still asked.
    if (!isSilent) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// Behind the mask. Another difficulty has screens of its own.
Routine MapManager::SwitchEventAttraction(bool isOtherDifficulty) {
    // The flag is both a lock and a message: a second switch ends here while one is under way, and
    // OpenGuideEvent reads it as leave to reuse the answer. InitGuidEvent clears it.
    if (std::exchange(changeEventAttraction, true)) co_return;
    // The shield is a member because it must outlast this routine. UncoverGuideEvent gives it back
    // when the new attraction is ready.
    eventSwitchShield = std::make_shared<Guard>(OutGameUI::I()->Shield()->Hold());
    // The wait lasts until the mask covers everything, so that the closing and destroying below
    // isn't seen.
    co_await Ask<>([](Reply<std::monostate> covered) { OutGameUI::I()->FadeOut(covered); });

    if (const auto choice = attractionSelectDialog()) choice->Close();
    // With the screen gone, InitGuidEventAttractionTop makes a new one and loads its data. For
    // another attraction of the same difficulty it finds the old one and reopens it.
    if (isOtherDifficulty) CleanEventObjects();
    co_await NextFrame();
    ChangeState(MapState::STAGE_TOP);
}

Ref<UI_Base> MapManager::attractionSelectDialog() const {
    return eventStageTopUI ? eventStageTopUI->AttractionSelectDialog() : nullptr;
}

// ---- The team gives up its stage

void MapManager::ResetCurrentEventStage(const std::string& title, const std::string& description, Action<> onReset) {
    // Without a stage in progress it returns and onReset isn't called, so a caller that needs it
    // to run must check beforehand.
    if (CurrentEventStageIndex() < 0) return;
    const Net::Attraction& attraction = *eventCurrentStage->StageInAttraction;
    const std::string stage = TextOf(Message::STAGE_NUM, attraction.Stages[CurrentEventStageIndex()].OrderId());

    const auto common = CommonUIManager::I();
    Dialog::Option option = common->GetDialogOption();
    option.YesButtonColor = Dialog::ButtonColor::Red;
    option.YesButtonText = MessageManager::I()->GetSubMessage("20000_TEAM_STAGE_RESET");
    option.NoButtonText = TextOf(Message::BTN_CANCEL);

    const auto onAnswer = [this, onReset](Dialog::Result result) {
        PlaySE(result == Dialog::Result::Yes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) StartRoutine(RequestEventReset(onReset));
    };
    // The description is a pattern that takes the attraction's name first and the stage's number
    // second.
    common->OpenDialog(Dialog::ButtonType::YesNo, title, Format(description, attraction.Name, stage), {this, onAnswer},
                       {}, {}, {}, option);
}

Routine MapManager::RequestEventReset(Action<> onReset) {
    Net::EventResetEventTeamApi api;
    api.Param.EventId = gameEventData->Id;
    api.HoldWhileSent(&Waiting::Shielded);
    const auto answer = co_await Net::WaitForApi(api);
    // On failure the team keeps its stage and onReset isn't called, so a change of difficulty that
    // waits for it doesn't happen either.
    if (!answer) co_return;

    GlobalDataManager::I()->Data.UpdateTeam(answer.value.UserEventTeam);
    OutGameUI::I()->InvokeUpdateTeamPommEvent();
    // The new state is stored before the screen is told to update and before onReset runs, since
    // both may look at it.
    eventCurrentStage = answer.value.EventCurrentStage;
    if (eventStageTopUI) eventStageTopUI->UpdateProgress();
    if (installer) installer->ResetTeamOrder();
    // This comes last because it may start a switch that destroys the screen and the installer
    // used just above.
    onReset();
}

// ---- A stage of the event

Routine MapManager::OpenEventStageSelect(int stageId) {
    if (gameEventData->IsExpire()) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        co_return CommonUIManager::I()->OpenOKDialog("活动已结束");
    }
    // PrepareEventStageSelect destroys the background model, so one that is still loading is
    // waited for. Both guards end with this block, before the state changes.
    if (IsEventBgModelLoading()) {
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        const Guard busy = CommonUIManager::I()->SimpleLoading()->Show();
        co_await Until([this] { return !IsEventBgModelLoading(); });
    }
    ChangeState(MapState::STAGE_SELECT, stageId);
}

Ref<UIMapStageSelect> MapManager::PrepareEventStageSelect(const Net::Stage& stage) {
    // The installer and the stage top are used unchecked, so this may be called only after
    // InitGuidEvent has made them.
    const Ref<UIMapStageSelect> screen = installer->StageSelect(stage.IsExtra());
    eventStageTopUI->Close();
    eventStageTopUI->SetTeamButtonRoot(screen->TeamPommChangeButtonRoot());

    // The member holds one model at a time. The old one is destroyed here, before the reference to
    // it is overwritten.
    SetStageSelectObjectDefault();
    eventBgModel = installer->CreateBgModel(stage.IsExtra(), CameraStageSelectRoot()->Object(),
                                            {eventStageTopUI.Get(), &EventAttractionStageTop::StartAutoUpdateTeamData});
    screen->SetEventPresentation(eventBgModel);
    return screen;
}

void MapManager::SetStageSelectObjectDefault() { Utility::DestroySceneObject(eventBgModel, true); }

void MapManager::ReturnToEventStageTop() {
    SetStageSelectObjectDefault();
    StartRoutine(OpenEventStageTop());
}

// The event has ended meanwhile. The map is loaded anew, and shows what is left of it.
static void TellEventHasEnded(std::shared_ptr<Net::GameEvent> event) {
    const auto map = std::make_shared<SceneMapParam>();
    map->SelectLocationId = event->Id;  // or it would begin in the park, where any attraction would open the event
    map->gameEventData = std::move(event);
    const auto outGame = std::make_shared<SceneOutGame::Param>();
    outGame->subSceneType = SceneType::Map;
    outGame->subSceneParam = map;
    outGame->isCloseLoadingDialog = false;
    // The result is ignored: however the dialog is answered, the scene changes.
    CommonUIManager::I()->OpenOKDialog("イベントは終了しました", [outGame](Dialog::Result) {
        SceneManager::I()->ChangeScene({SceneType::OutGame, true, outGame});
    });
}

Routine MapManager::RequestEventPrepare(int stageId) {
    const auto all = GlobalDataManager::I();
    Net::EventPrepareApi api;
    api.Param.EventId = gameEventData->Id;
    api.Param.StageId = stageId;
    api.Param.CharaId = all->User().CharaId;
    api.Param.UseSupportItemIds = all->Data.UserSupportItemData.GetSelectItemIdes();

    MapStageSelect()->BreakPlayButton();
    // The request is sent only after the ticket has been thrown, so the player sees the animation
    // before any wait for the server.
    co_await ThrowTicket();
    const auto answer = co_await Net::WaitForApi(api);
    if (!answer) co_return CancelStart();

    // The chosen support items are cleared only after an answer. When the request fails the choice
    // is still there for another try.
    all->Data.UserSupportItemData.ResetSelectIds();
    if (answer.value.EventCondition == Net::EventCondition::Reload) {
        CancelStart();
        co_return TellEventHasEnded(gameEventData);
    }

    const auto stage = std::make_shared<InGameParam>();
    stage->SetStage(answer.value);
    stage->eventParam = std::make_shared<InGameEventParam>();
    stage->eventParam->SetParam(answer.value, gameEventData);
    const auto played =
        Find(currentEventAttraction->Stages, [&](const Net::Stage& each) { return each.Id == stageId; });
    // The stage is looked up in the attraction now shown. If it isn't there, it counts as a plain
    // one.
    stage->eventParam->isExtraStage = played && played->IsExtra();
    EnterStage(stage);
}

Routine MapManager::PlayEventAttractionDirection() {
    if (!direction) co_return;
    isPlayingAttractionDirection = true;
    while (eventStageTopUI && !IsEventStagePrepared()) co_await NextFrame();
    if (eventStageTopUI) co_await eventStageTopUI->ShowDirection(direction);
    direction = nullptr;
    isPlayingAttractionDirection = false;
}

// ---- Leaving

void MapManager::LeaveGuideEvent() {
    // No event means nothing to leave, so calling this twice does no harm.
    if (!gameEventData) return;
    // The load must stop first, or it could go on building with objects and data that are taken
    // away below.
    guideEventLoad.Stop();
    CleanEventObjects();
    // If the player leaves in the middle of a switch, the mask and its shield are still up, and
    // this is what takes them away.
    UncoverGuideEvent();

    gameEventData = param->gameEventData = nullptr;
    eventTopResponse = nullptr;
    eventAttractionGroup = nullptr;
    currentEventAttraction = nullptr;
    eventCurrentStage = nullptr;
    direction = nullptr;  // it tells of the event's locations
    isPlayingAttractionDirection = changeEventAttraction = false;
    subClearStarId = 0;
}

void MapManager::CleanEventObjects() {
    Utility::DestroySceneObject(eventStageTopUI);
    eventTopData = nullptr;
    RemoveEventStageSelects();
}

void MapManager::RemoveEventStageSelects() {
    // The model goes before the installer that made it.
    SetStageSelectObjectDefault();
    Utility::DestroySceneObject(installer);
}

}

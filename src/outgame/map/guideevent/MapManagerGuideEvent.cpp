#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/StageData.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/StandbyBonus.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/scene/SceneOutGame.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/loading/screen/LoadingDialog.h"

// A guide event is played on the map: the stage top shows one attraction of one of its difficulties.
namespace Orbwell {

constexpr const char* LAYOUTS = "guideevent";  // the bundle in which they are
constexpr const char* STAGE_TOP_TEMPLATE = "EventAttractionStageTop";
constexpr const char* INSTALLER_TEMPLATE = "EventStageSelectInstaller";

// ---- What is shown

Net::List<Net::Attraction> MapManager::EventAttractions() const {
    return eventAttractionGroup ? eventAttractionGroup->Attractions : nullptr;
}

// A stage that none of the attractions has counts as none.
int MapManager::CurrentEventStageIndex() const {
    return eventCurrentStage && eventCurrentStage->StageInAttraction ? eventCurrentStage->StageIndex : -1;
}

bool MapManager::IsTeamEvent() const { return eventTopResponse && gameEventData && Data().GetTeam(gameEventData->Id); }

bool MapManager::IsEventStagePrepared() const {
    return eventStageTopUI && eventStageTopUI->IsOpened() && eventStageTopUI->Object().IsActive();
}

bool MapManager::IsEventBgModelLoading() const { return eventBgModel && eventBgModel->IsLoading(); }

// ---- Entering

static bool CanBeShown(const Net::EventTopResponse& top) {
    return top.Event && top.Event->Id >= 0 && top.GuideEvent && !top.GuideEvent->AttractionGroups.empty() &&
           !top.GuideEvent->AttractionGroups[0].Attractions.empty();
}

void MapManager::OpenGuideEvent(MapState previous) {
    if (changeEventAttraction) mapStage->Hide(false);
    RestartRoutine(guideEventLoad, OrBack(changeEventAttraction ? InitGuidEvent(previous) : RequestEventTop(previous),
                                          {this, [this] { ChangeState(MapState::ATTRACTION_TOP); }}));
}

// Also from one event to another, whose screens are others.
Routine MapManager::RequestEventTop(MapState previous) {
    CleanEventObjects();
    Net::EventTopApi api;
    api.Param.EventId = gameEventData->Id;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
    if (!answer || !CanBeShown(answer.value)) co_return ChangeState(MapState::ATTRACTION_TOP);

    eventTopResponse = std::make_shared<Net::EventTopResponse>(answer.value);
    gameEventData = eventTopResponse->Event;
    ServerDataManager& data = Data();
    data.OpeningDirections = eventTopResponse->OpeningDirections;
    data.StandbyBonus.Save(eventTopResponse->StandbyBonuses);
    data.UpdateTeam(eventTopResponse->UserEventTeam);

    if (!co_await Ask<>([](auto there) { OutGameUI::I()->OutgameDialog()->Bring(LAYOUTS, there); })) co_return;
    ChooseEventGroup();
    co_await InitGuidEvent(previous);
}

Routine MapManager::InitGuidEvent(MapState previous) {
    ChooseEventAttraction();
    OutGameUI::I()->Footer()->HideImmediate();
    if (currentEventAttraction->OutGameBgmId >= 0) SoundManager::I()->PlayBGM(currentEventAttraction->OutGameBgmId);

    Guard shield = OutGameUI::I()->Shield()->Hold();
    co_await InitGuidEventMapStageSelect();
    co_await InitGuidEventAttractionTop();
    co_await InitGuidEventMapStage();
    shield.GiveBack();  // the stage top may have something to ask
    isOpenStage = true;

    // With several attractions to choose from, the event first asks for one.
    const bool isChosen = std::exchange(changeEventAttraction, false) || EventAttractions().size() == 1;
    if (isChosen || previous == MapState::RESULT) FadeInLocationAudio();
    if (eventTopData && eventTopData->bgmId >= 0) SoundManager::I()->PlayBGM(eventTopData->bgmId);

    co_await OpenEventStageTop();
    while (mapStage->IsLoading() || !IsEventStagePrepared()) co_await NextFrame();
    UncoverGuideEvent();
    if (CurrentEventStageIndex() >= 0 && eventCurrentStage->StageInAttraction->Id == currentEventAttraction->Id)
        OpenStageSelect(eventCurrentStage->StageId);
}

Routine MapManager::InitGuidEventMapStageSelect() {
    RemoveEventStageSelects();
    installer = Instantiate(INSTALLER_TEMPLATE, *stageRoot).GetComponent<EventStageSelectInstaller>();
    co_await installer->Setup(this, gameEventData->Id, eventAttractionGroup->AttractionDifficultyEnum());
}

// A change of attractions keeps the screen and its data.
Routine MapManager::InitGuidEventAttractionTop() {
    if (eventStageTopUI) {
        eventStageTopUI->Close();
        while (!eventStageTopUI->IsClosed()) co_await NextFrame();
        co_return;
    }
    eventStageTopUI = Instantiate(STAGE_TOP_TEMPLATE, *stageRoot).GetComponent<EventAttractionStageTop>();
    eventStageTopUI->SetMapManager(this);
    eventStageTopUI->CachedCanvas()->camera = OutGameUI::I()->UiCamera();

    const std::string path =
        EventAttractionTopDataPath(std::to_string(gameEventData->Id), currentEventAttraction->SubClearStarId);
    eventTopData = (co_await AssetBundleLoader::I()->LoadSync<EventAttractionTopData>(path)).value;
}

Routine MapManager::InitGuidEventMapStage() {
    subClearStarId = currentEventAttraction->SubClearStarId;
    std::string suffix = std::to_string(gameEventData->Id);
    if (subClearStarId > 0) suffix += fmt::format("_{}", subClearStarId);

    StageIconSprite sprites[2];  // of plain stages, and of extra ones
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
    co_await eventStageTopUI->Setup(eventTopResponse, eventTopData, {mapStage.Get(), &UIMapStage::OnClickClose});
    eventStageTopUI->Open(Action<>(mapStage.Get(), &UIMapStage::SetUiDisplay));
}

static Routine CloseLoadingDialog() {
    co_await CommonUIManager::I()->LoadingDialog()->CloseLoadingDialog();
    OutGameUI::I()->Shield()->Empty();
}

// Whoever has sent the player here has left the loading dialog and a shield, and a change of attractions the mask.
void MapManager::UncoverGuideEvent() {
    if (std::exchange(param->isCloseLoadingDialogOnEventLoad, false)) StartRoutine(CloseLoadingDialog());
    if (eventSwitchShield)
        OutGameUI::I()->FadeIn([shield = std::exchange(eventSwitchShield, nullptr)] { shield->GiveBack(); });
}

// ---- After a stage

Routine MapManager::PlayEventAttractionDirection() {
    if (!direction) co_return;
    isPlayingAttractionDirection = true;
    while (eventStageTopUI && !IsEventStagePrepared()) co_await NextFrame();
    if (eventStageTopUI)
        co_await eventStageTopUI->StartRoutine(eventStageTopUI->ShowDirection(direction));  // or until it goes
    direction = nullptr;
    isPlayingAttractionDirection = false;
}

// ---- Leaving

void MapManager::LeaveGuideEvent() {
    if (!gameEventData) return;
    guideEventLoad.Stop();
    CleanEventObjects();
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
    SetStageSelectObjectDefault();
    Utility::DestroySceneObject(installer);
}

}

/*
 * Brings a guide event onto the map, keeps its screens there and clears them away. On entry the
 * server's answer is stored in `shown`, the layouts bundle is fetched, a group and an attraction
 * are chosen, and then the installer, the stage top and the map's stages are made, one after
 * another, before the stage top opens. A change within the event skips the request and works from
 * the answer kept in `shown`. Leaving stops the loading first and then empties that state.
 */
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/StageData.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/AttractionDirection.h"
#include "model/map/StandbyBonus.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/guideevent/MapGuideEvent.h"
#include "outgame/map/info/MapNews.h"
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

const Shared<Net::GameEvent>& MapManager::GameEventData() const { return shown->gameEventData; }
const Shared<Net::EventTopResponse>& MapManager::EventTopResponse() const { return shown->eventTopResponse; }
const Shared<Net::AttractionGroup>& MapManager::EventAttractionGroup() const { return shown->eventAttractionGroup; }
const Shared<Net::Attraction>& MapManager::CurrentEventAttraction() const { return shown->currentEventAttraction; }
const Shared<Net::EventCurrentStage>& MapManager::EventCurrentStage() const { return shown->eventCurrentStage; }
int MapManager::SubClearStarId() const { return shown->subClearStarId; }
Ref<EventAttractionStageTop> MapManager::EventStageTopUI() const { return shown->eventStageTopUI; }
Ref<EventStagePresentation> MapManager::EventBgModel() const { return shown->eventBgModel; }

Net::List<Net::Attraction> MapManager::EventAttractions() const {
    return shown->eventAttractionGroup ? shown->eventAttractionGroup->Attractions : nullptr;
}

// A stage that none of the attractions has counts as none.
int MapManager::CurrentEventStageIndex() const {
    return shown->eventCurrentStage && shown->eventCurrentStage->StageInAttraction
               ? shown->eventCurrentStage->StageIndex
               : -1;
}

bool MapManager::IsTeamEvent() const {
    return shown->eventTopResponse && shown->gameEventData && Data().GetTeam(shown->gameEventData->Id);
}

bool MapManager::IsEventStagePrepared() const {
    return shown->eventStageTopUI && shown->eventStageTopUI->IsOpened() && shown->eventStageTopUI->Object().IsActive();
}

bool MapManager::IsEventBgModelLoading() const { return shown->eventBgModel && shown->eventBgModel->IsLoading(); }

// ---- Entering

static bool CanBeShown(const Net::EventTopResponse& top) {
    // ChooseEventAttraction falls back on the first attraction of the first group and takes both
    // without a test, so an answer that lacks either is refused here. Later groups are not looked
    // at.
    return top.Event && top.Event->Id >= 0 && top.GuideEvent && !top.GuideEvent->AttractionGroups.empty() &&
           !top.GuideEvent->AttractionGroups[0].Attractions.empty();
}

void MapManager::OpenGuideEvent(MapState previous) {
    if (shown->changeEventAttraction) mapStage->Hide(false);
    // The flag is only read here; InitGuidEvent clears it. The handle is kept in `shown` so that
    // LeaveGuideEvent can stop whichever of the two routines is running.
    RestartRoutine(shown->guideEventLoad,
                   OrBack(shown->changeEventAttraction ? InitGuidEvent(previous) : RequestEventTop(previous),
                          {this, [this] { ChangeState(MapState::ATTRACTION_TOP); }}));
}

// Also from one event to another, whose screens are others.
Routine MapManager::RequestEventTop(MapState previous) {
    // The old stage top has to go before the new event is built: InitGuidEventAttractionTop keeps
    // one that it finds, and would then load no data for this event.
    CleanEventObjects();
    Net::EventTopApi api;
    api.Param.EventId = shown->gameEventData->Id;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
    if (!answer || !CanBeShown(answer.value)) co_return ChangeState(MapState::ATTRACTION_TOP);

    shown->eventTopResponse = std::make_shared<Net::EventTopResponse>(answer.value);
    shown->gameEventData = shown->eventTopResponse->Event;
    ServerDataManager& data = Data();
    data.OpeningDirections = shown->eventTopResponse->OpeningDirections;
    data.StandbyBonus.Save(shown->eventTopResponse->StandbyBonuses);
    data.UpdateTeam(shown->eventTopResponse->UserEventTeam);

    // The templates of the installer and of the stage top lie in this bundle, so it must be there
    // before InitGuidEvent instantiates them.
    if (!co_await Ask<>([](auto there) { OutGameUI::I()->OutgameDialog()->Bring(LAYOUTS, there); })) co_return;
    ChooseEventGroup();
    co_await InitGuidEvent(previous);
}

Routine MapManager::InitGuidEvent(MapState previous) {
    ChooseEventAttraction();
    OutGameUI::I()->Footer()->HideImmediate();
    if (shown->currentEventAttraction->OutGameBgmId >= 0)
        SoundManager::I()->PlayBGM(shown->currentEventAttraction->OutGameBgmId);

    Guard shield = OutGameUI::I()->Shield()->Hold();
    co_await InitGuidEventMapStageSelect();
    co_await InitGuidEventAttractionTop();
    co_await InitGuidEventMapStage();
    // A team goes on with its stage, and nothing else opens before that but what the last one has brought. Else the
    // stage top may have something to ask.
    const auto goesOn = [this] {
        // A team's stage in another attraction does not count: if it is in the attraction with Id
        // 7 and the player has changed to 8, the index is still 0 or more, but this is false.
        return CurrentEventStageIndex() >= 0 &&
               shown->eventCurrentStage->StageInAttraction->Id == shown->currentEventAttraction->Id;
    };
    // With no stage to go on with, or where IsShowMapStage holds, the player gets the screen back
    // now. Otherwise the shield stays until the stage top is up, so that nothing can be tapped
    // before the team's stage opens.
    if (!goesOn() || param->Direction->IsShowMapStage()) shield.GiveBack();
    isOpenStage = true;

    // With several attractions to choose from, the event first asks for one.
    const bool isChosen = std::exchange(shown->changeEventAttraction, false) || EventAttractions().size() == 1;
    if (isChosen || previous == MapState::RESULT) FadeInLocationAudio();
    if (shown->eventTopData && shown->eventTopData->bgmId >= 0) SoundManager::I()->PlayBGM(shown->eventTopData->bgmId);

    co_await OpenEventStageTop();
    while (mapStage->IsLoading() || !IsEventStagePrepared()) co_await NextFrame();
    UncoverGuideEvent();
    shield.GiveBack();
    // Asked again, not remembered from above: the shield may have been given back before the wait,
    // and a team that gave up its stage meanwhile has another EventCurrentStage.
    if (goesOn()) OpenStageSelect(shown->eventCurrentStage->StageId);
}

Routine MapManager::InitGuidEventMapStageSelect() {
    RemoveEventStageSelects();
    shown->installer = Instantiate(INSTALLER_TEMPLATE, *stageRoot).GetComponent<EventStageSelectInstaller>();
    co_await shown->installer->Setup(this, shown->gameEventData->Id,
                                     shown->eventAttractionGroup->AttractionDifficultyEnum());
}

// A change of attractions keeps the screen and its data.
Routine MapManager::InitGuidEventAttractionTop() {
    if (shown->eventStageTopUI) {
        // OpenEventStageTop sets the same screen up and opens it again later, so its closing has
        // to be over first.
        shown->eventStageTopUI->Close();
        while (!shown->eventStageTopUI->IsClosed()) co_await NextFrame();
        co_return;
    }
    shown->eventStageTopUI = Instantiate(STAGE_TOP_TEMPLATE, *stageRoot).GetComponent<EventAttractionStageTop>();
    shown->eventStageTopUI->SetMapManager(this);
    shown->eventStageTopUI->CachedCanvas()->camera = OutGameUI::I()->UiCamera();

    const std::string path = EventAttractionTopDataPath(std::to_string(shown->gameEventData->Id),
                                                        shown->currentEventAttraction->SubClearStarId);
    shown->eventTopData = (co_await AssetBundleLoader::I()->LoadSync<EventAttractionTopData>(path)).value;
}

Routine MapManager::InitGuidEventMapStage() {
    shown->subClearStarId = shown->currentEventAttraction->SubClearStarId;
    std::string suffix = std::to_string(shown->gameEventData->Id);
    // Event 12 with SubClearStarId 3 gives "12_3", and with 0 just "12".
    if (shown->subClearStarId > 0) suffix += fmt::format("_{}", shown->subClearStarId);

    StageIconSprite sprites[2];  // of plain stages, and of extra ones
    // The flag doubles as the index: false fills sprites[0] and true sprites[1]. Without an extra
    // stage, or without the asset, the entry keeps its default and is passed on like that.
    for (const bool isExtra : {false, true}) {
        if (isExtra && !shown->currentEventAttraction->HasExtraStage()) break;
        const std::string path = EventAttractionStageIconDataPath(suffix, isExtra);
        if (const auto data = co_await AssetBundleLoader::I()->LoadSync<EventAttractionStageIconData>(path); data.value)
            sprites[isExtra] = data.value->ToStageIconSprite();
    }

    SetStageLocation(shown->currentEventAttraction, sprites[0], sprites[1], {});
    while (!mapStage->IsOpen()) co_await NextFrame();
}

Routine MapManager::OpenEventStageTop() {
    if (!shown->eventStageTopUI) co_return;
    co_await shown->eventStageTopUI->Setup(shown->eventTopResponse, shown->eventTopData,
                                           {mapStage.Get(), &UIMapStage::OnClickClose});
    shown->eventStageTopUI->Open(Action<>(mapStage.Get(), &UIMapStage::SetUiDisplay));
}

static Routine CloseLoadingDialog() {
    co_await CommonUIManager::I()->LoadingDialog()->CloseLoadingDialog();
    OutGameUI::I()->Shield()->Empty();
}

// Whoever has sent the player here has left the loading dialog and a shield, and a change of attractions the mask.
void MapManager::UncoverGuideEvent() {
    // Both exchanges clear what they read, so a cover is lifted once, whether InitGuidEvent or
    // LeaveGuideEvent comes here first. The shield moves into the callback, which holds it until
    // the fade calls back.
    if (std::exchange(param->isCloseLoadingDialogOnEventLoad, false)) StartRoutine(CloseLoadingDialog());
    if (shown->eventSwitchShield)
        OutGameUI::I()->FadeIn([shield = std::exchange(shown->eventSwitchShield, nullptr)] { shield->GiveBack(); });
}

// ---- After a stage

Routine MapManager::PlayEventAttractionDirection() {
    if (!news->direction) co_return;
    // Set before the wait, so that it covers the whole time until the direction is dropped. The
    // wait also ends where the stage top has been destroyed, and then nothing is shown.
    news->isPlayingAttractionDirection = true;
    while (shown->eventStageTopUI && !IsEventStagePrepared()) co_await NextFrame();
    if (shown->eventStageTopUI)
        co_await shown->eventStageTopUI->StartRoutine(
            shown->eventStageTopUI->ShowDirection(news->direction));  // or until it goes
    Untold::ForgetDirection();
    news->direction = nullptr;
    news->isPlayingAttractionDirection = false;
}

// ---- Leaving

void MapManager::LeaveGuideEvent() {
    if (!shown->gameEventData) return;
    // The loading is stopped first, as it would go on with objects that are destroyed in the next
    // step.
    shown->guideEventLoad.Stop();
    CleanEventObjects();
    // Leaving may cut off a change halfway, with the mask still up and its shield held.
    UncoverGuideEvent();

    shown->gameEventData = param->gameEventData = nullptr;
    shown->eventTopResponse = nullptr;
    shown->eventAttractionGroup = nullptr;
    shown->currentEventAttraction = nullptr;
    shown->eventCurrentStage = nullptr;
    news->direction = nullptr;  // it tells of the event's locations
    // Left set, changeEventAttraction would send the next entry straight to InitGuidEvent, with no
    // answer to read.
    news->isPlayingAttractionDirection = shown->changeEventAttraction = false;
    shown->subClearStarId = 0;
}

void MapManager::CleanEventObjects() {
    Utility::DestroySceneObject(shown->eventStageTopUI);
    shown->eventTopData = nullptr;
    RemoveEventStageSelects();
}

void MapManager::RemoveEventStageSelects() {
    // The scenery is the map's own, not the installer's, so it is destroyed by itself, before the
    // installer that made it.
    SetStageSelectObjectDefault();
    Utility::DestroySceneObject(shown->installer);
}

}

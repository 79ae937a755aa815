/*
 * Opens and closes the scenes of events and campaigns and leads back to the map or the street.
 * Entry points such as OpenEvent only start a routine; the routine loads the texts where they are
 * needed, then the scene, and holds the shield meanwhile. Scenes are spoken to through
 * SceneManager by scene type and method name, so a renamed method must be renamed in these strings
 * too. Guide events take a way of their own, since they are played on the map.
 */
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/GameEvent.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/scene/EventSceneParams.h"
#include "outgame/scene/SceneOutGame.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/screen/LoadingDialog.h"

// The ways into events and campaigns, and back.
namespace Orbwell {

using SubMessageType = MessageManager::SubMessageType;

// Wraps the callback of LoadSubMessage so that a routine can await it; the routine goes on when
// reply is called.
static Ask<> TextsOf(SubMessageType type, int typeIndex, int id) {
    return Ask<>([=](auto reply) { MessageManager::I()->LoadSubMessage(type, typeIndex, id, reply); });
}

static Action<> Opening(SceneType type) {
    return [type] { SceneManager::I()->Dispatch(type, "Open"); };
}

// ---- The list

void SceneOutGame::OpenEvent(SubParam eventParam) {
    // A second tap during the load is dropped whole: the stored time stays and the map is not told
    // again.
    if (openEventRoutine.IsRunning()) return;
    RestartRoutine(openEventRoutine, PlayOpenEvent(eventParam));
    SaveData::SetString(SaveData::Key::LastOpenEventListTiming, {},
                        std::to_string(GlobalDataManager::I()->Time.CurrentUnixTime()));
    SaveData::Save();
    // Sent once the routine has been started, without waiting for the list to finish loading.
    SceneManager::I()->Dispatch(SceneType::Map, "OnOpenEventList");
}

Routine SceneOutGame::PlayOpenEvent(SubParam eventParam) {
    // The guard lives as long as the routine, so the shield stays until the load has ended.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    co_await LoadEventSceneAsync(eventParam);
}

void SceneOutGame::CloseEvent(SceneType type) { StartRoutine(PlayCloseEvent(type)); }

Routine SceneOutGame::PlayCloseEvent(SceneType type) {
    // The map is told only after the unload, so it does not react while the scene still lies above
    // it.
    co_await SceneManager::I()->UnloadSubScene(type);
    SceneManager::I()->Dispatch(SceneType::Map, "OnCloseEventScene");
}

// ---- One event

void SceneOutGame::OpenEventTop(SubParam eventTopParam) {
    const auto top = std::dynamic_pointer_cast<SceneEventTopParam>(eventTopParam);
    // A parameter of another type gives null in the cast, and like one without event data it opens
    // nothing.
    if (top && top->eventData) StartRoutine(PlayOpenEventTop(top));
}

Routine SceneOutGame::PlayOpenEventTop(Shared<SceneEventTopParam> top) {
    const auto event = top->eventData;
    Guard shield = OutGameUI::I()->Shield()->Hold();
    co_await TextsOf(SubMessageType::Event, int(event->EventType), event->Id);
    // Given back by hand as soon as the texts are there, so neither of the two ways below runs
    // under this hold.
    shield.GiveBack();
    if (event->EventType == Net::GameEventType::Guide) co_await OpenGuideEvent(event);
    else co_await LoadEventTopSceneAsync(top, Opening(SceneType::EventTop));
}

// It is played on the map, at the location of its id. The map takes advice and shield away when it has loaded.
Routine SceneOutGame::OpenGuideEvent(Shared<Net::GameEvent> event) {
    // A map that is shown lends its own parameter, and the flags below are set on that. Otherwise
    // a fresh one is filled and goes along with the load.
    const auto map = OutGameUI::ShownMap();
    const auto mapParam = map ? map->SceneParameter() : Shared(std::make_shared<SceneMapParam>());
    mapParam->isForceOpenEventEffect = EventUtil::IsOpenEventStartEffect(Data().CurrentGameEvent);
    mapParam->isCloseLoadingDialogOnEventLoad = true;
    if (!map) {
        // The guide list is shown only if no guide has been loaded yet, which a LastLoadGuideId of
        // 0 tells.
        mapParam->isShowGuideList = GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId == 0;
        mapParam->SelectLocationId = event->Id;
        mapParam->gameEventData = event;
        co_return co_await ShowTipsAndLoadMapScene(mapParam);
    }
    SceneManager::I()->Dispatch(SceneType::Event, "OnClickBackFromList");
    OutGameUI::I()->Shield()->Fill(false);
    co_await CommonUIManager::I()->LoadingDialog()->OpenLoadingDialog(sceneParam);
    // Tested again although it was there above: the map may have gone while the dialog was
    // opening.
    if (map) map->OpenStage(event->Id, event);
}

// ---- A campaign: the first digit of its id tells its kind

void SceneOutGame::OpenCampaign(int campaignId) {
    if (!openCampaignRoutine.IsRunning()) RestartRoutine(openCampaignRoutine, PlayOpenCampaign(campaignId));
}

Routine SceneOutGame::PlayOpenCampaign(int campaignId) {
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    // The id is written out and its first character turned into a number: 3012 gives '3' - '0' = 3
    // as the type index. This holds for ids that are not negative, as a minus sign would come
    // first.
    co_await TextsOf(SubMessageType::Campaign, std::to_string(campaignId).front() - '0', campaignId);
    const auto campaign = std::make_shared<SceneCampaignParam>();
    campaign->campaignId = campaignId;
    co_await LoadCampaignSceneAsync(campaign, Opening(SceneType::Campaign));
}

// ---- Back

void SceneOutGame::BackFromEvent(SceneType backTo) { StartRoutine(PlayBack(backTo)); }

// The map may still lie below it. Without a map there is only the title.
void SceneOutGame::LeaveFailed(SceneType type) {
    const SceneType shown = SceneManager::I()->GetSubSceneType();
    if (type == SceneType::Map || shown == SceneType::None) SceneManager::I()->BackToTitleForce();
    else if (type == SceneType::OutGame) return;  // there is something to go on with
    else if (shown == SceneType::Map) CloseEvent(type);
    else BackFromEvent(SceneType::Map);
}

Routine SceneOutGame::PlayBack(SceneType backTo) {
    const auto common = CommonUIManager::I();
    common->ShowFade(0, 0, 0);  // takes the touches
    co_await common->LoadingDialog()->OpenLoadingDialog(sceneParam);
    while (common->IsFading()) co_await NextFrame();

    // The street alone has its own load. Other targets end on the map, and for Event the map is
    // also told to open the event scene.
    if (backTo == SceneType::Street) {
        co_await LoadStreetSceneAsync(true);
    } else {
        const auto map = std::make_shared<SceneMapParam>();
        map->isOpenEventScene = backTo == SceneType::Event;
        co_await LoadMapSceneAsync(true, {}, map);
    }
    // The dialog closes before the fade goes, so touches are held back until the new scene stands
    // free.
    co_await common->LoadingDialog()->CloseLoadingDialog();
    common->HideFade();
}

}

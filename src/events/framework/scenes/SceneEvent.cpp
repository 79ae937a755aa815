/*
 * Opens the list of events over the map, or goes straight on to the one event that its parameter
 * names. PrepareSync hides the bars and starts ShowEvents, which asks the server, waits for the
 * scene change to end, and then shows the list, opens a top or goes back. The way back restores
 * the bars, closes the list if it is open, and leaves the rest to the out-game scene.
 */
#include "events/framework/scenes/SceneEvent.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "engine/template/Templates.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/framework/scenes/UIEventList.h"
#include "model/event/GameEvent.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "ui/loading/Waiting.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

constexpr const char* LIST_LAYOUTS = "eventlist";

// A link may lead here from a stage, say. That one gets back the bars that it had.
static bool IsOverOtherScreenOfMap() {
    const auto map = OutGameUI::ShownMap();
    return map && map->State() != MapState::ATTRACTION_TOP;
}

Routine SceneEvent::PrepareSync() {
    co_await PrepareSetting({.mixer = MIXER_TYPE::WORLD, .bindsCanvases = false});
    const auto header = OutGameUI::I()->Header();
    const auto footer = OutGameUI::I()->Footer();
    if (IsOverOtherScreenOfMap()) {
        // Has to be read before the bars are hidden below, since OnClickBackFromList shows just
        // those whose flag is set. On the other branch both flags keep their default of true, so
        // both bars come back.
        hasHeader = header->IsShow();
        hasFooter = footer->IsShow();
    } else {
        ShowHeaderKeys(HeaderPlace::Elsewhere);
    }
    header->Hide();
    footer->Hide();
    // Started and not awaited: ShowEvents itself waits for the running scene change to end, so
    // PrepareSync must not wait for it in turn.
    StartRoutine(ShowEvents());
    SceneManager::I()->Dispatch(SceneType::Map, "OnOpenEventScene");
}

// Other scenes can only open when this one has.
Routine SceneEvent::ShowEvents() {
    const Param wanted = ParamAs<Param>() ? *ParamAs<Param>() : Param();
    Net::EventListApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    const auto scenes = SceneManager::I();
    while (!scenes->IsLoaded() || scenes->IsSubSceneChangeWorking()) co_await NextFrame();
    // A failed answer is acted on only after the wait above, because going back is a scene change,
    // too.
    if (!answer) co_return OnClickBackFromList();
    // An eventId of 0 or less asks for the list. With 7, the events are searched for Id 7, and its
    // top opens only if it is found and TellWhyClosed returns false; otherwise the way leads back.
    if (wanted.eventId <= 0) co_return co_await ShowList(answer.value.Events);
    const auto event = Find(answer.value.Events, [&](const Net::GameEvent& each) { return each.Id == wanted.eventId; });
    if (event && !EventUtil::TellWhyClosed(*event)) OpenTop(event, wanted.parentScene);
    else OnClickBackFromList();
}

Routine SceneEvent::ShowList(Zelkor::Net::List<Net::GameEvent> events) {
    layouts = (co_await AssetBundleLoader::I()->LoadSync(LIST_LAYOUTS)).value;
    if (!layouts) co_return OnClickBackFromList();
    eventList = Instantiate<UIEventList>(Object());
    eventList->CachedCanvas()->camera = OutGameUI::I()->UiCamera();
    eventList->Show(events);
    const auto loading = CommonUIManager::I()->LoadingDialog();  // it has stayed since the stage
    if (loading->IsOpen()) co_await loading->CloseLoadingDialog();
}

void SceneEvent::OpenTop(Shared<Net::GameEvent> event, SceneType backScene) {
    const auto top = std::make_shared<SceneEventTopParam>();
    top->eventData = event;
    top->backScene = backScene;
    SceneManager::I()->Dispatch(SceneType::OutGame, "OpenEventTop", Shared<SceneParam>(top));
}

// ---- Back

// The bars are there before the list has faded: what opens next may hide them again.
void SceneEvent::OnClickBackFromList() {
    if (hasHeader) OutGameUI::I()->Header()->Show();
    if (hasFooter) OutGameUI::I()->Footer()->Show();
    if (!IsOverOtherScreenOfMap()) OutGameUI::I()->Footer()->ShowAllButton();
    // Leave is handed to Close as its callback, so an open list can fade before the scene goes.
    // Where ShowList never got as far as a list, Leave runs directly.
    if (eventList && eventList->IsOpen()) eventList->Close({this, &SceneEvent::Leave});
    else Leave();
}

// After a stage there is no map below that could show itself again.
void SceneEvent::Leave() {
    const auto scenes = SceneManager::I();
    if (scenes->IsSceneLoaded(SceneType::Map)) scenes->Dispatch(SceneType::OutGame, "CloseEvent", SceneType::Event);
    else scenes->Dispatch(SceneType::OutGame, "BackFromEvent", SceneType::Map);
}

}

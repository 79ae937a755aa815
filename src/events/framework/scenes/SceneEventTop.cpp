/*
 * Asks the server for an event's top, builds the screen for its kind, and carries out what that
 * screen asks for: the way back, help and dialogs. PrepareSync takes the request, the data and
 * MakeTop in this order, and ends early with viewModel null if there is no event, no response or
 * no screen. Open then either starts the top or leaves for the map. Unload closes the top and
 * brings back the bars.
 */
#include "events/framework/scenes/SceneEventTop.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"
#include "events/framework/scenes/EventCover.h"
#include "events/framework/scenes/EventNotice.h"
#include "events/framework/scenes/EventTopViewModelBase.h"
#include "events/framework/standby/UIEventStandByPommDialog.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "net/NetworkManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/web/UIWebView.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- Making the top

// Whatever is missing here, the scene opens, and then leaves for the map.
Routine SceneEventTop::PrepareSync() {
    co_await PrepareSetting({.light = SceneLightType::UI, .mixer = MIXER_TYPE::WORLD});
    ShowHeaderKeys(HeaderPlace::Elsewhere);
    const auto shown = ParamAs<Param>();
    if (!shown || !shown->eventData) co_return;
    eventData = shown->eventData;
    backScene = shown->backScene;
    co_await RequestEventTop();
    if (!eventTopResponse) co_return;
    // An id of 0 is played, too; a negative one leaves the music as it is.
    if (eventTopResponse->Event->BgmId >= 0) SoundManager::I()->PlayBGM(eventTopResponse->Event->BgmId);

    Ref<Asset> resource;
    // For the name "Abc" both loads ask for the bundle "abc_asset" and the asset "abc". The first
    // keeps the bundle's holder, the second gets the data. If they can't be had, this is logged
    // but doesn't end the routine: MakeTop may still find a template for the kind. An empty name
    // loads nothing and logs nothing here.
    if (const std::string name = ToLower(eventTopResponse->OutGameUIAsset); !name.empty()) {
        const LoadOptions options{.assetName = name, .isOptional = true};
        layouts = (co_await AssetBundleLoader::I()->LoadSync(name + "_asset", options)).value;
        if (layouts) resource = (co_await AssetBundleLoader::I()->LoadSync<Asset>(name + "_asset", options)).value;
        if (!resource) LogError(fmt::format("there is no OutGameAsset of the event: {}_asset", name));
    }
    viewModel = MakeTop(resource);
    if (!viewModel) co_return LogError(fmt::format("nothing shows the event {}", eventData->Id));
    co_await viewModel->Setup(uiRoot, eventTopResponse, resource);
    co_await NextFrame();
}

// Where the server answers with a notice, the player goes on from the title. Of a daily ranking there is no top before
// the player has entered the day, so that kind asks for it by itself.
Routine SceneEventTop::RequestEventTop() {
    if (eventData->EventType == Net::GameEventType::DailyRanking) {
        // This response is made here with nothing but the event set, so its other fields hold
        // their defaults, and it doesn't pass through SaveTop.
        eventTopResponse = std::make_shared<Net::EventTopResponse>(Net::EventTopResponse{.Event = eventData});
        co_return;
    }
    Net::EventTopApi api;
    api.Param.EventId = eventData->Id;
    api.Param.EventStageId = SaveData::GetInt(SaveData::Key::EventStage, std::to_string(eventData->Id));
    api.HoldWhileSent(&Waiting::Plain);
    // Has to be added before WaitForApi sends the request, or the error could come before there is
    // a handler for it. The flag is shared with that handler and read after the answer.
    const auto isNotice = NoticeInPlaceOf(api);
    const auto answer = co_await Net::WaitForApi(api);
    // A failure with a notice leads to the title. With another failure, or an answer without an
    // event, eventTopResponse stays null, and PrepareSync ends without a top.
    if (!answer && *isNotice) co_return SceneManager::I()->BackToTitleForce();
    if (!answer || !answer.value.Event) co_return;
    eventTopResponse = std::make_shared<Net::EventTopResponse>(answer.value);
    EventUtilityBase::SaveTop(*eventTopResponse);
    Data().UpdateNewBillingPackLimitDateTime(eventTopResponse->BillingPackOutlines);
}

// The data of an edition that a class of its own leads name that class, whatever else they are.
static const ClassInfo* ViewModelOf(Ref<Asset> resource) {
    // Looks through the reflected fields of the data for the class name. An unknown class, or one
    // not derived from EventTopViewModelBase, counts as none, so MakeTop goes on to the template
    // instead of adding a component that it can't use.
    for (const Field& field : FieldsOf(*resource).all) {
        if (field.name != "ViewModelName") continue;
        const ClassInfo* named = FindClass(field.As<std::string>());
        return named && named->Is(EventTopViewModelBase::StaticClass()) ? named : nullptr;
    }
    return nullptr;
}

// Some kinds need no data: their template has the name of the kind.
Ref<IEventTop> SceneEventTop::MakeTop(Ref<Asset> resource) {
    // The sources are tried in order: the manager that the data hold, the class that they name,
    // then a template. A kind with the name "DailyRanking" would look for the template
    // "DailyRankingEventController". If all three fail the result is null, which PrepareSync logs.
    const std::string controller = NameOf(eventData->EventType) + "EventController";
    if (const auto data = Ref<EventTopDataBase>::From(resource); data && data->EventTopManager)
        return Ref<IEventTop>(&data->EventTopManager.Instantiate(*uiRoot));
    if (const ClassInfo* named = resource ? ViewModelOf(resource) : nullptr)
        return Ref<IEventTop>::From(&uiRoot->AddChild(std::string(named->name)).AddComponent(*named));
    if (World::I().templates.Has(controller)) return Instantiate(controller, *uiRoot).GetComponent<IEventTop>();
    return nullptr;
}

// ---- Coming and going

void SceneEventTop::Open() {
    // The top's own Open is a routine, so it is started here and this call returns before it is
    // over.
    if (viewModel) StartRoutine(viewModel->Open());
    else ForceBackMap();
}

// Not before what covers this scene has gone.
Routine SceneEventTop::LeaveForMap() {
    co_await UntilUncovered();
    OnClickBackFromTop(SceneType::Map);
}

void SceneEventTop::Unload() {
    SceneOutGameSubSceneBase::Unload();
    if (viewModel) viewModel->Close();
    // The bars belong to OutGameUI; where that is gone already, there is nothing to restore.
    if (!OutGameUI::IsValid()) return;
    ShowHeaderKeys(HeaderPlace::Park);
    OutGameUI::I()->Header()->Show();
    OutGameUI::I()->Footer()->Show();
    OutGameUI::I()->Footer()->ShowAllButton();
}

void SceneEventTop::OnClickBackFromTop(SceneType backTo) {
    // Comes before the dispatch, so that the top can let go of the back key before the way back
    // begins.
    if (viewModel) viewModel->SetEscapeEnabled(false);
    // A top opened from the list has Event as its backScene, so None sends Event; LeaveForMap
    // passes Map and so overrides it.
    SceneManager::I()->Dispatch(SceneType::OutGame, "BackFromEvent", backTo == SceneType::None ? backScene : backTo);
}

void SceneEventTop::OnCloseTreasure() {
    SceneOutGameSubSceneBase::OnCloseTreasure();
    if (viewModel) viewModel->OnCloseTreasure();
}

// ---- What parts ask for

bool SceneEventTop::IsExpireSelectEvent() const { return !eventData || eventData->IsExpire(); }

void SceneEventTop::OpenHelp() {
    // Without a response or a page of news the key does nothing.
    if (eventTopResponse && eventTopResponse->Event->HasUrl())
        CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(eventTopResponse->Event->NewsUrl));
}

// Its OK leads to the map through ForceBackMap, which first waits until the scene is uncovered.
void SceneEventTop::OpenExpireDialog() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto leave = [this](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        ForceBackMap();
    };
    CommonUIManager::I()->OpenOKDialog(TextOf(Message::EVENT_LIST_FINISHED), {this, leave}, false);
}

void SceneEventTop::OnStandByCharaChange(int charaId) { TakeAsPartner(charaId); }

}

/*
 * Runs the top screen of a party event, from its preparation to the start of the stage. Prepare
 * creates the lobby controller, which OnSetup and the screen's OnSetUp rely on; OnSetup loads
 * assets and then tries to return to the lobby of the last play. StartStage dispatches the start,
 * and a refusal gives back a ticket that was taken and reloads the top. The scenery and screen
 * managers at the end derive their state from the event and from the lobby's changes.
 */
#include "events/party/top/EventPartyTopManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "events/framework/data/PartyEventData.h"
#include "events/framework/scenes/EventStart.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/party/top/EventPartyTopLobbyController.h"
#include "events/party/top/EventPartyUtility.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyEventTop.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr const char* BGM_BUNDLE = "bgm_{0:D4}";
constexpr const char* COMMON_LESSONS[] = {"outgame_news", "outgame_randommatching", "outgame_friendmatching"};

Net::PartyEventTop& EventPartyTopManager::Event() const { return *EventTopResponse()->PartyEvent; }

static bool IsOver(const Net::EventTopResponse& top) { return top.Event->IsEnded || top.Event->IsExpire(); }

// ---- Making it

// All that this top is made of may count on the record.
Routine EventPartyTopManager::Prepare() {
    auto& event = EventTopResponse()->PartyEvent;
    // An empty record takes the place of a missing one, because Event() dereferences it without a
    // check.
    if (!event) event = std::make_shared<Net::PartyEventTop>();
    lobbyController = Object().AddChild("Lobby").AddComponent<EventPartyTopLobbyController>();
    lobbyController->SetUp(EventID(), event->FetchIntervalSec);
    hasTakenTicket = false;
    return {};
}

Routine EventPartyTopManager::OnSetup() {
    // Loading comes first, since the lobby entered next may begin to play.
    co_await PreLoadInGameAsset();
    co_await RequestRetryProcess();
}

// All begin to play at the same time, so nobody should have to load then. What can't be had is no reason to wait.
Routine EventPartyTopManager::PreLoadInGameAsset() {
    std::vector<std::string> names;
    // The id is padded to four digits: 12 gives bgm_0012.
    for (const int id : Event().InGameBgmIds) names.push_back(Format(BGM_BUNDLE, id));
    for (const std::string& name : Event().PreloadAssetList) names.push_back(name);
    std::vector<Ask<BundleHolder>> loadings;
    // All bundles are asked for before the first is awaited, so they need not load one after the
    // other.
    for (const std::string& name : names)
        loadings.push_back(AssetBundleLoader::I()->LoadSync(name, {.isOptional = true}));
    for (auto& loading : loadings) co_await loading;
}

// Back into the lobby of the last play, where the player wants to repeat that.
Routine EventPartyTopManager::RequestRetryProcess() {
    // Taking the wish uses it up, even if the event is over and nothing comes of it.
    const std::int64_t lobbyId = EventPartyUtility::TakeRetryLobby(EventID());
    if (lobbyId <= 0 || IsOver(*EventTopResponse())) co_return;
    // The outcome is not looked at: if the retry is refused, the setup goes on and the player is
    // simply in no lobby.
    co_await Ask<bool>([&](auto over) { lobbyController->RequestRetryApi(lobbyId, over); });
}

void EventPartyTopManager::OnClose() {
    // Cleared before the object is destroyed, so that whoever asks for the controller meanwhile
    // gets null.
    if (const auto lobby = std::exchange(lobbyController, nullptr)) lobby->Object().Destroy();
}

// ---- Into the stage

void EventPartyTopManager::StartStage() {
    const auto common = CommonUIManager::I();
    // A stage is not started over an open error dialog. That dialog is replaced by one whose
    // closing drops the pending requests and reloads the top.
    if (common->IsOpenNetworkErrorDialog()) {
        const auto reload = [this](Dialog::Result) {
            PlaySE(SE_ID::APPEAR_MENU_WINDOW);
            Net::NetworkManager::I()->Reset();
            ReloadAll(true);
        };
        common->CloseNetworkErrorDialog();
        return common->OpenNetworkErrorDialog(Dialog::ButtonType::OK, TextOf(Message::DIALOG_NETWORK_ERROR),
                                              {this, reload});
    }
    const auto start = std::make_shared<EventStart>();
    start->onRefused = {this, &EventPartyTopManager::OnStartRefused};
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnStartAuto", start);
}

void EventPartyTopManager::TakeTicket() {
    const auto hub = OutGameUI::I();
    // The flag lets one ticket be taken per start. Without a hub it stays unset, so a refusal
    // later returns nothing that was not taken.
    if (!hub || std::exchange(hasTakenTicket, true)) return;
    hub->Header()->UseTicket(1, hub->Header()->TicketCount());
}

void EventPartyTopManager::OnStartRefused() {
    // Clearing the flag in the same step keeps the ticket from being returned twice.
    if (const auto hub = OutGameUI::I(); hub && std::exchange(hasTakenTicket, false)) hub->Header()->ReturnTicket();
    ReloadAll(true);
}

// ---- Lessons. Meanwhile nothing else can be tapped

Routine EventPartyTopManager::EventTutorialProcess() {
    if (IsOver(*EventTopResponse())) co_return;
    Guard locks = CommonUIManager::I()->HoldAllLocks();
    SetInputEnabled(true);
    co_await EventTutorial::Boot(EventID(), std::string(EventTutorial::OutGameTopTips));
    // The names are copied, as the loop is suspended at each lesson and should not depend on the
    // resource staying unchanged.
    if (const auto data = EventTopResource<EventPartyOutGameData>())
        for (const std::string& name : std::vector(data->OriginTutorials))
            co_await EventTutorial::Boot(EventID(), name);
    // Booked under the common id instead of the event's own, so that a lesson learnt in one party
    // event counts for the others.
    for (const char* name : COMMON_LESSONS) co_await EventTutorial::Boot(EventPartyCommonID, name);
    // Given back by hand, because the guard would otherwise hold the locks through the two waits
    // that follow.
    locks.GiveBack();
    co_await TutorialManager::I()->WaitTutorialEnd();
    co_await RemindOfLessons();
}

// ---- The scenery and the screen

int EventPartyTopModelManager::PrepareDirectionData() const {
    // Only expiry counts here, so an event that has ended but not expired keeps the Normal
    // scenery, though IsOver is true for it.
    return int(EventTopResponse()->Event->IsExpire() ? DirectionState::Expired : DirectionState::Normal);
}

bool EventPartyTopUiManager::HasEscapeClose() const {
    const auto lobby = EventPartyTopLobbyController::I();
    return !lobby || !lobby->IsEnoughUser();
}

Routine EventPartyTopUiManager::OnSetUp() {
    // Must come before the listener is set, which is called at once: a lobby re-entered by a retry
    // then counts as new and hides the header.
    lastPartyLobbyInfo = nullptr;
    EventPartyTopLobbyController::I()->SetOnChangeLobbyInfo({this, &EventPartyTopUiManager::OnChangeLobbyInfo});
    return {};
}

void EventPartyTopUiManager::OnChangeLobbyInfo(Shared<Net::PartyLobbyInfo> info) {
    const auto hub = OutGameUI::I();
    // Hides the header only on the step from no lobby to one. Later answers leave it alone, so a
    // header that is shown for the ticket is not taken away by them.
    if (info && !lastPartyLobbyInfo && hub && hub->Header()->IsShow()) hub->Header()->Hide();
    lastPartyLobbyInfo = info;
}

}

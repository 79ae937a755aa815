/*
 * Holds the lobby the player is in and keeps it in step with the server. The requests all pass
 * through RequestLobbyActionApi, and a successful answer goes to SetCurrentLobbyInfo, which stores
 * it, starts the polling and tells the listeners. FetchLobby polls for as long as there is a
 * lobby. An error that says the lobby is gone clears it once the player has closed the dialog.
 * StopLobbyActionApi freezes the state for the start of a stage.
 */
#include "events/party/top/EventPartyTopLobbyController.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "events/party/top/EventPartyTopManager.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using Net::LobbyActionType;

// Error codes after which OnCustomExceptionError drops the lobby.
constexpr int LOBBY_IS_GONE[] = {101, 103};

// Null while no party top is current, and also once that top has closed and let go of its
// controller.
Ref<EventPartyTopLobbyController> EventPartyTopLobbyController::I() {
    const auto top = EventPartyTopManager::I();
    return top ? top->LobbyController() : nullptr;
}

bool EventPartyTopLobbyController::IsEnoughUser() const {
    return currentLobbyInfo && currentLobbyInfo->UserCount() == PartyEventMaxUser;
}

void EventPartyTopLobbyController::SetOnChangeLobbyInfo(Action<Lobby> listener) {
    // Adds to the listeners already there and replaces none.
    onChangeLobbyInfoEvent.Add(listener);
    listener(currentLobbyInfo);
}

void EventPartyTopLobbyController::SetCurrentLobbyInfo(Lobby info) {
    // An answer still under way when the stage begins would otherwise change the lobby after all.
    if (isGamePrepare) return;
    currentLobbyInfo = std::move(info);
    // An answer to the poll itself arrives while the routine runs, so it must not be restarted
    // then. It is started before the listeners hear, so that one of them calling
    // StopLobbyActionApi really ends it.
    if (currentLobbyInfo && !fetchLobbyRoutine.IsRunning()) RestartRoutine(fetchLobbyRoutine, FetchLobby());
    onChangeLobbyInfoEvent(currentLobbyInfo);
}

// ---- Keeping up with it

Routine EventPartyTopLobbyController::FetchLobby() {
    while (currentLobbyInfo) {
        // At least one second, so an interval of 0 does not turn into a stream of requests.
        co_await Seconds(std::max(fetchIntervalSec, 1));
        // Checked again because the lobby may have gone during the wait; the loop condition then
        // ends the routine. A poll is also left out while the player is leaving or an error dialog
        // is open.
        if (!currentLobbyInfo || isRequestingLeaveApi || CommonUIManager::I()->IsOpenNetworkErrorDialog()) continue;
        if (!Device::I().hasNetwork()) continue;  // nobody asks what to do in a tunnel
        // Waiting for the reply keeps a slow answer from overlapping with the next poll.
        co_await Ask<bool>([this](auto reply) {
            RequestLobbyActionApi({.ActionType = LobbyActionType::Fetch, .LobbyId = currentLobbyInfo->LobbyId}, reply);
        });
    }
}

void EventPartyTopLobbyController::StopLobbyActionApi() {
    // Set before the listeners of onGameStart run, so that they already find the lobby frozen.
    isGamePrepare = true;
    fetchLobbyRoutine.Stop();
    onGameStart();
}

// ---- Requests

void EventPartyTopLobbyController::RequestCreateLobbyApi(Net::LobbyType type, OnEnd onEnd) {
    RequestLobbyActionApi({.ActionType = LobbyActionType::Create, .LobbyType = type}, std::move(onEnd));
}

void EventPartyTopLobbyController::RequestRandomMatchingApi(OnEnd onEnd) {
    RequestLobbyActionApi({.ActionType = LobbyActionType::Search}, std::move(onEnd));
}

void EventPartyTopLobbyController::RequestEnterApi(std::int64_t lobbyId, OnEnd onEnd) {
    RequestLobbyActionApi({.ActionType = LobbyActionType::Enter, .LobbyId = lobbyId}, std::move(onEnd));
}

void EventPartyTopLobbyController::RequestRetryApi(std::int64_t lobbyId, OnEnd onEnd) {
    RequestLobbyActionApi(
        {.ActionType = LobbyActionType::Retry, .LobbyId = lobbyId, .LobbyType = Net::LobbyType::FriendMatching},
        std::move(onEnd));
}

// Those about the present lobby fail where it has gone in the meantime.
void EventPartyTopLobbyController::RequestInviteLobbyApi(Net::List<int> targetUserIds, OnEnd onEnd) {
    if (!currentLobbyInfo) return onEnd(false);
    RequestLobbyActionApi({.ActionType = LobbyActionType::Invite,
                           .LobbyId = currentLobbyInfo->LobbyId,
                           .LobbyType = Net::LobbyType::PrivateMatching,
                           .TargetUserIds = std::move(targetUserIds)},
                          std::move(onEnd));
}

void EventPartyTopLobbyController::RequestSwitchLobbyApi(Net::LobbyType type, OnEnd onEnd) {
    // Already of that type counts as done and reports true without a request; without a lobby it
    // reports false.
    if (!currentLobbyInfo || currentLobbyInfo->LobbyType == type) return onEnd(InLobby());
    RequestLobbyActionApi(
        {.ActionType = LobbyActionType::Switch, .LobbyId = currentLobbyInfo->LobbyId, .LobbyType = type},
        std::move(onEnd));
}

void EventPartyTopLobbyController::RequestExitLobbyApi(OnEnd onEnd) {
    if (!currentLobbyInfo) return onEnd(false);
    // Holds back the polling until the request has ended, whether it succeeded or not. A lobby
    // that could not be left is then polled again.
    isRequestingLeaveApi = true;
    const auto left = [this, onEnd = std::move(onEnd)](bool isDone) {
        isRequestingLeaveApi = false;
        onEnd(isDone);
    };
    RequestLobbyActionApi({.ActionType = LobbyActionType::Leave, .LobbyId = currentLobbyInfo->LobbyId}, {this, left});
}

// What only keeps up must not get in the way of a finger.
void EventPartyTopLobbyController::RequestLobbyActionApi(const Net::EventLobbyActionRequest& request, OnEnd onEnd) {
    Net::EventLobbyActionApi api;
    api.Param = request;
    // Filled in here for all requests, so the callers leave it out.
    api.Param.EventId = eventId;
    const bool isOnlyLooking = request.ActionType == LobbyActionType::Fetch;
    if (!isOnlyLooking) api.HoldWhileSent(&Waiting::Covered);
    api.onSuccess.Add(
        this, [this](Net::EventLobbyActionResponse& response) { SetCurrentLobbyInfo(response.PartyLobbyInfo); });
    api.onError.Add(this, [=, this](Net::Error& error) { OnCustomExceptionError(error, isOnlyLooking); });
    api.onEnd.Add({this, [onEnd = std::move(onEnd)](Outcome outcome) { onEnd(outcome == Outcome::Done); }});
    Net::NetworkManager::I()->Request(api);
}

void EventPartyTopLobbyController::OnCustomExceptionError(Net::Error& error, bool isOnlyLooking) {
    const bool isGone = std::ranges::count(LOBBY_IS_GONE, error.Code) > 0;
    // A poll fails silently unless the lobby is gone: a custom error 101 opens the dialog even for
    // a Fetch, while another custom code does so only for what the player asked for himself.
    if (error.ExceptionType() != Net::ExceptionType::Custom || (isOnlyLooking && !isGone)) return;
    // Captures isGone by value, as the dialog is closed later than the error is handed in.
    const auto onClosed = [=, this](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        if (!isGone || !currentLobbyInfo) return;
        Net::NetworkManager::I()->Reset();  // whatever else was to be done there
        SetCurrentLobbyInfo(nullptr);
    };
    CommonUIManager::I()->OpenNetworkErrorDialog(Dialog::ButtonType::OK, error.Message.value_or(""), {this, onClosed});
}

}

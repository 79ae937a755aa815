/*
 * Keeps the mission value of a party: the player's own value with its bonus, plus the sum last
 * reported for the others. The updater sends the one and receives the other, and raises an event
 * that the recorder hears. A first exchange runs at setup, and the repeating loop starts when the
 * game enters PREPARE. Exchanges end when all members are reported finished or when the server
 * drops the player, which the recorder then passes on as a request error.
 */
#include "ingame/mission/MultiProgressRecorder.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/scene/WayOut.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPrepares.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/puzzle/PartyProgress.h"
#include "net/call/WaitForApi.h"

namespace Orbwell {

constexpr int LEFT_BEHIND = 104;  // the code of the error with which the server drops a member

// ---- The sum

void MultiProgressRecorder::SetupMultiMissionProgressUpdater(MissionProgressUpdater& updater,
                                                             const Net::PartyEventPrepare& prepare) {
    multiMissionProgressUpdater = updater;
    // Subscribed before Setup, which starts the first exchange, so that its answer cannot come
    // unheard.
    updater.UpdateProgress.Add(this, &MultiProgressRecorder::UpdateOthersMissionValueSum);
    updater.Setup(prepare);
    GameManager::I()->SetOnChangeCurrentMode(this, &MultiProgressRecorder::SwitchMissionProgressUpdaterActive);
}

void MultiProgressRecorder::SwitchMissionProgressUpdaterActive(GameManager::Mode mode) {
    if (mode == GameManager::Mode::PREPARE) multiMissionProgressUpdater->StartCronUpdate();
}

int MultiProgressRecorder::BonusProgressCount() const {
    // Rounds up: a value of 5 at 10 percent gives (50 + 99) / 100 = 1, and 0 stays 0. The product
    // is taken in 64 bits because a large value times the percentage could overflow an int. The
    // base class is named on purpose, since the virtual call would come back here through the
    // override and never end.
    return int((std::int64_t(ProgressRecorder::CurrentMyMissionValue()) * pommBonusPercentage + 99) / 100);
}

int MultiProgressRecorder::CurrentMyMissionValue() const {
    return ProgressRecorder::CurrentMyMissionValue() + BonusProgressCount();
}

bool MultiProgressRecorder::HasRequestError() const {
    return multiMissionProgressUpdater && multiMissionProgressUpdater->HasFailedToConnect();
}

// What the server knows of the player is older than what is known here.
void MultiProgressRecorder::UpdateOthersMissionValueSum(const Net::PartyProgress& progress) {
    // Each report holds whole values, not increases, so the sum is built anew. Reports of 10 and
    // then 15 for one member count as 15, not 25.
    currentOthersMissionValueSum = 0;
    for (const Net::InGameMissionProgress& member : progress.InGameMissionProgresses)
        if (!member.IsMyProgress()) currentOthersMissionValueSum += member.MissionValue;
}

// ---- The exchange

void MissionProgressUpdater::Setup(const Net::PartyEventPrepare& prepare) {
    partyLobbyInfo = prepare.PartyLobbyInfo;
    updateInterval = float(prepare.UpdateIntervalSec);
    StartRoutine(FetchProgress());
}

void MissionProgressUpdater::StartCronUpdate() {
    // Entering PREPARE again while the loop runs must not start a second one, which would double
    // the requests.
    if (!cronUpdateJob.IsRunning()) cronUpdateJob = StartRoutine(CronUpdate());
}

Routine MissionProgressUpdater::CronUpdate() {
    while (ShouldFetchProgress()) {
        // The wait comes first because Setup has already made an exchange. The state may change
        // meanwhile, which is why FetchProgress asks again before it sends.
        co_await Seconds(updateInterval);
        co_await FetchProgress();
    }
}

Routine MissionProgressUpdater::FetchProgress() {
    if (!ShouldFetchProgress()) co_return;
    const GameManager& game = *GameManager::I();
    Net::InGameUpdateProgressApi api;
    api.Param.EventId = game.EventParam()->eventId;
    api.Param.LobbyId = partyLobbyInfo->LobbyId;
    // In a party this virtual call reaches the party recorder, so the value sent already holds the
    // bonus. The receiving side adds the values of others just as they come.
    api.Param.MissionValue = MissionManager::I()->ProgressRecorder().CurrentMyMissionValue();
    // The loop does not stop at the player's own finish, as the others may still be playing. Later
    // exchanges then carry the finish flag and the play log too.
    api.Param.IsFinish = game.HasRecordFixed();
    api.Param.Token = partyLobbyInfo->Token;
    if (api.Param.IsFinish) api.Param.PlayLog = game.CreatePuzzlePlayLog();
    api.onSuccess.Add(this, &MissionProgressUpdater::OnSuccess);
    api.onError.Add(this, &MissionProgressUpdater::OnError);
    co_await WaitForApi(api);
}

void MissionProgressUpdater::OnSuccess(Net::InGameUpdateProgressResponse& response) {
    const Net::PartyProgress progress = response.PartyProgress ? *response.PartyProgress : Net::PartyProgress();
    UpdateProgress(progress);
    const auto& members = progress.InGameMissionProgresses;
    // This is true for an empty list as well, so a reply without members also ends the exchanges.
    // Listeners of UpdateProgress run before the flag is renewed and still see the old one.
    hasAllUserFinished =
        std::all_of(members.begin(), members.end(), [](const auto& member) { return member.IsFinish; });
}

// A custom error holds the queue until its sender has seen to it. After any but the last one, the next exchange may
// fare better.
void MissionProgressUpdater::OnError(Net::Error& error) {
    if (error.ExceptionType() != Net::ExceptionType::Custom) return;
    if (error.Code != LEFT_BEHIND) return Net::NetworkManager::I()->Reset();
    // Set before the dialog is up: it ends further exchanges and is what HasRequestError answers
    // with from now on.
    hasFailedToConnect = true;
    // Runs as a routine of its own, because it stops the loop whose exchange may have led here and
    // must itself live on.
    StartRoutine(StartOpenNotificationDialog(error.Message.value_or("")));
}

Routine MissionProgressUpdater::StartOpenNotificationDialog(std::string message) {
    StopCronUpdate();
    co_await Until([] { return !SceneManager::I()->IsSceneChangeWorking(); });
    const int eventId = GameManager::I()->EventParam()->eventId;
    // The event id is copied into the callback, so the answer to the dialog does not depend on
    // this component. The queue is held until that answer.
    CommonUIManager::I()->OpenNetworkErrorDialog(Dialog::ButtonType::OK, message, [eventId](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        Net::NetworkManager::I()->Reset();
        TakeWayOut(WayToEvent(eventId));
    });
}

}

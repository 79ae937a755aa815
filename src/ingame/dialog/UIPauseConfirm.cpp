/*
 * Runs the question that stands between the pause menu and giving up a stage. OpenOver remembers
 * the menu, and the two buttons either bring it back or start BackOutGame. That routine chooses
 * the retire call for the kind of stage and waits for the answer. On success GoBackOutGame resets
 * the clock, stops the music and picks the next scene; on failure the menu opens again.
 */
#include "ingame/dialog/UIPauseConfirm.h"
#include "core/sound/SoundManager.h"
#include "core/time/PlayTimeManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "ingame/scene/WayOut.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPlay.h"
#include "model/event/GameEvent.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/stage/AttractionFailed.h"
#include "net/call/WaitForApi.h"
#include "outgame/map/MapFromAfar.h"
#include "outgame/map/SceneMapParam.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using Net::GameEventType;
using Net::InGameType;

constexpr float FADE_SECONDS = 0.25f;
constexpr float FADE_ALPHA = 0.25f;

static bool IsOfEvent(GameEventType type) {
    const auto& event = GameManager::I()->EventParam();
    return event && event->Is(type);
}

// ---- The question

bool UIPauseConfirm::OpenOver(DialogBase& menu) {
    pauseMenu = menu;
    CachedCanvas()->camera = menu.CachedCanvas()->camera;
    return OpenDialog(true);
}

void UIPauseConfirm::OnOpen() {
    itemConfirmText->SetActive(IsOfEvent(GameEventType::FixedTermRanking) || IsOfEvent(GameEventType::Guide));
    // IsOfEvent has to come first: it is false where there is no EventParam, so the support users
    // are read only where there is one.
    supportConfirmText->SetActive(IsOfEvent(GameEventType::Jigsaw) &&
                                  !GameManager::I()->EventParam()->jigsawSupportUsers.empty());
}

// Taps count only once this dialog is open and the menu has finished closing. Otherwise going back
// could reopen a menu that is still on its way out.
bool UIPauseConfirm::IsButtonDisable() const { return !IsOpened() || !pauseMenu->IsClosed(); }

void UIPauseConfirm::OnClickBack() {
    if (IsButtonDisable()) return;
    PlayCloseSE();
    CloseDialog();
    pauseMenu->OpenDialog(true);
}

void UIPauseConfirm::OnClickBackOutGame() {
    if (IsButtonDisable()) return;
    PlayCloseSE();
    CloseDialog();
    StartRoutine(BackOutGame());
}

// ---- The server

template<class Api>
static Routine Request(Api api, Shared<Net::PuzzlePlayLog> playLog, Action<> onRetired) {
    api.Param.PlayLog = playLog;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    // Without an answer the clock and the user stay as they are and onRetired isn't called, which
    // is how BackOutGame learns of the failure.
    if (!answer) co_return;
    if (const auto clock = PlayTimeManager::I()) clock->Sub(float(playLog->PlayTime));
    if (answer.value.User) SaveUser(answer.value.User);
    onRetired();
}

// This is no coroutine itself. It picks the call and returns the routine of Request, which takes
// its arguments by value and so doesn't depend on these locals.
static Routine RequestRetire(Action<> onRetired) {
    const GameManager& game = *GameManager::I();
    const auto playLog = game.CreatePuzzlePlayLog();
    playLog->CharaDrops = {};
    const InGameType type = game.InGameType();
    // A Guide stage of type Normal retires as an event stage. Other Normal stages use the
    // attraction call, even when they belong to an event.
    if (type == InGameType::Normal && !IsOfEvent(GameEventType::Guide))
        return Request(Net::AttractionRetireApi(), playLog, onRetired);
    if (type == InGameType::ScoreAttack) return Request(Net::ScoreAttackRetireApi(), playLog, onRetired);

    const auto& event = game.EventParam();
    if (!event || type == InGameType::PartyEvent) {
        LogError("Invalid InGame Type");
        return {};
    }
    Net::EventRetireApi api;
    api.Param.EventId = event->eventId;
    api.Param.EventStageId = event->eventStageId;
    return Request(std::move(api), playLog, onRetired);
}

Routine UIPauseConfirm::BackOutGame() {
    // It lives in this routine's frame, so the lambda can still write to it while the request is
    // awaited.
    bool hasRetired = false;
    CommonUIManager::I()->ShowFade(FADE_SECONDS, 0, FADE_ALPHA);
    co_await RequestRetire([&] { hasRetired = true; });
    CommonUIManager::I()->HideFade();
    if (hasRetired) GoBackOutGame();
    else pauseMenu->OpenDialog(true);
}

// ---- Leaving

// To the event that the stage belongs to, unless that lies on the map.
static WayOut WayBack(const GameManager& game) {
    const InGameType type = game.InGameType();
    const auto& event = game.EventParam();
    // A Normal stage of a TotalPoint event leads back to that event, but one of a Jigsaw event
    // leads to the map, which then receives the event's data.
    const bool isOnMap =
        type == InGameType::ScoreAttack || (type == InGameType::Normal && !IsOfEvent(GameEventType::TotalPoint));
    if (event && !isOnMap) return WayToEvent(event->eventId);

    const auto map = std::make_shared<SceneMapParam>();
    map->InGameType = type;
    if (type == InGameType::Normal) {
        map->SelectLocationId = game.LocationId();
        map->PrevStageId = game.StageId();
    }
    if (event) map->gameEventData = event->gameEventData;
    return WayToMap(map);
}

void UIPauseConfirm::GoBackOutGame() {
    if (const auto tutorials = TutorialManager::I()) tutorials->ForceFinishInstruction();
    MapFromAfar::TongGuaning = false;
    World::I().clock.SetScale(1);
    SoundManager::I()->StopBGM();
    TakeWayOut(WayBack(*GameManager::I()));
}

}

/*
 * Runs a stage from its last playing frame to the result scene. WaitForEndOfStage awaits its steps
 * one after another, and their order matters: the record comes to rest, queued performances play,
 * the score goes to the server, and the answer then steers both the show on the field and the way
 * out. That answer is one shared Param, created empty, filled by the request and at last handed to
 * the result scene through param->subSceneParam. Without a network manager the routine ends before
 * the request, so no result scene is loaded from here.
 */
#include "core/resource/ResourceManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "core/time/Heartbeat.h"
#include "core/time/PlayTimeManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/draw/Camera.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/InputManager.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scene/SceneInGameResult.h"
#include "ingame/scenery/StageManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/StageRequest.h"
#include "model/event/GameEvent.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "net/NetworkManager.h"
#include "ui/loading/UISimpleLoadingControl.h"

// The end of a stage: what the server says to it, how the field is cleared, and the way to the result.
namespace Orbwell {

constexpr float DARKEN_SECONDS = 0.1f;
constexpr float LIGHTEN_SECONDS = 0.5f;
constexpr float BREAK_SECONDS = 0.5f;
constexpr float CLEAR_SECONDS = 1;
constexpr float CHECK_SECONDS = 0.1f;
constexpr int CHECKS = 20;
constexpr float MUSIC_FADE_SECONDS = 0.3f;
constexpr float CURTAIN_SECONDS = 0.3f;

constexpr int BGM_CLEAR = 202;
constexpr int BGM_FINISH = 215;

Routine GameManager::WaitForEndOfStage() {
    // Has to come before the wait for the record, as HasRecordFixed is false in every other mode.
    SetMode(Mode::GAME_OVER);
    StopComboMonitor();
    // Undoes the SetOnChangeShowing of PlayStartStage, so that aiming no longer reaches the combo
    // once the stage is over.
    PlayerManager::I()->GetCurrentLaunchPad()->Guide()->UnsetOnChangeShowing(
        this, &GameManager::OnChangeBallisticGuideShowing);
    InputManager::I()->Reset();
    PauseManager::I()->Resume();  // time may run out during a pause, in which the field would never come to rest
    co_await Until([this] { return HasRecordFixed(); });
    co_await WaitForAllUserFinished();
    co_await PlayGameEndPerformance();
    if (!Net::NetworkManager::I()) co_return;  // nobody is there to judge it

    const auto result = std::make_shared<SceneInGameResult::Param>();
    co_await CompleteRequest(result);
    co_await GameOverPerformance(result);
    co_await PostStage(result);
}

// All conditions must hold in the same check, so a HUD that starts to move again puts off the end.
bool GameManager::HasRecordFixed() const {
    const UIManager& hud = *UIManager::I();
    return currentMode == Mode::GAME_OVER && !FieldManager::I()->IsRequiredWaiting() && !hud.IsMoving() &&
           !hud.ExistsMovingSingleUnitScore();
}

// Returns at once where there is no party. In a party both conditions count: whoever ran out of
// moves early still waits here until the clock has run down.
Routine GameManager::WaitForAllUserFinished() {
    if (const auto party = MissionManager::I()->multiProgressRecorder())
        co_await Until([&] { return party->MultiMissionProgressUpdater()->HasAllUserFinished() && IsTimeOver(); });
}

void GameManager::SetGameEndPerformance(std::function<Routine()> performance) {
    gameEndPerformanceQueue.push_back(std::move(performance));
}

Routine GameManager::PlayGameEndPerformance() {
    while (!gameEndPerformanceQueue.empty()) {
        // Taken out of the queue before it runs, so a performance may queue another, which this
        // same loop then plays. The local keeps the function and its captures alive while its
        // routine is suspended.
        const auto performance = std::move(gameEndPerformanceQueue.front());
        gameEndPerformanceQueue.pop_front();
        co_await performance();
    }
}

// ---- The server

Shared<Net::PuzzlePlayLog> GameManager::CreatePuzzlePlayLog() const {
    auto log = std::make_shared<Net::PuzzlePlayLog>();
    recorder->Fill(*log);
    log->SkillCount = skillCount;
    if (const auto clock = PlayTimeManager::I()) log->PlayTime = clock->GetInt();
    return log;
}

Routine GameManager::CompleteRequest(StageResult result) {
    // Held until the routine ends, so the loading sign stays up for the whole request.
    const Guard busy = CommonUIManager::I()->SimpleLoading()->Show();
    const FinishedPlay play{score, maxCombo, MissionManager::I()->ProgressRecorder().CurrentTotalMissionValue(),
                            CreatePuzzlePlayLog()};
    // Takes off just what the log reports instead of setting the clock to zero, so time beyond the
    // reported whole number isn't lost. This happens before the request is sent and doesn't depend
    // on its answer.
    if (const auto clock = PlayTimeManager::I()) clock->Sub(float(play.log->PlayTime));
    co_await RequestFinish(param, play, result);
}

// ---- In the field

Routine GameManager::GameOverPerformance(StageResult result) {
    StageManager::I()->FadeDarken(DARKEN_SECONDS);
    BubbleManager::I()->FadeDarken(DARKEN_SECONDS);
    UIManager& hud = *UIManager::I();
    // Clear and Continue both raise onPuzzleClear, but only Clear breaks up the field and lightens
    // it again. A result of some other type passes through with nothing but the darkening.
    if (result->StageResultType == StageResultType::Clear) {
        onPuzzleClear();
        co_await ClearMissionPerformance();
    } else if (result->StageResultType == StageResultType::Continue) {
        onPuzzleClear();
        PlayResultBGM(EventParam() && EventParam()->Is(Net::GameEventType::Guide) ? BGM_CLEAR : BGM_FINISH);
        co_await hud.ShowFinishPerformance();
    } else if (result->StageResultType == StageResultType::Fail) {
        co_await hud.ShowFailedPerformance(result->Failed);
    }
}

void GameManager::PlayResultBGM(int otherwise) const {
    // An event's own music wins if its id is above 0. With resultBgm at 0, or no event at all, a
    // cleared stage plays 202.
    const int id = EventParam() && EventParam()->resultBgm > 0 ? EventParam()->resultBgm : otherwise;
    SoundManager::I()->PlayBGM(id, MUSIC_FADE_SECONDS, MUSIC_FADE_SECONDS);
}

Routine GameManager::ClearMissionPerformance() {
    PlayResultBGM(BGM_CLEAR);
    UIManager& hud = *UIManager::I();
    // Started but not awaited, so the HUD's show runs while the gimmicks and bubbles break below.
    hud.StartRoutine(hud.ShowClearPerformance());
    FieldManager& field = *FieldManager::I();
    co_await NextFrame();
    co_await field.BreakAllGimmick();
    co_await field.BreakAllBubble(BREAK_SECONDS, FieldManager::BreakOrder::BottomFirst);
    co_await Seconds(CLEAR_SECONDS);
    // Goes on as soon as the field is empty, and at the latest after 20 checks of 0.1 seconds. An
    // object that never goes away thus delays the result by 2 seconds and can't block it.
    for (int checks = 0; field.GetObjectCount() > 0 && checks < CHECKS; ++checks) co_await Seconds(CHECK_SECONDS);
    StageManager::I()->FadeLighten(LIGHTEN_SECONDS);
    BubbleManager::I()->FadeLighten(LIGHTEN_SECONDS);
}

// ---- To the result

Routine GameManager::PostStage(StageResult result) {
    if (heartbeat) heartbeat->RemoveFromObject();
    CharaSpriteHolder& faces = ResourceManager::I()->CharaSpriteHolder;
    // All faces are requested first and awaited together, because the dialog about the characters'
    // experience comes right after.
    for (const int id : param->deckCharaIds) faces.LoadAndCache(id);
    co_await Until([&] { return !faces.IsLoading(); });
    // Must be set before LoadSubScene, which gets only param and finds the result through it.
    param->subSceneParam = result;
    UIManager& hud = *UIManager::I();
    co_await Ask<>([&](auto closed) { hud.ShowCharaExp(param->deckCharaIds, result->CharaExps, closed); });
    hud.GameActive()->InGameDirectionToResult();

    SceneInGame& host = *SceneInGame::Current();
    host.SetCurtainImage();
    // Awaited to its end, so the cameras go off and objects are destroyed only when the curtain is
    // fully drawn.
    co_await Ask<>([&](auto closed) { host.ShowFade(CURTAIN_SECONDS, 0, 1, closed); });
    SetMode(Mode::RESULT);
    StartRoutine(hud.PostStage());
    co_await DeactiveToResult();
    SceneManager::I()->LoadSubScene({SceneType::InGameResult, false, param});
}

// Step by step, so that no frame behind the curtain takes long.
Routine GameManager::DeactiveToResult() {
    co_await NextFrame();
    for (const auto& camera : {uiCamera, waveCamera})
        if (camera) camera->SetEnabled(false);
    co_await NextFrame();
    // The exchange empties the member before the first Destroy, so the list keeps no pointers to
    // destroyed objects and a second run finds nothing to do.
    for (const auto& object : std::exchange(resultUnuseTargets, {}))
        if (object) object->Destroy();
    co_await NextFrame();
    // Comes last, since assets that the destroyed objects still used wouldn't count as unused
    // earlier.
    ResourceManager::UnloadUnusedAssets();
}

}

/*
 * Brings a finished stage to its result scene. WaitForEndOfStage runs the steps one after another:
 * it waits until score and field have settled, plays the queued performances, reports to the
 * server, shows the end in the field and opens the result. One shared Result passes through the
 * last three steps: CompleteRequest fills it, GameOverPerformance chooses by its StageResultType,
 * and PostStage hands it on inside param, so their order matters.
 */
#include "core/scene/SceneManager.h"
#include "core/time/PlayTimeManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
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
#include "ingame/scene/SceneInGameResult.h"
#include "ingame/stage/InGameParam.h"
#include "model/map/AttractionFinish.h"
#include "model/map/AttractionResult.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "net/NetworkManager.h"

// The end of a stage: what the server says to it, how the field is cleared, and the way to the result.
namespace Orbwell {

using Result = SceneInGameResult::Param;

constexpr float DARKEN_SECONDS = 0.1f;
constexpr float LIGHTEN_SECONDS = 0.5f;
constexpr float BREAK_SECONDS = 0.5f;
constexpr float CLEAR_SECONDS = 1;
constexpr float CHECK_SECONDS = 0.1f;
constexpr int CHECKS = 20;

// Played in the order of the calls, after the record is fixed and before the server is told.
void GameManager::SetGameEndPerformance(std::function<Routine()> performance) {
    gameEndPerformanceQueue.push_back(std::move(performance));
}

// Without a HUD just the mode and the field count; with one, its progress bar and moving scores
// must have come to rest too.
bool GameManager::HasRecordFixed() const {
    const auto hud = UIManager::I();
    const bool isShowing =
        hud && (hud->GameActive()->IsUpdatingMissionProgressBar() || hud->GameActive()->ExistsMovingSingleUnitScore());
    return currentMode == Mode::GAME_OVER && !FieldManager::I()->IsRequiredWaiting() && !isShowing;
}

Routine GameManager::WaitForEndOfStage() {
    // Has to come before the wait below, as HasRecordFixed holds in no other mode.
    SetMode(Mode::GAME_OVER);
    StopComboMonitor();
    PlayerManager::I()->GetCurrentLaunchPad()->Guide()->UnsetOnChangeShowing(
        this, &GameManager::OnChangeBallisticGuideShowing);
    InputManager::I()->Reset();
    co_await Until([this] { return HasRecordFixed(); });
    while (!gameEndPerformanceQueue.empty()) {
        // Moved out and popped before it runs, so a performance may queue another, which this loop
        // then plays too. The local also keeps a lambda's captures alive while its routine is
        // suspended.
        const auto performance = std::move(gameEndPerformanceQueue.front());
        gameEndPerformanceQueue.pop_front();
        co_await performance();
    }
    const auto result = std::make_shared<Result>();
    co_await CompleteRequest(result);
    co_await GameOverPerformance(result);
    co_await PostStage(result);
}

// ---- The server

std::shared_ptr<Net::PuzzlePlayLog> GameManager::CreatePuzzlePlayLog() const {
    auto log = std::make_shared<Net::PuzzlePlayLog>();
    recorder->Fill(*log);
    log->SkillCount = skillCount;
    if (const auto clock = PlayTimeManager::I()) log->PlayTime = clock->GetInt();
    return log;
}

Routine GameManager::CompleteRequest(std::shared_ptr<Result> result) {
    result->Score = score;
    result->MaxCombo = maxCombo;
    const ProgressRecorder& progress = MissionManager::I()->ProgressRecorder();
    const auto network = Net::NetworkManager::I();
    // Without a network the result gets just score and combo, and the end is still played.
    if (!network) co_return;

    Net::AttractionFinishApi api;
    api.Param.StageId = StageId();
    api.Param.Score = score;
    api.Param.Token = param->token;
    api.Param.MissionValue = progress.CurrentTotalMissionValue();
    api.Param.MaxCombo = maxCombo;
    api.Param.PlayLog = CreatePuzzlePlayLog();
    // Takes the reported time off the clock, so a later log doesn't count it again.
    if (const auto clock = PlayTimeManager::I()) clock->Sub(float(api.Param.PlayLog->PlayTime));
    bool isRequested = false;
    api.onSuccess.Add(this, [&](Net::AttractionFinishResponse& response) {
        if (const auto data = GlobalDataManager::I(); data && response.User) data->Data.SaveUser(response.User);
        result->IsClear = response.IsClear;
        result->StageResultType = response.IsClear ? StageResultType::Clear : StageResultType::Fail;
        result->IsOpenCastleDialog = response.IsOpenCastleDialog;
        result->CharaExps = response.UserCharaExp;
        result->Result = response.AttractionResult;
        result->Failed = response.AttractionFailed;
        result->Rewards = response.Rewards;
        isRequested = true;
    });
    network->Request(api);
    // The handler fills the result before it sets the flag, which lives in this suspended routine,
    // so what follows the wait can rely on the verdict.
    co_await Until([&] { return isRequested; });
}

// ---- In the field

Routine GameManager::GameOverPerformance(std::shared_ptr<Result> result) {
    BubbleManager::I()->FadeDarken(DARKEN_SECONDS);
    if (result->StageResultType == StageResultType::Clear) {
        onPuzzleClear();
        co_await ClearMissionPerformance();
    } else if (const auto hud = UIManager::I()) {
        // Awaited, unlike the clear signal, which runs beside the breaking of the field.
        co_await hud->GameActive()->ShowFinishSignal();
    }
}

Routine GameManager::ClearMissionPerformance() {
    const auto hud = UIManager::I();
    if (hud) hud->StartRoutine(hud->GameActive()->ShowClearSignal());
    FieldManager& field = *FieldManager::I();
    co_await NextFrame();
    co_await field.BreakAllGimmick();
    co_await field.BreakAllBubble(BREAK_SECONDS, FieldManager::BreakOrder::BottomFirst);
    co_await Seconds(CLEAR_SECONDS);
    // Waits for stragglers at most 20 times 0.1 s, about 2 seconds, and goes on even if some are
    // left.
    for (int checks = 0; field.GetObjectCount() > 0 && checks < CHECKS; ++checks) co_await Seconds(CHECK_SECONDS);
    BubbleManager::I()->FadeLighten(LIGHTEN_SECONDS);
}

// ---- To the result

Routine GameManager::PostStage(std::shared_ptr<Result> result) {
    // Set before the load, since the result scene gets the whole param.
    param->subSceneParam = result;
    SetMode(Mode::RESULT);
    co_await NextFrame();
    if (const auto scenes = SceneManager::I()) scenes->LoadSubScene({SceneType::InGameResult, false, param});
}

}

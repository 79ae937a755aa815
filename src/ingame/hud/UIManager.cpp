/*
 * Builds the display of a stage and passes the stage's events on to it. Init creates the frame,
 * the active layer and the two world counters, and signs up with GameManager; PrepareStage, which
 * needs all of these, then fills them and puts the counters in place. Gains in the field go to
 * gameActive to be shown, while SetScore and SetCombo keep the shown values and tell the
 * listeners. Changes of mode open and close the layers, and the pause menu is built when it is
 * first needed.
 */
#include "ingame/hud/UIManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "engine/device/Device.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/hud/SkillButtonSide.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIGameStatic.h"
#include "ingame/hud/progress/ClearConditionProgress.h"
#include "ingame/hud/progress/IngameStarAssetData.h"
#include "ingame/hud/score/ScoreCounter.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameData.h"
#include "result/exp/UICharaExpWindow.h"

namespace Orbwell {

// Used for both the evaluation and the quick bonus of a broken chain, so that the two wait equally
// long.
constexpr float COMBO_WAIT = 0.8f;

// ---- Preparation

void UIManager::Init() {
    GameManager& game = *GameManager::I();
    cameraUI = game.UICamera();
    gameStatic = gameStaticTemplate.Instantiate(Object());
    gameActive = gameActiveTemplate.Instantiate(Object());
    sideMarginObject = Copy(*sideMarginTemplate, Object());
    sideMarginObject->GetComponent<Canvas>()->camera = cameraUI;
    GameObject& space = game.CreateSpace("UI", GameManager::OriginType::BOTTOM);
    // The order of uiTemplates carries over to uiTransforms: index 0 is the score and index 1 the
    // combo. PrepareStage and SetUiPosition rely on it.
    for (const auto& counter : uiTemplates) uiTransforms.push_back(Copy(*counter, space).Transform());

    game.SetOnChangeCurrentMode(this, &UIManager::OnChangeCurrentMode);
    game.SetOnUpdateCombo(this, &UIManager::OnUpdateCombo);
    game.onShowScore.Add(this, &UIManager::ShowSingleUnitScore);
    game.onEvaluateCombo.Add(this, &UIManager::OnBreakChain);
    // Points that are still in the air may win a star.
    game.finishHolders.push_back([this] { return IsMoving() || ExistsMovingSingleUnitScore(); });
}

// The canvas is enabled for one frame even if the screen is closed. Afterwards it follows IsOpen
// rather than its earlier state, so a screen that was opened during the wait stays visible.
Routine UIManager::PrepareCanvas() {
    gameStatic->CachedCanvas()->SetEnabled(true);
    co_await NextFrame();
    gameStatic->CachedCanvas()->SetEnabled(gameStatic->IsOpen());
}

// The counters stand in the world, and the header on the screen, which may change its shape.
static Routine AfterEachTurn(Action<> place) {
    for (;;) {
        // The size is copied when each wait begins, so every round compares with the screen as it
        // was at its own start, not with the very first one.
        co_await Until([size = Device::I().screenSize] { return Device::I().screenSize != size; });
        co_await NextFrame();
        co_await NextFrame();  // the cameras and the header have moved
        place();
    }
}

Routine UIManager::PrepareStage(Shared<InGameParam> param) {
    const Net::InGameType type = param->inGameData->InGameType;
    // The frame has to be ready before SetUiPosition below reads the places in it.
    co_await gameStatic->PrepareStage(type);
    gameActive->PrepareStage(*param);
    uiTransforms.front()->Object().GetComponent<ScoreCounter>()->OnSetInGameType(type);
    SetUiPosition();
    // Started on its own and not awaited, because the loop never ends and PrepareStage would never
    // finish. Each call of PrepareStage starts one more such loop.
    StartRoutine(AfterEachTurn({this, &UIManager::SetUiPosition}));
}

void UIManager::SetUiPosition() {
    uiTransforms[0]->SetWorldPosition(gameStatic->GetScorePosition());
    uiTransforms[1]->SetWorldPosition(gameStatic->GetComboPosition());
}

// A star asset from the stage's resources goes first. Without the manager or without its asset,
// the default is chosen by whether the stage is a challenge.
Ref<IngameStarAssetData> UIManager::StarAsset() const {
    if (const auto resources = InGameResourceManager::I(); resources && resources->StarAsset())
        return resources->StarAsset();
    return GameManager::I()->InGameData().isChallenge() ? defaultStarChallengeAsset : defaultStarAsset;
}

void UIManager::OnChangeCurrentMode(GameManager::Mode mode) {
    using Mode = GameManager::Mode;
    if (mode == Mode::PREPARE || mode == Mode::PLAYING || mode == Mode::PAUSE) {
        // The side is asked for again at each of these modes, so a choice changed during a pause
        // shows when play goes on.
        gameStatic->UpdateSkillButtonPosition(SkillButtonSide());
        gameStatic->Open();
        gameActive->Open();
    } else if (mode == Mode::RESULT) {
        gameStatic->Close();
        gameActive->Close();
        // The menu is null until the first pause, so a stage that was never paused has nothing to
        // close.
        if (pause) pause->CloseWithConfirm();
        sideMarginObject->SetActive(false);
        for (const auto& counter : uiTransforms) counter->Object().SetActive(false);
    }
}

// ---- Score and combo

void UIManager::SetScore(int scoreCount) {
    // Only the top is limited. Listeners are told on every call, even when the score stays the
    // same.
    score = std::min(scoreCount, GameManager::ScoreUpperLimit);
    onUpdateScore(score);
}

void UIManager::AddScore(int points) {
    // The sum is made in 64 bits before it is limited. Two ints such as 2,000,000,000 and
    // 200,000,000 add up to more than an int can hold, and the limit would then come too late.
    SetScore(int(std::min<std::int64_t>(std::int64_t(score) + points, GameManager::ScoreUpperLimit)));
}

void UIManager::SetCombo(int setCombo, int comboSerialNumber) {
    // Only a higher serial number may change the shown combo; the start value of -1 lets number 0
    // through. With combo 12 from number 7, a late call with combo 3 and number 5 keeps 12, and
    // the listeners receive 12 and 3.
    if (receivedComboSerialNumber < comboSerialNumber) {
        combo = setCombo;
        receivedComboSerialNumber = comboSerialNumber;
    }
    onUpdateCombo(combo, setCombo);
}

// A gain is shown when its popup arrives, a loss at once.
void UIManager::OnUpdateCombo(int currentCombo, int comboSerialNumber) {
    // The loss brings its own serial number, so a popup from an earlier chain that lands after it
    // cannot bring the old combo back.
    if (currentCombo <= 0) SetCombo(currentCombo, comboSerialNumber);
}

void UIManager::OnBreakChain(const BrokenChain& chain) {
    ShowComboEvaluation(chain.position, chain.combo, chain.comboSerialNumber, chain.connectCount,
                        chain.isEvaluationShown, COMBO_WAIT);
    if (chain.isQuick) ShowComboQuickBonus(chain.position, chain.combo, COMBO_WAIT);
}

void UIManager::ShowSingleUnitScore(Vec3 factorPosition, int unitScore, float waitTime) {
    gameActive->ShowSingleUnitScore(factorPosition, unitScore, waitTime);
}

void UIManager::ShowComboEvaluation(Vec3 factorPosition, int shownCombo, int comboSerialNumber, int chainCount,
                                    bool isShowEvaluation, float waitTime) {
    gameActive->ShowComboEvaluation(factorPosition, shownCombo, comboSerialNumber, chainCount, isShowEvaluation,
                                    waitTime);
}

void UIManager::ShowComboQuickBonus(Vec3 factorPosition, int, float waitTime) {
    gameActive->ShowComboQuickBonus(factorPosition, waitTime);
}

// ---- Pause

void UIManager::OnClickPause() {
    // Pause may refuse by returning false, and then no menu opens.
    if (GameManager::I()->Pause()) StartRoutine(OpenPauseMenu());
}

Routine UIManager::OpenPauseMenu() {
    // Set before the wait below, so that IsPauseOpen already holds while the menu is still being
    // prepared.
    isPauseOpen = true;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The menu is built and prepared at the first pause only; later pauses open the same one
    // again.
    if (!pause) {
        pause = pauseTemplate.Instantiate(Object());
        co_await pause->PrepareStage(GameManager::I()->InGameType());
    }
    pause->OpenDialog(true);
}

void UIManager::OnClickBack() {
    isPauseOpen = false;
    PauseManager::I()->Resume();
}

void UIManager::OnClickRetry() {
    // Lifts the pause and clears isPauseOpen before the scene changes. The current scene's param
    // is handed on, so the same stage is loaded.
    OnClickBack();
    SceneManager::I()->ChangeScene({SceneType::InGame, true, SceneManager::I()->CurrentScene()->param});
}

// ---- The start and the end

bool UIManager::IsMoving() const { return gameActive->IsUpdatingMissionProgressBar(); }
bool UIManager::ExistsMovingSingleUnitScore() const { return gameActive->ExistsMovingSingleUnitScore(); }
// Holds as long as the count of cleared stars is below StarScale::STARS.
bool UIManager::BeforeFinishFailed() const { return gameActive->Progress()->CurrentClearedCount() < StarScale::STARS; }

Routine UIManager::ShowGameStartSignal() { return gameActive->ShowGameStartSignal(); }

Routine UIManager::ShowClearPerformance() {
    // The motion runs alongside the signal; only the signal is waited for.
    gameStatic->PlayClearMotion();
    co_await gameActive->ShowClearSignal();
}

Routine UIManager::ShowFailedPerformance(Shared<Net::AttractionFailed> failed) {
    gameStatic->PlayFailedMotion();
    co_await gameActive->ShowFailedDialog(failed);
}

Routine UIManager::ShowFinishPerformance() {
    gameStatic->PlayClearMotion();
    co_await gameActive->ShowFinishSignal();
}

// Returns as soon as the window is open. The callback therefore keeps its own copy of onComplete,
// which runs only when the window has closed.
void UIManager::ShowCharaExp(std::vector<int> deckCharaIds, Net::List<Net::AttractionUserCharaExp> results,
                             Action<> onComplete) {
    UICharaExpWindow& window = Instantiate<UICharaExpWindow>(Object());
    window.CachedCanvas()->camera = gameActive->CachedCanvas()->ActiveCamera();
    window.Set(deckCharaIds, results);
    // The curtain comes down over it, or the empty field would flash up between the two.
    window.SetOnClosedOpenAction({&window, [&window, onComplete] {
                                      window.Active(true);
                                      onComplete();
                                  }});
    window.Open();
}

Routine UIManager::PostStage() {
    gameStatic->PostStage();
    // Nothing is waited for here; the co_return makes this a coroutine, so that callers can await
    // it like the other steps.
    co_return;
}

}

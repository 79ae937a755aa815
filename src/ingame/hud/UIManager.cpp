#include "ingame/hud/UIManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIGameStatic.h"
#include "ingame/hud/UIPause.h"

namespace Orbwell {

void UIManager::Init() {
    GameManager& game = *GameManager::I();
    gameStatic = Engine::Instantiate<UIGameStatic>(Object());
    gameActive = Engine::Instantiate<UIGameActive>(Object());
    game.SetOnChangeCurrentMode(this, &UIManager::OnChangeCurrentMode);
    game.SetOnUpdateCombo(this, &UIManager::OnUpdateStageCombo);
    game.onShowScore.Add(this, &UIManager::ShowSingleUnitScore);
    game.onEvaluateCombo.Add(this, &UIManager::ShowComboEvaluation);
    game.finishHolders.push_back([this] { return gameActive->IsUpdatingMissionProgressBar(); });
}

Ref<Camera> UIManager::CameraUI() const { return GameManager::I()->UICamera(); }

Routine UIManager::PrepareStage(std::shared_ptr<InGameParam> param) {
    gameStatic->PrepareStage();
    gameActive->PrepareStage(*param);
    GameManager::HudPlaces& places = GameManager::I()->hudPlaces;
    places.restShootCount = PositionOf(restShootCountAnchor);
    places.combo = PositionOf(comboAnchor);
    co_return;
}

void UIManager::OnChangeCurrentMode(GameManager::Mode mode) {
    using Mode = GameManager::Mode;
    if (mode == Mode::PREPARE || mode == Mode::PLAYING || mode == Mode::PAUSE) {
        gameStatic->Open();
        gameActive->Open();
    } else if (mode == Mode::RESULT) {
        gameStatic->Close();
        gameActive->Close();
        if (pause) pause->CloseDialog();
    }
}

// ---- Score and combo

void UIManager::SetScore(int scoreCount) {
    score = std::min(scoreCount, GameManager::ScoreUpperLimit);
    onUpdateScore(score);
}

void UIManager::SetCombo(int setCombo, int comboSerialNumber) {
    if (receivedComboSerialNumber < comboSerialNumber) {
        combo = setCombo;
        receivedComboSerialNumber = comboSerialNumber;
    }
    onUpdateCombo(combo, setCombo);
}

// A gain is shown when its popup arrives, a loss at once.
void UIManager::OnUpdateStageCombo(int currentCombo, int comboSerialNumber) {
    if (currentCombo <= 0) SetCombo(currentCombo, comboSerialNumber);
}

void UIManager::ShowSingleUnitScore(int unitScore, Vec3 position, float waitTime) {
    gameActive->ShowSingleUnitScore(position, unitScore, waitTime);
}

void UIManager::ShowComboEvaluation(const ComboEvaluation& evaluation) { gameActive->ShowComboEvaluation(evaluation); }

// ---- Pause

void UIManager::OnClickPause() {
    if (!GameManager::I()->Pause()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (!pause) {
        pause = Engine::Instantiate<UIPause>(Object());
        pause->PrepareStage();
    }
    pause->OpenDialog(true);
}

void UIManager::OnClickBack() { GameManager::I()->Resume(); }

void UIManager::OnClickRetry() {
    GameManager::I()->Resume();
    SceneManager::I()->ChangeScene({SceneType::InGame, true, SceneManager::I()->CurrentScene()->param});
}

}

/*
 * Runs the fever as a small state machine around a count of awards. Entering Runing reads the
 * count and the factor from the edition constants and starts effect and music. MultiplyScore then
 * uses up one award per call, and at zero the state returns to None, which ends both. Game over
 * leads to None as well.
 */
#include "ingame/fever/FerverManager.h"
#include "core/sound/BGM_ID.h"
#include "data/save/EditionSaveData.h"
#include "engine/base/Text.h"
#include "ingame/fever/StageWideEffects.h"
#include "ingame/skill/Powers.h"

namespace Orbwell {

using Effect = StageWideEffects::Kind;

void FerverManager::Init() {
    GameManager& game = *GameManager::I();
    game.AddScoreMultiplier(Ref<IScoreMultiplier>(this));
    game.comboHolders.push_back([this] { return IsRuning(); });
    game.onChangeCurrentMode.Add(this, &FerverManager::OnChangeMode);
}

void FerverManager::ChangeState(State state, bool shouldRestart) {
    restart = shouldRestart;
    SetCurrentState(state);
}

void FerverManager::SetCurrentState(State state) {
    if (state == currentState && !restart) return;
    if (state == State::Runing) {
        const auto maxNum = ReadNumber<int>(EditionConstant("CarnivalValue1"));
        const auto multiplier = ReadNumber<float>(EditionConstant("CarnivalValue2"));
        // Refused before anything changes: the old state stays and onStateChange isn't raised.
        if (maxNum.value_or(0) < 1 || !multiplier) return LogError("no fever: the server hasn't said what it is worth");
        // Set before the count, so that listeners of onNumChange already find the fever running.
        currentState = state;
        scoreMul = *multiplier;
        SetCurrentNum(*maxNum);
        RestartRoutine(beginning, Begin());
    } else {
        currentState = state;
        if (state == State::None) End();
    }
    onStateChange(state);
}

void FerverManager::SetCurrentNum(int count) {
    if (std::exchange(currnetNum, count) == count) return;
    onNumChange(count);
    if (count < 1) SetCurrentState(State::None);
}

int FerverManager::MultiplyScore(int score) {
    if (!IsRuning()) return score;
    // The last award still counts: with one left, a factor of 2 and a score of 100, this ends the
    // fever, yet scoreMul stays and 200 is returned.
    ChangeNum(-1);
    // Capped while still a float, as a product beyond the range of int could not be converted.
    return int(std::min(scoreMul * float(score), float(GameManager::ScoreUpperLimit)));
}

void FerverManager::OnChangeMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::GAME_OVER) SetCurrentState(State::None);
}

// ---- What is seen and heard of it

Routine FerverManager::Begin() {
    co_await StageWideEffects::I()->Announce(Effect::FerverFade);
    Powers::PlayMusic(BGM_ID::FERVER_BGM);
    co_await StageWideEffects::I()->Play(Effect::Ferver);
}

void FerverManager::End() {
    beginning.Stop();  // it may be used up before its music has come
    StageWideEffects::I()->Stop(Effect::Ferver);
    Powers::PlayStageMusic();
}

}

#pragma once
#include "engine/base/Math.h"
#include "engine/flow/Answer.h"
#include "engine/tween/Tween.h"
#include "model/town/StreetGame.h"
#include "town/minigame/StreetMiniGamePomm.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Animator;
class Image;
class Label;
}

namespace Orbwell {

class MiniCharaIcon;
class StreetGame;
class WorldWidget;

// Around a small game of the street: its rule, the count-down, score and time, and what it has brought.
class UI_StreetMiniGame : public UI_Base {
public:
    // From the rule until the player has seen the result. The street is his again then.
    Routine Play(Ref<StreetMiniGamePomm> newPomm);

    // ---- For the game

    StreetMiniGamePomm& Pomm() const { return *pomm; }
    int Score() const { return score; }
    void AddScore();
    void ShowJudge(bool isCorrect, Ref<Transform> target);  // over somebody, for a moment

    void EscapeClose() override { isLeaving = true; }  // once there is a result

protected:
    void OnDestroyAction() override;

private:
    void ChooseGame();
    Guard TakeTown();
    void LookAtPomm(float tilt, float seconds);

    Routine ShowRule();
    Routine ReadyGo();
    Routine GameLoop();
    void ShowTime(float remainTime);
    void ShowScore();
    void HideJudge();
    Routine Finish();
    Routine ShowResult();

    Ref<Image> touchGuard;
    std::vector<Ref<StreetGame>> games;  // in which one counts, and in which one chooses

    Ref<Animator> ruleAnimation, readyGoAnimation;
    Ref<MiniCharaIcon> rulePommIcon;
    Ref<GameObject> scoreRoot, timeRoot, finishRoot, resultRoot;
    Ref<Label> scoreType, scoreText, highScoreText;
    Ref<Image> timeGauge;
    Ref<Label> timeText;
    Ref<WorldWidget> correctMark, incorrectMark;
    Ref<Label> resultScoreType, resultScoreText, resultHighScoreText, paradePointText;
    Ref<GameObject> newRecord, leaveHint;

    Ref<StreetMiniGamePomm> pomm;
    Ref<StreetGame> game;
    int score = 0;
    int newHighScore = 0;
    Answer<Net::MiniGameFinishResponse> won;
    bool isLeaving = false;
    Tween judgeEnd;

    REFLECT(UI_StreetMiniGame, UI_Base, touchGuard, games, ruleAnimation, readyGoAnimation, rulePommIcon, scoreRoot,
            timeRoot, finishRoot, resultRoot, scoreType, scoreText, highScoreText, timeGauge, timeText, correctMark,
            incorrectMark, resultScoreType, resultScoreText, resultHighScoreText, paradePointText, newRecord, leaveHint)
};

}

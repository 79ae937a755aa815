#pragma once
#include <deque>
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// The score at the top. It counts up to each new value in turn.
class ScoreCounter : public Behaviour {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void EnqueueScore(int currentScore) { shownScoreQueue.push_back(currentScore); }
    Routine WatchScoreQueue();
    Routine UpdateScoreText(int targetScore, float duration);

    Ref<Label> scoreText;
    std::deque<int> shownScoreQueue;
    int currentShownScore = 0;
    RoutineHandle scoreQueueRoutine;

    REFLECT(ScoreCounter, Behaviour, scoreText)
};

// What was won in the field, on its way to the score.
class SingleUnitScore : public Behaviour {
public:
    bool IsMoving() const;

    // `total` is the stage's score with it.
    void ShowMove(Vec3 position, int score, int total, float waitTime);

protected:
    void OnWake() override;

private:
    Routine MoveToScorePosition(int total, float waitTime);

    Ref<Label> scoreText;

    REFLECT(SingleUnitScore, Behaviour, scoreText)
};

}

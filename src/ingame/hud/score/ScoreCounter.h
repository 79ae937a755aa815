/*
 * Declares the score label's counter, in which scores arrive at once but are shown later, through
 * a queue.
 */
#pragma once
#include <deque>
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
enum class InGameType : int;
}

// The score at the top. It counts up to each new value in turn.
class ScoreCounter : public Behaviour {
public:
    void OnSetInGameType(Net::InGameType stageType);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void EnqueueScore(int currentScore) { shownScoreQueue.push_back(currentScore); }
    Routine WatchScoreQueue();
    Routine UpdateScoreText(int targetScore, float duration);
    void Show(int score);

    Ref<Label> scoreText;
    std::deque<int> shownScoreQueue;
    // What the label reads now, even halfway through a count, and where the next count starts.
    int currentShownScore = 0;
    RoutineHandle scoreQueueRoutine;

    REFLECT(ScoreCounter, Behaviour, scoreText)
};

}

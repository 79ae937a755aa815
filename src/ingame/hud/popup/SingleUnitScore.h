#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// What was won in the field, on its way to the score. It counts for the player when it lands there.
class SingleUnitScore : public Behaviour {
public:
    // Before the stage adds it to its own score.
    void ShowMove(Vec3 position, int score, float waitTime);

    bool IsMoving() const;
    bool IsIdle() const { return !IsMoving(); }

protected:
    void OnWake() override;

private:
    Routine MoveToScorePosition(int currentScore, float waitTime);

    Ref<Label> scoreText;

    REFLECT(SingleUnitScore, Behaviour, scoreText)
};

}

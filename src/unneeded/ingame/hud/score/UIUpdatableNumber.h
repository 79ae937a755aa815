/*
 * Declares a number that can be set at once or counted to over time. It keeps the number on show
 * apart from the one it is heading for.
 */
#pragma once
#include "core/Game.h"
#include "unneeded/ui/number/UINumber.h"

namespace Orbwell {

// A number that counts to its new value, and swells meanwhile.
class UIUpdatableNumber : public UINumber {
public:
    void UpdateNumber(int number, float duration, Action<> onComplete = {});
    void AddNumber(int number, float duration, Action<> onComplete = {}) {
        // Adds to the target, not to the number on show: with a target of 100, adding 10 and then
        // 5 aims at 115, even while the first count is running.
        UpdateNumber(targetNumber + number, duration, std::move(onComplete));
    }

    // At once.
    void SetNumber(const std::string& numberString) override;
    void SetNumber(int number) override;
    int CurrentNumber() const { return currentNumber; }

    void Show();
    void Hide();

private:
    Routine UpdateNumberRoutine(float duration, Action<> onComplete);

    std::string prefix;
    int currentNumber = 0;
    int targetNumber = 0;
    RoutineHandle updateNumberRoutine;

    REFLECT(UIUpdatableNumber, UINumber, prefix)
    METHODS(Show, Hide)
};

}

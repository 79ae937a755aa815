/*
 * Counts a label up or down to a target while its text swells and shrinks back. UpdateNumber
 * stores the target and restarts the routine; SetNumber writes each step and remembers it, so a
 * new count sets out from the number last shown.
 */
#include "unneeded/ingame/hud/score/UIUpdatableNumber.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/score/CountEvenly.h"

namespace Orbwell {

constexpr const char* updateNumberTweenId = "updateNumberTweenId";  // of all: only one swells at a time
constexpr float SWELL = 1.5f;

void UIUpdatableNumber::UpdateNumber(int number, float duration, Action<> onComplete) {
    targetNumber = number;
    RestartRoutine(updateNumberRoutine, UpdateNumberRoutine(duration, std::move(onComplete)));
}

Routine UIUpdatableNumber::UpdateNumberRoutine(float duration, Action<> onComplete) {
    // Must come before the scale is read: killing runs OnKill, which puts the resting scale back.
    // Otherwise a text caught at 1.3 would take that as its normal size and grow with each update.
    KillTweens(updateNumberTweenId);
    RectTransform& text = numberText->Rectangle();
    const Vec3 scale = text.scale;
    Sequence()
        .Append(ScaleTo(text, scale * SWELL, duration / 2))
        .Append(ScaleTo(text, scale, duration / 2))
        .SetId(updateNumberTweenId)
        .OnKill({&text, [&text, scale] { text.scale = scale; }});
    co_await CountEvenly(currentNumber, targetNumber, duration, [this](int number) { SetNumber(number); });
    onComplete();
}

void UIUpdatableNumber::SetNumber(const std::string& numberString) {
    numberText->text = prefix + numberString;
    // Text that can't be read as a number is still shown, but counts as 0.
    currentNumber = ReadNumber<int>(numberString).value_or(0);
}

void UIUpdatableNumber::SetNumber(int number) {
    numberText->text = prefix + Utility::FormatNumber(number);
    currentNumber = number;
}

void UIUpdatableNumber::Show() { numberText->SetEnabled(true); }
void UIUpdatableNumber::Hide() { numberText->SetEnabled(false); }

}

/*
 * Turns mouse presses and moves into finger 0, and mirrors them as finger 1 while middle is set.
 */
#include "engine/app/MouseFingers.h"
#include "engine/device/Input.h"

namespace Engine {

constexpr int FIRST = 0;
constexpr int SECOND = 1;

void MouseFingers::Press(Input& input, Vec2 place) {
    mouse = place;
    isPressed = true;
    input.Press(mouse, FIRST);
    if (middle) input.Press(Across(), SECOND);
}

void MouseFingers::Move(Input& input, Vec2 place) {
    mouse = place;
    if (isPressed || input.touches.empty()) input.Move(mouse, FIRST);  // a finger that has just been lifted stays there
    if (isPressed && middle) input.Move(Across(), SECOND);
}

void MouseFingers::Release(Input& input) {
    isPressed = false;
    input.Release(FIRST);
    if (middle) input.Release(SECOND);
}

void MouseFingers::HoldSecond(Input& input, bool isHeld) {
    if (isHeld == middle.has_value()) return;  // the key repeats itself
    if (isPressed && !isHeld) input.Release(SECOND);
    // Also set while nothing is pressed, so that a later Press() brings both fingers. With the
    // middle at (100, 100) and the mouse at (130, 100), Across() gives (70, 100).
    middle = isHeld ? std::optional(mouse) : std::nullopt;
    if (isPressed && isHeld) input.Press(Across(), SECOND);
}

}

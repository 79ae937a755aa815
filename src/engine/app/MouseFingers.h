#pragma once
#include <optional>
#include "engine/base/Math.h"

namespace Engine {

class Input;

// The mouse as a finger. While a key is held there is a second one, across from it: the place that the mouse was at
// when the key went down stays in the middle between the two. So one hand can pinch and turn.
class MouseFingers {
public:
    void Press(Input& input, Vec2 place);
    void Move(Input& input, Vec2 place);
    void Release(Input& input);
    void HoldSecond(Input& input, bool isHeld);

private:
    Vec2 Across() const { return *middle * 2.f - mouse; }

    Vec2 mouse{0};
    std::optional<Vec2> middle;  // while the key is held
    bool isPressed = false;
};

}

#include "engine/device/Input.h"

namespace Engine {

void Input::BeginFrame() {
    typed.clear();
    keys.clear();
    scroll = Vec2(0);
    if (!touches.empty()) lastPosition = touches.front().position;
    std::erase_if(touches, [](const Touch& touch) { return touch.phase >= Touch::Phase::Ended; });
    for (Touch& touch : touches) touch.phase = Touch::Phase::Stationary;
    for (const auto& [id, place] : std::exchange(shortMoves, {})) Move(place, id);
    for (const int id : std::exchange(shortTouches, {})) Release(id);
}

void Input::Press(Vec2 position, int id) {
    std::erase_if(touches, [&](const Touch& touch) { return touch.id == id; });
    shortTouches.erase(id);
    shortMoves.erase(id);
    touches.push_back({id, Touch::Phase::Began, position});
}

void Input::Move(Vec2 position, int id) {
    if (touches.empty()) lastPosition = position;  // a mouse with no button down
    for (Touch& touch : touches) {
        if (touch.id != id) continue;
        if (touch.phase == Touch::Phase::Began) {
            shortMoves[id] = position;
            continue;
        }
        touch.position = position;
        if (touch.phase == Touch::Phase::Stationary) touch.phase = Touch::Phase::Moved;
    }
}

void Input::Release(int id) {
    for (Touch& touch : touches) {
        if (touch.id != id) continue;
        if (touch.phase == Touch::Phase::Began) shortTouches.insert(id);
        else touch.phase = Touch::Phase::Ended;
    }
}

}

/*
 * Turns presses, moves and releases that come between frames into touches with one phase per
 * frame. A touch shows Began for a whole frame; what it does meanwhile waits in shortMoves and
 * shortTouches until the next BeginFrame plays it back. Without isMultiTouch, a second finger is
 * dropped or waits in next until the first has gone.
 */
#include "engine/device/Input.h"
#include "engine/device/Device.h"

namespace Engine {

// The hand that holds the phone often touches its edge. In shares of the screen's width
constexpr double RESTS_AFTER = 1;  // seconds
constexpr float RESTS_WITHIN = 0.05f;
constexpr float EDGE = 0.1f;

void Input::BeginFrame() {
    keys.clear();
    scroll = Vec2(0);
    const int last = touches.empty() ? 0 : touches.back().id;
    if (!touches.empty()) lastPosition = touches.front().position;
    std::erase_if(touches, [](const Touch& touch) { return touch.phase >= Touch::Phase::Ended; });
    if (!touches.empty() && touches.back().id != last) {  // from now on it is watched whether this one rests
        const Touch left = touches.back();
        touches.pop_back();
        Begin(left);
    }
    // This has to come before the playback, as Move and Release put off whatever meets a touch in
    // Began. A tap within one frame is thus Began, then Ended in the next, and gone in the one
    // after. What belongs to a waiting finger is put off once more, until that finger has begun.
    for (Touch& touch : touches) touch.phase = Touch::Phase::Stationary;
    for (const auto& [id, place] : std::exchange(shortMoves, {})) Move(place, id);
    for (const int id : std::exchange(shortTouches, {})) Release(id);
    if (next && (isMultiTouch || touches.empty())) Begin(*std::exchange(next, {}));
}

void Input::Press(Vec2 position, int id) {
    const Touch touch{id, Touch::Phase::Began, position};
    // Only the finger that is already down may press again here.
    if (!isMultiTouch && !touches.empty() && (touches.back().id != id || touches.back().phase >= Touch::Phase::Ended)) {
        if (MakeRoom()) next = touch;
        return;
    }
    std::erase_if(touches, [&](const Touch& other) { return other.id == id; });
    shortTouches.erase(id);
    shortMoves.erase(id);
    Begin(touch);
}

void Input::Begin(const Touch& touch) {
    touches.push_back(touch);
    pressPosition = touch.position;
    pressTime = World::I().clock.RealTime();
    hasMoved = false;
}

// Whoever plays has the screen for himself. A hand that has only rested on its edge gives way to the next finger.
bool Input::MakeRoom() {
    // Needs at least one touch, which Press has checked.
    Touch& last = touches.back();
    if (next) return false;
    if (last.phase >= Touch::Phase::Ended || shortTouches.contains(last.id)) return true;
    const float width = Device::I().screenSize.x;
    // On a screen 1000 wide, this holds below 100 and above 900.
    const bool isAtEdge = std::abs(pressPosition.x - width / 2) > (0.5f - EDGE) * width;
    if (!isAtEdge || hasMoved || World::I().clock.RealTime() < pressTime + RESTS_AFTER) return false;
    // The next BeginFrame removes it and lets the waiting finger begin.
    last.phase = Touch::Phase::Canceled;
    return true;
}

void Input::Move(Vec2 position, int id) {
    if (touches.empty()) lastPosition = position;  // a mouse with no button down
    if (next && next->id == id) {
        shortMoves[id] = position;
        return;
    }
    for (Touch& touch : touches) {
        if (touch.id != id) continue;
        if (touch.phase == Touch::Phase::Began) {
            shortMoves[id] = position;
            continue;
        }
        touch.position = position;
        if (touch.phase == Touch::Phase::Stationary) touch.phase = Touch::Phase::Moved;
        // Once set, it stays until another touch begins, even if the finger comes back.
        hasMoved |= glm::distance(position, pressPosition) > RESTS_WITHIN * Device::I().screenSize.x;
    }
}

void Input::Release(int id) {
    // A waiting finger that is lifted early still gets its Began first.
    if (next && next->id == id) shortTouches.insert(id);
    else
        for (Touch& touch : touches) {
            if (touch.id != id) continue;
            if (touch.phase == Touch::Phase::Began) shortTouches.insert(id);
            else touch.phase = Touch::Phase::Ended;
        }
}

}

#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>
#include "engine/base/Math.h"
#include "engine/object/World.h"

namespace Engine {

struct Touch {
    MEMBER_ENUM(Phase, int, Began, Moved, Stationary, Ended, Canceled)

    int id = 0;
    Phase phase = Phase::Began;
    Vec2 position{0};  // in pixels from the bottom left
};

// What fingers, mouse and keys do in this frame. The window, a recording or a test fills it.
class Input : public Service {
public:
    static Input& I() { return World::I().Get<Input>(); }

    std::vector<Touch> touches;  // the mouse is a finger, too
    bool isMultiTouch = true;    // else there is one at a time, whatever else lies on the screen
    Vec2 scroll{0};
    std::vector<std::string> keys;  // that went down, as "Escape", "Backspace", "Return", "Left", and what was written

    // Stands among the keys, behind this.
    static constexpr char WRITTEN = '"';
    void Type(const std::string& text) { keys.push_back(WRITTEN + text); }

    bool WentDown(std::string_view key) const { return std::ranges::find(keys, key) != keys.end(); }

    // Escape, or the phone's own.
    bool IsBackKeyDown() const { return WentDown("Escape"); }

    // The first finger.
    bool IsPointerDown() const { return Has(Touch::Phase::Began); }
    bool IsPointerUp() const { return Has(Touch::Phase::Ended); }
    bool IsPointerLost() const { return Has(Touch::Phase::Canceled); }  // and nobody knows what it wanted
    bool IsPointerHeld() const { return !touches.empty() && touches.front().phase < Touch::Phase::Ended; }
    Vec2 PointerPosition() const { return touches.empty() ? lastPosition : touches.front().position; }

    // ---- For whoever fills it, before each frame

    // Ends what was for one frame only. To be called first.
    void BeginFrame();

    void Press(Vec2 position, int id = 0);
    void Move(Vec2 position, int id = 0);
    void Release(int id = 0);

private:
    bool Has(Touch::Phase phase) const { return !touches.empty() && touches.front().phase == phase; }
    void Begin(const Touch& touch);
    bool MakeRoom();

    Vec2 lastPosition{0};
    // What a touch has done in the frame in which it began comes in the next, else a quick flick would be a tap.
    std::map<int, Vec2> shortMoves;
    std::set<int> shortTouches;

    std::optional<Touch> next;  // where only one is heard: comes when the last one has gone
    Vec2 pressPosition{0};      // of the last one
    double pressTime = 0;
    bool hasMoved = false;
};

}

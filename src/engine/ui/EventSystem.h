#pragma once
#include "engine/object/World.h"
#include "engine/ui/Pointer.h"

namespace Engine {

class Selectable;

// Hands touches to the UI and to what cameras with a TouchReceiver see.
class EventSystem : public Service {
public:
    EventSystem();
    static EventSystem& I() { return World::I().Get<EventSystem>(); }

    bool isEnabled = true;
    float dragThreshold = 5;  // pixels

    // The frontmost thing at a point of the screen, or nothing.
    Ref<GameObject> HitAt(Vec2 screen) const;
    bool IsOverUi(int pointerId = 0) const;

    // Where a finger would press it now. Nowhere, if it can't be used or lies under something.
    std::optional<Vec2> PlaceToPress(const Selectable& control) const;

private:
    struct Finger {
        Pointer pointer;
        Ref<GameObject> start;  // what was hit by the press
        std::vector<Ref<GameObject>> entered;
        bool isLifted = false;
    };

    // Where a finger has tapped last, and what is there now.
    struct TappedPlace {
        Vec2 position{0};
        double time = -1000;
        Ref<GameObject> tapped;
        Ref<GameObject> now;
        double timeOfChange = -1000;
        double timeOfRefusal = -1000;  // of a tap that was too quick for a question
    };

    void HandleInput();
    void WatchTappedPlace();
    bool IsMeantForWhatWasThere(const Pointer& pointer);
    void Press(Finger& finger);
    void Move(Finger& finger, Vec2 position);
    void Release(Finger& finger);
    void Cancel(Finger& finger);
    void EndPress(Finger& finger);
    void EndDrag(Finger& finger);
    void LookUnder(Finger& finger);
    void Enter(Finger& finger, Ref<GameObject> target);
    void Scroll();

    std::map<int, Finger> fingers;
    TappedPlace lastTap;
};

}

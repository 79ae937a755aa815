#pragma once
#include "engine/Behaviour.h"
#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/World.h"

namespace Engine {

class Camera;

// One finger, or the mouse, and what it is doing.
struct Pointer {
    int id = 0;
    Vec2 position{0};  // on the screen, in pixels from the bottom left
    Vec2 delta{0};     // since the last event
    Vec2 pressPosition{0};
    Ref<GameObject> pressed;  // what took the press
    Ref<GameObject> dragged;
    Ref<GameObject> hit;  // what lies under it now
    Vec3 hitPoint{0};     // in the world
    Vec2 scroll{0};
};

// What a component can want to know. It goes to the object that is hit, or to the nearest one above that has such a
// component; all such components of that object get it. Order: down, begin of a drag, drag, up, click, end of the drag.
// A drag that is taken by an object above cancels the click.
struct IPointerDown {
    virtual void OnPointerDown(Pointer& pointer) = 0;
};
struct IPointerUp {
    virtual void OnPointerUp(Pointer& pointer) = 0;
};
struct IPointerClick {
    virtual void OnPointerClick(Pointer& pointer) = 0;
};
struct IPointerEnter {
    virtual void OnPointerEnter(Pointer& pointer) = 0;
};
struct IPointerExit {
    virtual void OnPointerExit(Pointer& pointer) = 0;
};
struct IPointerScroll {
    virtual void OnPointerScroll(Pointer& pointer) = 0;
};
struct IPointerDrag {
    virtual void OnBeginDrag(Pointer& pointer) = 0;
    virtual void OnDrag(Pointer& pointer) = 0;
    virtual void OnEndDrag(Pointer& pointer) = 0;
};

// The same as events, for listeners that come and go.
class PointerEvents : public Behaviour, public IPointerDown, public IPointerUp, public IPointerClick {
public:
    Event<Pointer&> onDown, onUp, onClick;

    void OnPointerDown(Pointer& pointer) override { onDown(pointer); }
    void OnPointerUp(Pointer& pointer) override { onUp(pointer); }
    void OnPointerClick(Pointer& pointer) override { onClick(pointer); }
    REFLECT(PointerEvents, Behaviour)
};

// Hands touches to the UI and to 3D objects.
class EventSystem : public Service {
public:
    EventSystem();
    static EventSystem& I() { return World::I().Get<EventSystem>(); }

    bool isEnabled = true;
    bool isMultiTouch = true;
    float dragThreshold = 5;  // pixels

    // The frontmost thing at a point of the screen, or nothing.
    Ref<GameObject> HitAt(Vec2 screen) const;
    bool IsOverUi(int pointerId = 0) const;

private:
    void HandleInput();

    std::map<int, Pointer> pointers;
};

}

#pragma once
#include "engine/base/Math.h"
#include "engine/flow/Event.h"
#include "engine/object/Behaviour.h"

namespace Engine {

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
    bool canClick = true;  // whoever gets the press or a drag may say no
};

// What a component can want to know. It goes to the object that is hit, or to the nearest one above that has such a
// component; all such components of that object get it, unless they are disabled. Order: down, begin of a drag, drag,
// up, click, end of the drag. A gesture that has become a drag clicks nothing; when the drag goes to another object
// than the press, the pressed one gets its up as the drag begins.
struct IPointerDown {
    virtual void OnPointerDown(Pointer& pointer) = 0;
};
struct IPointerUp {
    virtual void OnPointerUp(Pointer& pointer) = 0;
};
struct IPointerClick {
    virtual void OnPointerClick(Pointer& pointer) = 0;
};

// Also told to all objects above the one that is hit. A finger that is lifted exits everything.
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
    virtual void OnPress(Pointer&) {}  // which may become a drag
    virtual void OnBeginDrag(Pointer& pointer) = 0;
    virtual void OnDrag(Pointer& pointer) = 0;
    virtual void OnEndDrag(Pointer& pointer) = 0;
};

// The same as events, for templates and for listeners that come and go.
class PointerEvents : public Behaviour, public IPointerDown, public IPointerUp, public IPointerClick {
public:
    Event<Pointer&> onDown, onUp, onClick;

    void OnPointerDown(Pointer& pointer) override { onDown(pointer); }
    void OnPointerUp(Pointer& pointer) override { onUp(pointer); }
    void OnPointerClick(Pointer& pointer) override { onClick(pointer); }
    REFLECT(PointerEvents, Behaviour, Bindings(onDown), Bindings(onUp), Bindings(onClick))
};

// Apart from the others, for it keeps drags from what lies above.
class DragEvents : public Behaviour, public IPointerDrag {
public:
    Event<Pointer&> onBeginDrag, onDrag, onEndDrag;

    void OnBeginDrag(Pointer& pointer) override { onBeginDrag(pointer); }
    void OnDrag(Pointer& pointer) override { onDrag(pointer); }
    void OnEndDrag(Pointer& pointer) override { onEndDrag(pointer); }
    REFLECT(DragEvents, Behaviour, Bindings(onBeginDrag), Bindings(onDrag), Bindings(onEndDrag))
};

// On a camera: lets touches reach the colliders that it sees, flat ones and solid ones. On a canvas, which takes
// touches by itself: stops them while disabled.
class TouchReceiver : public Behaviour {
    REFLECT(TouchReceiver, Behaviour)
};

}

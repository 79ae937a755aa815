#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/flow/Guard.h"
#include "engine/ui/Pointer.h"

namespace Orbwell {

class TownCameraManager;
class TownPlayer;

// What can be tapped in the town: a component beside a collider. Each finger that comes down leaves again, and before
// a tap is complete.
struct ITownTapHandler {
    virtual ~ITownTapHandler() = default;
    virtual void OnTapDown() = 0;
    virtual void OnTapWhile() {}
    virtual void OnTapLeave() = 0;
    virtual void OnTapUp() = 0;
};

// What follows the finger after a long press.
struct ITownDragHandler {
    virtual ~ITownDragHandler() = default;
    virtual void OnDragStart() = 0;
    virtual void OnDrag(Vec2 place, Vec2 delta) = 0;
    virtual void OnDragEnd() = 0;
};

// Both, for listeners of an object that has no class of its own.
class TownTapEvent : public Behaviour, public ITownTapHandler, public ITownDragHandler {
public:
    Action<> onTapDownAction, onTapWhileAction, onTapLeaveAction, onTapUpAction;
    Action<> onDragStartAction, onDragEndAction;
    Action<Vec2, Vec2> onDragAction;

    bool OnTap() const { return onTap; }  // the last finger has completed a tap

    void OnTapDown() override;
    void OnTapWhile() override { onTapWhileAction(); }
    void OnTapLeave() override { onTapLeaveAction(); }
    void OnTapUp() override;
    void OnDragStart() override { onDragStartAction(); }
    void OnDrag(Vec2 place, Vec2 delta) override { onDragAction(place, delta); }
    void OnDragEnd() override { onDragEndAction(); }

private:
    bool onTap = false;
    REFLECT(TownTapEvent, Behaviour)
};

// Takes all touches of a scene of the town, below its screens. A finger moves the viewpoint, and taps or drags the
// nearest thing that it meets.
class TownInputManager : public Behaviour, public IPointerDown, public IPointerUp, public IPointerDrag {
public:
    // Once a frame, first of all.
    void Update();

    // Until every guard is given back. Whatever a finger is doing ends.
    Guard Block();
    bool IsInputBlock() const { return blocks > 0; }

    bool IsTap() const { return isTap; }    // a finger is down on the town
    bool IsDrag() const { return isDrag; }  // and moves the viewpoint
    bool IsTouching() const;
    Vec2 GetTouchPosition() const;

    void OnPointerDown(Pointer& pointer) override;
    void OnPointerUp(Pointer& pointer) override;
    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;

private:
    bool IsHeard() const;
    Ref<GameObject> ObjectAt(Vec2 place) const;
    void EndTap(bool isComplete);

    Ref<TownCameraManager> townCamera;
    Ref<TownPlayer> player;  // none where the view stands still
    int blocks = 0;

    bool isDrag = false;
    bool isTap = false;
    Vec2 tapStartPos{0};
    double tapTime = 0;
    Ref<ITownTapHandler> onTapObject;
    Ref<ITownDragHandler> onDragObject;
    bool isObjectDragStart = false;

    REFLECT(TownInputManager, Behaviour, townCamera, Optional(player))
};

}

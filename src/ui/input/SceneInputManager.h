#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/flow/Guard.h"
#include "engine/ui/Pointer.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

// What can be tapped in a scene: a component beside a collider. Each finger that comes down leaves again, and before a
// tap is complete.
struct ITapHandler {
    virtual ~ITapHandler() = default;
    virtual void OnTapDown() = 0;
    virtual void OnTapWhile() {}
    virtual void OnTapLeave() = 0;
    virtual void OnTapUp() = 0;
};

// What can be dragged there, too. Places are pixels of the screen.
struct IDragHandler {
    virtual ~IDragHandler() = default;
    virtual void OnDragStart() = 0;
    virtual void OnDrag(Vec2 place, Vec2 delta) = 0;
    virtual void OnDragEnd() = 0;
};

// Takes the touches of a scene, below its screens, to the things that they meet. Scenes differ in what begins a drag.
class SceneInputManager : public Behaviour, public IPointerDown, public IPointerUp, public IPointerDrag {
public:
    // Once a frame, first of all.
    void Update();

    // Until every guard is given back. Whatever a finger is doing ends.
    Guard Block();
    bool IsInputBlock() const { return blocks > 0; }

    bool IsTap() const { return isTap; }  // a finger is down on the scene
    bool IsObjectDrag() const { return isObjectDragStart; }
    bool IsTouching() const;
    Vec2 GetTouchPosition() const;

    void OnPointerDown(Pointer& pointer) override;
    void OnPointerUp(Pointer& pointer) override;
    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer&) override {}

protected:
    virtual Ref<Camera> SceneCamera() const = 0;

    // For a finger that has been down on a thing for so long, and has come so many pixels far.
    virtual bool BeginsDrag(double seconds, float way) const = 0;

    // Whether a finger also finds what is behind something that can't be tapped, or not dragged.
    virtual bool ReachesBehind() const { return false; }

    // What a finger meets there, the nearest first.
    virtual std::vector<Ref<GameObject>> ObjectsAt(Vec2 place) const;

    virtual void OnBlock() { EndTap(false); }
    void EndTap(bool isComplete);

    bool isTap = false;
    Ref<ITapHandler> onTapObject;

private:
    bool IsHeard() const;

    int blocks = 0;
    Vec2 tapStartPos{0};
    double tapTime = 0;
    Ref<IDragHandler> onDragObject;
    bool isObjectDragStart = false;

    REFLECT(SceneInputManager, Behaviour)
};

}

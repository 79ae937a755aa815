#pragma once
#include "ui/input/SceneInputManager.h"

namespace Orbwell {

// Takes the touches of an event's scenery to what can be tapped and dragged there. A drag begins with some way, not
// with time; where the thing in front can't be dragged, the one behind it is.
class EventDirectionInputManager : public SceneInputManager {
private:
    Ref<Camera> SceneCamera() const override;
    bool BeginsDrag(double seconds, float way) const override;
    bool ReachesBehind() const override { return true; }
    void OnBlock() override;
    void OnFrame() override { Update(); }

    REFLECT(EventDirectionInputManager, SceneInputManager)
};

// Stands beside a collider of the scenery and says what becomes of touches, with the finger's place on the screen.
// RemoveAll leaves what the template has bound.
class EventTapableGameObject : public Behaviour, public ITapHandler {
public:
    Event<Vec2> onTapUpEvent, onTapDownEvent, onTapLeaveEvent, onTapWhileEvent;

    bool OnTap() const { return onTap; }  // the last finger has completed a tap
    bool IsShow() const { return Object().IsActive(); }
    void SetColliderEnable(bool enabled);

    void OnTapDown() override;
    void OnTapWhile() override;
    void OnTapLeave() override;
    void OnTapUp() override;

private:
    bool onTap = false;

    REFLECT(EventTapableGameObject, Behaviour, Bindings(onTapUpEvent), Bindings(onTapDownEvent),
            Bindings(onTapLeaveEvent), Bindings(onTapWhileEvent))
};

// The same for drags, which also tell how far the finger has come since the last time.
class EventDraggableGameObject : public EventTapableGameObject, public IDragHandler {
public:
    Event<Vec2> onDragStartEvent, onDragEndEvent;
    Event<Vec2, Vec2> onDraggingEvent;

    void OnDragStart() override;
    void OnDrag(Vec2 place, Vec2 delta) override { onDraggingEvent(place, delta); }
    void OnDragEnd() override;

private:
    REFLECT(EventDraggableGameObject, EventTapableGameObject, Bindings(onDragStartEvent), Bindings(onDraggingEvent),
            Bindings(onDragEndEvent))
};

}

#pragma once

#include "core/Game.h"
#include "engine/ui/Pointer.h"

namespace Engine {
class Camera;
class Graphic;
}

namespace Orbwell {

class MapTouchHandler;

// The finger on the map. It gets whatever touch no screen has taken, and hands taps to the object under them and drags
// to those who listen.
class MapInput : public Behaviour, public IPointerDown, public IPointerUp, public IPointerClick, public IPointerDrag {
public:
    MEMBER_ENUM(ClickState, int, NONE, CLICK, POINTER_DOWN, POINTER_UP)

    void SetCanClick(bool value) { canClick = value; }
    void SetCanScroll(bool value) { canScroll = value; }
    void SetHandleEnable(bool enable);  // off: no touch arrives at all

    // Drags, in pixels: where one begins, how far it has moved since the last call, where it ends.
    Event<Vec2> onUpdateBeginDrag, onUpdateDrag, onUpdateEndDrag;

    // ---- From the UI

    void OnPointerDown(Pointer& pointer) override { DoAction(ClickState::POINTER_DOWN, pointer.position); }
    void OnPointerUp(Pointer& pointer) override { DoAction(ClickState::POINTER_UP, pointer.position); }
    void OnPointerClick(Pointer& pointer) override { DoAction(ClickState::CLICK, pointer.position); }

    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;

private:
    void DoAction(ClickState state, Vec2 position);
    void HitCheck(ClickState state, MapTouchHandler& handler);

    Ref<Camera> targetCamera;
    Ref<Graphic> handleImage;
    bool canClick = true;
    bool canScroll = true;

    ClickState beforeState = ClickState::NONE;
    Ref<MapTouchHandler> target;  // pressed, and not yet clicked
    bool isDrag = false;

    REFLECT(MapInput, Behaviour, targetCamera, handleImage)
};

// Above keys that lie over the map: a drag that begins on one of them moves the map all the same.
class MapDragThrough : public Behaviour, public IPointerDrag {
public:
    void OnBeginDrag(Pointer& pointer) override { Map().OnBeginDrag(pointer); }
    void OnDrag(Pointer& pointer) override { Map().OnDrag(pointer); }
    void OnEndDrag(Pointer& pointer) override { Map().OnEndDrag(pointer); }

private:
    static MapInput& Map();

    REFLECT(MapDragThrough, Behaviour)
};

}

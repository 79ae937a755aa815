#pragma once
#include "ui/input/SceneInputManager.h"

namespace Orbwell {

class TownCameraManager;
class TownPlayer;

// Something to tap, and to drag after a long press, for listeners of an object that has no class of its own.
class TownTapEvent : public Behaviour, public ITapHandler, public IDragHandler {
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

// Takes all touches of a scene of the town, below its screens. A finger moves the viewpoint, taps the foremost thing
// that it meets, and drags it when it stays on it.
class TownInputManager : public SceneInputManager {
public:
    bool IsDrag() const { return isDrag; }  // a finger moves the viewpoint

    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;

private:
    Ref<Camera> SceneCamera() const override;
    bool BeginsDrag(double seconds, float way) const override;
    std::vector<Ref<GameObject>> ObjectsAt(Vec2 place) const override;
    void OnBlock() override;

    Ref<TownCameraManager> townCamera;
    Ref<TownPlayer> player;  // none where the view stands still
    bool isDrag = false;

    REFLECT(TownInputManager, SceneInputManager, townCamera, Optional(player))
};

}

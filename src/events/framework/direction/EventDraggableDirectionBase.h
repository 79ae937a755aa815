#pragma once
#include "engine/base/Math.h"
#include "engine/flow/Guard.h"
#include "engine/tween/Tween.h"
#include "events/framework/direction/EventDirectionBase.h"

namespace Engine {
class BoxCollider3D;
}

namespace Orbwell {

class EventDirectionInputManager;

// A direction whose view a finger moves: along the picture, as far as its border goes, or around, within some angles. A
// flick lets it glide on. In its template, something that can be dragged calls OnBeginDrag, OnDrag and OnEndDrag.
class EventDraggableDirectionBase : public EventDirectionBase {
public:
    MEMBER_ENUM(DragMode, int, Disable, Position, Rotation)
    MEMBER_ENUM(PositionDragMode, std::uint8_t, Disable, Horizontal, Vertical, Free)
    MEMBER_ENUM(RotationDragMode, std::uint8_t, Disable, Horizontal, Vertical, Free)

    // In degrees.
    struct Limit {
        bool Enable = false;
        Vec2 range{0};
        FIELDS(Enable, range)

        void Set(float min, float max);
        float Clamp(float value) const;
    };
    struct Vector2Limit {
        Limit X, Y;
        FIELDS(X, Y)
    };

    // ---- Fingers. Places are pixels of the screen

    void OnBeginDrag(Vec2 place);
    void OnDrag(Vec2 place, Vec2 delta);
    void OnEndDrag(Vec2 place);
    void AddSpeedByFlick(Vec2 flickSpeed);
    void StopMove();
    bool allowDrag = true;

    // ---- The event's own moves. Nobody can touch anything meanwhile

    void Move(Vec2 endPosition, float endDepth, float seconds, Action<> onComplete = {});
    void KillMove(bool complete);

    Vec2 TargetPosition() const { return targetPosition; }
    Vec2 TargetRotation() const { return targetRotation; }  // to the side, and up or down
    float TargetDepth() const { return targetDepth; }       // for the kinds

    // ---- Only other editions call these

    void SetBgCollider(Ref<BoxCollider3D> border);

protected:
    virtual Ref<Transform> Target() const { return target; }  // what is moved, with the camera on it
    Ref<EventDirectionInputManager> EventDirectionInput() const;
    void UpdateDrag();
    bool IsMoving() const { return isDragging || speed != Vec2(0); }
    void TurnTo(Vec2 rotation) { targetRotation = rotation; }  // it gets there softly
    Vector2Limit rotationLimit;                                // up or down, and to the side

    virtual void OnUpdate() {}  // after each step
    virtual void OnBegunDrag() {}
    virtual void OnFlickRelease() {}
    virtual void OnUnFlickRelease() {}

    // How it feels, in units of the world or degrees, and seconds.
    virtual float OnTapSpeedAtten() const { return 200; }  // in each step, while a finger rests on something
    virtual float FlickJudgeDelta() const { return 1.2f; }
    virtual float FlickJudgeTime() const { return 0.2f; }
    virtual float FlickJudge() const { return 12; }
    virtual float ToMoveSpeed() const { return 0.75f; }
    virtual float MaxSpeed() const { return 35; }

    // ---- Only other editions call these

    bool IsDragging() const { return isDragging; }

private:
    void OnFrame() override;
    void Brake();
    void Turn();
    void Shift();
    Rect Border();

    Ref<Transform> target;
    Ref<BoxCollider3D> bgCollider;  // around all that may be seen, as deep as the background
    float dragSpeedRate = 0.01f;    // of a pixel
    float speedAtten = 1;           // in each step
    DragMode dragMode = DragMode::Disable;
    PositionDragMode positionDragMode = PositionDragMode::Disable;
    RotationDragMode rotationDragMode = RotationDragMode::Disable;

    Vec2 targetPosition{0}, targetRotation{0};
    float targetDepth = 0;
    Vec2 startPos{0};
    double startTime = 0, lastUpdateDragTime = -1;
    Vec2 speed{0};
    bool isDragging = false;
    float untilStep = 0;
    std::optional<Rect> border;  // where the target may be
    Guard blocked;

    REFLECT(EventDraggableDirectionBase, EventDirectionBase, allowDrag, Optional(target), Optional(bgCollider),
            dragSpeedRate, speedAtten, dragMode, positionDragMode, rotationDragMode, rotationLimit)
    METHODS(OnBeginDrag, OnDrag, OnEndDrag)
};

}

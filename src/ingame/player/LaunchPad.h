#pragma once
#include "core/Game.h"

namespace Engine {
class LineRenderer;
}

namespace Orbwell {

class BallisticGuide;
class BubbleChara;

// The sling. What rides on it flies away from where it is pulled to.
class LaunchPad : public Behaviour {
public:
    MEMBER_ENUM(Status, int, Init, Ready, Appearing, Idle, Aim, CoolTime)

    // From straight down, in degrees; and from where the rope rests, in units of the field.
    static constexpr float DraggableMaxAngle = 85.1f;
    static constexpr float DraggableMinMagnitude = 0.25f;
    static constexpr float ShootableMaxAngle = 85;
    static constexpr float ShootableMinMagnitude = 0.5f;
    static constexpr float DragCancelAngle = 120;
    static constexpr float DragCancelMinMagnitude = 0.95f;

    void SetBubbleChara(Ref<BubbleChara> chara);
    void ReturnBubbleChara();  // to the head of the queue
    Ref<BubbleChara> RidingBubbleChara() const { return ridingBubbleChara; }

    Ref<BallisticGuide> Guide() const { return guide; }

    bool IsReady() const { return status == Status::Ready; }
    bool IsTouchable() const { return status == Status::Idle; }
    bool IsAiming() const { return status == Status::Aim; }

    // ---- One touch, in the world. A drag that is refused ends it.

    void StartTouch();
    bool Drag(Vec2 touch);
    void EndTouch(Vec2 touch);
    void ResetTouch();

    void Shot(Vec2 direction);
    Event<Ref<BubbleChara>> onShotBubbleChara;

protected:
    void OnFirstFrame() override;
    void OnLateFrame() override;

private:
    Routine CoolTime(float seconds);
    Routine ShowSelectChara();
    void ResetSelect();
    void PlayVibration();
    void PutRope(Vec2 offset, float angle);

    Ref<GameObject> pouch;  // of the rope, with the character in it
    Ref<GameObject> arms;
    Ref<LineRenderer> band;  // from one post over the pouch to the other
    Ref<BallisticGuide> guide;

    Status status = Status::Init;
    Vec3 restPlace{0};
    Ref<BubbleChara> ridingBubbleChara;
    bool hasPlayedPull = false;
    RoutineHandle selectRoutine;

    REFLECT(LaunchPad, Behaviour, pouch, Optional(arms), Optional(band), guide)
};

}

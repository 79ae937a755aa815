#pragma once
#include "core/Game.h"
#include "core/util/Listeners.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

class AttractionPuzzleStage;
class BallisticGuide;
class BubbleChara;
class LaunchPadRope;
class LaunchSite;
class ParticleEffect;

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

    void Init(LaunchSite& site, const AttractionPuzzleStage& stage);

    void SetBubbleChara(Ref<BubbleChara> chara);
    void ReturnBubbleChara();  // to the head of the queue
    Ref<BubbleChara> RidingBubbleChara() const { return ridingBubbleChara; }

    Ref<BallisticGuide> Guide() const;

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
    LISTENERS(ShotBubbleChara)

private:
    void OnAppeared();
    void ResetSelect();  // the field shows only after a rest where a shot would do good
    Routine ShowSelectChara();
    void Turn(float degrees);
    void HideAim();
    Routine CoolTime(float seconds);

    Ref<LaunchPadRope> rope;
    Ref<Engine::Transform> armTransform;
    Ref<SpriteRenderer> bodyRenderer, standRenderer, leftArmRenderer, rightArmRenderer, leftRopeRenderer,
        rightRopeRenderer;
    Ref<ParticleEffect> playerAppearEffect;

    Status status = Status::Init;
    Ref<LaunchSite> parentLaunchSite;
    Ref<BubbleChara> ridingBubbleChara;
    bool isPlayPullPommSE = false;
    RoutineHandle selectCor;

    REFLECT(LaunchPad, Behaviour, rope, armTransform, bodyRenderer, standRenderer, leftArmRenderer, rightArmRenderer,
            leftRopeRenderer, rightRopeRenderer, playerAppearEffect)
};

}

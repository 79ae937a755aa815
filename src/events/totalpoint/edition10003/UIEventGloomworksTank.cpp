/*
 * Moves the tank between its places as a small state machine. ChangeState stops the running
 * motion, puts the tank where the new state begins and starts that state's motion, if it has one.
 * A motion that ends calls ChangeState again, so DropDown leads to Float, ChargeOver to WaitFront
 * and MoveToBack to WaitBack. Become does the same and waits for the motion to end.
 */
#include "events/totalpoint/edition10003/UIEventGloomworksTank.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr Vec3 FrontRotation{0, 0, 10}, BackRotation{0, 0, 25};
constexpr float FrontScale = 1, BackScale = 0.6f;
constexpr float TankDropDuration = 0.2f;
constexpr float ChargeOverMoveDistance = 10, JOLT_UP = 0.05f, JOLT_DOWN = 0.1f;
constexpr float BEFORE_BACK = 0.1f, BACK_SECONDS = 0.5f;

void UIEventGloomworksTank::SetTankGauge(float amount) { tankGauge->SetFillAmount(amount); }

Routine UIEventGloomworksTank::Become(TankState state) {
    ChangeState(state);
    // States without a motion rest at once. The ones that a finished motion leads to have none, so
    // the wait doesn't run on into another.
    co_await Until([this] { return !motion.IsActive(); });
}

void UIEventGloomworksTank::ChangeState(TankState state) {
    // Must come first: an old motion left running would pull the tank away from its new place, and
    // its end would change the state again.
    motion.Kill();
    tankObjuect->SetActive(state != TankState::Hide);
    switch (state) {
        case TankState::WaitTop:
        case TankState::DropDown: Stand(topPosition, Vec3(0), FrontScale); break;
        case TankState::Float:
        case TankState::Charge: Stand(dropPosition, Vec3(0), FrontScale); break;
        case TankState::MoveToBack: Stand(dropPosition, FrontRotation, FrontScale); break;
        case TankState::WaitBack: Stand(backPosition, BackRotation, BackScale); break;
        // ChargeOver, WaitFront and Hide keep the tank where the state before has left it.
        default: break;
    }
    // Comes after Stand, as MotionOf reads the tank's present position to start from.
    motion = MotionOf(state);
}

void UIEventGloomworksTank::Stand(const Ref<Transform>& place, Vec3 rotation, float scale) {
    Transform& tank = Object().Transform();
    tank.SetWorldPosition(place->WorldPosition());
    tank.SetEulerAngles(rotation);
    tank.scale = Vec3(scale);
}

Tween UIEventGloomworksTank::MotionOf(TankState state) {
    Transform& tank = Object().Transform();
    const Vec3 here = tank.LocalPosition();
    const auto then = [this](TankState next) { return Action<>(this, [=, this] { ChangeState(next); }); };
    switch (state) {
        case TankState::DropDown:
            return MoveTo(tank, dropPosition->WorldPosition(), TankDropDuration)
                .SetEase(Ease::InSine)
                .OnComplete(then(TankState::Float));
        case TankState::ChargeOver:
            // Up by 10 in 0.05 seconds, then down to 10 below the start in 0.1. Both goals are
            // counted from here, not from each other.
            return Sequence()
                .Append(LocalMoveTo(tank, here + Vec3(0, ChargeOverMoveDistance, 0), JOLT_UP).SetEase(Ease::OutSine))
                .Append(LocalMoveTo(tank, here - Vec3(0, ChargeOverMoveDistance, 0), JOLT_DOWN).SetEase(Ease::InSine))
                .Insert(JOLT_UP, RotateTo(tank, FrontRotation, JOLT_DOWN).SetEase(Ease::InSine))
                .OnComplete(then(TankState::WaitFront));
        case TankState::MoveToBack:
            // Waits 0.1 seconds, then moves, shrinks and turns together for 0.5. WaitBack sets the
            // same place, turn and size once more.
            return Sequence()
                .AppendInterval(BEFORE_BACK)
                .Append(MoveTo(tank, backPosition->WorldPosition(), BACK_SECONDS))
                .Join(ScaleTo(tank, Vec3(BackScale), BACK_SECONDS))
                .Join(RotateTo(tank, BackRotation, BACK_SECONDS))
                .OnComplete(then(TankState::WaitBack));
        default: return {};
    }
}

}

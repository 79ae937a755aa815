#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

class SlicedImageFillVertical;

// The tank that points are poured into. It knows its places, and how it comes from one to the next.
class UIEventGloomworksTank : public Behaviour {
public:
    MEMBER_ENUM(TankState, int, WaitTop, DropDown, Float, Charge, ChargeOver, WaitFront, MoveToBack, WaitBack, Hide)

    void ChangeState(TankState state);  // cuts short whatever it is doing
    Routine Become(TankState state);    // and waits until it rests
    void SetTankGauge(float amount);

private:
    void Stand(const Ref<Transform>& place, Vec3 rotation, float scale);
    Tween MotionOf(TankState state);

    Ref<GameObject> tankObjuect;
    Ref<SlicedImageFillVertical> tankGauge;
    Ref<Transform> topPosition, dropPosition, backPosition;

    Tween motion;

    REFLECT(UIEventGloomworksTank, Behaviour, tankObjuect, tankGauge, topPosition, dropPosition, backPosition)
};

}

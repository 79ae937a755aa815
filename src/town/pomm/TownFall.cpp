/*
 * Moves a falling body frame by frame and plays its fall, single bounce and landing.
 */
#include "town/pomm/TownFall.h"
#include "core/time/Time.h"
#include "engine/object/Transform.h"
#include "town/SE_ID.h"
#include "town/pomm/TownCharaModel.h"
#include "town/street/StreetSounds.h"

namespace Orbwell {

constexpr float FALL_GRAVITY = -9.8f;
constexpr float FALL_BOUNCE = 0.5f;

bool TownFall::Step(float& height, float ground) {
    speed += FALL_GRAVITY * Time::DeltaTime();
    height += speed * Time::DeltaTime();
    // A rising body hasn't landed, even at ground level. After a landing at -8 the bounce leaves 4
    // upwards, and the second loop goes on until he comes down again.
    if (height > ground || speed > 0) return false;
    height = ground;
    return true;
}

Routine FallAndBounce(Ref<Transform> faller, Ref<TownCharaModel> model, TownFall fall, float ground) {
    const auto land = [&] { return fall.Step(faller->position.y, ground); };
    model->PlayMotion(TownMotion::MotionFall);
    do co_await NextFrame();
    while (!land());
    PlayOnStreet(SE_ID::TOWN_POMM_BOUND);
    model->PlayMotion(TownMotion::MotionBound);
    fall.Bounce(FALL_BOUNCE);
    do co_await NextFrame();
    while (!land());
}

}

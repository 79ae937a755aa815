/*
 * Lifts a released item at a steady rate until a delayed call destroys it, and keeps a balloon
 * upright after the frame's other movement.
 */
#include "town/pomm/TownShopItem.h"
#include "core/time/Time.h"
#include "engine/animation/Animator.h"
#include "engine/object/Transform.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

constexpr float RISE = 2;  // units a second
constexpr float FLIGHT_TIME = 2;

void TownShopItem::Fly() {
    isFlying = true;
    if (const auto animator = Object().FindComponent<Animator>()) animator->Play("Release");
    // At 2 units a second for 2 seconds it climbs about 4 units before it is gone.
    Engine::CallLater(this, FLIGHT_TIME, {this, [this] { Object().Destroy(); }});
}

// A balloon hangs straight, however its pomm turns.
void TownShopItem::OnLateFrame() {
    if (IsBalloon()) Object().Transform().SetWorldPose(Object().Transform().WorldPosition(), Quat(1, 0, 0, 0));
    if (isFlying) Object().Transform().position.y += RISE * Time::DeltaTime();
}

}

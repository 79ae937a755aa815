/*
 * Turns the object, or each child picture, towards the target after the frame's other work, at
 * most once per interval.
 */
#include "unneeded/ui/motion/SpriteRendererBillboard.h"
#include "core/time/Time.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

void SpriteRendererBillboard::OnLateFrame() {
    if (!targetTrans || Time::Now() - prevTime < interval) return;
    prevTime = Time::Now();
    UpdateLook();
    // Reached only after a turn, so a one-shot waits until it has a target.
    if (oneShot) SetEnabled(false);
}

const std::vector<Ref<Transform>>& SpriteRendererBillboard::GetChildren() {
    // An empty result is searched for again next time; once filled, the list takes in no later
    // children.
    if (children.empty())
        for (const Ref<SpriteRenderer>& picture : Object().FindComponents<SpriteRenderer>())
            children.push_back(picture->Object().Transform());
    return children;
}

static void LookAt(Transform& object, Vec3 target) {
    const Vec3 way = target - object.WorldPosition();
    // A target at the very same point gives no direction, so the rotation stays.
    if (way != Vec3(0)) object.SetWorldPose(object.WorldPosition(), LookRotation(way));
}

void SpriteRendererBillboard::UpdateLook() {
    if (!targetTrans) return;
    const Vec3 target = targetTrans->WorldPosition();
    if (!childrenOnly) return LookAt(Object().Transform(), target);
    for (const Ref<Transform>& child : GetChildren())
        if (child) LookAt(*child, target);
}

}

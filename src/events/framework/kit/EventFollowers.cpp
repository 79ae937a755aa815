/*
 * Keeps things beside a target by moving them in each late frame. A sign turns the target's world
 * position into the local one of its parent rectangle, by way of the camera, and adds its offset;
 * a shadow takes over the world position but keeps its own height. Both rest while they have no
 * target.
 */
#include "events/framework/kit/EventFollowers.h"
#include "engine/base/Utf8.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"

namespace Orbwell {

// ---- Over it

void UIFollowTransformObject::SetUpFollowObject(Ref<Camera> camera, Ref<Transform> target) {
    modelCamera = camera;
    targetRoot = target;
    // A sign at (100, 80) with its target at (90, 20) gets the offset (10, 60), which OnLateFrame
    // adds again.
    if (autoOffset && camera && target) offset = Vec2(Rectangle().LocalPosition()) - TargetPlace();
}

Vec2 UIFollowTransformObject::TargetPlace() const {
    return ScreenToLocal(RectOf(*Object().Parent()), modelCamera->WorldToScreen(targetRoot->WorldPosition()));
}

void UIFollowTransformObject::OnLateFrame() {
    if (modelCamera && targetRoot) Rectangle().SetLocalPosition(Vec3(TargetPlace() + offset, 0));
}

std::string InRows(const Label& label, const std::string& name, float width, float firstRowWidth) {
    if (label.PreferredSize(name).x < width) return name;
    // Cut by code points, so that none of several bytes is torn. One stays in the first row even
    // if it is too wide.
    const std::u32string all = Utf8::Decode(name);
    std::size_t fitting = all.size();
    while (fitting > 1 && label.PreferredSize(Utf8::Encode(all.substr(0, fitting))).x >= firstRowWidth) --fitting;
    return Utf8::Encode(all.substr(0, fitting)) + "\n" + Utf8::Encode(all.substr(fitting));
}

// ---- Below it

void EventCharaShadow::OnWake() {
    Object().Transform().SetLocalPosition(position);
    Object().Transform().scale = scale;
    Object().SetActive(false);
}

void EventCharaShadow::OnLateFrame() {
    if (!rootOrder) return;
    Transform& own = Object().Transform();
    const Vec3 root = rootOrder->WorldPosition(), now = own.WorldPosition();
    own.SetWorldPosition({root.x, now.y, isFollowPosZ ? root.z : now.z});
    // The local z is the one that has just been set: with mulDistAlpha 0.5, a z of -1 gives an
    // alpha of 0.5.
    if (mulDistAlpha > 0) spriteRenderer->color = Color(1, 1, 1, mulDistAlpha * own.LocalPosition().z + 1);
}

}

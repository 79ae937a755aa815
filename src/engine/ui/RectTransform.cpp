/*
 * Works out size and place of a rectangle from its anchors, pivot and sizeDelta, asking up through
 * the parents each time. A rectangle held by its canvas takes size and placement from the view
 * instead.
 */
#include "engine/ui/RectTransform.h"
#include "engine/object/GameObject.h"
#include "engine/ui/Canvas.h"

namespace Engine {

Ref<RectTransform> RectTransform::Parent() const {
    const auto parent = Object().Parent();
    return parent ? const_cast<RectTransform*>(parent->Transform().AsRect()) : nullptr;
}

// ---- Size

Vec2 RectTransform::ParentSize() const {
    const auto parent = Parent();
    return parent ? parent->Size() : Vec2(0);
}

Vec2 RectTransform::Size() const {
    if (IsHeld()) return canvas->ViewSize();
    // Spares the way up through the parents, whose size would be multiplied by 0.
    if (anchorMin == anchorMax) return sizeDelta;
    // In a parent 400 wide, anchors at 0.25 and 0.75 with a sizeDelta of -20 give 180.
    return ParentSize() * (anchorMax - anchorMin) + sizeDelta;
}

void RectTransform::SetSize(Vec2 size) { sizeDelta = size - ParentSize() * (anchorMax - anchorMin); }

Rect RectTransform::LocalRect() const {
    const Vec2 size = Size();
    return {-pivot * size, (Vec2(1) - pivot) * size};
}

Vec2 RectTransform::OffsetMin() const { return AnchoredPosition() - sizeDelta * pivot; }
Vec2 RectTransform::OffsetMax() const { return AnchoredPosition() + sizeDelta * (Vec2(1) - pivot); }

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    sizeDelta = max - min;
    // Needs the new sizeDelta: offsets 10 and 50 with pivot 0.5 give 40 and place the pivot at 30.
    SetAnchoredPosition(min + sizeDelta * pivot);
}

// ---- Place

Vec3 RectTransform::Origin() const {
    const auto parent = Parent();
    if (!parent) return Vec3(0);
    // An anchor at 0 in a parent 400 wide with its pivot at 0.5 gives -200.
    const Vec2 between = glm::mix(anchorMin, anchorMax, pivot) - parent->pivot;
    return between == Vec2(0) ? Vec3(0) : Vec3(between * parent->Size(), 0);
}

bool RectTransform::IsHeld() const { return canvas && canvas->FillsView(); }
// Only to be asked while IsHeld() is true, for the canvas isn't checked here.
Placement RectTransform::HeldPlacement() const { return canvas->ViewPlacement(); }

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    const Rect rect = LocalRect();
    const Placement place = WorldPlacement();
    return {place.At(Vec3(rect.min, 0)), place.At({rect.min.x, rect.max.y, 0}), place.At(Vec3(rect.max, 0)),
            place.At({rect.max.x, rect.min.y, 0})};
}

RectTransform& RectOf(GameObject& object) {
    Transform& present = object.Transform();
    if (present.AsRect()) return static_cast<RectTransform&>(present);
    auto& rect = object.AddComponent<RectTransform>();
    rect.position = present.position;
    rect.rotation = present.rotation;
    rect.scale = present.scale;
    return rect;
}

}

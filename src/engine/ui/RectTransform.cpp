#include "engine/ui/RectTransform.h"
#include "engine/GameObject.h"
#include "engine/ui/Canvas.h"

namespace Engine {

static Ref<RectTransform> ParentRect(const RectTransform& rect) {
    const auto parent = rect.Object().Parent();
    return parent ? dynamic_cast<RectTransform*>(&parent->Transform()) : nullptr;
}

Vec2 RectTransform::ParentSize() const {
    const auto parent = ParentRect(*this);
    return parent ? parent->Size() : Vec2(0);
}

Vec2 RectTransform::Size() const {
    if (const auto parent = ParentRect(*this)) return parent->Size() * (anchorMax - anchorMin) + sizeDelta;
    if (const auto canvas = Object().GetComponent<Canvas>(); canvas && canvas->FillsView()) return canvas->ViewSize();
    return sizeDelta;
}

void RectTransform::SetSize(Vec2 size) { sizeDelta = size - ParentSize() * (anchorMax - anchorMin); }

Rect RectTransform::LocalRect() const {
    const Vec2 size = Size();
    return {-pivot * size, (Vec2(1) - pivot) * size};
}

Vec3 RectTransform::Origin() const {
    const auto parent = ParentRect(*this);
    if (!parent) return Vec3(0);
    const Rect around = parent->LocalRect();
    return {around.min + around.Size() * glm::mix(anchorMin, anchorMax, pivot), 0};
}

Vec2 RectTransform::OffsetMin() const { return AnchoredPosition() - sizeDelta * pivot; }
Vec2 RectTransform::OffsetMax() const { return AnchoredPosition() + sizeDelta * (Vec2(1) - pivot); }

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    sizeDelta = max - min;
    SetAnchoredPosition(min + sizeDelta * pivot);
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    const Rect rect = LocalRect();
    const Placement place = WorldPlacement();
    return {place.At(Vec3(rect.min, 0)), place.At({rect.min.x, rect.max.y, 0}), place.At(Vec3(rect.max, 0)),
            place.At({rect.max.x, rect.min.y, 0})};
}

RectTransform& RectOf(GameObject& object) {
    if (auto* rect = dynamic_cast<RectTransform*>(&object.Transform())) return *rect;
    const Vec3 position = object.Transform().position;
    const Quat rotation = object.Transform().rotation;
    const Vec3 scale = object.Transform().scale;
    auto& rect = object.AddComponent<RectTransform>();
    rect.position = position;
    rect.rotation = rotation;
    rect.scale = scale;
    return rect;
}

}

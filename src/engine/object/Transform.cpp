#include "engine/object/Transform.h"
#include <glm/ext/matrix_transform.hpp>
#include "engine/object/GameObject.h"

namespace Engine {

Mat4 Placement::Matrix() const {
    return glm::scale(glm::translate(Mat4(1), position) * glm::mat4_cast(rotation), scale);
}

Placement Transform::PlacementBelow(const GameObject* top) const {
    if (!top && IsHeld()) return HeldPlacement();
    Placement place = LocalPlacement();
    for (const GameObject* above = Object().parent; above && above != top; above = above->parent) {
        const Transform& outer = above->Transform();
        if (!top && outer.IsHeld()) return outer.HeldPlacement().At(place);
        place = outer.LocalPlacement().At(place);
    }
    return place;
}

Placement Transform::PlacementWithin(const GameObject& above) const {
    return &above == &Object() ? Placement() : PlacementBelow(&above);
}

Placement Transform::WorldPlacement() const { return PlacementBelow(nullptr); }

Placement Transform::ParentPlacement() const {
    return Object().parent ? Object().parent->Transform().WorldPlacement() : Placement();
}

void Transform::SetWorldPlacement(const Placement& placement) {
    SetWorldPose(placement.position, placement.rotation);
    scale = placement.scale / ParentPlacement().scale;
}

void Transform::SetWorldPose(Vec3 place, const Quat& turn) {
    const Placement parent = ParentPlacement();
    SetLocalPosition(parent.Inside(place));
    rotation = glm::inverse(parent.rotation) * turn;
}

void Transform::SetWorldPosition(Vec3 place) { SetLocalPosition(ParentPlacement().Inside(place)); }

}

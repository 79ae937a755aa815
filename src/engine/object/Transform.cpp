/*
 * Works out where an object is in the world, or within an object above it, by joining local
 * placements from the object upwards. Nothing is cached, so a result holds only until something on
 * that way changes. The setters go the other way, through the parent's placement.
 */
#include "engine/object/Transform.h"
#include <glm/ext/matrix_transform.hpp>
#include "engine/object/GameObject.h"
#include "engine/object/Placing.h"

namespace Engine {

Mat4 Placement::Matrix() const {
    return glm::scale(glm::translate(Mat4(1), position) * glm::mat4_cast(rotation), scale);
}

Placement Transform::PlacementBelow(const GameObject* top) const {
    // A held transform already has its place in the world, so nothing above it counts. With a top,
    // the place is relative and holding is ignored.
    if (!top && IsHeld()) return HeldPlacement();
    Placement place = LocalPlacement();
    for (const GameObject* above = Object().parent; above && above != top; above = above->parent) {
        const Transform& outer = above->Transform();
        if (!top && outer.IsHeld()) return PlaceIn(outer.HeldPlacement(), place);
        place = PlaceIn(outer.LocalPlacement(), place);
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
    const Placement seen = SeenFrom(ParentPlacement(), placement);
    SetLocalPosition(seen.position);
    rotation = seen.rotation;
    scale = seen.scale;
}

void Transform::SetWorldPose(Vec3 place, const Quat& turn) {
    const Placement seen = SeenFrom(ParentPlacement(), {place, turn});
    SetLocalPosition(seen.position);
    rotation = seen.rotation;
}

void Transform::SetWorldPosition(Vec3 place) { SetLocalPosition(ParentPlacement().Inside(place)); }

}

/*
 * Keeps a collision object in Bullet for each enabled 3D collider. ReadObject takes shape, place
 * and settings from the collider, and SetGroup decides what the object can meet. A solid collider
 * below a body stands in Bullet twice: here as an object in the FINDER group, and as a part of the
 * body's compound shape, which does the colliding.
 */
#include "engine/physics/Machinery3D.h"

namespace Engine {

// What has no size at all is a ball.
static constexpr float MIN_HALF_SIZE_3D = 0.001f;

Ref<Body3D> Collider3D::Body() const { return Object().FindComponentAbove<Body3D>(); }
Rect3 Collider3D::Bounds() const { return Outline(Object().Transform().WorldPlacement()).Bounds(); }

void Collider3D::OnEnable() { record = std::make_shared<ColliderRecord3D>(*this, *Physics3D::I().machinery); }

void Collider3D::OnDisable() {
    record->Leave();
    record = nullptr;
}

void Collider3D::OnNewParent() {
    if (record) record->body = Body();
}

void Collider3D::OnDestroy() { Physics3D::I().machinery->touches.TellEndOf(*this); }

// ---- Shapes

Outline3D BoxCollider3D::Outline(const Placement& place) const {
    return {.center = place.At(center),
            .rotation = place.rotation,
            .halfSize = glm::max(glm::abs(size * place.scale) * 0.5f, MIN_HALF_SIZE_3D)};
}

Outline3D SphereCollider3D::Outline(const Placement& place) const {
    const Vec3 scale = glm::abs(place.scale);
    return {.center = place.At(center), .radius = radius * std::max({scale.x, scale.y, scale.z})};
}

// ---- Its side of Bullet

std::unique_ptr<btCollisionShape> MakeShape(const Outline3D& outline) {
    if (outline.halfSize == Vec3(0)) return std::make_unique<btSphereShape>(outline.radius);
    return std::make_unique<btBoxShape>(ToBullet(outline.halfSize));
}

ColliderRecord3D::ColliderRecord3D(Collider3D& collider, Physics3D::Machinery& machinery)
    : Participant(collider, ++machinery.participants), collider(collider), body(collider.Body()), machinery(machinery) {
    object.setUserPointer(this);
    machinery.colliders.push_back(this);
}

void ColliderRecord3D::Leave() {
    isPresent = false;
    std::erase(machinery.colliders, this);
    // Without a group it hasn't been added yet: the first ReadObject does that, once there is a
    // shape.
    if (group) machinery.world.removeCollisionObject(&object);
}

void ColliderRecord3D::ReadObject() {
    const Outline3D now = collider->Outline(collider->Object().Transform().WorldPlacement());
    // Position and rotation go into the world transform, so only a new size needs a new shape.
    if (!shape || now.halfSize != outline.halfSize || now.radius != outline.radius) {
        shape = MakeShape(now);
        object.setCollisionShape(shape.get());
    }
    outline = now;
    object.setWorldTransform(ToBullet(now.center, now.rotation));
    object.setFriction(collider->friction);
    object.setRestitution(collider->bounciness);
    isTrigger = collider->isTrigger;
    motion = !body ? Motion::Fixed : body->IsKinematic() ? Motion::Driven : Motion::Free;
    SetGroup(isTrigger || body ? FINDER : GROUND);
}

void ColliderRecord3D::SetGroup(Group wanted) {
    if (group == wanted) return;
    // Bullet fixes the groups when an object is added, so a change means taking it out and adding
    // it again.
    if (group) machinery.world.removeCollisionObject(&object);
    group = wanted;
    // Bullet wants both sides to agree: the mask of a BODY leaves out FINDER, so a body doesn't
    // collide with the objects of its own colliders.
    const int others = group == GROUND ? BODY | FINDER : FINDER | GROUND;
    machinery.world.addCollisionObject(&object, group, others);
}

}

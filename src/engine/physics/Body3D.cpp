/*
 * Ties a 3D body to Bullet for as long as it is enabled: the record enters the world in its
 * constructor and leaves it in its destructor. ReadObject carries the object's place, its solid
 * colliders and the settings into Bullet, and WriteObject carries the resulting pose back. Damping
 * and freedom are therefore just stored until the next read, while speeds go straight to Bullet
 * and read as zero without a record.
 */
#include "engine/physics/Machinery3D.h"

namespace Engine {

// Colliders below may have been there before it.
void Body3D::OnEnable() {
    record = std::make_shared<BodyRecord3D>(*this);
    for (const Ref<Collider3D>& collider : Object().FindComponents<Collider3D>()) collider->OnNewParent();
}

void Body3D::OnDisable() { record = nullptr; }

void Body3D::SetDamping(float linear, float angular) {
    damping = linear;
    angularDamping = angular;
}

void Body3D::SetFreedom(Vec3 position, Vec3 rotation) {
    freePosition = position;
    freeRotation = rotation;
}

// ---- Motion

Vec3 Body3D::Velocity() const { return record ? FromBullet(record->body.getLinearVelocity()) : Vec3(0); }
Vec3 Body3D::AngularVelocity() const {
    return record ? glm::degrees(FromBullet(record->body.getAngularVelocity())) : Vec3(0);
}

void Body3D::SetVelocity(Vec3 velocity) {
    if (record) record->body.setLinearVelocity(ToBullet(velocity));
}

void Body3D::SetAngularVelocity(Vec3 velocity) {
    if (record) record->body.setAngularVelocity(ToBullet(glm::radians(velocity)));
}

// An impulse of 10 on a mass of 2 adds 5 to the speed, so the mass must not be zero.
void Body3D::AddImpulse(Vec3 impulse) { SetVelocity(Velocity() + impulse / mass); }

// ---- Its side of Bullet

BodyRecord3D::BodyRecord3D(Body3D& owner)
    : body(btRigidBody::btRigidBodyConstructionInfo(1, nullptr, &shape)),
      owner(owner),
      machinery(*Physics3D::I().machinery) {
    body.setActivationState(DISABLE_DEACTIVATION);
    // Must be set before the body is added, or Bullet would give it the world's gravity;
    // ReadObject sets its own.
    body.setFlags(BT_DISABLE_WORLD_GRAVITY);
    machinery.world.addRigidBody(&body, BODY, BODY | GROUND);
    machinery.bodies.push_back(this);
}

BodyRecord3D::~BodyRecord3D() {
    std::erase(machinery.bodies, this);
    machinery.world.removeRigidBody(&body);
}

void BodyRecord3D::ReadObject() {
    const GameObject& object = owner.Object();
    const Placement now = object.Transform().WorldPlacement();
    // They differ when something other than WriteObject has moved the object; otherwise Bullet's
    // own transform stays untouched.
    if (now != place) body.setCenterOfMassTransform(ToBullet(now.position, now.rotation));
    place = now;

    std::vector<Outline3D> outlines;
    for (const ColliderRecord3D* record : machinery.colliders) {
        if (record->isTrigger || record->body != &owner) continue;
        const Placement within = record->collider->Object().Transform().PlacementWithin(object);
        // Bullet's transform for the body has no scale, so the object's scale goes into the
        // outlines: at scale 2, a collider one unit aside lies two units from the centre.
        outlines.push_back(record->collider->Outline(Placement{.scale = now.scale}.At(within)));
        body.setFriction(record->object.getFriction());
        body.setRestitution(record->object.getRestitution());
    }
    if (outlines != solids) SetSolids(std::move(outlines));

    btVector3 inertia;
    shape.calculateLocalInertia(owner.mass, inertia);
    body.setMassProps(owner.mass, inertia);
    body.updateInertiaTensor();
    body.setCollisionFlags(owner.isKinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    body.setGravity(owner.usesGravity ? ToBullet(Physics3D::I().gravity) : btVector3(0, 0, 0));
    body.setDamping(owner.damping, owner.angularDamping);

    // Bullet holds off forces from the locked axes, but not the speed that is there.
    body.setLinearFactor(ToBullet(owner.freePosition));
    body.setAngularFactor(ToBullet(owner.freeRotation));
    body.setLinearVelocity(body.getLinearVelocity() * body.getLinearFactor());
    body.setAngularVelocity(body.getAngularVelocity() * body.getAngularFactor());
}

void BodyRecord3D::SetSolids(std::vector<Outline3D> outlines) {
    while (shape.getNumChildShapes()) shape.removeChildShapeByIndex(0);
    // The compound shape holds bare pointers to the parts, so it is emptied before they are freed.
    parts.clear();
    solids = std::move(outlines);
    for (const Outline3D& outline : solids) {
        parts.push_back(MakeShape(outline));
        shape.addChildShape(ToBullet(outline.center, outline.rotation), parts.back().get());
    }
}

void BodyRecord3D::WriteObject() {
    if (owner.isKinematic) return;
    const btTransform& now = body.getCenterOfMassTransform();
    const btQuaternion turn = now.getRotation();
    Transform& transform = owner.Object().Transform();
    transform.SetWorldPose(FromBullet(now.getOrigin()), {turn.w(), turn.x(), turn.y(), turn.z()});
    // Read back after the write, so that the next ReadObject doesn't take this for a move from
    // outside.
    place = transform.WorldPlacement();
}

}

/*
 * Passes the settings and motion of a 2D body to its Box2D record, which is made when first asked
 * for. The setters for kind, freeze, mass, gravity and damping store the value and then call
 * Apply, so it reaches Box2D at once. Whether the body is simulated depends on its own switch, on
 * the component and on the object's activity together.
 */
#include "engine/physics/Machinery2D.h"

namespace Engine {

BodyRecord2D& Body2D::Record() {
    if (!record) {
        record = std::make_shared<BodyRecord2D>(Object(), this);
        record->Apply();
    }
    return *record;
}

// Colliders and bodies may have been there before it.
void Body2D::OnWake() {
    Record();
    for (const Ref<Body2D>& body : Object().FindComponents<Body2D>()) body->OnNewParent();
    // Colliders that had made a fixed body for themselves, or hung on a higher one, change over to
    // this one.
    for (const Ref<Collider2D>& collider : Object().FindComponents<Collider2D>()) collider->OnNewParent();
}

void Body2D::OnEnable() { SetSimulated(isSimulated); }
void Body2D::OnDisable() { Record().SetOn(false); }

// Bodies on higher objects are written first.
void Body2D::OnNewParent() {
    auto& bodies = Record().machinery.bodies;
    std::erase(bodies, record.get());
    bodies.push_back(record.get());
}

void Body2D::OnDestroy() {
    if (!record) return;
    // Runs over a copy, because OnDisable takes the collider out of the record's own list.
    // OnEnable then looks for a body again or makes a fixed one.
    for (Collider2D* collider : std::vector(record->colliders)) {
        collider->OnDisable();
        collider->OnEnable();
    }
    record = nullptr;
}

void Body2D::SetSimulated(bool simulated) {
    isSimulated = simulated;
    Record().SetOn(isSimulated && IsEnabled() && Object().IsActiveInHierarchy());
}

// ---- Settings

void Body2D::SetKind(Kind newKind) {
    kind = newKind;
    Record().Apply();
}

void Body2D::SetFreeze(Freeze newFreeze) {
    freeze = newFreeze;
    Record().Apply();
}

void Body2D::SetMass(float newMass) {
    mass = newMass;
    Record().Apply();
}

void Body2D::SetGravityScale(float scale) {
    gravityScale = scale;
    Record().Apply();
}

void Body2D::SetDamping(float linear, float angular) {
    damping = linear;
    angularDamping = angular;
    Record().Apply();
}

// ---- Motion

Vec2 Body2D::Velocity() const { return record ? FromBox2D(record->body->GetLinearVelocity()) : Vec2(0); }
float Body2D::AngularVelocity() const { return record ? glm::degrees(record->body->GetAngularVelocity()) : 0; }

void Body2D::SetVelocity(Vec2 velocity) {
    if (CanMove()) Record().body->SetLinearVelocity(ToBox2D(velocity));
}

void Body2D::SetAngularVelocity(float velocity) {
    if (CanMove()) Record().body->SetAngularVelocity(glm::radians(velocity));
}

void Body2D::AddImpulse(Vec2 impulse) { Record().body->ApplyLinearImpulseToCenter(ToBox2D(impulse), true); }
// Only kept here; ReadObject applies it again each time it runs on a body that is on.
void Body2D::SetTorque(float torque) { Record().torque = torque; }

}

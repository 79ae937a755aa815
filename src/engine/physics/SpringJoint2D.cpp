/*
 * Keeps a Box2D distance joint in step with a component's settings, as a damped spring. Enabling
 * makes a record that enters itself in the machinery's list; its destructor takes it out and
 * destroys the joint. Apply() creates the joint once both bodies are there and sets its length and
 * spring values anew each time.
 */
#include "engine/physics/Machinery2D.h"

namespace Engine {

// Without a limit Box2D finds no answer for two bodies that have no mass.
static constexpr float MAX_LENGTH = 1e4f;

void SpringJoint2D::OnEnable() { record = std::make_shared<JointRecord2D>(*this); }
void SpringJoint2D::OnDisable() { record = nullptr; }

JointRecord2D::JointRecord2D(SpringJoint2D& owner) : owner(owner), machinery(*Physics2D::I().machinery) {
    machinery.joints.push_back(this);
}

JointRecord2D::~JointRecord2D() {
    std::erase(machinery.joints, this);
    Untie();
}

void JointRecord2D::Apply() {
    if (!body) body = owner.Object().GetComponent<Body2D>();
    // A Box2D joint keeps the bodies it was created with, so another partner needs a new one.
    if (connectedBody != owner.connectedBody) Untie();
    connectedBody = owner.connectedBody;
    if (!body || !connectedBody) return;
    if (!joint) Tie();

    // Two bodies on a spring swing like one of this reduced mass: 3 and 6 give 18 / 9 = 2.
    const float mass = body->Mass() * connectedBody->Mass() / (body->Mass() + connectedBody->Mass());
    const float pace = 2 * std::numbers::pi_v<float> * owner.frequency;
    joint->SetLength(owner.distance);
    joint->SetStiffness(mass * pace * pace);
    joint->SetDamping(2 * mass * owner.dampingRatio * pace);
}

void JointRecord2D::Tie() {
    b2DistanceJointDef definition;
    definition.bodyA = body->Record().body;
    definition.bodyB = connectedBody->Record().body;
    definition.collideConnected = true;
    definition.maxLength = MAX_LENGTH;
    definition.userData.pointer = std::uintptr_t(this);
    joint = static_cast<b2DistanceJoint*>(machinery.world.CreateJoint(&definition));
}

void JointRecord2D::Untie() {
    if (joint) machinery.world.DestroyJoint(joint);
    joint = nullptr;
}

}

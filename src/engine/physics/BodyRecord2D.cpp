/*
 * Keeps one Box2D body in step with one object. ReadObject brings a changed place and changed
 * colliders into Box2D, and WriteObject takes the motion back after the step; place, position and
 * angle hold what both sides last agreed on, so that either can tell a new change from an old one.
 * Show and EndShow lay an in-between pose over the object and take it off again. Without an owner
 * the record is a fixed body for a collider that has no body above it.
 */
#include "engine/physics/Machinery2D.h"

namespace Engine {

// Box2D wants a body to resist turning a little, even one without a solid shape.
static constexpr float MIN_SPREAD = 0.001f;

BodyRecord2D::BodyRecord2D(GameObject& object, Ref<Body2D> owner)
    : machinery(*Physics2D::I().machinery), object(object), owner(owner) {
    b2BodyDef definition;
    // Dynamic for Box2D even when the owner's kind is static or kinematic; Apply tells those apart
    // by motion and by giving them no mass.
    definition.type = owner ? b2_dynamicBody : b2_staticBody;
    // Starts off, so that colliders wait in the list until SetOn lets them enter.
    definition.enabled = false;
    body = machinery.world.CreateBody(&definition);
    machinery.bodies.push_back(this);
}

BodyRecord2D::~BodyRecord2D() {
    std::erase(machinery.bodies, this);
    machinery.world.DestroyBody(body);
}

void BodyRecord2D::Add(Collider2D& collider) {
    colliders.push_back(&collider);
    if (body->IsEnabled()) Enter(collider);
}

void BodyRecord2D::Remove(Collider2D& collider) {
    std::erase(colliders, &collider);
    Leave(collider);
}

void BodyRecord2D::SetOn(bool on) {
    if (on == body->IsEnabled()) return;
    body->SetEnabled(on);
    for (Collider2D* collider : colliders) on ? Enter(*collider) : Leave(*collider);
}

void BodyRecord2D::Enter(Collider2D& collider) {
    collider.record = std::make_shared<ColliderRecord2D>(collider, ++machinery.participants);
}

void BodyRecord2D::Leave(Collider2D& collider) {
    if (!collider.record) return;
    collider.record->isPresent = false;
    // The fixture's user data points at the record, so the fixture has to go first.
    if (collider.record->fixture) body->DestroyFixture(collider.record->fixture);
    collider.record = nullptr;
    Apply();
}

void BodyRecord2D::Apply() {
    if (!owner) return;
    const bool isFree = owner->kind == Body2D::Kind::Dynamic && owner->CanMove();
    motion = owner->kind == Body2D::Kind::Static      ? Motion::Fixed
             : owner->kind == Body2D::Kind::Kinematic ? Motion::Driven
                                                      : Motion::Free;
    body->SetGravityScale(owner->gravityScale);
    // A driven body keeps the speed it is given, so it gets no damping.
    body->SetLinearDamping(isFree ? owner->damping : 0);
    body->SetAngularDamping(isFree ? owner->angularDamping : 0);
    body->SetFixedRotation(int(owner->freeze) & int(Body2D::Freeze::Rotation));
    body->ResetMassData();  // to none: no fixture has a density
    if (isFree) {
        // A lone disc of radius 2 around the origin has a spread of 2, half its radius squared, so
        // a mass of 3 gets an inertia of 6.
        const b2MassData mass{owner->mass, {0, 0}, owner->mass * Spread()};
        body->SetMassData(&mass);
    }
    if (!owner->CanMove()) {
        body->SetLinearVelocity({0, 0});
        body->SetAngularVelocity(0);
    }
}

// How hard it is to turn for its mass, which its solid shapes share.
float BodyRecord2D::Spread() const {
    b2MassData whole{0, {0, 0}, 0};
    for (const b2Fixture* fixture = body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        if (RecordOf(*fixture).isTrigger) continue;
        b2MassData part;
        fixture->GetShape()->ComputeMass(&part, 1);
        whole.mass += part.mass;
        whole.I += part.I;
    }
    return std::max(whole.mass > 0 ? whole.I / whole.mass : 0, MIN_SPREAD);
}

void BodyRecord2D::ReadObject(ParentPlaces& parents) {
    if (!body->IsEnabled()) return;
    const Placement now = parents.OfItself(object);
    const bool isMoved = now != place;
    // Box2D's angle runs on past a full turn, while this one starts over, so it is read anew only
    // if the object was turned.
    if (now.rotation != place.rotation) angle = glm::radians(ToEuler(now.rotation).z);
    place = now;

    bool isReshaped = false;
    // The operator doesn't cut short, so each collider is read even after one has changed.
    for (Collider2D* collider : colliders) isReshaped |= ReadCollider(*collider);
    if (isReshaped) Apply();
    if (isMoved) position = ToBox2D(place.position);
    // Needed after a mere reshape, too: SetShape writes into the live fixture, and this makes
    // Box2D work out its bounds anew.
    if (isMoved || isReshaped) body->SetTransform(position, angle);
    body->ApplyTorque(torque, true);
}

// Tells whether there was something new. The fixture stays, and with it its contacts.
bool BodyRecord2D::ReadCollider(Collider2D& collider) {
    ColliderRecord2D& record = *collider.record;
    if (record.motion != motion || record.isTrigger != collider.isTrigger) machinery.touches.ReviewAll();
    record.motion = motion;
    const Outline2D outline = collider.Outline(PlaceOf(collider));
    const int layer = collider.Object().layer;
    if (record.fixture && outline == record.outline && layer == record.layer &&
        collider.isTrigger == record.isTrigger && collider.friction == record.fixture->GetFriction() &&
        collider.bounciness == record.fixture->GetRestitution())
        return false;

    record.outline = outline;
    record.layer = layer;
    record.isTrigger = collider.isTrigger;
    SetShape(record);
    record.fixture->SetFriction(collider.friction);
    record.fixture->SetRestitution(collider.bounciness);
    record.fixture->Refilter();
    // Contacts keep the friction and bounce that were mixed when they began, until they are told
    // to mix again.
    for (b2ContactEdge* edge = body->GetContactList(); edge; edge = edge->next) {
        edge->contact->ResetFriction();
        edge->contact->ResetRestitution();
    }
    return true;
}

void BodyRecord2D::SetShape(ColliderRecord2D& record) {
    const auto set = [&](const auto& shape) {
        if (record.fixture) {
            // Assigning in place keeps the fixture and its contacts. The cast holds because a
            // collider doesn't change between circle and box: the half size of a box is kept above
            // zero.
            static_cast<std::decay_t<decltype(shape)>&>(*record.fixture->GetShape()) = shape;
            return;
        }
        b2FixtureDef definition;
        definition.shape = &shape;
        definition.userData.pointer = std::uintptr_t(&record);
        record.fixture = body->CreateFixture(&definition);
    };
    const Outline2D& outline = record.outline;
    if (outline.halfSize == Vec2(0)) {
        b2CircleShape circle;
        circle.m_p = ToBox2D(outline.center);
        circle.m_radius = outline.radius;
        set(circle);
    } else {
        b2PolygonShape box;
        box.SetAsBox(outline.halfSize.x, outline.halfSize.y, ToBox2D(outline.center),
                     std::atan2(outline.right.y, outline.right.x));
        set(box);
    }
}

// As seen from the body, which knows no scale.
Placement BodyRecord2D::PlaceOf(const Collider2D& collider) const {
    const Placement own{.scale = place.scale};
    if (&collider.Object() == &object) return own;
    return PlaceIn(own, collider.Object().Transform().PlacementWithin(object));
}

void BodyRecord2D::WriteObject(ParentPlaces& parents) {
    if (motion == Motion::Fixed || !body->IsEnabled()) return;
    // Comes before the comparison, so that motion along a frozen axis alone doesn't count as
    // movement.
    HoldFrozenAxes();
    if (body->GetPosition() == position && body->GetAngle() == angle) return;
    position = body->GetPosition();
    angle = body->GetAngle();

    const Placement& parent = parents.Of(object);
    Transform& transform = object.Transform();
    // Box2D knows no depth, so z stays where the object had it.
    const Placement seen = SeenFrom(parent, {{position.x, position.y, place.position.z}, Turned(glm::degrees(angle))});
    transform.SetLocalPosition(seen.position);
    transform.rotation = seen.rotation;
    place = PlaceIn(parent, transform.LocalPlacement());
    after = PoseOfObject();
}

// Box2D has no such thing: what the step has done along a frozen axis is undone.
void BodyRecord2D::HoldFrozenAxes() {
    const int frozen = int(owner->freeze) & int(Body2D::Freeze::Position);
    if (!frozen) return;
    // With X frozen this is (0, 1): the mix below takes x from the old position and y from the new
    // one.
    const Vec2 free{frozen & int(Body2D::Freeze::X) ? 0 : 1, frozen & int(Body2D::Freeze::Y) ? 0 : 1};
    body->SetLinearVelocity(ToBox2D(FromBox2D(body->GetLinearVelocity()) * free));
    body->SetTransform(ToBox2D(glm::mix(FromBox2D(position), FromBox2D(body->GetPosition()), free)), body->GetAngle());
}

// ---- Between two steps

void BodyRecord2D::Show(float partOfStep) {
    // There is nothing to blend if both poses are the same, and a pose changed by others since the
    // step is left alone. From x = 1 to x = 3, a part of 0.25 shows 1.5.
    if (before == after || PoseOfObject() != after) return;
    shown = {glm::mix(before.position, after.position, partOfStep),
             glm::slerp(before.rotation, after.rotation, partOfStep)};
    SetPose(shown);
}

void BodyRecord2D::EndShow() {
    // Puts the true pose back unless others have moved the object meanwhile; their change then
    // stays for ReadObject to find.
    if (before != after && PoseOfObject() == shown) SetPose(after);
}

BodyRecord2D::Pose BodyRecord2D::PoseOfObject() const {
    return {object.Transform().position, object.Transform().rotation};
}

void BodyRecord2D::SetPose(const Pose& pose) {
    object.Transform().position = pose.position;
    object.Transform().rotation = pose.rotation;
}

}

#pragma once
#include <box2d/box2d.h>
#include "engine/object/Placing.h"
#include "engine/physics/Outline2D.h"
#include "engine/physics/Physics2D.h"
#include "engine/physics/Touches.h"

// What stands between the components of the 2D physics and Box2D.
namespace Engine {

inline b2Vec2 ToBox2D(Vec2 vector) { return {vector.x, vector.y}; }
inline Vec2 FromBox2D(b2Vec2 vector) { return {vector.x, vector.y}; }

struct ColliderRecord2D : Participant {
    ColliderRecord2D(Collider2D& collider, std::uint32_t number) : Participant(collider, number), collider(collider) {}

    const Ref<Collider2D> collider;
    b2Fixture* fixture = nullptr;  // made before the next step
    Outline2D outline;             // as seen from the body
    int layer = 0;
};

inline ColliderRecord2D& RecordOf(const b2Fixture& fixture) {
    return *reinterpret_cast<ColliderRecord2D*>(const_cast<b2Fixture&>(fixture).GetUserData().pointer);
}

// A body of Box2D: that of a Body2D, or a fixed one for a collider that has none above it.
//
// Every body that can move is a dynamic one for Box2D, and one that must not give way has no mass. So there are
// contacts between all of them, and a body may change its kind without ending any.
struct BodyRecord2D {
    BodyRecord2D(GameObject& object, Ref<Body2D> owner);
    ~BodyRecord2D();

    void Add(Collider2D& collider);
    void Remove(Collider2D& collider);
    void SetOn(bool on);

    // Takes over what the owner's settings say.
    void Apply();

    // Before and after a step.
    void ReadObject(ParentPlaces& parents);
    void BeginStep() { before = after = PoseOfObject(); }
    void WriteObject(ParentPlaces& parents);

    // Until the next frame begins, the object is drawn where it was on its way through the last step, if nobody has
    // moved it since.
    void Show(float partOfStep);
    void EndShow();

    Physics2D::Machinery& machinery;
    GameObject& object;
    const Ref<Body2D> owner;
    b2Body* body;
    std::vector<Collider2D*> colliders;  // all that are enabled
    Motion motion = Motion::Fixed;
    float torque = 0;

private:
    void Enter(Collider2D& collider);
    void Leave(Collider2D& collider);
    float Spread() const;

    bool ReadCollider(Collider2D& collider);
    void SetShape(ColliderRecord2D& record);
    Placement PlaceOf(const Collider2D& collider) const;
    void HoldFrozenAxes();

    struct Pose {  // within the object's parent
        Vec3 position{0};
        Quat rotation = Quat(1, 0, 0, 0);

        bool operator==(const Pose&) const = default;
    };
    Pose PoseOfObject() const;
    void SetPose(const Pose& pose);

    Pose before, after, shown;  // of the last step
    Placement place;            // of the object when it was last read or written
    b2Vec2 position{0, 0};      // of the body then
    float angle = 0;
};

struct JointRecord2D {
    explicit JointRecord2D(SpringJoint2D& owner);
    ~JointRecord2D();

    // Ties as the owner's fields say.
    void Apply();

    SpringJoint2D& owner;
    Physics2D::Machinery& machinery;
    Ref<Body2D> body;
    Ref<Body2D> connectedBody;
    b2DistanceJoint* joint = nullptr;

private:
    void Tie();
    void Untie();
};

struct Physics2D::Machinery : b2ContactFilter, b2ContactListener, b2DestructionListener {
    Machinery();
    void Step(float seconds);

    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold*) override;
    void SayGoodbye(b2Joint* joint) override;
    void SayGoodbye(b2Fixture*) override {}

    b2World world{{0, 0}};
    std::vector<BodyRecord2D*> bodies;  // those on higher objects first
    std::vector<JointRecord2D*> joints;
    std::array<std::uint32_t, 32> layerMasks;  // whom each layer meets
    Touches touches;
    std::uint32_t participants = 0;
};

}

#pragma once
#include "engine/base/Math.h"
#include "engine/object/Behaviour.h"
#include "engine/object/World.h"

// Objects move by the laws of physics through components: a Body2D moves its object, colliders give it a shape, springs
// tie it to others. What their fields, and the layer and transform of their objects, say holds from the next step on;
// queries see it at once.
namespace Engine {

class Body2D;
class Collider2D;
struct BodyRecord2D;
struct ColliderRecord2D;
struct JointRecord2D;
struct Outline2D;
struct Placement;
struct Ray;

struct Contact2D {
    Ref<Collider2D> own;
    Ref<Collider2D> other;
    Vec2 relativeVelocity{0};
};

// What a component can be told of: on the collider's own object, and on the one that holds the body. Once for each
// unbroken touch, after the step, exits first: a handler may change anything. An exit from something that is being
// destroyed still comes in time to ask that for its object and tag.
struct ICollision2D {
    virtual void OnCollisionEnter(const Contact2D& contact) = 0;
    virtual void OnCollisionExit(const Contact2D&) {}
};
struct ITrigger2D {
    virtual void OnTriggerEnter(const Contact2D& contact) = 0;
    virtual void OnTriggerExit(const Contact2D&) {}
};

// Belongs to the nearest body on or above its object; without one it never moves by itself. Switched off and on again
// it touches everything anew, but not when its size or its body's kind changes.
class Collider2D : public Behaviour {
public:
    bool isTrigger = false;
    float friction = 0.4f;
    float bounciness = 0;
    Vec2 offset{0};

    Ref<Body2D> Body() const;

    // As of the last step.
    bool IsTouching(const Collider2D& other) const;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnNewParent() override;
    void OnDestroy() override;

private:
    friend class Body2D;
    friend class Physics2D;
    friend struct BodyRecord2D;

    // Its outline when the object is placed there.
    virtual Outline2D Outline(const Placement& place) const = 0;

    std::shared_ptr<BodyRecord2D> body;        // while it is enabled
    std::shared_ptr<ColliderRecord2D> record;  // while it takes part

    REFLECT(Collider2D, Behaviour, isTrigger, friction, bounciness, offset)
};

class CircleCollider2D : public Collider2D {
public:
    float radius = 0.5f;

private:
    Outline2D Outline(const Placement& place) const override;
    REFLECT(CircleCollider2D, Collider2D, radius)
};

class BoxCollider2D : public Collider2D {
public:
    Vec2 size{1};

private:
    Outline2D Outline(const Placement& place) const override;
    REFLECT(BoxCollider2D, Collider2D, size)
};

// Lets its object move by the laws of physics, and with it all colliders on and below the object. It never falls
// asleep. To put it elsewhere, write the object's transform: contacts on the way don't count.
class Body2D : public Behaviour {
public:
    // A kinematic one moves only by its own velocity and pushes others. A static one does not move at all.
    MEMBER_ENUM(Kind, int, Dynamic, Kinematic, Static)
    MEMBER_ENUM(Freeze, int, Nothing = 0, X = 1, Y = 2, Position = 3, Rotation = 4, All = 7)

    Kind BodyKind() const { return kind; }
    void SetKind(Kind kind);
    void SetFreeze(Freeze freeze);
    void SetMass(float mass);
    float Mass() const { return mass; }
    void SetGravityScale(float scale);  // below 0 it rises
    float GravityScale() const { return gravityScale; }
    void SetDamping(float linear, float angular);

    // Off: it neither moves nor meets anything, and its springs rest.
    bool IsSimulated() const { return isSimulated; }
    void SetSimulated(bool simulated);

    Vec2 Velocity() const;
    void SetVelocity(Vec2 velocity);
    float AngularVelocity() const;  // degrees a second
    void SetAngularVelocity(float velocity);
    void AddImpulse(Vec2 impulse);
    void SetTorque(float torque);  // from now on

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnNewParent() override;
    void OnDestroy() override;

private:
    friend class Collider2D;
    friend struct BodyRecord2D;
    friend struct JointRecord2D;

    bool CanMove() const { return kind != Kind::Static && freeze != Freeze::All; }

    // Made when it is first needed, which may be before the object wakes.
    BodyRecord2D& Record();

    Kind kind = Kind::Dynamic;
    Freeze freeze = Freeze::Nothing;
    float mass = 1;
    float gravityScale = 1;
    float damping = 0;
    float angularDamping = 0.05f;
    bool isSimulated = true;
    std::shared_ptr<BodyRecord2D> record;

    REFLECT(Body2D, Behaviour, kind, freeze, mass, gravityScale, damping, angularDamping, isSimulated)
};

// Ties its object's body to another one, which may still bump into it.
class SpringJoint2D : public Behaviour {
public:
    Ref<Body2D> connectedBody;
    float distance = 1;
    float frequency = 1;
    float dampingRatio = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend struct JointRecord2D;
    std::shared_ptr<JointRecord2D> record;

    REFLECT(SpringJoint2D, Behaviour, Optional(connectedBody), distance, frequency, dampingRatio)
};

struct Hit2D {
    Ref<Collider2D> collider;
    Vec2 point{0};
    Vec2 normal{0};
    float distance = 0;
    Vec2 center{0};  // of the circle when it touches
};

class Physics2D : public Service {
public:
    static constexpr std::uint32_t ALL_LAYERS = 0xffffffff;

    Physics2D();
    ~Physics2D() override;
    static Physics2D& I() { return World::I().Get<Physics2D>(); }

    Vec2 gravity{0, -9.81f};

    // Before each step: all take 1/60 s, but for an empty one in a frame that has no other.
    Event<float> onStep;

    // Whether colliders of these layers meet. All do at first.
    void SetLayersMeet(int a, int b, bool meet);

    // Nearest first, triggers too. `ignored` is usually the body that asks.
    std::vector<Hit2D> CircleCast(Vec2 origin, float radius, Vec2 direction, float distance,
                                  std::uint32_t layerMask = ALL_LAYERS, Ref<Body2D> ignored = nullptr) const;
    std::vector<Hit2D> RayCast(Vec2 origin, Vec2 direction, float distance, std::uint32_t layerMask = ALL_LAYERS) const;

    // All colliders there, what lies in front first.
    std::vector<Ref<Collider2D>> OverlapPoint(Vec2 point, std::uint32_t layerMask = ALL_LAYERS) const;
    std::vector<Ref<Collider2D>> OverlapCircle(Vec2 center, float radius, std::uint32_t layerMask = ALL_LAYERS) const;

    // What a camera sees along a ray that crosses the flat world.
    std::vector<Ref<Collider2D>> OverlapRay(const Ray& ray, std::uint32_t layerMask = ALL_LAYERS) const;

    // How long Box2D itself took for the last step: what everything around it is measured against.
    float SecondsInBox2D() const;

    struct Machinery;

private:
    friend class Collider2D;
    friend struct BodyRecord2D;
    friend struct JointRecord2D;

    void PlayFrame();
    void Step(float seconds);

    template<class Call>
    void ForEachOutline(std::uint32_t layerMask, Call call) const;
    template<class Test>
    std::vector<Ref<Collider2D>> Overlap(std::uint32_t layerMask, Test test) const;

    std::unique_ptr<Machinery> machinery;
    float dueSteps = 0;
};

}

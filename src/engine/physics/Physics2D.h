#pragma once
#include "engine/Behaviour.h"
#include "engine/Math.h"
#include "engine/World.h"

namespace Engine {

class Body2D;
class Collider2D;

struct Contact2D {
    Ref<Collider2D> own;
    Ref<Collider2D> other;
    Vec2 relativeVelocity{0};
};

// What a component can be told of: on the collider's own object, and on the one that holds the body. Once for each
// unbroken touch, after the step, exits first: a handler may change anything.
struct ICollision2D {
    virtual void OnCollisionEnter(const Contact2D& contact) = 0;
    virtual void OnCollisionExit(const Contact2D&) {}
};
struct ITrigger2D {
    virtual void OnTriggerEnter(const Contact2D& contact) = 0;
    virtual void OnTriggerExit(const Contact2D&) {}
};

// A collider without a body above it never moves by itself. One whose object is moved takes the new place at once.
class Collider2D : public Behaviour {
public:
    bool isTrigger = false;
    float friction = 0.4f;
    float bounciness = 0;
    Vec2 offset{0};

    Ref<Body2D> Body() const;
    bool IsTouching(const Collider2D& other) const;

    // To be called after a change of the fields, the layer or the object's scale. Raises no notices of its own.
    void Changed();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend class Physics2D;
    std::shared_ptr<struct ColliderRecord2D> record;

    REFLECT(Collider2D, Behaviour, isTrigger, friction, bounciness, offset)
};

class CircleCollider2D : public Collider2D {
public:
    float radius = 0.5f;
    REFLECT(CircleCollider2D, Collider2D, radius)
};

class BoxCollider2D : public Collider2D {
public:
    Vec2 size{1};
    REFLECT(BoxCollider2D, Collider2D, size)
};

class PolygonCollider2D : public Collider2D {
public:
    std::vector<Vec2> points;  // convex, at most eight
    REFLECT(PolygonCollider2D, Collider2D, points)
};

// Lets its object move by the laws of physics, and with it all colliders on and below the object.
class Body2D : public Behaviour {
public:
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
    void AddForce(Vec2 force);
    void AddImpulse(Vec2 impulse);
    void SetTorque(float torque);  // from now on

    void Sleep();
    void WakeUp();

    // To a place in the world; contacts on the way don't count. Writing the object's transform does the same.
    void MoveTo(Vec2 position, float degrees);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend class Physics2D;
    Kind kind = Kind::Dynamic;
    Freeze freeze = Freeze::Nothing;
    float mass = 1;
    float gravityScale = 1;
    float damping = 0;
    float angularDamping = 0.05f;
    bool isSimulated = true;
    std::shared_ptr<struct BodyRecord2D> record;

    REFLECT(Body2D, Behaviour, kind, freeze, mass, gravityScale, damping, angularDamping, isSimulated)
};

// Ties its object's body to another one, which may still bump into it.
class SpringJoint2D : public Behaviour {
public:
    Ref<Body2D> connectedBody;
    float distance = 1;
    float frequency = 1;
    float dampingRatio = 0;

    void Changed();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend class Physics2D;
    std::shared_ptr<struct JointRecord2D> record;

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

    // Before each step of at most 1/60 s; there is at least one a frame.
    Event<float> onStep;

    // Whether colliders of these layers meet. All do at first.
    void SetLayersMeet(int a, int b, bool meet);

    // Nearest first, triggers too. `ignored` is usually the body that asks.
    std::vector<Hit2D> CircleCast(Vec2 origin, float radius, Vec2 direction, float distance,
                                  std::uint32_t layerMask = ALL_LAYERS, Ref<Body2D> ignored = nullptr) const;
    std::vector<Hit2D> RayCast(Vec2 origin, Vec2 direction, float distance, std::uint32_t layerMask = ALL_LAYERS) const;

    // All colliders there, also where a transform was written in this frame.
    std::vector<Ref<Collider2D>> OverlapPoint(Vec2 point, std::uint32_t layerMask = ALL_LAYERS) const;
    std::vector<Ref<Collider2D>> OverlapCircle(Vec2 center, float radius, std::uint32_t layerMask = ALL_LAYERS) const;
    std::vector<Ref<Collider2D>> OverlapBox(Vec2 center, Vec2 size, float degrees,
                                            std::uint32_t layerMask = ALL_LAYERS) const;

    struct Machinery;

private:
    std::unique_ptr<Machinery> machinery;
};

}

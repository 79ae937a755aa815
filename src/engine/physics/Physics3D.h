#pragma once
#include "engine/base/Math.h"
#include "engine/object/Behaviour.h"
#include "engine/object/World.h"

// As in the flat world: what the fields of the components, and the layer and transform of their objects, say holds from
// the next step on; rays see it at once.
namespace Engine {

class Body3D;
class Collider3D;
struct BodyRecord3D;
struct ColliderRecord3D;
struct Outline3D;
struct Placement;
struct Ray;

struct Contact3D {
    Ref<Collider3D> own;
    Ref<Collider3D> other;
};

struct ICollision3D {
    virtual void OnCollisionEnter(const Contact3D& contact) = 0;
    virtual void OnCollisionExit(const Contact3D&) {}
};
struct ITrigger3D {
    virtual void OnTriggerEnter(const Contact3D& contact) = 0;
    virtual void OnTriggerExit(const Contact3D&) {}
};

// Touches reach its object as they reach the UI: through IPointerClick and the others.
class Collider3D : public Behaviour {
public:
    bool isTrigger = false;
    float friction = 0.6f;
    float bounciness = 0;
    Vec3 center{0};

    Ref<Body3D> Body() const;
    Rect3 Bounds() const;  // in the world

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnNewParent() override;
    void OnDestroy() override;

private:
    friend class Body3D;
    friend class Physics3D;
    friend struct BodyRecord3D;
    friend struct ColliderRecord3D;

    // Its outline when the object is placed there.
    virtual Outline3D Outline(const Placement& place) const = 0;

    std::shared_ptr<ColliderRecord3D> record;

    REFLECT(Collider3D, Behaviour, isTrigger, friction, bounciness, center)
};

class BoxCollider3D : public Collider3D {
public:
    Vec3 size{1};

private:
    Outline3D Outline(const Placement& place) const override;
    REFLECT(BoxCollider3D, Collider3D, size)
};

class SphereCollider3D : public Collider3D {
public:
    float radius = 0.5f;

private:
    Outline3D Outline(const Placement& place) const override;
    REFLECT(SphereCollider3D, Collider3D, radius)
};

// Lets its object move by the laws of physics, and with it all colliders on and below the object.
class Body3D : public Behaviour {
public:
    // A kinematic one moves only with its object, and pushes others.
    bool IsKinematic() const { return isKinematic; }
    void SetKinematic(bool kinematic) { isKinematic = kinematic; }
    void SetUsesGravity(bool uses) { usesGravity = uses; }
    void SetMass(float newMass) { mass = newMass; }
    void SetDamping(float linear, float angular);

    // 1 for each axis of the world that is free, 0 for a locked one.
    void SetFreedom(Vec3 position, Vec3 rotation);

    Vec3 Velocity() const;
    void SetVelocity(Vec3 velocity);
    Vec3 AngularVelocity() const;  // degrees a second
    void SetAngularVelocity(Vec3 velocity);
    void AddImpulse(Vec3 impulse);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend struct BodyRecord3D;

    bool isKinematic = false;
    bool usesGravity = true;
    float mass = 1;
    float damping = 0;
    float angularDamping = 0.05f;
    Vec3 freePosition{1};
    Vec3 freeRotation{1};
    std::shared_ptr<BodyRecord3D> record;

    REFLECT(Body3D, Behaviour, isKinematic, usesGravity, mass, damping, angularDamping, freePosition, freeRotation)
};

struct Hit3D {
    Ref<Collider3D> collider;
    Vec3 point{0};
    Vec3 normal{0};
    float distance = 0;
};

class Physics3D : public Service {
public:
    Physics3D();
    ~Physics3D() override;
    static Physics3D& I() { return World::I().Get<Physics3D>(); }

    Vec3 gravity{0, -9.81f, 0};

    // Nearest first.
    std::vector<Hit3D> RayCast(const Ray& ray, float distance, std::uint32_t layerMask = 0xffffffff) const;

    struct Machinery;

private:
    friend class Collider3D;
    friend struct BodyRecord3D;
    friend struct ColliderRecord3D;

    void Step(float seconds);

    std::unique_ptr<Machinery> machinery;
};

}

#pragma once
#include "engine/Behaviour.h"
#include "engine/draw/Camera.h"

namespace Engine {

class Collider3D;

struct Contact3D {
    Ref<Collider3D> own;
    Ref<Collider3D> other;
    Vec3 relativeVelocity{0};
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

    Rect3 Bounds() const;  // in the world
    void Changed();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend class Physics3D;
    std::shared_ptr<struct ColliderRecord3D> record;

    REFLECT(Collider3D, Behaviour, isTrigger, friction, bounciness, center)
};

class BoxCollider3D : public Collider3D {
public:
    Vec3 size{1};
    REFLECT(BoxCollider3D, Collider3D, size)
};

class SphereCollider3D : public Collider3D {
public:
    float radius = 0.5f;
    REFLECT(SphereCollider3D, Collider3D, radius)
};

class Body3D : public Behaviour {
public:
    bool IsKinematic() const { return isKinematic; }
    void SetKinematic(bool kinematic);
    void SetUsesGravity(bool uses);
    void SetMass(float mass);
    void SetDamping(float linear, float angular);

    // 1 for each axis that is free, 0 for a locked one.
    void SetFreedom(Vec3 position, Vec3 rotation);

    Vec3 Velocity() const;
    void SetVelocity(Vec3 velocity);
    Vec3 AngularVelocity() const;  // degrees a second
    void SetAngularVelocity(Vec3 velocity);
    void AddForce(Vec3 force);
    void AddImpulse(Vec3 impulse);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend class Physics3D;
    bool isKinematic = false;
    bool usesGravity = true;
    float mass = 1;
    float damping = 0;
    float angularDamping = 0.05f;
    Vec3 freePosition{1};
    Vec3 freeRotation{1};
    std::shared_ptr<struct BodyRecord3D> record;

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
    std::unique_ptr<Machinery> machinery;
};

}

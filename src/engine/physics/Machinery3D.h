#pragma once
#include <btBulletDynamicsCommon.h>
#include "engine/object/Transform.h"
#include "engine/physics/Outline3D.h"
#include "engine/physics/Physics3D.h"
#include "engine/physics/Touches.h"

// What stands between the components of the 3D physics and Bullet.
namespace Engine {

inline btVector3 ToBullet(Vec3 vector) { return {vector.x, vector.y, vector.z}; }
inline btTransform ToBullet(Vec3 place, const Quat& turn) {
    return btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToBullet(place));
}
inline Vec3 FromBullet(const btVector3& vector) { return {vector.x(), vector.y(), vector.z()}; }

std::unique_ptr<btCollisionShape> MakeShape(const Outline3D& outline);

// Who can meet whom in Bullet. Colliders only find out what they touch. What holds up a body is another body, whose
// shape is made from its solid colliders, or a solid collider that has none.
enum Group { BODY = 1, FINDER = 2, GROUND = 4 };

struct ColliderRecord3D : Participant {
    ColliderRecord3D(Collider3D& collider, Physics3D::Machinery& machinery);
    void Leave();
    void ReadObject();

    const Ref<Collider3D> collider;
    Ref<Body3D> body;
    btCollisionObject object;

private:
    void SetGroup(Group group);

    Physics3D::Machinery& machinery;
    std::unique_ptr<btCollisionShape> shape;
    Outline3D outline;  // without a place
    int group = 0;
};

struct BodyRecord3D {
    explicit BodyRecord3D(Body3D& owner);
    ~BodyRecord3D();

    // Before and after a step.
    void ReadObject();
    void WriteObject();

    btCompoundShape shape;
    btRigidBody body;

private:
    void SetSolids(std::vector<Outline3D> outlines);

    Body3D& owner;
    Physics3D::Machinery& machinery;
    std::vector<Outline3D> solids;  // as seen from the body
    std::vector<std::unique_ptr<btCollisionShape>> parts;
    Placement place;  // of the object when it was last read or written
};

struct Physics3D::Machinery {
    Machinery();
    void Step(float seconds);
    void FindTouches();

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};

    std::vector<ColliderRecord3D*> colliders;
    std::vector<BodyRecord3D*> bodies;  // those on higher objects first
    Touches touches;
    std::uint32_t participants = 0;
};

}

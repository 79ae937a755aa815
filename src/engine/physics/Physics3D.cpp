/*
 * Steps the 3D world and casts rays into it. Each step has the records read their objects, lets
 * Bullet move the bodies, writes them back, rebuilds the set of touches from Bullet's contact
 * manifolds and then tells components. Rays bypass Bullet and test outlines made from the objects'
 * present transforms.
 */
#include "engine/draw/Camera.h"
#include "engine/physics/Machinery3D.h"

namespace Engine {

// A frame takes at least one step, and none is longer than 1/60 s.
Physics3D::Physics3D() : machinery(std::make_unique<Machinery>()) {
    World::I().onPhysics.Add([this] {
        const float seconds = World::I().clock.Step();
        // A frame of 1/50 s is 1.2 steps long and becomes two of 0.01 s. The 0.01 keeps a frame
        // that is barely over 1/60 s from being split.
        const int steps = std::max(int(std::ceil(seconds * 60 - 0.01f)), 1);
        for (int i = 0; i < steps; ++i) machinery->Step(seconds / float(steps));
    });
}

Physics3D::~Physics3D() = default;

// They look at the objects themselves, which may have moved since the last step.
std::vector<Hit3D> Physics3D::RayCast(const Ray& ray, float distance, std::uint32_t layerMask) const {
    // `Meet` measures in lengths of the direction, so only with length 1 can its result be
    // compared with `distance`.
    const Ray straight{ray.origin, glm::normalize(ray.direction)};
    std::vector<Hit3D> hits;
    for (const ColliderRecord3D* record : machinery->colliders) {
        const Collider3D& collider = *record->collider;
        if (!(layerMask >> collider.Object().layer & 1)) continue;
        const auto impact = collider.Outline(collider.Object().Transform().WorldPlacement()).Meet(straight);
        if (!impact || impact->distance > distance) continue;
        const Hit3D hit{record->collider, straight.At(impact->distance), impact->normal, impact->distance};
        hits.insert(std::ranges::upper_bound(hits, hit.distance, {}, &Hit3D::distance), hit);
    }
    return hits;
}

// ---- A step

static void Notify3D(const Touches::Notice& notice) {
    const Ref<Collider3D> own = static_cast<ColliderRecord3D&>(notice.own).collider;
    const Ref<Collider3D> other = static_cast<ColliderRecord3D&>(notice.other).collider;
    TellComponents<ICollision3D, ITrigger3D>(notice, Contact3D{own, other});
}

// The livelier of two colliders says how they bounce, as in the flat world.
static btScalar Bounciness(const btCollisionObject* a, const btCollisionObject* b) {
    // 0 and 0.8 give 0.8, where Bullet's own rule, the product, would give 0.
    return std::max(a->getRestitution(), b->getRestitution());
}

Physics3D::Machinery::Machinery() {
    // This callback is global in Bullet and holds for every world in the program.
    gCalculateCombinedRestitutionCallback = &Bounciness;
    touches.notify = &Notify3D;
}

void Physics3D::Machinery::Step(float seconds) {
    for (ColliderRecord3D* collider : colliders) collider->ReadObject();
    for (BodyRecord3D* body : bodies) body->ReadObject();
    // With 0 as the limit of substeps, Bullet takes `seconds` as one step instead of cutting time
    // into its own fixed ones.
    world.stepSimulation(seconds, 0);
    for (BodyRecord3D* body : bodies) body->WriteObject();
    FindTouches();
    touches.Tell();
}

void Physics3D::Machinery::FindTouches() {
    touches.EndAll();
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        const btPersistentManifold& manifold = *dispatcher.getManifoldByIndexInternal(i);
        auto* a = static_cast<ColliderRecord3D*>(manifold.getBody0()->getUserPointer());
        auto* b = static_cast<ColliderRecord3D*>(manifold.getBody1()->getUserPointer());
        // A manifold can exist without contact points while only the bounding boxes overlap.
        // Colliders of one body don't touch each other, but two that have no body do.
        if (!manifold.getNumContacts() || !a || !b || (a->body && a->body == b->body)) continue;
        touches.Begin(*a, *b);
    }
}

}

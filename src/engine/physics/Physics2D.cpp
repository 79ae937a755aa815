/*
 * Advances the flat world and answers queries about it. A frame runs as many steps of fixed length
 * as are due; each calls `onStep`, has the body records read their objects, lets Box2D move the
 * bodies, writes them back and only then tells components of the touches that the contact
 * callbacks gathered. Those callbacks find colliders through the record behind each fixture.
 * Queries bypass Box2D and test outlines made from the objects' present transforms.
 */
#include "engine/draw/Camera.h"
#include "engine/physics/Machinery2D.h"

namespace Engine {

// How often Box2D improves its answer in a step.
static constexpr int VELOCITY_ROUNDS = 8;
static constexpr int POSITION_ROUNDS = 3;

static constexpr float STEP = 1 / 60.f;
static constexpr float ON_TIME = 0.01f;  // in steps

Physics2D::Physics2D() : machinery(std::make_unique<Machinery>()) {
    World::I().onPhysics.Add([this] { PlayFrame(); });
}

Physics2D::~Physics2D() = default;

// With steps as long as the frames, the same things would come to rest elsewhere on each device. So the last step may
// reach beyond the frame, and what is drawn lies between the last two. Without a step, too, it is noticed who touches
// whom.
void Physics2D::PlayFrame() {
    for (BodyRecord2D* body : machinery->bodies) body->EndShow();
    // At 144 frames a second each frame adds 0.42 steps. The first runs one step and leaves -0.58,
    // so things are shown 0.42 of the way through it; the second runs none, leaves -0.17 and shows
    // 0.83 of that same step.
    dueSteps += World::I().clock.Step() / STEP;
    // A frame of 1.005 steps runs one, not two, and the 0.005 stays due.
    const int steps = std::max(int(std::ceil(dueSteps - ON_TIME)), 0);
    dueSteps -= float(steps);
    for (int i = 0; i < steps; ++i) Step(STEP);
    if (steps == 0) Step(0);
    if (dueSteps < -ON_TIME)
        for (BodyRecord2D* body : machinery->bodies) body->Show(1 + dueSteps);
}

void Physics2D::Step(float seconds) {
    // Handlers come first, so a change they make to `gravity` counts in this very step.
    onStep(seconds);
    machinery->world.SetGravity(ToBox2D(gravity));
    machinery->Step(seconds);
}

void Physics2D::SetLayersMeet(int a, int b, bool meet) {
    // Both masks change, because `ShouldCollide` looks only at that of its first fixture,
    // whichever of the two that is. Layers must lie in 0 to 31.
    for (const auto [one, other] : {std::pair(a, b), std::pair(b, a)}) {
        const std::uint32_t bit = 1u << other;
        std::uint32_t& mask = machinery->layerMasks[one];
        mask = meet ? mask | bit : mask & ~bit;
    }
    for (b2Body* body = machinery->world.GetBodyList(); body; body = body->GetNext()) {
        for (b2Fixture* fixture = body->GetFixtureList(); fixture; fixture = fixture->GetNext()) fixture->Refilter();
        body->SetTransform(body->GetPosition(), body->GetAngle());  // or Box2D would look for new contacts too late
    }
}

float Physics2D::SecondsInBox2D() const { return machinery->world.GetProfile().step / 1000; }

// ---- A step

static void Notify(const Touches::Notice& notice) {
    const Ref<Collider2D> own = static_cast<ColliderRecord2D&>(notice.own).collider;
    const Ref<Collider2D> other = static_cast<ColliderRecord2D&>(notice.other).collider;
    TellComponents<ICollision2D, ITrigger2D>(notice, Contact2D{own, other, notice.relativeVelocity});
}

Physics2D::Machinery::Machinery() {
    layerMasks.fill(ALL_LAYERS);
    world.SetAllowSleeping(false);
    world.SetContinuousPhysics(false);
    world.SetContactFilter(this);
    world.SetContactListener(this);
    world.SetDestructionListener(this);
    touches.notify = &Notify;
}

void Physics2D::Machinery::Step(float seconds) {
    ParentPlaces before, after;
    for (BodyRecord2D* body : bodies) body->ReadObject(before);
    for (JointRecord2D* joint : joints) joint->Apply();
    // An empty step keeps the poses of the last real one, which `Show` still needs in a frame
    // without a step.
    if (seconds > 0)
        for (BodyRecord2D* body : bodies) body->BeginStep();
    world.Step(seconds, VELOCITY_ROUNDS, POSITION_ROUNDS);
    for (BodyRecord2D* body : bodies) body->WriteObject(after);
    // Comes last, since a handler may destroy bodies that the loops above go through.
    touches.Tell();
}

bool Physics2D::Machinery::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    return layerMasks[RecordOf(*a).layer] >> RecordOf(*b).layer & 1;
}

void Physics2D::Machinery::BeginContact(b2Contact* contact) {
    const b2Fixture* a = contact->GetFixtureA();
    const b2Fixture* b = contact->GetFixtureB();
    // Box2D reports a new contact before it solves it, so this is how fast b moved as seen from a
    // before the impact.
    const b2Vec2 velocity = b->GetBody()->GetLinearVelocity() - a->GetBody()->GetLinearVelocity();
    touches.Begin(RecordOf(*a), RecordOf(*b), FromBox2D(velocity));
}

void Physics2D::Machinery::EndContact(b2Contact* contact) {
    // Box2D also calls this when a touching fixture is destroyed, so a record must outlive its
    // fixture.
    touches.End(RecordOf(*contact->GetFixtureA()), RecordOf(*contact->GetFixtureB()));
}

// Triggers are solid for Box2D until here. Its own ones would take it many times as long.
void Physics2D::Machinery::PreSolve(b2Contact* contact, const b2Manifold*) {
    // Box2D enables a contact again at each update, so this has to happen in every step. The
    // contact still counts as touching, so its begin and end are reported all the same.
    if (RecordOf(*contact->GetFixtureA()).isTrigger || RecordOf(*contact->GetFixtureB()).isTrigger)
        contact->SetEnabled(false);
}

// Its body has gone.
void Physics2D::Machinery::SayGoodbye(b2Joint* joint) {
    // Box2D deletes a destroyed body's joints itself; without this the record would keep a
    // dangling pointer.
    reinterpret_cast<JointRecord2D*>(joint->GetUserData().pointer)->joint = nullptr;
}

// ---- Queries
//
// They look at the objects themselves, which may have moved since the last step. There are a few hundred at most.

template<class Call>
void Physics2D::ForEachOutline(std::uint32_t layerMask, Call call) const {
    for (const BodyRecord2D* body : machinery->bodies) {
        if (!body->body->IsEnabled()) continue;
        for (Collider2D* collider : body->colliders) {
            if (!(layerMask >> collider->Object().layer & 1)) continue;
            const Placement place = collider->Object().Transform().WorldPlacement();
            call(*collider, collider->Outline(place), place.position.z);
        }
    }
}

std::vector<Hit2D> Physics2D::CircleCast(Vec2 origin, float radius, Vec2 direction, float distance,
                                         std::uint32_t layerMask, Ref<Body2D> ignored) const {
    const Vec2 along = glm::normalize(direction);
    std::vector<Hit2D> hits;
    ForEachOutline(layerMask, [&](Collider2D& collider, const Outline2D& outline, float) {
        const auto impact = outline.Meet(origin, along, radius);
        if (!impact || impact->distance > distance || (ignored && collider.Body() == ignored)) return;
        const Vec2 center = origin + along * impact->distance;
        // A circle of radius 0.5 that moves right from x = 0 to a side at x = 3 stops with its
        // center at 2.5; the normal (-1, 0) then leads to the point at 3.
        const Hit2D hit{collider, center - impact->normal * radius, impact->normal, impact->distance, center};
        hits.insert(std::ranges::upper_bound(hits, hit.distance, {}, &Hit2D::distance), hit);
    });
    return hits;
}

std::vector<Hit2D> Physics2D::RayCast(Vec2 origin, Vec2 direction, float distance, std::uint32_t layerMask) const {
    return CircleCast(origin, 0, direction, distance, layerMask);
}

template<class Test>
std::vector<Ref<Collider2D>> Physics2D::Overlap(std::uint32_t layerMask, Test test) const {
    std::vector<Ref<Collider2D>> found;
    std::vector<float> depths;
    ForEachOutline(layerMask, [&](Collider2D& collider, const Outline2D& outline, float depth) {
        if (!test(outline, depth)) return;
        const auto place = std::ranges::upper_bound(depths, depth);
        // Both lists share their indices. `place` points into `depths`, so it must be used here
        // before the next insert invalidates it.
        found.insert(found.begin() + (place - depths.begin()), collider);
        depths.insert(place, depth);
    });
    return found;
}

std::vector<Ref<Collider2D>> Physics2D::OverlapPoint(Vec2 point, std::uint32_t layerMask) const {
    return OverlapCircle(point, 0, layerMask);
}

std::vector<Ref<Collider2D>> Physics2D::OverlapCircle(Vec2 center, float radius, std::uint32_t layerMask) const {
    return Overlap(layerMask, [&](const Outline2D& outline, float) { return outline.DistanceTo(center) <= radius; });
}

std::vector<Ref<Collider2D>> Physics2D::OverlapRay(const Ray& ray, std::uint32_t layerMask) const {
    return Overlap(layerMask, [&](const Outline2D& outline, float depth) {
        // Each collider lies flat at its own depth, so the ray is followed to that plane: from z =
        // -10 with `direction.z` 0.8 it reaches depth 0 after 12.5. A ray parallel to the planes
        // has no such distance, so `direction.z` must not be 0.
        const float distance = (depth - ray.origin.z) / ray.direction.z;
        return distance >= 0 && outline.DistanceTo(ray.At(distance)) == 0;
    });
}

}

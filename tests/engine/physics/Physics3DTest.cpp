/*
 * Checks rays, movement and contact notices of 3D physics in a small test world. The fixture adds
 * spheres and boxes, with or without a body, and gives each a witness that appends its notices to
 * one static string. Story() runs frames and hands that string over, emptied for the next call.
 * The numbers rest on default spheres having a radius of 0.5, so two of them touch at a distance
 * of 1.
 */
#include "TestWorld.h"
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "engine/physics/Physics3D.h"

using namespace Engine;

namespace {

// Writes down what its object is told, as in "a+b" and, for triggers, "a+bt".
class ContactWitness3D : public Behaviour, public ICollision3D, public ITrigger3D {
public:
    inline static std::string story;

    void OnCollisionEnter(const Contact3D& contact) override { Note(contact, "+", ""); }
    void OnCollisionExit(const Contact3D& contact) override { Note(contact, "-", ""); }
    void OnTriggerEnter(const Contact3D& contact) override { Note(contact, "+", "t"); }
    void OnTriggerExit(const Contact3D& contact) override { Note(contact, "-", "t"); }

private:
    void Note(const Contact3D& contact, const std::string& sign, const std::string& kind) {
        story += (story.empty() ? "" : " ") + Object().name + sign + contact.other->Object().tag + kind;
    }
    REFLECT(ContactWitness3D, Behaviour)
};

class Physics3DTest : public TestWorld {
protected:
    // The story is static and would otherwise still hold what the last test left unread.
    Physics3DTest() { ContactWitness3D::story.clear(); }

    template<class Shape>
    Shape& Add(const std::string& name, Vec3 place) {
        GameObject& object = scene.AddChild(name);
        object.tag = name;
        object.Transform().position = place;
        object.AddComponent<ContactWitness3D>();
        return object.AddComponent<Shape>();
    }

    // A sphere with a body that keeps its place until a test sets it moving or turns gravity on.
    Body3D& AddBody(const std::string& name, Vec3 place) {
        auto& body = Add<SphereCollider3D>(name, place).Object().template AddComponent<Body3D>();
        body.SetUsesGravity(false);
        return body;
    }

    std::string Story(int frames = 1) {
        Frames(frames);
        // Emptied after reading and not before the frames, so notices given between two calls
        // belong to the second one.
        return std::exchange(ContactWitness3D::story, {});
    }

    static Vec3 PlaceOf(const Component& component) { return component.Object().Transform().WorldPosition(); }
};

// No frame is run here: objects are moved, turned and scaled after their colliders were added, and
// rays must meet them as they are now.
TEST_F(Physics3DTest, RaysMeetWhatIsThereNowNearestFirst) {
    auto& ball = Add<SphereCollider3D>("ball", {0, 0, 5});
    auto& box = Add<BoxCollider3D>("box", {0, 0, 0});
    box.size = {2, 4, 2};
    box.Object().Transform().position = {0, 0, 10};
    box.Object().Transform().rotation = FromEuler({0, 45, 0});
    box.Object().layer = 3;
    // The largest scale counts for a sphere, on all axes: its radius becomes 1.5, and the ray
    // meets it at z = 3.5.
    ball.Object().Transform().scale = {1, 3, 1};
    const float infinity = std::numeric_limits<float>::infinity();
    // Turned by 45 degrees, the box points an edge at the ray. Half the diagonal of its 2 by 2
    // base is the root of 2.
    const float edge = 10 - std::sqrt(2.f);

    // Distances are in world units even if the direction isn't of length one: with direction 7 and
    // limit 4 the ball at 3.5 is still met. At height 1.9 a ray passes over the ball but under the
    // box's top at 2. At x = 1.3 the box's slanted side lies 1.3 farther away than its edge. A ray
    // that starts inside the ball doesn't report it.
    const struct {
        Ray ray;
        float distance;
        std::uint32_t layers;
        std::vector<float> hits;
    } cases[] = {
        {{{0, 0, 0}, {0, 0, 1}}, infinity, ~0u, {3.5f, edge}},
        {{{0, 0, 0}, {0, 0, 7}}, 4, ~0u, {3.5f}},
        {{{0, 0, 0}, {0, 0, 1}}, infinity, 1 << 3, {edge}},
        {{{0, 0, 0}, {0, 0, -1}}, infinity, ~0u, {}},
        {{{0, 1.9f, 0}, {0, 0, 1}}, infinity, ~0u, {edge}},
        {{{0, 2.1f, 0}, {0, 0, 1}}, infinity, ~0u, {}},
        {{{1.3f, 0, 0}, {0, 0, 1}}, infinity, ~0u, {5 - std::sqrt(1.5f * 1.5f - 1.3f * 1.3f), edge + 1.3f}},
        {{{0, 0, 5}, {0, 0, 1}}, infinity, ~0u, {edge - 5}},  // from inside the ball
    };
    for (const auto& [ray, distance, layers, expected] : cases) {
        const auto hits = Physics3D::I().RayCast(ray, distance, layers);
        // Stops the test on a wrong count, as the loop below indexes both lists together.
        ASSERT_EQ(hits.size(), expected.size());
        for (std::size_t i = 0; i < hits.size(); ++i) {
            EXPECT_NEAR(hits[i].distance, expected[i], 1e-4f);
            EXPECT_NEAR(hits[i].point.z, ray.origin.z + expected[i], 1e-4f);
            // The rays that hit travel towards larger z, so the normals must point back at them.
            EXPECT_LT(hits[i].normal.z, 0);
        }
    }
    EXPECT_NEAR(box.Bounds().min.x, -std::sqrt(2.f), 1e-4f);
    EXPECT_NEAR(box.Bounds().max.y, 2, 1e-4f);
    EXPECT_EQ(ball.Bounds().Size(), Vec3(3));
}

TEST_F(Physics3DTest, BodiesFallRestAndBounce) {
    Add<BoxCollider3D>("floor", {0, -1, 0}).size = {20, 2, 20};
    const auto drop = [&](float bounciness) {
        Body3D& body = AddBody("ball", {0, 2, 0});
        body.SetUsesGravity(true);
        body.Object().GetComponent<SphereCollider3D>()->bounciness = bounciness;
        // At a gravity of 9.81, falling the 1.5 to the floor takes about 33 frames. At frame 40 a
        // dull ball lies still, while one of bounciness 0.5 is on its way up.
        Frames(40);
        const float speed = body.Velocity().y;
        Frames(200);
        // The floor's top is at 0, so the centre comes to rest one radius above it, after bouncing
        // as well.
        EXPECT_NEAR(PlaceOf(body).y, 0.5f, 0.05f);
        body.Object().DestroyNow();
        return speed;
    };
    EXPECT_NEAR(drop(0), 0, 0.1f);
    EXPECT_GT(drop(0.5f), 1);

    Body3D& kinematic = AddBody("ball", {0, 2, 0});
    kinematic.SetUsesGravity(true);
    // A kinematic body ignores gravity even when it is switched on.
    kinematic.SetKinematic(true);
    Frames(10);
    EXPECT_EQ(PlaceOf(kinematic), Vec3(0, 2, 0));
}

TEST_F(Physics3DTest, ForcesMoveBodiesAlongTheirFreeAxes) {
    Body3D& body = AddBody("ball", {0, 0, 0});
    body.SetMass(2);
    body.SetDamping(0, 0);
    // The first vector frees the axes of movement and the second those of turning. The impulse
    // would give (4, 4, 2) / 2 = (2, 2, 1), but y is held, so one second leads to (2, 0, 1).
    body.SetFreedom({1, 0, 1}, {0, 0, 0});
    Frames(1);
    body.AddImpulse({4, 4, 2});
    body.SetAngularVelocity({0, 90, 0});
    Frames(60);
    EXPECT_NEAR(glm::distance(PlaceOf(body), Vec3(2, 0, 1)), 0, 1e-3f);
    EXPECT_EQ(body.Object().Transform().EulerAngles(), Vec3(0));
    EXPECT_NEAR(glm::distance(body.Velocity(), Vec3(2, 0, 1)), 0, 1e-4f);

    // The other way round: no movement, and turning about y only. Of the two spins set next, just
    // the one of 90 degrees a second about y remains.
    body.SetFreedom({0, 0, 0}, {0, 1, 0});
    body.SetAngularVelocity({90, 90, 0});
    Frames(60);
    EXPECT_NEAR(body.Object().Transform().EulerAngles().y, 90, 0.1f);
}

// One glides in and stops where it meets another that has landed.
TEST_F(Physics3DTest, BodiesHearOfEachOtherOnce) {
    Body3D& landed = AddBody("landed", {0, 0, 0});
    landed.SetKinematic(true);
    Body3D& gliding = AddBody("gliding", {0, 3, 0});
    gliding.SetVelocity({0, -5, 0});
    // From y = 3 the centres come within 1 after 0.4 s. The contact lasts through the remaining
    // frames but is told only once.
    EXPECT_EQ(Story(60), "landed+gliding gliding+landed");
    EXPECT_NEAR(PlaceOf(gliding).y, 1, 0.1f);

    gliding.SetVelocity({0, 5, 0});
    EXPECT_EQ(Story(10), "landed-gliding gliding-landed");
}

TEST_F(Physics3DTest, TouchIsToldOnceUntilItIsInterrupted) {
    // This one has no body. The contact depends on the body of b alone, so removing that later
    // ends the touch for both sides.
    SphereCollider3D& a = Add<SphereCollider3D>("a", {0, 0, 0});
    a.isTrigger = true;
    Body3D& body = AddBody("b", {0.5f, 0, 0});
    const Ref<SphereCollider3D> b = body.Object().GetComponent<SphereCollider3D>();
    const struct {
        const char* name;
        std::function<void()> change;
        const char* told;
    } changes[] = {
        {"the first step", [] {}, "a+bt b+at"},
        {"nothing", [] {}, ""},
        {"larger", [&] { b->radius = 0.7f; }, ""},
        {"kinematic", [&] { body.SetKinematic(true); }, ""},
        {"off and on", [&] { b->SetEnabled(false), b->SetEnabled(true); }, "a-bt a+bt b+at"},
        {"away", [&] { body.Object().Transform().position.x = 5; }, "a-bt b-at"},
        {"back", [&] { body.Object().Transform().position.x = 0; }, "a+bt b+at"},
        {"without a body", [&] { body.RemoveFromObject(); }, "a-bt b-at"},
        {"destroyed", [&] { b->Object().Destroy(); }, ""},
    };
    for (const auto& [name, change, told] : changes) {
        SCOPED_TRACE(name);
        change();
        EXPECT_EQ(Story(), told);
    }
}

// A crowd figure has its own ball, and one for its bubble on an object below.
TEST_F(Physics3DTest, BodyHasAllCollidersBelowIt) {
    Add<BoxCollider3D>("floor", {0, -1, 0}).size = {20, 2, 20};
    Body3D& body = AddBody("figure", {0, 3, 0});
    body.SetUsesGravity(true);
    // Held upright, so the bubble stays straight below and carries the figure.
    body.SetFreedom({1, 1, 1}, {0, 0, 0});
    GameObject& bubble = body.Object().AddChild("bubble");
    bubble.AddComponent<SphereCollider3D>();
    bubble.Transform().position = {0, -1, 0};
    Frames(200);
    // The bubble's centre rests at 0.5 and the figure is 1 above it.
    EXPECT_NEAR(PlaceOf(body).y, 1.5f, 0.05f);
    bubble.SetParent(scene, Keep::WorldPlacement);
    // Without the body above it the bubble stays where it is put. Left under the figure, it would
    // still hold it up.
    bubble.Transform().position = {5, 0, 0};
    Frames(200);
    EXPECT_NEAR(PlaceOf(body).y, 0.5f, 0.05f);
}

}

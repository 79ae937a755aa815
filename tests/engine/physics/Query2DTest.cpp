/*
 * Asks 2D physics what lies at a point, in a circle, along a ray or in the way of a moving circle,
 * and checks names, order and distances. The scene tests run no frames, so answers must come from
 * the objects' present values. NamesOf() turns the different kinds of result into one string whose
 * order counts. The last test needs no world and compares an outline's computed impact with one
 * found by small steps.
 */
#include "TestWorld.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "engine/physics/Outline2D.h"
#include "engine/physics/Physics2D.h"

using namespace Engine;

namespace {

class Query2DTest : public TestWorld {
protected:
    template<class Shape>
    Shape& Add(const std::string& name, Vec3 place, int layer = 0) {
        GameObject& object = scene.AddChild(name);
        object.layer = layer;
        object.Transform().position = place;
        return object.AddComponent<Shape>();
    }

    // Takes hits as well as plain colliders and keeps their order, so one comparison checks both
    // what was found and in which sequence.
    template<class Found>
    static std::string NamesOf(const std::vector<Found>& all) {
        std::string names;
        for (const auto& found : all) {
            const Collider2D& collider = [&]() -> const Collider2D& {
                if constexpr (std::is_same_v<Found, Hit2D>) return *found.collider;
                else return *found;
            }();
            names += (names.empty() ? "" : " ") + collider.Object().name;
        }
        return names;
    }
};

TEST_F(Query2DTest, OverlapsSeeWhatIsThereNow) {
    Physics2D& physics = Physics2D::I();
    auto& ball = Add<CircleCollider2D>("ball", {0, 0, 0});
    auto& box = Add<BoxCollider2D>("box", {0, 0, -1}, 3);
    ball.isTrigger = true;
    ball.Object().Transform().position = {-1000, 3, 0};
    box.Object().Transform().position = {-1000, 4, -1};
    box.size = {2, 1};
    EXPECT_EQ(NamesOf(physics.OverlapPoint({0, 0})), "");
    EXPECT_EQ(NamesOf(physics.OverlapPoint({-1000, 3})), "ball");
    // The point lies exactly on the ball's top and on the box's lower side, and edges count. The
    // box, at z = -1, comes before the ball at z = 0.
    EXPECT_EQ(NamesOf(physics.OverlapPoint({-1000, 3.5f})), "box ball");
    EXPECT_EQ(NamesOf(physics.OverlapPoint({-1000, 3.5f}, 1 << 0)), "ball");

    // The ball's lowest point is at 2.5, which is 0.5 from the circle's centre. The box begins at
    // 3.5, which is 1.5 away.
    EXPECT_EQ(NamesOf(physics.OverlapCircle({-1000, 2}, 0.49f)), "");
    EXPECT_EQ(NamesOf(physics.OverlapCircle({-1000, 2}, 0.51f)), "ball");
    EXPECT_EQ(NamesOf(physics.OverlapCircle({-1000, 2}, 1.51f)), "box ball");
    // Doubled, the ball reaches down to y = 2, again 0.5 from the new centre at 1.5.
    ball.Object().Transform().scale = Vec3(2);
    EXPECT_EQ(NamesOf(physics.OverlapCircle({-1000, 1.5f}, 0.49f)), "");
    EXPECT_EQ(NamesOf(physics.OverlapCircle({-1000, 1.5f}, 0.51f)), "ball");
    ball.Object().Transform().scale = Vec3(1);

    box.SetEnabled(false);
    EXPECT_EQ(NamesOf(physics.OverlapPoint({-1000, 3.5f})), "ball");
    // A body that isn't simulated hides its colliders from queries too.
    ball.Object().AddComponent<Body2D>().SetSimulated(false);
    EXPECT_EQ(NamesOf(physics.OverlapPoint({-1000, 3.5f})), "");
}

TEST_F(Query2DTest, RaysFromACameraMeetTheFrontFirst) {
    Add<CircleCollider2D>("far", {2, 0, 20});
    Add<CircleCollider2D>("near", {1, 0, 10});
    Add<CircleCollider2D>("behind", {-1, 0, -10});
    Add<CircleCollider2D>("beside", {2, 0, 10});
    // The ray is at x = 1 for z = 10 and at x = 2 for z = 20, through the centres of near and far.
    // Extended backwards it would meet behind, which must not count.
    EXPECT_EQ(NamesOf(Physics2D::I().OverlapRay({{0, 0, 0}, {0.1f, 0, 1}})), "near far");
}

TEST_F(Query2DTest, CastsMeetAllOnTheirWayNearestFirst) {
    Physics2D& physics = Physics2D::I();
    Add<BoxCollider2D>("wall", {4.2f, 0, 0}).size = {2, 100};
    Add<CircleCollider2D>("far", {2, 2, 0});
    Add<CircleCollider2D>("near", {1, 1, 0}).isTrigger = true;
    Add<CircleCollider2D>("hidden", {1.5f, 1.5f, 0}, 5);
    auto& own = Add<CircleCollider2D>("own", {0, 0, 0});
    const Ref<Body2D> body = own.Object().AddComponent<Body2D>();

    const float infinity = std::numeric_limits<float>::infinity();
    // The mask 1 admits layer 0 only, which leaves out hidden, and the last argument leaves out
    // the caster's own collider.
    const auto hits = physics.CircleCast({0, 0}, 0.25f, {1, 1}, infinity, 1, body);
    EXPECT_EQ(NamesOf(hits), "near far wall");
    // The centre of near is the root of 2 away. The two radii, 0.5 and 0.25, are taken off.
    EXPECT_FLOAT_EQ(hits[0].distance, std::sqrt(2.f) - 0.75f);
    EXPECT_FLOAT_EQ(hits[2].point.x, 3.2f);
    EXPECT_EQ(hits[2].normal, Vec2(-1, 0));
    for (const Hit2D& hit : hits) {
        EXPECT_NEAR(glm::distance(hit.center, glm::normalize(Vec2(1, 1)) * hit.distance), 0, 1e-5f);
        // The point lies on the surface that was hit, one cast radius from the circle's centre.
        EXPECT_NEAR(glm::distance(hit.center, hit.point + hit.normal * 0.25f), 0, 1e-5f);
    }
    EXPECT_EQ(NamesOf(physics.CircleCast({0, 0}, 0.25f, {1, 1}, 1, 1, body)), "near");
    // Without a body to leave out, the circle starts inside own and reports it first.
    EXPECT_EQ(NamesOf(physics.CircleCast({0, 0}, 0.25f, {1, 1}, 1, 1)), "own near");
    EXPECT_EQ(NamesOf(physics.RayCast({0, 0.55f}, {1, 0}, 10, 1)), "near wall");
}

// As the aiming guide does: each cast starts where the last one touched.
TEST_F(Query2DTest, GuideReflectsBetweenWalls) {
    Add<BoxCollider2D>("left", {-1004.2f, 0, 0}).size = {2, 100};
    Add<BoxCollider2D>("right", {-995.8f, 0, 0}).size = {2, 100};
    // The walls' inner sides are at -1003.2 and -996.8, so a circle of radius 0.25 turns 2.95 from
    // the middle.
    Vec2 place{-1000, -40};
    Vec2 direction{0.8f, 0.6f};
    for (int i = 0; i < 12; ++i) {
        const auto hits = Physics2D::I().CircleCast(place, 0.25f, direction, 1000);
        ASSERT_EQ(NamesOf(hits), direction.x > 0 ? "right" : "left");
        // The next cast starts in contact with this wall and must not report it again, or the name
        // check would fail.
        place = hits[0].center;
        EXPECT_NEAR(std::abs(place.x + 1000), 2.95f, 1e-4f);
        direction.x = -direction.x;
    }
}

// Against a circle that is pushed along in small steps.
TEST(Outline2D, CirclesMeetOutlinesWhereTheyFirstTouch) {
    Random random;
    int hits = 0;
    for (int i = 0; i < 20'000; ++i) {
        const float turn = random.Range(0.f, 6.28f);
        Outline2D outline{.center = {random.Range(-3.f, 3.f), random.Range(-3.f, 3.f)},
                          .right = {std::cos(turn), std::sin(turn)}};
        // Odd rounds test circles and even rounds turned boxes. In each third round the moving
        // circle has radius 0, which makes it a ray.
        if (i % 2) outline.radius = random.Range(0.1f, 0.5f);
        else outline.halfSize = {random.Range(0.1f, 1.5f), random.Range(0.1f, 1.f)};
        const float angle = random.Range(0.f, 6.28f);
        const Vec2 direction{std::cos(angle), std::sin(angle)};
        const float radius = i % 3 ? random.Range(0.1f, 0.4f) : 0;

        const auto impact = outline.Meet({0, 0}, direction, radius);
        const auto gap = [&](float distance) { return outline.DistanceTo(direction * distance) - radius; };
        float closest = gap(0);
        // Walks up to the impact, or through 8 units if there was none, which is farther than any
        // of these outlines reaches.
        for (float at = 0; at < 8 && (!impact || at < impact->distance); at += 0.02f)
            closest = std::min(closest, gap(at));
        if (!impact) {
            EXPECT_GT(closest, -0.006f);
            continue;
        }
        ++hits;
        // Before the impact nothing may overlap. A distance of 0 means that the circle started
        // inside, where any depth is allowed.
        EXPECT_GE(closest, impact->distance > 0 ? -1e-4f : -10);
        if (impact->distance > 0) EXPECT_NEAR(gap(impact->distance), 0, 1e-4f);
        EXPECT_NEAR(glm::length(impact->normal), 1, 1e-5f);
    }
    // Guards against a test that passes because hardly anything was hit.
    EXPECT_GT(hits, 3000);
}

}

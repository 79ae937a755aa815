/*
 * Tests particle systems: the timing of emission, the space particles live in, scale, child
 * systems and repeatable randomness. The fixture makes systems that stand still until told to
 * play, and runs them by frames or with Simulate. Drawn stands in for the renderer and keeps the
 * middle and size of each quad, so tests can compare places as well as counts.
 */
#include "TestWorld.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"
#include "engine/particles/ParticleSystem.h"

using namespace Engine;

namespace {

// Keeps what is drawn.
class Drawn : public DrawList {
public:
    explicit Drawn(const Engine::Camera& camera) : camera(camera) {}
    const Engine::Camera& Camera() const override { return camera; }
    void Triangles(const DrawOrder&, const Surface&, std::span<const Vertex>, std::span<const std::uint32_t>) override {
        ++trails;
    }
    void Quads(const DrawOrder&, const Surface&, std::span<const Vertex> vertices) override {
        // Four vertices make one quad. Corners 0 and 2 lie opposite each other, so their mean is
        // the middle, and the distance from 0 to 1 is the length of a side.
        for (std::size_t i = 0; i < vertices.size(); i += 4) {
            middles.push_back((vertices[i].position + vertices[i + 2].position) * 0.5f);
            sizes.push_back(glm::distance(vertices[i].position, vertices[i + 1].position));
        }
    }
    void Model(const DrawOrder&, const Mesh&, Ref<Material>, const Mat4&, std::span<const Mat4>) override {}
    void BeginMask(const DrawOrder&, const Surface&, std::span<const Vertex>) override {}
    void EndMask() override {}

    std::vector<Vec3> middles;
    std::vector<float> sizes;
    int trails = 0;

private:
    const Engine::Camera& camera;
};

class ParticleSystemTest : public TestWorld {
protected:
    // One that plays when told to, and sends its particles straight up at one unit a second.
    ParticleSystem& Add(GameObject& parent) {
        auto& system = parent.AddChild("Particles").AddComponent<ParticleSystem>();
        // Stopped before its first frame passes, so that it has emitted nothing when a test
        // begins.
        system.Clear();
        system.StopEmitting();
        // An edge of size zero is a single point, so all particles start at the origin of the
        // object and their places can be foretold.
        system.shape = ParticleSystem::Shape::Edge;
        system.shapeSize = Vec3(0);
        Frames(1);
        return system;
    }

    Drawn Draw(ParticleSystem& system) {
        Drawn drawn(camera);
        system.Draw(drawn);
        return drawn;
    }

    Camera& camera = scene.AddChild("Eye").AddComponent<Camera>();
    ParticleSystem& system = Add(scene);
};

TEST_F(ParticleSystemTest, PlaysUntilTheLastParticleIsGoneAndTellsItOnce) {
    int stops = 0;
    system.onStopped.Add([&] { ++stops; });
    // Three particles at 0 s and two at 0.2 s, each living 0.5 s. At 60 frames a second, frame 14
    // (0.23 s) has all five, frame 26 (0.43 s) is past the duration, frame 36 (0.6 s) has only the
    // last two, and by frame 46 (0.77 s) these are gone too.
    system.bursts = {{0, 3}, {0.2f, 2}};
    system.duration = 0.4f;
    system.lifetime = {0.5f, 0.5f};
    system.Play();
    EXPECT_TRUE(system.IsPlaying());
    Frames(1);
    EXPECT_EQ(system.ParticleCount(), 3);
    Frames(13);
    EXPECT_EQ(system.ParticleCount(), 5);
    Frames(12);
    EXPECT_FALSE(system.IsEmitting());
    Frames(10);
    EXPECT_EQ(system.ParticleCount(), 2);
    EXPECT_TRUE(system.IsPlaying());
    Frames(10);
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_EQ(stops, 1);
}

TEST_F(ParticleSystemTest, RatesAndLoopsKeepTheirTime) {
    system.loops = true;
    system.rate = 30;
    system.bursts = {{0.5f, 10}};
    // So long that none dies during the test, and the count tells how many were emitted.
    system.lifetime = {100, 100};
    system.delay = 1;
    system.Play();
    Frames(60);
    EXPECT_EQ(system.ParticleCount(), 0);
    // Each second brings 30 by the rate and 10 by the burst, so three seconds give 120. One more
    // or less is allowed for rounding at the edge of a frame.
    Frames(180);
    EXPECT_NEAR(system.ParticleCount(), 3 * 40, 1);
    system.Pause();
    Frames(60);
    EXPECT_NEAR(system.ParticleCount(), 3 * 40, 1);
    system.Play();
    // Another second would bring 40 more and make 160, so the limit must hold it at 130.
    system.maxParticles = 130;
    Frames(60);
    EXPECT_EQ(system.ParticleCount(), 130);
    system.StopEmitting();
    system.Clear();
    EXPECT_FALSE(system.IsPlaying());
}

TEST_F(ParticleSystemTest, ParticlesStayInTheirSpaceWhenTheObjectMoves) {
    system.bursts = {{0, 1}};
    Transform& transform = system.Object().Transform();
    for (const auto space : {ParticleSystem::Space::Local, ParticleSystem::Space::World}) {
        transform.position = {0, 0, 0};
        system.space = space;
        system.Simulate(0.5f);
        transform.position = {10, 0, 0};
        // After half a second the particle is 0.5 up. In local space it follows the object to x =
        // 10; in world space it stays at x = 0, where it was emitted.
        EXPECT_NEAR(
            glm::distance(Draw(system).middles.at(0), {space == ParticleSystem::Space::Local ? 10 : 0, 0.5f, 0}), 0,
            1e-4);
    }
}

TEST_F(ParticleSystemTest, OnlyTheScaleOfItsOwnObjectCounts) {
    GameObject& canvas = scene.AddChild("Canvas");
    canvas.Transform().scale = Vec3(0.01f);
    ParticleSystem& inCanvas = Add(canvas);
    inCanvas.bursts = {{0, 1}};
    inCanvas.startSize = {0.5f, 0.5f};
    inCanvas.Object().Transform().scale = Vec3(2);
    // The object's own scale of 2 doubles both the height of 0.5 and the size of 0.5 to 1. If the
    // canvas counted too, both would be 0.01.
    inCanvas.Simulate(0.5f);
    const Drawn drawn = Draw(inCanvas);
    EXPECT_NEAR(drawn.middles.at(0).y, 1, 1e-4);
    EXPECT_NEAR(drawn.sizes.at(0), 1, 1e-4);
}

TEST_F(ParticleSystemTest, ChildrenPlayAlongAndDeathsHaveTheirOwn) {
    ParticleSystem& child = Add(system.Object());
    ParticleSystem& sparks = Add(system.Object());
    system.bursts = {{0, 1}};
    system.lifetime = {0.5f, 0.5f};
    system.duration = 0.1f;
    child.bursts = {{0, 2}};
    sparks.bursts = {{0, 7}};
    // Also a child, but as the system for deaths it must not start along with its parent.
    system.atDeath = sparks;
    system.Play();
    Frames(20);
    EXPECT_EQ(child.ParticleCount(), 2);
    EXPECT_EQ(sparks.ParticleCount(), 0);
    // That makes 32 frames, or 0.53 s, so the only particle has died at 0.5 s and set off the
    // sparks where it was, about 0.5 up.
    Frames(12);
    EXPECT_EQ(sparks.ParticleCount(), 7);
    // With false it answers for itself alone; without, playing children count as well.
    EXPECT_FALSE(system.IsPlaying(false));
    EXPECT_TRUE(system.IsPlaying());
    EXPECT_NEAR(Draw(sparks).middles.at(0).y, 0.5f, 0.05);
}

TEST(ParticleSeedTest, TheSameSeedGivesTheSamePicture) {
    std::vector<Vec3> pictures[2];
    for (auto& picture : pictures) {
        World world;
        // Both passes begin with a fresh world and the same seed, so each draws the same random
        // numbers.
        GameRandom().Seed(5);
        GameObject& scene = world.AddScene("Scene");
        auto& system = scene.AddComponent<ParticleSystem>();
        system.rate = 50;
        system.Simulate(0.9f);
        Drawn drawn(scene.AddComponent<Camera>());
        system.Draw(drawn);
        picture = drawn.middles;
    }
    // About 45 are expected from 50 a second over 0.9 s. Without this check two empty pictures
    // would pass as equal.
    EXPECT_GT(pictures[0].size(), 40);
    EXPECT_EQ(pictures[0], pictures[1]);
}

}

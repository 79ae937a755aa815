/*
 * Checks the pool that hands out scene objects by name, and the effect component that runs the
 * particle systems of its object. The effect tests share one short effect built by their fixture
 * and count in ends how often its callback has come. Time passes through Frames, so a test decides
 * how far the effect gets between two checks.
 */
#include "TestWorld.h"
#include "core/resource/ParticleEffect.h"
#include "core/resource/YbLargeObjectPoolManager.h"
#include "engine/particles/ParticleSystem.h"

using namespace Orbwell;

namespace {

using PoolTest = TestWorld;

TEST_F(PoolTest, LargeObjectsComeBackInOrderUnderTheirBundlesName) {
    auto& pool = scene.AddChild("Pool").AddComponent<YbLargeObjectPoolManager>();
    EXPECT_EQ(pool.LoadSceneObject("map_1"), nullptr);
    // With or without ".ab" the key is the same, and the object recycled first comes back first:
    // asking for "map_1" returns the one named "map_1.ab".
    const Ref<GameObject> first = scene.AddChild("map_1.ab"), second = scene.AddChild("map_1");
    pool.RecycleSceneObject(nullptr);
    pool.RecycleSceneObject(first);
    pool.RecycleSceneObject(second);
    EXPECT_FALSE(first->IsActiveInHierarchy());
    EXPECT_EQ(pool.LoadSceneObject("map_1"), first);
    EXPECT_EQ(pool.LoadSceneObject("map_1.ab"), second);
    EXPECT_EQ(pool.LoadSceneObject("map_1"), nullptr);
}

class ParticleEffectTest : public TestWorld {
protected:
    ParticleEffectTest() {
        GameObject& object = scene.AddChild("Effect");
        auto& system = object.AddComponent<ParticleSystem>();
        system.rate = 100;
        system.duration = 0.2f;
        // Emission for 0.2 s and a life of 0.1 s put the end of the effect at about 0.3 s.
        system.lifetime = {0.1f, 0.1f};
        particles = system;
        effect = object.AddComponent<ParticleEffect>();
    }

    Ref<ParticleSystem> particles;
    Ref<ParticleEffect> effect;
    int ends = 0;
};

TEST_F(ParticleEffectTest, TellsOnceWhenItIsOver) {
    Frames(20);
    EXPECT_FALSE(effect->IsPlaying());  // not by itself
    effect->Play([this] { ++ends; });
    Frames(6);
    EXPECT_TRUE(effect->IsPlaying());
    EXPECT_EQ(ends, 0);
    Frames(20);
    EXPECT_EQ(ends, 1);

    effect->Play(0.1f, [this] { ++ends; });
    // Stop tells the end at once, without a frame; the 0.1 s that would run out later must not
    // tell it again.
    effect->Stop();  // before its time
    EXPECT_EQ(ends, 2);
    Frames(20);
    EXPECT_EQ(ends, 2);
}

TEST_F(ParticleEffectTest, TheTimeOfAnEarlierPlayDoesNotCutTheNextOne) {
    particles->loops = true;
    effect->Play(0.1f);
    // The second Play replaces the limit of the first: had the 0.1 s stayed in force, emission
    // would be over at the first check.
    effect->Play(1, [this] { ++ends; });
    Frames(30);
    EXPECT_TRUE(particles->IsEmitting());
    Frames(40);
    EXPECT_FALSE(particles->IsEmitting());
    EXPECT_EQ(ends, 1);
}

TEST_F(ParticleEffectTest, KnowsTheParticlesThatWakeAfterIt) {
    GameObject& object = scene.AddChild("Later");
    object.SetActive(false);
    auto& whole = object.AddComponent<ParticleEffect>();
    auto& below = object.AddChild("Below").AddComponent<ParticleSystem>();
    below.rate = 100;
    // The system below was added after the effect and while its parent was inactive; Play and
    // CleanLocalEffects have to reach it nonetheless.
    object.SetActive(true);
    whole.Play();
    Frames(6);
    whole.CleanLocalEffects();
    EXPECT_EQ(below.ParticleCount(), 0);
}

TEST_F(ParticleEffectTest, WhatIsLeftInTheWorldMayStay) {
    particles->space = ParticleSystem::Space::World;
    effect->Play();
    Frames(6);
    effect->CleanLocalEffects();
    EXPECT_GT(particles->ParticleCount(), 0);
    effect->Clean();
    EXPECT_EQ(particles->ParticleCount(), 0);
}

}

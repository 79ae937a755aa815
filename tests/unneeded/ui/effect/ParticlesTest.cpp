/*
 * Checks helpers around particle effects: a pool that makes and reuses them, a component that
 * removes the object when its particles are over, and a control that scales them.
 */
#include "TestWorld.h"
#include "engine/particles/ParticleSystem.h"
#include "ui/effect/EffectControl.h"
#include "unneeded/ui/effect/EffectList.h"
#include "unneeded/ui/effect/ParticleControl.h"
#include "unneeded/ui/effect/ParticleEnd.h"

using namespace Orbwell;

namespace {

using LooseParticlesTest = TestWorld;

TEST_F(LooseParticlesTest, AListMakesEffectsWhenItHasNone) {
    auto& original = scene.AddChild("stars").AddComponent<EffectControl>();
    int made = 0;
    EffectList<EffectControl> list(original, scene, 3, [&](EffectControl&) { ++made; });
    EffectControl& first = list.GetEffect();
    // The first request finds the pool empty and makes all three effects; one is given out and two
    // stay in store.
    EXPECT_EQ(made, 3);
    EXPECT_EQ(list.EffectStorage().size(), 2u);
    list.ReleaseEffect(first);
    // The effect just released is the next to be given out.
    EXPECT_EQ(&list.GetEffect(), &first);
}

TEST_F(LooseParticlesTest, ParticlesTakeTheirObjectWithThem) {
    GameObject& object = scene.AddChild("burst");
    auto& particles = object.AddComponent<ParticleSystem>();
    particles.bursts = {{0, 3}};
    // Particles live 0.7 seconds, longer than the system's 0.1, so the object has to wait for them
    // and not for the duration.
    particles.lifetime = {0.7f, 0.7f};
    particles.duration = 0.1f;
    auto& end = object.AddComponent<AutoDestructParticle>();
    FieldsOf(end).Get("particleSystems").As<std::vector<Ref<ParticleSystem>>>() = {particles};
    // A Ref turns false when its object is destroyed, while the plain reference would dangle.
    const Ref<GameObject> burst = object;
    Frames(50);
    EXPECT_TRUE(burst);
    Frames(15);
    EXPECT_FALSE(burst);
}

TEST_F(LooseParticlesTest, ParticlesFitWhatTheyBelongTo) {
    auto& control = Instantiate<ParticleControl>(scene);
    auto& particles = *control.Object().FindComponent<ParticleSystem>();
    particles.speedScale = 3;
    Frames(1);
    // Shows it twice to prove that the scale is taken from the original speed: 3 * 2 = 6, and not
    // 12.
    for (int i = 0; i < 2; ++i) control.Show(2);
    EXPECT_EQ(particles.speedScale, 6);
    EXPECT_EQ(particles.sizeScale, 2);
}

}

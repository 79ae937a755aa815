/*
 * Checks effects that move or scale particles, made from short template texts that name their
 * children A and B. Frames are run in small steps, and after each step the names of the emitting
 * children are compared.
 */
#include "ingame/LookWorld.h"
#include "unneeded/ingame/itemeffect/look/FollowCharaTrail.h"
#include "unneeded/ingame/itemeffect/look/ItemEffectTrail.h"
#include "unneeded/ingame/itemeffect/look/PreBreakEffectControl.h"

using namespace Orbwell;

namespace {

using TrailsTest = LookWorld;

TEST_F(TrailsTest, TrailsSetOutAfterTheirDelayAndComeBackForTheNextTime) {
    auto& trail = Make<ItemEffectTrail>(R"({"appearParticles": ["A"], "trailParticles": ["B"]})");
    const Transform& flying = object->Find("B")->Transform();
    int arrivals = 0;
    for (int time = 1; time <= 2; ++time) {
        // Half a second of delay and half a second of flight are about 30 frames each. After 20
        // frames the trail is still at its start, and after 46 more it has arrived.
        trail.Show({1, 1, 0}, {4, 2, 0}, 0.5f, 0.5f, [&] { ++arrivals; });
        EXPECT_EQ(Emitting(20), "AB");
        // Both points have 0 as their z, yet the trail keeps its own 5.
        EXPECT_EQ(flying.WorldPosition(), Vec3(1, 1, 5));
        EXPECT_EQ(Emitting(46), "A");
        EXPECT_EQ(flying.WorldPosition(), Vec3(4, 2, 5));
        EXPECT_EQ(arrivals, time);
        // Arriving isn't the end: the trail counts as moving until A has stopped too, and then it
        // can be shown again.
        EXPECT_TRUE(trail.IsMoving());
        EXPECT_EQ(Emitting(20), "");
        EXPECT_FALSE(trail.IsMoving());
    }
}

TEST_F(TrailsTest, ATrailFollowsItsPommInThePlaneOnly) {
    auto& trail = Make<FollowCharaTrail>(R"({"m_Trail": "A", "m_Particle": "A"})", R"("TrailRenderer": {}, )");
    Transform& pomm = scene.AddChild("Pomm").Transform();
    trail.ShowTrail(pomm);
    pomm.position = {2, 3, 9};
    Frames(1);
    // Takes x and y from the pomm but not its 9 for z.
    EXPECT_EQ(object->Transform().WorldPosition(), Vec3(2, 3, 5));
}

TEST_F(TrailsTest, WhatComesBeforeABreakIsAsLargeAsAskedFor) {
    auto& control =
        Make<PreBreakEffectControl>(R"({"particleControlList": ["A"]})", R"("ParticleControl": {"particle": "A"}, )");
    control.Play(2);
    EXPECT_EQ(Emitting(2), "A");
    // The 2 given to Play becomes the size of the particles.
    EXPECT_EQ(object->FindComponent<ParticleSystem>()->sizeScale, 2);
    control.Stop();
    EXPECT_EQ(Emitting(1), "");
}

}

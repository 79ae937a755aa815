#include "TestWorld.h"
#include "engine/particles/ParticleSystem.h"
#include "ingame/itemeffect/look/FollowCharaTrail.h"
#include "ingame/itemeffect/look/ItemEffectTrail.h"
#include "ingame/itemeffect/look/PreBreakEffectControl.h"
#include "ingame/skill/effect/SkillDirectionToPuzzle.h"

using namespace Orbwell;

namespace {

// The components that content drives by itself.
class EffectLookTest : public TestWorld {
protected:
    // With three looping particle systems below it: A, B and C.
    template<class T>
    T& Make(const std::string& fields, const std::string& onA = "") {
        const std::string system = R"("ParticleSystem": {"loops": true, "rate": 60, "playsOnEnable": false})";
        world.templates.Describe(
            "Look",
            fmt::format(
                R"({{"{}": {}, "children": [{{"name": "A", {}{}}}, {{"name": "B", {}}}, {{"name": "C", {}}}]}})",
                T::StaticClass().name, fields, onA, system, system, system));
        object = Instantiate("Look", scene);
        object->Transform().position.z = 5;
        return *object->GetComponent<T>();
    }

    std::string Emitting(int frames) {
        Frames(frames);
        std::string names;
        for (const auto& system : object->FindComponents<ParticleSystem>())
            if (system->IsEmitting()) names += system->Object().name;
        return names;
    }

    Ref<GameObject> object;
};

TEST_F(EffectLookTest, TrailsSetOutAfterTheirDelayAndComeBackForTheNextTime) {
    auto& trail = Make<ItemEffectTrail>(R"({"appearParticles": ["A"], "trailParticles": ["B"]})");
    const Transform& flying = object->Find("B")->Transform();
    int arrivals = 0;
    for (int time = 1; time <= 2; ++time) {
        trail.Show({1, 1, 0}, {4, 2, 0}, 0.5f, 0.5f, [&] { ++arrivals; });
        EXPECT_EQ(Emitting(20), "AB");
        EXPECT_EQ(flying.WorldPosition(), Vec3(1, 1, 5));
        EXPECT_EQ(Emitting(46), "A");
        EXPECT_EQ(flying.WorldPosition(), Vec3(4, 2, 5));
        EXPECT_EQ(arrivals, time);
        EXPECT_TRUE(trail.IsMoving());
        EXPECT_EQ(Emitting(20), "");
        EXPECT_FALSE(trail.IsMoving());
    }
}

TEST_F(EffectLookTest, ATrailFollowsItsPommInThePlaneOnly) {
    auto& trail = Make<FollowCharaTrail>(R"({"m_Trail": "A", "m_Particle": "A"})", R"("TrailRenderer": {}, )");
    Transform& pomm = scene.AddChild("Pomm").Transform();
    trail.ShowTrail(pomm);
    pomm.position = {2, 3, 9};
    Frames(1);
    EXPECT_EQ(object->Transform().WorldPosition(), Vec3(2, 3, 5));
}

TEST_F(EffectLookTest, WhatComesBeforeABreakIsAsLargeAsAskedFor) {
    auto& control =
        Make<PreBreakEffectControl>(R"({"particleControlList": ["A"]})", R"("ParticleControl": {"particle": "A"}, )");
    control.Play(2);
    EXPECT_EQ(Emitting(2), "A");
    EXPECT_EQ(object->FindComponent<ParticleSystem>()->sizeScale, 2);
    control.Stop();
    EXPECT_EQ(Emitting(1), "");
}

TEST_F(EffectLookTest, ADirectionSticksAndThenDrops) {
    auto& direction = Make<SkillDirectionToPuzzleWubb>(
        R"({"stickParticles": "A", "dropParticles": "B", "flash": "C", "delayDrop": 0.5, "delayTime": 0.5})");
    direction.Play({1, 2, 0}, Vec3(1), 0.5f);
    EXPECT_EQ(object->Transform().WorldPosition(), Vec3(1, 2, -1));
    EXPECT_EQ(Emitting(20), "");
    EXPECT_EQ(Emitting(20), "A");
    object->Call("Flash");
    EXPECT_EQ(Emitting(30), "ABC");
    direction.Reset();
    EXPECT_EQ(Emitting(1), "");
    object->Call("PlayHere");
    EXPECT_EQ(Emitting(40), "A");
}

}

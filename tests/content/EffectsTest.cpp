/*
 * Starts each listed effect, expects particles after 10 frames, and 240 frames later expects it to
 * be still playing exactly if it is marked as staying.
 */
#include "TestWorld.h"
#include "engine/content/Bundle.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/template/Templates.h"

using namespace Engine;

namespace {

using EffectsTest = TestWorld;

TEST_F(EffectsTest, EachIsCompleteAndEndsUnlessItIsMeantToStay) {
    // Called for its effect alone, before effects are instantiated by name.
    Resources::I();
    const std::pair<const char*, bool> effects[] = {
        {"BurstEffect", false}, {"ConfettiEffect", false}, {"GlowEffect", true}, {"RaysEffect", true},
        {"SmokeEffect", false}, {"SparkleEffect", true},   {"TrailEffect", true}};
    for (const auto& [name, stays] : effects) {
        const auto system = Instantiate(name, scene).GetComponent<ParticleSystem>();
        Frames(10);
        EXPECT_GT(system->ParticleCount(), 0) << name;
        Frames(4 * 60);
        EXPECT_EQ(system->IsPlaying(), stays) << name;
    }
}

}

/*
 * Plays one skill effect by itself and checks which of its particles emit as frames pass, through
 * the delay, the flash, the drop and a reset.
 */
#include "ingame/LookWorld.h"
#include "ingame/skill/effect/SkillDirectionToPuzzle.h"

using namespace Orbwell;

namespace {

using EffectLookTest = LookWorld;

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
    // After a reset it must begin again with the sticking particles alone.
    object->Call("PlayHere");
    EXPECT_EQ(Emitting(40), "A");
}

}

/*
 * Checks that a tap away from the controls speeds up the clock while a guard from
 * FastForward::Allow is held, but not right after it was taken. IsFast runs one frame before it
 * looks at the step, so each check also moves time on.
 */
#include "core/time/FastForward.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiWorld.h"
#include "engine/ui/control/Selectable.h"

using namespace Orbwell;

namespace {

class FastForwardTest : public UiWorld {
protected:
    bool IsFast() {
        Frames(1);
        return world.clock.Step() > 2 * STEP;
    }
};

TEST_F(FastForwardTest, ATapHurriesAShowToItsEnd) {
    constexpr Vec2 KEY{50, 50}, ELSEWHERE{400, 400};
    GameObject& key = AddRect(top, "key", {{0, 0}, {100, 100}});
    key.AddComponent<TouchArea>();
    key.AddComponent<Selectable>();
    Tap(ELSEWHERE);
    EXPECT_FALSE(IsFast());  // nobody shows anything

    Guard walk = FastForward::Allow();
    Tap(ELSEWHERE);
    EXPECT_FALSE(IsFast());  // it was meant for what had led there
    Frames(30);
    Tap(KEY);
    EXPECT_FALSE(IsFast());
    Tap(ELSEWHERE);
    EXPECT_TRUE(IsFast());

    // The second guard is taken before the first is returned, so the haste goes on without a gap
    // and ends with the last guard.
    Guard door = FastForward::Allow();
    walk.GiveBack();
    EXPECT_TRUE(IsFast());
    door.GiveBack();
    EXPECT_FALSE(IsFast());

    const Guard skipped = FastForward::Allow(true);
    EXPECT_TRUE(IsFast());
    world.Frame(1);
    EXPECT_FLOAT_EQ(world.clock.Step(), Clock::MAX_STEP);  // as after any frame that takes long
}

}

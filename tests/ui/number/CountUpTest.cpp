#include "TestWorld.h"
#include "engine/ui/Label.h"
#include "ui/number/CountUp.h"

using namespace Orbwell;

namespace {

struct CountUpTest : TestWorld {
    RoutineHandle Count(int target) {
        return scene.AddComponent<Behaviour>().StartRoutine(CommonCountUp(label, 0, target, 1, {.format = "{0}分"}));
    }
    Label& label = scene.AddChild("Number").AddComponent<Label>();
};

TEST_F(CountUpTest, ItEndsAtItsTargetUnlessItIsStopped) {
    RoutineHandle counting = Count(2500);
    Frames(10);
    EXPECT_EQ(label.text, "0分");
    Frames(90);
    EXPECT_EQ(label.text, "2,500分");
    EXPECT_FALSE(counting.IsRunning());

    counting = Count(2500);
    Frames(50);
    StopCountUp();
    const std::string reached = label.text;
    Frames(60);
    EXPECT_EQ(label.text, reached);
    EXPECT_NE(reached, "2,500分");
    EXPECT_FALSE(counting.IsRunning());

    counting = Count(0);
    Frames(30);
    EXPECT_EQ(label.text, "0分");
    EXPECT_FALSE(counting.IsRunning());
}

}

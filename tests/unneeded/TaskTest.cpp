/*
 * Builds chains of steps on a SequentialTask and runs them frame by frame. Each step told by Tell
 * leaves its word and the time in story, so one string shows both order and waiting.
 */
#include "TestWorld.h"
#include "unneeded/task/Tasks.h"

using namespace Orbwell;
using namespace Orbwell::Experimental;

namespace {

// A behaviour for MonoMainThread to work with.
class TestStage : public Behaviour {
    REFLECT(TestStage, Behaviour)
};

class TaskTest : public TestWorld {
protected:
    Action<> Tell(std::string what) {
        // The time is read when the step runs, not when the chain is built.
        return [this, what] { story += fmt::format("{}@{:.1f} ", what, world.clock.Time()); };
    }

    TestStage& stage = scene.AddChild("Stage").AddComponent<TestStage>();
    Shared<IMainThread> main = std::make_shared<MonoMainThread>(stage);
    Shared<SequentialTask> show = std::make_shared<SequentialTask>(main);
    std::string story;
};

TEST_F(TaskTest, StepsFollowOneAnother) {
    bool isReady = false;
    const auto both = std::make_shared<CompositeTask>();
    // The two waits run side by side, so together they take 0.5 seconds, not 0.8.
    both->Compose(std::make_shared<WaitTask>(main, 0.3f)).Compose(std::make_shared<WaitTask>(main, 0.5f));
    // The 0.96 seconds print as 1.0. The first WaitUntil gives up after its 0.5 seconds, from 1.5
    // to 2.0, while the second has no limit and holds the chain until isReady.
    show->Wait(0.96f)
        .Invoke(Tell("waited"))
        .Join(both)
        .Invoke(Tell("both"))
        .JoinConditional(false, std::make_shared<InstantTask>(Tell("never")))
        .WaitUntil([&] { return isReady; }, 0.5f)
        .Invoke(Tell("late"))
        .WaitUntil([&] { return isReady; })
        .Invoke(Tell("ready"));
    show->AsyncStart();
    // A second start changes nothing, or the story would hold steps twice.
    show->AsyncStart();
    Frames(180);
    EXPECT_FALSE(show->IsFinished());
    isReady = true;
    Frames(3);
    EXPECT_EQ(story, "waited@1.0 both@1.5 late@2.0 ready@3.0 ");
    EXPECT_TRUE(show->IsFinished());
}

static Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("broken step");
}

TEST_F(TaskTest, ABrokenStepHoldsNobodyUp) {
    show->Join(Fail()).Invoke(Tell("on"));
    show->AsyncStart();
    Frames(5);
    // The error is reported, and the chain still comes to its end.
    EXPECT_TRUE(show->IsFinished());
    EXPECT_NE(TakeError().find("broken step"), std::string::npos);
}

}

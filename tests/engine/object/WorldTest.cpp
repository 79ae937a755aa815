/*
 * Tests the frame loop of the world: the order of its stages, the clock, messages by name and the
 * loading of scenes. Witness and Visitor each gather a line of words as they are called, and the
 * tests compare it with the expected order.
 */
#include <thread>
#include "TestWorld.h"
#include "engine/flow/Routine.h"

using namespace Engine;

namespace {

class Witness : public Behaviour {
public:
    std::string story;
    void Tell(const std::string& text) { story += text + " "; }
    Routine TellFrame() {
        co_await NextFrame();
        Tell("routine");
        co_await EndOfFrame();
        Tell("end");
    }
    void OnFirstFrame() override { Tell("first"); }
    void OnFrame() override { Tell("frame"); }
    void OnLateFrame() override { Tell("late"); }
    REFLECT(Witness, Behaviour)
    METHODS(Tell)
};

class WorldTest : public TestWorld {
protected:
    // Initialised after the base class, so the scene it is added to already exists.
    Witness& witness = scene.AddChild("witness").AddComponent<Witness>();
};

TEST_F(WorldTest, FramesHaveTheirOrder) {
    world.onInput.Add([&] { witness.Tell("input"); });
    world.onPhysics.Add([&] { witness.Tell("physics"); });
    world.onTweens.Add([&] { witness.Tell("tweens"); });
    world.onAnimators.Add([&] { witness.Tell("animators"); });
    world.onDraw.Add([&] { witness.Tell("draw"); });
    // Waits for the next frame, so it goes on after the frame calls and before the tweens. Its
    // second wait ends only after drawing.
    witness.StartRoutine(witness.TellFrame());
    world.Send("witness", "Tell", "message");
    Frames(1);
    EXPECT_EQ(witness.story, "message input physics first frame routine tweens animators late draw end ");
}

TEST_F(WorldTest, GameTimeIsScaledAndItsStepsAreLimited) {
    world.clock.SetScale(0.5f);
    // A step of 3 seconds is first cut to 0.1 and then scaled by 0.5 to 0.05. Only the real time
    // moves on by the full 3.
    world.Frame(3);
    EXPECT_EQ(world.clock.Step(), 0.05f);
    EXPECT_EQ(world.clock.UnscaledStep(), 0.1f);
    EXPECT_FLOAT_EQ(float(world.clock.Time()), 0.05f);
    EXPECT_EQ(world.clock.RealTime(), 3);
}

TEST_F(WorldTest, MessagesComeFromAnyThreadAndUnknownOnesAreLogged) {
    std::thread([&] {
        world.Send("witness", "Tell", "hello");
        world.Send("witness", "Sing", "hello");
        world.Send("nobody", "Tell", "hello");
    }).join();
    // The thread has been joined, so an empty story shows that sending only queues. Delivery waits
    // for the next frame.
    EXPECT_EQ(witness.story, "");
    world.Frame(0);
    // The notices of the frame follow the message, so only the beginning is compared.
    EXPECT_TRUE(witness.story.starts_with("hello "));
    EXPECT_EQ(TakeError(), "nobody takes the message witness.Sing");
    EXPECT_EQ(TakeError(), "nobody takes the message nobody.Tell");
}

// Tells which scenes there are when it wakes.
class Visitor : public Behaviour {
public:
    static inline std::string story;
    void OnWake() override {
        // The list shows the scene of the visitor itself, as it is in the tree before it wakes,
        // and whether an old scene is already gone.
        for (const auto& scene : World::I().Root().Children()) story += scene->name + " ";
    }
    void OnDestroy() override { story += "-" + Object().name + " "; }
    REFLECT(Visitor, Behaviour)
};

TEST_F(WorldTest, ScenesAreLoadedBesideOthersOrAlone) {
    Visitor::story.clear();
    world.templates.Describe("Map", R"({"Visitor": {}})");
    world.templates.Describe("Title", R"({"Visitor": {}})");
    world.LoadScene("Game/Scene/Map");
    EXPECT_EQ(std::exchange(Visitor::story, {}), "Test Map ");
    // A scene is found by its full path as well as by the last part of it.
    EXPECT_EQ(world.Scene("Game/Scene/Map"), world.Scene("Map"));

    const Ask<Ref<GameObject>> early([&](auto reply) { world.LoadSceneAsync("Title", reply); });
    Frames(1);
    EXPECT_EQ(early.await_resume().value, world.Scene("Title"));
    world.UnloadScene("Title");
    Frames(1);
    EXPECT_EQ(std::exchange(Visitor::story, {}), "Test Map Title -Title ");

    // Moves the witness out of the test's scene, which wouldn't survive the loading of a scene
    // alone.
    witness.Object().SetParent(world.Kept(), Keep::LocalValues);
    const Ask<Ref<GameObject>> late([&](auto reply) { world.LoadSceneAsync("Map", reply); });
    // Drops the load of Map that still waits, and its caller hears that it was abandoned. The old
    // Map is destroyed before Title wakes, so the list then holds only Kept and Title.
    world.LoadSceneAlone("Title");
    Frames(1);
    EXPECT_EQ(Visitor::story, "-Map Kept Title ");
    EXPECT_EQ(late.await_resume().outcome, Outcome::Abandoned);
    EXPECT_EQ(world.FindComponent<Witness>(), &witness);
}

}

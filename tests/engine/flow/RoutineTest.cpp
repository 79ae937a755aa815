#include "TestWorld.h"
#include "engine/flow/Answer.h"
#include "engine/flow/Guard.h"

using namespace Engine;

namespace {

class Actor : public Behaviour {
public:
    inline static std::string story;
    RoutineHandle routine;

    static void Tell(const std::string& text) { story += text + " "; }

    // "part" when it begins, "part!" at its end, and "~part" whichever way it is left.
    Routine Part(std::string name, int frames) {
        const Guard guard([name] { Tell("~" + name); });
        Tell(name);
        while (frames-- > 0) co_await NextFrame();
        Tell(name + "!");
    }

    Routine Whole(Ref<Actor> other) {
        const Guard guard([] { Tell("~whole"); });
        co_await other->Part("part", 2);
        Tell("whole!");
    }

    // Calls the action when it is left.
    Routine Hold(Action<> leave) {
        const Guard guard([this, leave] { isHeld = false, leave(); });
        isHeld = true;
        co_await Seconds(99);
    }

    bool isHeld = false;
    Action<> onDestroy;

private:
    void OnDestroy() override { onDestroy(); }

    REFLECT(Actor, Behaviour)
};

class RoutineTest : public TestWorld {
protected:
    RoutineTest() { Actor::story.clear(); }

    Actor& AddActor() { return scene.AddChild("actor").AddComponent<Actor>(); }
    std::string TakeStory() { return std::exchange(Actor::story, {}); }

    Actor& actor = AddActor();
    Actor& other = AddActor();
};

Routine None() { co_return; }
Routine UntilNextFrame() { co_await NextFrame(); }
Routine Tenth() { co_await Seconds(0.1); }
Routine NoSeconds() { co_await Seconds(0); }
Routine RealTwentieth() { co_await RealSeconds(0.05); }
Routine TrueCondition() {
    co_await Until([] { return true; });
}
Routine Parts(Actor& actor, int frames) {
    for (int i = 0; i < 3; ++i) co_await actor.Part("part", frames);
}

// How many frames a routine lasts after the one that starts it.
TEST_F(RoutineTest, WaitsLastTheirFrames) {
    struct Case {
        const char* name;
        Routine routine;
        int frames;
    };
    Case cases[] = {
        {"none", None(), 0},
        {"next frame", UntilNextFrame(), 1},
        {"scaled seconds", Tenth(), 12},
        {"no seconds", NoSeconds(), 1},
        {"real seconds", RealTwentieth(), 3},
        {"true condition", TrueCondition(), 1},
        {"parts that never wait", Parts(actor, 0), 0},
        {"parts that wait", Parts(actor, 2), 6},
    };
    world.clock.SetScale(0.5f);
    for (auto& [name, routine, frames] : cases) {
        RoutineHandle handle;
        const auto start = world.onInput.Add([&] { handle = actor.StartRoutine(std::move(routine)); });
        Frames(1);
        world.onInput.Remove(start);
        int lasted = 0;
        for (; handle.IsRunning(); ++lasted) Frames(1);
        EXPECT_EQ(lasted, frames) << name;
    }
}

TEST_F(RoutineTest, EndsWithTheActivityOfItsOwnersObject) {
    const struct {
        const char* name;
        void (*change)(Actor&);
        const char* story;
    } CASES[] = {
        {"disabled component", [](Actor& owner) { owner.SetEnabled(false); }, "part! ~part whole! ~whole "},
        {"inactive object", [](Actor& owner) { owner.Object().SetActive(false); }, "~part ~whole "},
        {"inactive parent", [](Actor& owner) { owner.Object().Parent()->SetActive(false); }, "~part ~whole "},
        {"destroyed object", [](Actor& owner) { owner.Object().Destroy(); }, "~part ~whole "},
        {"removed component", [](Actor& owner) { owner.RemoveFromObject(); }, "~part ~whole "},
        {"stopped", [](Actor& owner) { owner.StopRoutines(); }, "~part ~whole "},
    };
    for (const auto& [name, change, expected] : CASES) {
        scene.SetActive(true);
        Actor& owner = AddActor();
        const RoutineHandle handle = owner.StartRoutine(owner.Whole(other));
        Frames(1);
        EXPECT_EQ(TakeStory(), "part ") << name;
        change(owner);
        if (!owner.IsEnabled()) Frames(1);
        EXPECT_EQ(TakeStory(), expected) << name;
        EXPECT_FALSE(handle.IsRunning()) << name;
        handle.Stop();
    }
    scene.SetActive(false);
    EXPECT_FALSE(actor.StartRoutine(None()).IsRunning());
    EXPECT_EQ(TakeError(), "Actor: an inactive object starts no routines");
}

// Whoever plays it. The one that awaits it goes on.
TEST_F(RoutineTest, AMethodsRoutineEndsWithTheMethodsObject) {
    actor.StartRoutine(actor.Whole(other));
    actor.StartRoutine(other.Part("alone", 9));
    other.Object().Destroy();
    EXPECT_EQ(TakeStory(), "part alone ");
    Frames(1);
    EXPECT_EQ(TakeStory(), "~part ~alone whole! ~whole ");
}

TEST_F(RoutineTest, EndsBeforeTheMemoryOfItsObjectGoesAndMayThenDestroyMore) {
    GameObject& parent = scene.AddChild("parent");
    GameObject& child = parent.AddChild("child");
    actor.StartRoutine(other.Hold([&] { child.Destroy(), parent.DestroyNow(); }));
    Actor& last = AddActor();
    last.onDestroy = [&] { other.Object().DestroyNow(); };
    last.Object().Destroy();
    Frames(2);
    EXPECT_EQ(scene.Find("parent"), nullptr);
}

Routine StopItself(Ref<Actor> actor) {
    const Guard guard([] { Actor::Tell("~"); });
    co_await NextFrame();
    actor->StopRoutines();
    actor->Tell("stopped");
    co_await NextFrame();
    actor->Tell("never");
}

Routine StopWaiter(Ref<Actor> actor) {
    co_await StopItself(actor);
    actor->Tell("never");
}

Routine StopAtOnce(Ref<Actor> actor) {
    actor->routine.Stop();
    co_return;
}

Routine AwaitStop(Ref<Actor> actor) {
    co_await StopAtOnce(actor);
    actor->Tell("never");
}

TEST_F(RoutineTest, CanStopItselfAndEndsAtItsNextWait) {
    actor.StartRoutine(StopItself(actor));
    other.StartRoutine(StopWaiter(other));
    Frames(3);
    EXPECT_EQ(TakeStory(), "stopped ~ stopped ~ ");
    actor.RestartRoutine(actor.routine, AwaitStop(actor));
    EXPECT_FALSE(actor.routine.IsRunning());
    EXPECT_EQ(TakeStory(), "");
}

Routine Fail(int frames) {
    while (frames-- > 0) co_await NextFrame();
    throw std::runtime_error("failed");
}

Routine Survive(Ref<Actor> actor, int frames) {
    try {
        co_await Fail(frames);
    } catch (const std::exception& error) {
        actor->Tell(error.what());
    }
    co_await Until([]() -> bool { throw std::runtime_error("bad condition"); });
}

TEST_F(RoutineTest, ErrorsGoToWhoeverAwaitsTheRoutineAndElseToTheLog) {
    for (const int frames : {0, 1}) {
        actor.StartRoutine(Survive(actor, frames));
        const RoutineHandle next = actor.StartRoutine(Parts(actor, 1));
        Frames(frames + 1);
        EXPECT_EQ(TakeError(), "Actor: bad condition");
        EXPECT_TRUE(next.IsRunning());
        EXPECT_NE(TakeStory().find("failed"), std::string::npos);
    }
}

Routine AwaitHandle(Ref<Actor> actor, std::string name) {
    co_await actor->routine;
    actor->Tell(name);
}

TEST_F(RoutineTest, AwaitedHandlesCostNoFrame) {
    actor.RestartRoutine(actor.routine, actor.Part("part", 2));
    actor.StartRoutine(AwaitHandle(actor, "after"));
    Frames(2);
    EXPECT_EQ(TakeStory(), "part part! ~part after ");
}

Routine CloseWhile(Ref<Actor> actor) {
    actor->RestartRoutine(actor->routine, actor->Part("close", 1));
    co_await NextFrame();
    actor->Tell("never");
}

// As when a screen is closed by its own opening.
TEST_F(RoutineTest, RestartingKnowsTheRoutineFromItsFirstStep) {
    actor.RestartRoutine(actor.routine, CloseWhile(actor));
    Frames(2);
    EXPECT_EQ(TakeStory(), "close close! ~close ");
}

Routine WaitForDrawing(Ref<Actor> actor) {
    for (int i = 0; i < 2; ++i) {
        co_await EndOfFrame();
        actor->Tell("after");
    }
}

TEST_F(RoutineTest, EndOfFrameComesAfterDrawingOnceAFrame) {
    world.onDraw.Add([] { Actor::Tell("draw"); });
    actor.StartRoutine(WaitForDrawing(actor));
    Frames(3);
    EXPECT_EQ(TakeStory(), "draw after draw after draw ");
}

// ---- Waiting for an API that answers by callback

// Stands for the loader: keeps the reply, as a request under way does.
std::optional<Reply<int>> request;

Routine AskForNumber(Ref<Actor> actor) {
    const Answer<int> answer = co_await Ask<int>([](Reply<int> reply) {
        if (request) reply(5);
        else request = reply;
    });
    actor->Tell(answer ? std::to_string(answer.value) : answer.outcome == Outcome::Failed ? "failed" : "abandoned");
}

TEST_F(RoutineTest, EveryQuestionToTheOutsideEnds) {
    const struct {
        const char* story;
        void (*answer)();
    } CASES[] = {
        {"7 ",
         [] {
             (*request)(7);
             request->Fail();
         }},
        {"failed ", [] { request->Fail(); }},
        {"abandoned ", [] { request.reset(); }},
    };
    for (const auto& [expected, answer] : CASES) {
        request.reset();
        actor.StartRoutine(AskForNumber(actor));
        Frames(2);
        EXPECT_EQ(TakeStory(), "");
        answer();
        Frames(1);
        EXPECT_EQ(TakeStory(), expected);
    }
    request.emplace();
    actor.StartRoutine(AskForNumber(actor));
    EXPECT_EQ(TakeStory(), "5 ");

    request.reset();
    actor.StartRoutine(AskForNumber(actor));
    actor.StopRoutines();
    (*request)(1);
    request.reset();
}

}

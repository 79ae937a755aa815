/*
 * Records what StateContext calls on its states, and in which order, as one line of text. Each
 * Step adds its name and the call to `story`, and its fields decide what it does next: change
 * state at its start, hand over after an update, or end. Update clears the story first, so a test
 * sees one pass at a time.
 */
#include "TestWorld.h"
#include "core/util/StateContext.h"

using namespace Orbwell;

namespace {

class StateContextTest : public TestWorld {
protected:
    struct Step : ObjectStateBase<Engine::GameObject> {
        Step(StateContextTest& test, std::string name)
            : ObjectStateBase(test.scene), test(test), name(std::move(name)) {}

        void Start() override {
            Tell("start");
            if (atStart) test.context.SetState(atStart);
        }
        Shared<IState> Update() override {
            Tell("update");
            return ends ? nullptr : next ? next : ObjectStateBase::Update();
        }
        void OnEnter(IState* before) override { Tell("enter<" + NameOf(before)); }
        void OnExit(IState* after) override { Tell("exit>" + NameOf(after)); }

        void Tell(const std::string& what) { test.story += name + "." + what + " "; }
        // The cast holds because these tests set no states but Steps.
        static std::string NameOf(IState* state) { return state ? static_cast<Step*>(state)->name : "none"; }

        StateContextTest& test;
        std::string name;
        Shared<Step> next, atStart;
        bool ends = false;
    };

    std::string Update() {
        story.clear();
        context.Update();
        return story;
    }

    StateContext context;
    std::string story;
    Shared<Step> a = std::make_shared<Step>(*this, "a"), b = std::make_shared<Step>(*this, "b");
};

TEST_F(StateContextTest, GoesFromStateToState) {
    EXPECT_EQ(Update(), "");
    context.SetState(a);
    EXPECT_EQ(story, "a.enter<none ");
    a->next = b;
    // The new state is entered in this pass but started in the next.
    EXPECT_EQ(Update(), "a.start a.update a.exit>b b.enter<a ");
    b->ends = true;
    EXPECT_EQ(Update(), "b.start b.update b.exit>none ");
    EXPECT_EQ(Update(), "");
    EXPECT_FALSE(context.IsState(-1));
}

TEST_F(StateContextTest, AChangeWithinAStartWaitsForItsOwn) {
    context.SetState(a);
    a->atStart = b;
    b->next = a;
    // b is updated in this pass before it has started. That update already returns a, but the
    // change isn't made until b has had its own start, in the next pass.
    EXPECT_EQ(Update(), "a.start a.exit>b b.enter<a b.update ");
    EXPECT_EQ(Update(), "b.start b.update b.exit>a a.enter<b ");
    story.clear();
    context.OnDestroy();
    context.OnDestroy();
    EXPECT_EQ(story, "a.exit>none ");
    b->next = nullptr;  // they hold each other
}

}

/*
 * Scrolls a list whose few objects are used again for other indexes, and records each reuse in
 * story. The test sets the content's offset itself, runs one frame and reads which index went into
 * which object.
 */
#include "TestWorld.h"
#include "unneeded/window/ScrollWindowBase.h"

using namespace Orbwell;

namespace {

class TestScrollWindow : public ScrollWindowBase {
public:
    std::string story;

private:
    // All offsets below are in steps of this size.
    float ItemSize() const override { return 100; }
    void InitializeList() override {
        for (int i = 0; i < InitializeItemCount(); ++i)
            ItemList.push_back(RectOf(contentsRoot->Object().AddChild(std::to_string(i))));
    }
    void OnUpdateItem(int index, GameObject& item) override { story += fmt::format("{} in {} ", index, item.name); }
    REFLECT(TestScrollWindow, ScrollWindowBase)
};

using WindowTest = TestWorld;

TEST_F(WindowTest, ItemsThatLeaveAtOneEndComeInAtTheOther) {
    TestScrollWindow& window = Instantiate<TestScrollWindow>(scene);
    window.Open();
    Frames(5);
    ASSERT_TRUE(window.IsOpened());
    const auto view = window.Object().FindComponent<DraggingShowScrollRect>();
    // Switched off so that it does not move the content between the test's own offsets.
    view->SetEnabled(false);
    const auto scrollTo = [&](float offset) {
        view->content->position.y = offset;
        Frames(1);
        // Empties story as it is read, so each call tells only about its own frame.
        return std::exchange(window.story, {});
    };
    // At 250 object 0 has left at the top and comes in below as item 10. At 150 it stays there,
    // and at 90, less than one item, it returns to index 0.
    EXPECT_EQ(scrollTo(250), "10 in 0 ");
    EXPECT_EQ(scrollTo(150), "");
    EXPECT_EQ(scrollTo(90), "0 in 0 ");
    // Before the start there is no item to show, so nothing moves.
    EXPECT_EQ(scrollTo(-300), "");
}

}

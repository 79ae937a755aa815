/*
 * Scrolls a window whose items are reused from one end to the other, and folds a menu out and in.
 * TestScrollWindow builds the items and writes each update into story, which scrollTo returns and
 * empties after each move. The window has to be open before it is scrolled.
 */
#include "TestWorld.h"
#include "ui/list/PullDownBase.h"
#include "ui/list/ScrollWindowBase.h"

using namespace Orbwell;

namespace {

class TestScrollWindow : public ScrollWindowBase {
public:
    std::string story;

private:
    float ItemSize() const override { return 100; }
    void InitializeList() override {
        // Each item is named after its place at the start, so "10 in 0" means that the first item
        // now shows index 10.
        for (int i = 0; i < InitializeItemCount(); ++i)
            ItemList.push_back(RectOf(contentsRoot->Object().AddChild(std::to_string(i))));
    }
    void OnUpdateItem(int index, GameObject& item) override { story += fmt::format("{} in {} ", index, item.name); }
    REFLECT(TestScrollWindow, ScrollWindowBase)
};

class WindowTest : public TestWorld {};

TEST_F(WindowTest, ItemsThatLeaveAtOneEndComeInAtTheOther) {
    TestScrollWindow& window = Instantiate<TestScrollWindow>(scene);
    window.Open();
    Frames(5);
    ASSERT_TRUE(window.IsOpened());
    const auto view = window.Object().FindComponent<DraggingShowScrollRect>();
    // Switched off so that the scroll rect does not move the content the test is placing.
    view->SetEnabled(false);
    const auto scrollTo = [&](float offset) {
        view->content->position.y = offset;
        Frames(1);
        return std::exchange(window.story, {});
    };
    EXPECT_EQ(scrollTo(250), "10 in 0 ");
    // Going back from 250 to 150 changes nothing yet; the first item returns to index 0 by 90.
    EXPECT_EQ(scrollTo(150), "");
    EXPECT_EQ(scrollTo(90), "0 in 0 ");
    // Pulled beyond the beginning, the window asks for no index below 0.
    EXPECT_EQ(scrollTo(-300), "");
}

class TestPullDown : public PullDownBase {
public:
    bool IsExpanded() const { return isExpanded; }
    REFLECT(TestPullDown, PullDownBase)
};

TEST_F(WindowTest, AMenuFoldsOutAndIn) {
    TestPullDown& menu = Instantiate<TestPullDown>(scene);
    const auto height = [&] { return menu.ElementsRoot()->Rectangle().scale.y; };
    const auto button = menu.Object().FindComponent<Button>();
    EXPECT_EQ(height(), 0);
    button->Click();
    Frames(3);
    button->Click();  // too early
    // The early click was ignored, so the unfolding goes on to its end.
    EXPECT_FALSE(menu.IsExpanded());
    Frames(20);
    EXPECT_TRUE(menu.IsExpanded());
    EXPECT_EQ(height(), 1);
    button->Click();
    Frames(20);
    EXPECT_EQ(height(), 0);
}

}

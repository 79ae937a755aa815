/*
 * Clicks a menu's button and follows the vertical scale of its elements from 0 to 1 and back.
 */
#include "TestWorld.h"
#include "ui/select/PullDownBase.h"

using namespace Orbwell;

namespace {

class TestPullDown : public PullDownBase {
public:
    bool IsExpanded() const { return isExpanded; }
    REFLECT(TestPullDown, PullDownBase)
};

using PullDownTest = TestWorld;

TEST_F(PullDownTest, AMenuFoldsOutAndIn) {
    TestPullDown& menu = Instantiate<TestPullDown>(scene);
    const auto height = [&] { return menu.ElementsRoot()->Rectangle().scale.y; };
    const auto button = menu.Object().FindComponent<Button>();
    EXPECT_EQ(height(), 0);
    button->Click();
    Frames(3);
    button->Click();  // too early
    // The menu counts as expanded only when it has unfolded, and a click before that is dropped
    // instead of turning it round.
    EXPECT_FALSE(menu.IsExpanded());
    Frames(20);
    EXPECT_TRUE(menu.IsExpanded());
    EXPECT_EQ(height(), 1);
    button->Click();
    Frames(20);
    EXPECT_EQ(height(), 0);
}

}

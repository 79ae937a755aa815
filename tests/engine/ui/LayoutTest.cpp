/*
 * Checks where layouts put their children, and when they do so. Each test fills a panel of 300 x
 * 200 with boxes, lets a frame pass and compares the places as text. Some call for a second look
 * after a change, as a layout should act on changes but leave its children alone otherwise. The
 * last tests nest layouts and fitters, where widths go down the tree and heights come back up, and
 * all must settle at once.
 */
#include "engine/ui/Layout.h"
#include "engine/ui/UiWorld.h"

using namespace Engine;

namespace {

class LayoutTest : public UiWorld {
protected:
    GameObject& AddBox(Vec2 size) {
        GameObject& box = AddRect(panel, "box", {{0, 0}, size});
        return box;
    }

    // Left and top edge of each child, and its size.
    std::string Places() {
        std::string text;
        for (const auto& child : panel.Children()) {
            const RectTransform& rect = RectOf(*child);
            // The position is that of the pivot, so half a size, for a centered one, leads to the
            // lower left corner and the height to the upper one. A box of 50 x 40 at {45, -25}
            // gives {20, -5}, printed as 20,5. Subtracting from 0 avoids the "-0" that a plain
            // minus would print at the top edge.
            const Vec2 corner = rect.AnchoredPosition() - rect.pivot * rect.Size() + Vec2(0, rect.Size().y);
            text += fmt::format("{:g},{:g} {:g}x{:g}  ", corner.x, 0 - corner.y, rect.Size().x, rect.Size().y);
        }
        return text;
    }

    GameObject& panel = AddRect(top, "panel", {{0, 0}, {300, 200}});
};

TEST_F(LayoutTest, PutsOneAfterAnother) {
    auto& layout = panel.AddComponent<LinearLayout>();
    layout.spacing = 10;
    layout.padding = {20, 0, 5, 0};
    AddBox({50, 40});
    AddBox({30, 60});
    AddBox({999, 999}).SetActive(false);
    Frames(1);
    EXPECT_EQ(layout.PreferredSize(), Vec2(20 + 50 + 10 + 30, 5 + 60));
    // The hidden box took no room, but Places lists hidden children too.
    panel.Children()[2]->DestroyNow();
    EXPECT_EQ(Places(), "20,5 50x40  80,5 30x60  ");

    layout.childAlignment = TextAnchor::LowerRight;
    Frames(1);
    // The row is 50 + 10 + 30 = 90 wide, so it starts at 300 - 90 = 210.
    EXPECT_EQ(Places(), "210,160 50x40  270,140 30x60  ");

    layout.childAlignment = TextAnchor::MiddleCenter;
    layout.expandsWidth = true;
    Frames(1);
    // Padding and spacing leave 270, of which the boxes need 80. Each gets half of the other 190
    // as room around it, not as size: the first has 145 and stands at 20 + (145 - 50) / 2 = 67.5.
    EXPECT_EQ(Places(), "67.5,82.5 50x40  222.5,72.5 30x60  ");

    layout.controlsWidth = layout.controlsHeight = layout.expandsHeight = true;
    panel.Children()[0]->AddComponent<LayoutElement>().minSize = {100, -1};
    Frames(1);
    // Now the sizes are set as well. After the minimum of 100 for the first, 170 are left and
    // shared: 100 + 85 and 85. The -1 sets no minimum height.
    EXPECT_EQ(Places(), "20,5 185x195  215,5 85x195  ");
}

TEST_F(LayoutTest, LeavesWhatIsInPlaceFreeToMove) {
    auto& layout = panel.AddComponent<LinearLayout>();
    RectTransform& box = RectOf(AddBox({50, 40}));
    Frames(1);
    box.SetAnchoredPosition({7, 7});  // as a tween would
    Frames(2);
    EXPECT_EQ(box.AnchoredPosition(), Vec2(7, 7));
    layout.padding.left = 10;
    Frames(1);
    // The change of padding makes the layout act again, which ends the freedom: 10 + half of the
    // width of 50.
    EXPECT_EQ(box.AnchoredPosition().x, 35);
}

TEST_F(LayoutTest, PutsBackWhoHasMovedUpForAWhile) {
    panel.AddComponent<LinearLayout>();
    for (int i = 0; i < 3; ++i) AddBox({50, 40});
    const auto show = [this](bool isShown) {
        panel.Children()[0]->SetActive(isShown);
        panel.Children()[1]->SetActive(isShown);
        Frames(1);
    };
    show(true);
    const std::string before = Places();
    show(false);
    // The third box has moved up into the free place.
    EXPECT_NE(Places(), before);
    show(true);
    EXPECT_EQ(Places(), before);
}

TEST_F(LayoutTest, FillsAGrid) {
    auto& grid = panel.AddComponent<GridLayout>();
    grid.cellSize = {100, 50};
    grid.spacing = {20, 10};
    for (int i = 0; i < 3; ++i) AddBox({1, 1});
    Frames(1);
    // Two cells and a gap take 220 of the 300, and a third would need 340, so it starts a new row.
    // The boxes' own size doesn't count.
    EXPECT_EQ(Places(), "0,0 100x50  120,0 100x50  0,60 100x50  ");
    grid.childAlignment = TextAnchor::UpperCenter;
    grid.columns = 1;
    Frames(1);
    EXPECT_EQ(Places(), "100,0 100x50  100,60 100x50  100,120 100x50  ");
    // Zero leaves the number of columns open, so the two rows decide.
    grid.columns = 0;
    grid.rows = 2;
    grid.childAlignment = TextAnchor::UpperLeft;
    grid.fillsColumnsFirst = true;
    Frames(1);
    EXPECT_EQ(Places(), "0,0 100x50  0,60 100x50  120,0 100x50  ");
    EXPECT_EQ(grid.PreferredSize(), Vec2(220, 110));
}

// The height of a text depends on the width that a layout above gives it.
TEST_F(LayoutTest, FitsItsContentAtOnce) {
    // The inner object is made before the first turn, as the list is complete by then. Both get
    // the same layout.
    for (GameObject* object : {&panel, &panel.AddChild("inner")}) {
        auto& layout = object->AddComponent<LinearLayout>();
        layout.isVertical = layout.controlsWidth = layout.controlsHeight = layout.expandsWidth = true;
    }
    auto& fitter = panel.AddComponent<ContentFitter>();
    auto& label = panel.Children()[0]->AddChild("text").AddComponent<Label>();
    label.text = "so many words that they need several lines in a narrow column";
    // Called directly, without a frame, so one call has to carry the width of 300 down to the
    // label and its height back up.
    fitter.Arrange();
    EXPECT_EQ(label.Rectangle().Size().x, 300);
    EXPECT_GT(label.PreferredHeight(), 2 * label.fontSize);
    EXPECT_FLOAT_EQ(RectOf(panel).Size().y, label.PreferredHeight());
    EXPECT_FLOAT_EQ(label.Rectangle().Size().y, label.PreferredHeight());
}

// Else a page would be seen in a heap, and grow from within.
TEST_F(LayoutTest, FitsWhatFitsItsOwnContentAtOnce) {
    GameObject* object = &panel;
    // Each turn goes one level deeper, so three fitted layouts lie in each other, around a plain
    // rect of 50 x 40.
    for (int depth = 0; depth < 3; ++depth) {
        object->AddComponent<LinearLayout>().isVertical = true;
        object->AddComponent<ContentFitter>();
        object = &AddRect(*object, "inner", {{0, 0}, {50, 40}});
    }
    AddBox({50, 30});
    Frames(1);
    EXPECT_EQ(Places(), "0,0 50x40  0,40 50x30  ");
    // 40 from the nested ones and 30 from the box, after a single frame.
    EXPECT_EQ(RectOf(panel).Size().y, 70);
}

}

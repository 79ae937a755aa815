/*
 * Lays out rectangles for given screens, notches and contents and measures what results. Objects
 * go under TestWorld's scene, built by hand or from JSON templates, which have to be described
 * before they are instantiated. Rows and lists follow their children, so frames pass before they
 * are measured; views, insets and pivots are changed by a direct call and measured at once.
 */
#include "TestWorld.h"
#include "core/util/Utility.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "ui/fit/ApplySafeArea.h"
#include "ui/fit/FlexibleScreen.h"
#include "ui/fit/RectLayout.h"

using namespace Orbwell;

namespace {

using FitTest = TestWorld;

// Height is 100 times the screen's ratio (100 * 1950 / 900 = 216.67), and unit is twice the size
// divided by it (2 * 6.9333 / 216.67 = 0.064). The broad screen keeps 100 * 4 / 3 = 133.33.
TEST_F(FitTest, AViewShowsAtLeastTheDesignWhateverTheShapeOfTheScreen) {
    const struct {
        Vec2 screen;
        float size, height, unit;
    } cases[] = {
        {{900, 1600}, 5.68f, 177.78f, 0.0639f},
        {{900, 1950}, 6.9333f, 216.67f, 0.064f},
        {{1200, 900}, 5.68f, 133.33f, 0.0852f},  // counts as 3:4
    };
    Camera& camera = scene.AddChild("camera").AddComponent<Camera>();
    FlexibleScreen& view = scene.AddComponent<FlexibleScreen>();
    view.SetCamera(camera);
    for (const auto& test : cases) {
        Device::I().screenSize = test.screen;
        view.Refresh();
        EXPECT_NEAR(camera.orthographicSize, test.size, 0.001f);
        EXPECT_NEAR(view.y, test.height, 0.01f);
        EXPECT_NEAR(view.unit, test.unit, 0.0001f);
    }
}

TEST_F(FitTest, ANotchMovesWhatHangsAtTheEdgeOnce) {
    Utility::FetchSafeArea({.top = 80, .bottom = 40});
    // Read back rather than written as 80, so the test does not depend on the unit of the stored
    // inset. A shift made twice would give -10 - 2 * top.
    const float top = Utility::SafeArea().top;
    ASSERT_GT(top, 0);
    GameObject& header = scene.AddChild("header");
    RectOf(header).SetAnchoredPosition({0, -10});
    auto& inset = header.AddComponent<ApplySafeAreaAnchoredPosTop>();
    inset.Apply();
    EXPECT_FLOAT_EQ(RectOf(header).AnchoredPosition().y, -10 - top);
}

TEST_F(FitTest, ARowOrColumnThatHasTooMuchShowsItSmaller) {
    world.templates.Describe("Row", R"({"size": [300, 50], "LinearLayout": {}, "SnugRow": {}})");
    world.templates.Describe("Column", R"({"size": [50, 300], "LinearLayout": {"isVertical": true}, "SnugRow": {}})");
    for (const bool isColumn : {false, true}) {
        const auto along = [=](float length, float other) {
            return isColumn ? Vec2(other, length) : Vec2(length, other);
        };
        GameObject& row = Instantiate(isColumn ? "Column" : "Row", scene);
        // Six icons need 600, so the row becomes 600 long at a scale of 300 / 600 = 0.5. Three
        // fill 300 exactly and bring the same row back to 1.
        for (const auto [count, scale, length] : {std::tuple(2, 1.f, 300), {6, 0.5f, 600}, {3, 1.f, 300}}) {
            while (int(row.Children().size()) > count) row.Children().back()->DestroyNow();
            while (int(row.Children().size()) < count) RectOf(row.AddChild("icon")).sizeDelta = along(100, 50);
            Frames(1);
            EXPECT_EQ(RectOf(row).scale, Vec3(scale, scale, 1)) << count;
            EXPECT_EQ(RectOf(row).Size(), along(float(length), 50)) << count;
        }
    }
}

TEST_F(FitTest, ARowThatMayOverlapMovesTogether) {
    world.templates.Describe("Row",
                             R"({"size": [300, 50], "LinearLayout": {"spacing": -10}, "SnugRow": {"overlaps": true}})");
    GameObject& row = Instantiate("Row", scene);
    // Icons of 100 with a spacing of -10 stand 90 apart. Six would need 550, so the step shrinks
    // to (300 - 100) / 5 = 40 and the last one still ends at 300.
    for (const auto [count, step] : {std::tuple(3, 90), {6, 40}, {2, 90}}) {
        while (int(row.Children().size()) > count) row.Children().back()->DestroyNow();
        while (int(row.Children().size()) < count) RectOf(row.AddChild("icon")).sizeDelta = {100, 50};
        Frames(1);
        const auto left = [&](int place) { return row.Children()[std::size_t(place)]->Transform().position.x; };
        EXPECT_NEAR(left(count - 1) - left(0), step * (count - 1), 0.01f) << count;
    }
}

TEST_F(FitTest, AListInAWindowGrowsUpToItsLimit) {
    world.templates.Describe("Window", R"({
        "size": [200, 0], "LinearLayout": {"isVertical": true, "controlsHeight": true}, "ContentFitter": {},
        "children": [{"name": "List", "ScrollView": {"content": "List/Rows"}, "SnugList": {"mostHeight": 250},
            "children": [{"name": "Rows", "LinearLayout": {"isVertical": true}, "ContentFitter": {}}]}]})");
    GameObject& window = Instantiate("Window", scene);
    GameObject& rows = *window.Find("List/Rows");
    // The third row makes 300, which the limit cuts to 250. The height has to pass from the rows
    // through the list to the window, hence two frames.
    for (const float height : {100, 200, 250, 250}) {
        RectOf(rows.AddChild("row")).sizeDelta = {200, 100};
        Frames(2);
        EXPECT_EQ(RectOf(window).Size().y, height);
    }
}

TEST_F(FitTest, RectanglesStayOnTheScreenWhileTheirPivotMoves) {
    GameObject& parent = scene.AddChild("parent");
    RectOf(parent).sizeDelta = {400, 300};
    RectTransform& rect = RectOf(parent.AddChild("rect"));
    rect.sizeDelta = {100, 60};
    const auto corners = rect.WorldCorners();
    // A new pivot alone would shift the rectangle, so its position has to make up for it.
    RectLayout::SetPivot(rect, {0, 1});
    EXPECT_EQ(rect.WorldCorners(), corners);

    RectLayout::SetAnchor(rect, RectAnchor::TopFit, 80);
    EXPECT_EQ(rect.Size(), Vec2(400, 80));
    EXPECT_EQ(rect.WorldCorners()[1], RectOf(parent).WorldCorners()[1]);
    RectLayout::SetAnchor(rect, RectAnchor::BottomRight, 50);
    // Counted from the parent's middle, although the anchor is at the bottom right: half of 400 by
    // 300 is its top right corner.
    RectLayout::SetRightTopPosition(rect, {200, 150});
    EXPECT_EQ(rect.WorldCorners()[2], RectOf(parent).WorldCorners()[2]);
    EXPECT_EQ(GetRelativePath(rect.Object(), scene), "parent/rect");
}

}

/*
 * Checks how rectangles hang between their anchors, how a canvas takes its size from the screen
 * and its place from a camera, and how sorting order, visibility and group settings reach down the
 * hierarchy. UiWorld supplies the scene, the canvas and the object "top" that fills it. The tests
 * set fields and read results directly, without a frame between, so these have to be worked out on
 * demand. Places are compared as text from the lower left corner of the canvas.
 */
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/ui/UiScope.h"
#include "engine/ui/UiWorld.h"

using namespace Engine;

namespace {

using RectTransformTest = UiWorld;

std::string Text(const Rect& rect) {
    // Six significant digits at most, which hides small errors of floats and prints whole numbers
    // without decimals.
    return fmt::format("{:g} {:g} to {:g} {:g}", rect.min.x, rect.min.y, rect.max.x, rect.max.y);
}

// From the lower left corner of the canvas.
Rect PlaceOnCanvas(const RectTransform& rect, const Canvas& canvas) {
    // World corners are taken into the frame of the canvas, which has its origin in the middle.
    // Half the view is then added to count from the lower left corner.
    const Placement frame = canvas.Object().Transform().WorldPlacement();
    const auto corners = rect.WorldCorners();
    const Vec2 middle = canvas.ViewSize() / 2.f;
    const auto place = [&](Vec3 corner) { return glm::round((Vec2(frame.Inside(corner)) + middle) * 100.f) / 100.f; };
    // Corners 0 and 2 are the lower left and the upper right one.
    return {place(corners[0]), place(corners[2])};
}

TEST_F(RectTransformTest, HangsBetweenItsAnchors) {
    GameObject& outer = AddRect(top, "outer", {{100, 100}, {300, 200}});
    outer.SetActive(false);  // all is there all the same
    // The outer rectangle is 200 by 100. In the second case the anchor is its upper left corner at
    // (100, 200), and the pivot at (10, -10) from it is the upper left corner, too: 110 to 150 and
    // 170 to 190. Where the anchors lie apart, sizeDelta is added to their distance, so in the
    // fourth case the width is 200 - 10 = 190.
    const struct {
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta;
        const char* place;
    } CASES[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {40, 20}, "180 140 to 220 160"},
        {{0, 1}, {0, 1}, {0, 1}, {10, -10}, {40, 20}, "110 170 to 150 190"},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-20, -20}, "110 110 to 290 190"},
        {{0, 0}, {1, 0}, {0, 0}, {5, 5}, {-10, 30}, "105 105 to 295 135"},
        {{0.25f, 0}, {0.75f, 1}, {1, 0.5f}, {0, 0}, {0, 0}, "150 100 to 250 200"},
    };
    RectTransform& rect = RectOf(outer.AddChild("inner"));
    for (const auto& [anchorMin, anchorMax, pivot, position, sizeDelta, place] : CASES) {
        rect.anchorMin = anchorMin;
        rect.anchorMax = anchorMax;
        rect.pivot = pivot;
        rect.SetAnchoredPosition(position);
        rect.sizeDelta = sizeDelta;
        EXPECT_EQ(Text(PlaceOnCanvas(rect, canvas)), place);

        // Reading offsets and size and writing them back has to change nothing, or every such pair
        // of calls would shift the rectangle.
        const Vec2 min = rect.OffsetMin(), max = rect.OffsetMax();
        rect.SetOffsets(min, max);
        rect.SetSize(rect.Size());
        EXPECT_EQ(Text(PlaceOnCanvas(rect, canvas)), place) << "after it was set to what it is";
    }
}

using CanvasTest = UiWorld;

TEST_F(CanvasTest, ShowsTheWholeDesignOnEveryScreen) {
    // The design is 640 by 1136. The smaller of the two ratios of screen to design is the scale,
    // and the other side gets what is left: a screen of 1136 by 1136 has scale 1 and shows 1136
    // units across instead of 640.
    const struct {
        Vec2 screen, size;
    } CASES[] = {{{640, 1136}, {640, 1136}},
                 {{1280, 2272}, {640, 1136}},
                 {{640, 1400}, {640, 1400}},
                 {{1136, 1136}, {1136, 1136}}};
    for (const auto& [screen, size] : CASES) {
        Device::I().screenSize = screen;
        EXPECT_EQ(canvas.ViewSize(), size);
        EXPECT_EQ(RectOf(top).Size(), size);
    }
}

TEST_F(CanvasTest, FillsTheViewOfItsCameraAtOnce) {
    auto& eye = scene.AddChild("Eye").AddComponent<Camera>();
    eye.Object().Transform().position = {1000, 0, -10};
    canvas.camera = eye;
    // The plane lies 20 in front of the camera, at z = -10 + 20 = 10. The view is 6.4 world units
    // wide, so its left edge is at 1000 - 3.2 = 996.8.
    canvas.planeDistance = 20;
    RectTransform& corner = RectOf(AddRect(top, "corner", {{0, 0}, {100, 100}}));

    // 100 UI units are one unit of the world.
    EXPECT_EQ(Text({corner.WorldCorners()[0], corner.WorldCorners()[2]}), "996.8 -5.68 to 997.8 -4.68");
    EXPECT_EQ(corner.WorldPosition().z, 10);

    eye.isOrthographic = false;
    // At 90 degrees half the height of the view equals the distance, so the lower edge is at -20.
    eye.fieldOfView = 90;
    eye.Object().Transform().SetEulerAngles({0, 90, 0});  // looks along x
    const Vec3 seen = corner.WorldCorners()[0];
    EXPECT_NEAR(seen.x, 1020, 0.01f);
    EXPECT_NEAR(seen.y, -20, 0.01f);
    // Local places count from the pivot, here the middle of the rectangle, and the centre of 100
    // by 100 pixels gives zero.
    const Vec2 middle = ScreenToLocal(corner, {50, 50});
    EXPECT_NEAR(middle.x, 0, 0.01f);
    EXPECT_NEAR(middle.y, 0, 0.01f);
}

TEST_F(CanvasTest, PassesItsOrderOnToInnerOnes) {
    canvas.sortingOrder = 5;
    auto& inner = Add<Canvas>(top, {{0, 0}, {10, 10}});
    auto& innermost = Add<Canvas>(inner.Object(), {{0, 0}, {10, 10}});
    // Neither inner canvas overrides the order, so the outermost one decides. Once the middle one
    // overrides it, the canvas below follows that one.
    EXPECT_EQ(innermost.ActiveSortingOrder(), 5);
    inner.sortingOrder = 9;
    inner.overrideSorting = true;
    EXPECT_EQ(innermost.ActiveSortingOrder(), 9);
    EXPECT_TRUE(innermost.IsShown());
    // Disabling a canvas hides the canvases inside it, though their objects stay active.
    canvas.SetEnabled(false);
    EXPECT_FALSE(innermost.IsShown());
    EXPECT_TRUE(innermost.Object().IsActiveInHierarchy());
}

TEST_F(CanvasTest, GroupsFadeAndSwitchWhatIsBelow) {
    auto& outer = top.AddComponent<CanvasGroup>();
    auto& inner = AddRect(top, "inner", {}).AddComponent<CanvasGroup>();
    outer.alpha = inner.alpha = 0.5f;
    outer.blocksTouches = false;
    // Alpha multiplies down the hierarchy, 0.5 * 0.5, and one group that blocks touches is enough
    // to keep them from all below.
    EXPECT_EQ(UiScopes().Of(inner.Object()).alpha, 0.25f);
    EXPECT_FALSE(UiScopes().Of(inner.Object()).takesTouches);
    // From here on only the group's own values count.
    inner.ignoresParents = true;
    EXPECT_EQ(UiScopes().Of(inner.Object()).alpha, 0.5f);
    EXPECT_TRUE(UiScopes().Of(inner.Object()).takesTouches);
}

}

/*
 * Tests the widgets that lead through pages: a snapping scroll view, a row of covers, dots and
 * sliders. Drags are played through the widgets' own pointer handlers with frames in between, so
 * that speed matters as well as distance. What a widget tells its listeners is collected in a
 * string or a list and compared together with where things came to rest. The small subclass of the
 * cover view opens up its protected members and writes down its selections.
 */
#include "TestWorld.h"
#include "ui/paging/HorizontalCoverScrollViewBase.h"
#include "ui/paging/SnapScrollView.h"
#include "ui/paging/UIPageDotList.h"
#include "ui/paging/UIPageSlider.h"
#include "ui/paging/UIPageSliderBase.h"

using namespace Orbwell;

namespace {

class PagingTest : public TestWorld {
protected:
    // A finger that moves by that much in so many frames.
    void Drag(IPointerDrag& target, Vec2 way, int frames) {
        // The pointer starts at its default position, and the steps add up to the whole way. Fewer
        // frames make a faster drag: 12 units in 5 frames are 2.4 a frame, in 12 frames just 1.
        Pointer pointer;
        target.OnBeginDrag(pointer);
        for (int i = 0; i < frames; ++i) {
            pointer.position += way / float(frames);
            target.OnDrag(pointer);
            Frames(1);
        }
        target.OnEndDrag(pointer);
    }
};

// ---- Pages

TEST_F(PagingTest, APageFollowsTheFingerAndRestsWhole) {
    world.templates.Describe("SnapScrollView", R"({
        "size": [200, 100], "SnapScrollView": {"content": "Content", "scrollDirection": "Horizontal"},
        "children": [{"name": "Content", "LinearLayout": {}}]})");
    SnapScrollView& view = Instantiate<SnapScrollView>(scene);
    const auto content = view.Object().Find("Content")->GetComponent<RectTransform>();
    std::vector<Ref<GameObject>> pages;
    // A page is as wide as the view, so page n is at rest when the content stands at -200 * n.
    for (int i = 0; i < 5; ++i) RectOf(*pages.emplace_back(scene.AddChild("Page"))).sizeDelta = {200, 100};
    std::string story;
    view.OnIndexChanged.Add([&](int index) { story += fmt::format("at {} ", index); });
    view.OnCountChanged.Add([&](int count) { story += fmt::format("{} pages ", count); });
    view.Replace(pages);
    Frames(2);
    // The number of pages is told before the index, so a listener knows the count when it hears of
    // page 0.
    EXPECT_EQ(std::exchange(story, {}), "5 pages at 0 ");

    struct Case {
        float way;
        int frames;
        int page;
    };
    // Each case goes on from the page where the last one ended. A quick 12 units turn page 0 to 1,
    // but the same way in 12 frames, or 8 units in 5, stays on 1. The long drag of 250 goes on to
    // 2, and a quick 12 the other way leads back to 1.
    for (const Case& test : {Case{-12, 5, 1}, Case{-12, 12, 1}, Case{-8, 5, 1}, Case{-250, 20, 2}, Case{12, 5, 1}}) {
        Drag(view, {test.way, 0}, test.frames);
        Frames(10);
        EXPECT_EQ(view.CurrentIndex(), test.page) << test.way;
        EXPECT_NEAR(content->position.x, -200 * test.page, 0.01f);
    }
    // There are five pages, so 7 ends at the last index, 4.
    view.To(7);
    Frames(10);
    EXPECT_EQ(view.CurrentIndex(), 4);
    EXPECT_NEAR(view.CalcMoment(-10, -900, 0, 200, -800, -1000), -0.6f, 0.001f);
}

// ---- Covers

class TestCover : public CoverScrollItemBase {
    REFLECT(TestCover, CoverScrollItemBase)
};

class TestCovers : public HorizontalCoverScrollViewBase<TestCover> {
public:
    std::string story;
    HorizontalCoverScrollController& Controller() const { return *controller; }
    std::vector<Ref<CoverScrollItemBase>> Items() const { return cellItems; }
    // Sets the count first, so that the two calls after it already find the new number. A second
    // call starts the list over with other covers.
    void Fill(int items) {
        count = items;
        OnAwake();
        ResetListIndex();
    }

private:
    // Writes down the selections in their order; the tests empty the story between steps to see
    // just the new ones.
    void OnSelectIndex(int index) override { story += fmt::format("{} ", index); }
    REFLECT(TestCovers, HorizontalCoverScrollViewBase)
};

TEST_F(PagingTest, CoversStandAroundTheCurrentOne) {
    TestCovers& covers = Instantiate<TestCovers>(scene);
    covers.ToMoveIndex(4);
    EXPECT_EQ(std::exchange(covers.story, {}), "4 ");
    // A step away from the current cover is 120 wide and takes 0.1 off the scale. Cover 0 is four
    // steps to the left of 4: x = -4 * 120 = -480, scale = 1 - 0.4 = 0.6.
    for (const auto& [item, x, scale] : {std::tuple(4, 0.f, 1.f), {5, 120.f, 0.9f}, {0, -480.f, 0.6f}}) {
        const RectTransform& place = covers.Items()[item]->Rectangle();
        EXPECT_NEAR(place.LocalPosition().x, x, 0.01f);
        EXPECT_NEAR(place.scale.x, scale, 0.001f);
    }

    // A slow drag ends at the nearest, also when the finger rests before it lets go.
    auto& controller = covers.Controller();
    Pointer pointer;
    controller.OnBeginDrag(pointer);
    Frames(30);
    // The position is set directly instead of by moving the pointer; 4.6 is nearer to 5 than to 4.
    controller.UpdatePosition(4.6f);
    Frames(200);
    controller.OnEndDrag(pointer);
    Frames(10);
    EXPECT_EQ(std::exchange(covers.story, {}), "5 ");

    // With fewer covers than it had before, it begins with the first, too.
    covers.Fill(3);
    // Cover 5, where the drag ended, doesn't exist among three, so the index and the position both
    // have to return to 0.
    Frames(20);
    EXPECT_EQ(covers.story, "0 ");
    EXPECT_EQ(controller.CurrentPos(), 0);
}

// ---- Dots and sliders

TEST_F(PagingTest, OneDotForEachPage) {
    UIPageDotList& dots = Instantiate<UIPageDotList>(scene);
    dots.CreateList(4);
    // A new list replaces the old one: two dots are left, not six.
    dots.CreateList(2);
    std::vector<float> places;
    for (const auto& dot : dots.Object().FindComponents<UIPageDot>())
        places.push_back(dot->Rectangle().LocalPosition().x);
    // The dots stand 50 apart and centred on 0, so two of them are at -25 and 25.
    EXPECT_EQ(places, (std::vector<float>{-25, 25}));
    // An index past the end selects the last dot.
    dots.Select(7);
    EXPECT_EQ(dots.CurrentIndex(), 1);
    // One page leaves nothing to choose, so the whole list hides.
    dots.CreateList(1);
    EXPECT_FALSE(dots.Object().IsActive());
}

TEST_F(PagingTest, SlidersTellThePage) {
    UIPageSlider& pages = Instantiate<UIPageSlider>(scene);
    const auto slider = pages.Object().FindComponent<Slider>();
    std::vector<int> told;
    pages.OnPaging.Add([&](int page) { told.push_back(page); });
    pages.SetSize(5);
    slider->SetValue(2.6f);
    pages.SetPosition(4, true);
    // A value between two pages is cut, not rounded: 2.6 tells page 2. Positions count from 0 and
    // the label from 1, so position 4 reads "5".
    EXPECT_EQ(told, (std::vector{2, 4}));
    EXPECT_EQ(pages.Object().Find("positionText")->GetComponent<Label>()->text, "5");
    EXPECT_EQ(pages.Object().Find("pageSizeText")->GetComponent<Label>()->text, "/5");
    pages.SetSize(1);
    EXPECT_FALSE(slider->Object().IsActive());

    UICharaListPageSlider& list = Instantiate<UICharaListPageSlider>(scene);
    std::vector<int> values;
    list.Setup(3, [&](float) { values.push_back(list.SliderValue()); });
    list.Object().FindComponent<Slider>()->SetValue(1.4f);
    // This slider counts from 1, and 1.4 is told as 1. The index counts from 0, so it is one less
    // than the slider's value.
    EXPECT_EQ(values, (std::vector{1, 1}));
    EXPECT_EQ(list.CurrentSelectIndex(), 0);
}

}

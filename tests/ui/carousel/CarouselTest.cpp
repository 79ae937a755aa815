/*
 * Scrolls lists of pages 100 high in a view of 350 and checks which records stand where. Make
 * describes the templates from the list's class name and fields, then instantiates and fills the
 * list. The lists write a record's index into each page they reuse, and Story reads these back
 * from top to bottom. The carousel also notes where its snaps start and end.
 */
#include "TestWorld.h"
#include "ui/carousel/SnapScrollView.h"
#include "unneeded/window/ScrollView.h"

using namespace Orbwell;

namespace {

class TestPage : public UiBehaviour {
public:
    int record = -1;
    float closeness = 0;
    REFLECT(TestPage, UiBehaviour)
};

class TestPages : public UI::ScrollView<TestPage> {
    void UpdateItem(int index, TestPage& page) override { page.record = index; }
    REFLECT(TestPages, ScrollView)
};

class TestCarousel : public UI::SnapScrollView<TestPage> {
public:
    std::string story;
    int Current() const { return DataIndex(); }

private:
    void UpdateItem(int index, TestPage& page) override { page.record = index; }
    void SnapAction(TestPage& page, float closeness) override { page.closeness = closeness; }
    void OnSnapStart(int index) override { story += fmt::format("from {} ", index); }
    void OnSnapEnd(int index) override { story += fmt::format("to {} ", index); }
    REFLECT(TestCarousel, SnapScrollView)
};

// Pages of 100 in a view of 350.
class CarouselTest : public TestWorld {
protected:
    template<class List>
    List& Make(const std::string& fields, int count, int first = 0) {
        const std::string name(List::StaticClass().name);
        world.templates.Describe("TestPage", R"({"size": [100, 100], "TestPage": {}})");
        // The content hangs from the top by anchor and pivot, so a larger y of its position means
        // that the list is scrolled further down.
        world.templates.Describe(name, R"({"size": [200, 350], "children": [{"name": "Content", "size": [200, 0],
            "RectTransform": {"anchorMin": [0.5, 1], "anchorMax": [0.5, 1], "pivot": [0.5, 1]}}],
            "ScrollView": {"content": "Content"}, ")" +
                                           name + "\": " + fields + "}");
        List& list = Instantiate<List>(scene);
        list.Init(count, {}, first);
        return list;
    }

    template<class List>
    static Ref<RectTransform> ContentOf(List& list) {
        return list.Object().template GetComponent<Engine::ScrollView>()->content;
    }

    // The records from the top, with the middle of the first.
    template<class List>
    static std::string Story(const List& list) {
        // Keyed by the negated y, so that the map's ascending order runs from top to bottom,
        // whatever order the pool has.
        std::map<float, int> rows;
        for (const auto& item : list.Items()) rows[-item->Rectangle().position.y] = item->record;
        std::string story = fmt::format("@{}:", rows.begin()->first);
        for (const auto& [place, record] : rows) story += fmt::format(" {}", record);
        return story;
    }
};

TEST_F(CarouselTest, APlainListBeginsAtItsPaddingAndEndsWithItsLastRow) {
    auto& list = Make<TestPages>(R"({"padding": {"top": 30, "bottom": 20}})", 10);
    // The padding of 30 and half a row put the first middle at 80. The height is 30 + 10 * 100 +
    // 20 = 1050.
    EXPECT_EQ(Story(list), "@80: 0 1 2 3 4 5");
    EXPECT_EQ(ContentOf(list)->Size().y, 1050);

    list.SetPositionByIndex(5);
    Frames(1);
    EXPECT_EQ(ContentOf(list)->position.y, 500);
    // Row 4 spans 430 to 530 and is the first in view at 500, yet the pool begins one row earlier,
    // with row 3 at 30 + 300 + 50 = 380.
    EXPECT_EQ(Story(list), "@380: 3 4 5 6 7 8");

    // Row 9 would be at 900, but the content ends at 1050 - 350 = 700, so the second's journey
    // runs from 500 to 700 and is at 600 halfway.
    list.SetPositionByIndex(9, 1);
    Frames(30);
    EXPECT_NEAR(ContentOf(list)->position.y, 600, 10);
    Frames(31);
    EXPECT_EQ(ContentOf(list)->position.y, 700);

    list.Refresh(3);
    EXPECT_EQ(ContentOf(list)->Size().y, 350);
}

TEST_F(CarouselTest, ALoopingListRepeatsItsRecordsInBothDirections) {
    auto& list = Make<TestPages>(R"({"isLoop": true})", 3);
    // The row above the first has index -1, which has to wrap to record 2 and not to a negative
    // remainder.
    EXPECT_EQ(Story(list), "@-50: 2 0 1 2 0 1");
    list.SetContentAnchoredPosition(-250);
    Frames(1);
    // The middle at -350 belongs to row -4, and -4 wraps to 2 among three records.
    EXPECT_EQ(Story(list), "@-350: 2 0 1 2 0 1");
    list.Refresh(0);
    // Scrolls while there are no records, when an index can't be wrapped by their number. The two
    // records that come afterwards must still alternate.
    list.SetContentAnchoredPosition(400);
    Frames(1);
    list.Refresh(2);
    EXPECT_EQ(Story(list).substr(5), " 0 1 0 1 0 1");
}

TEST_F(CarouselTest, ACarouselRestsWithARowInTheMiddle) {
    auto& list = Make<TestCarousel>("{}", 5, 4);
    EXPECT_EQ(ContentOf(list)->position.y, 400);
    // Closeness falls from 1 in the middle to 0 at half the view, 175 away. Record 3 is 100 away,
    // which gives 1 - 200 / 350, about 0.43; those further off are held at 0.
    for (const auto& page : list.Items())
        EXPECT_NEAR(page->closeness, page->record == 4 ? 1 : page->record == 3 ? 1 - 200 / 350.f : 0, 0.001f);

    list.story.clear();
    list.MoveNextIndex(0);
    // Row 4 is the last, so there is no next one, and neither callback may run.
    EXPECT_EQ(list.story, "");
    list.MovePrevIndex(0);
    EXPECT_EQ(list.story, "from 4 to 3 ");

    // Let go between two rows.
    list.story.clear();
    Pointer pointer;
    list.OnBeginDrag(pointer);
    // 130 lies between row 1 at 100 and row 2 at 200, and the nearer one wins. The snap starts
    // from row 3, where the list last rested.
    list.SetContentAnchoredPosition(130);
    list.OnEndDrag(pointer);
    Frames(60);
    EXPECT_EQ(list.story, "from 3 to 1 ");
    EXPECT_EQ(ContentOf(list)->position.y, 100);
}

}

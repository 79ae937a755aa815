/*
 * Scrolls lists whose few pooled rows are reused for many records, and checks which record stands
 * where. Make describes the templates and builds a list, Fill gives it a count and a callback that
 * writes records into rows, and Story reads the active rows back from top to bottom. The callback
 * adds the shared number added to each index, so a test can change the data under a list without
 * filling it anew. It also counts its calls in fills.
 */
#include "TestWorld.h"
#include "ui/list/ScrollViewBase.h"

using namespace Orbwell;

namespace {

class TestRow : public UiBehaviour {
public:
    // No record has this number, so the first fill of a row is reported as a change.
    int record = -1;
    REFLECT(TestRow, UiBehaviour)
};

class TestList : public ScrollViewBase<TestRow> {
    REFLECT(TestList, ScrollViewBase)
};

// Rows of 100 in a view of 350.
class ScrollListTest : public TestWorld {
protected:
    // Left open after the last comma: Make appends the list's own fields and the closing brace.
    static constexpr const char* VIEW = R"({
        "size": [200, 350], "children": [{"name": "Content", "size": [200, 0], "RectTransform": {"anchorMin": [0.5, 1],
        "anchorMax": [0.5, 1], "pivot": [0.5, 1]}}], "ScrollView": {"content": "Content"}, )";

    TestList& Make(const std::string& fields = "{}") {
        world.templates.Describe("TestRow", R"({"size": [100, 100], "TestRow": {}})");
        world.templates.Describe("TestList", VIEW + ("\"TestList\": " + fields + "}"));
        TestList& list = Instantiate<TestList>(scene);
        return list;
    }

    void Fill(TestList& list, int count) {
        // Stores the new record in the row and returns true if it held another one before.
        list.Init(count, [this](int index, TestRow& row) {
            ++fills;
            return std::exchange(row.record, index + added) != index + added;
        });
        Frames(1);
    }

    // The records that are shown, each with the place of its middle, from the top.
    static std::string Story(const TestList& list) {
        // Sorted by place, because the pool's order need not be the order on the screen. Two rows
        // at the same place would show up as one.
        std::map<float, int> rows;
        for (const auto& item : list.PoolItems())
            if (item.Item->Object().IsActive()) rows[-item.CacheRect->position.y] = item.Item->record;
        std::string story;
        for (const auto& [place, record] : rows) story += fmt::format("{}@{} ", record, place);
        return story;
    }

    int fills = 0;
    int added = 0;
};

TEST_F(ScrollListTest, AFewItemsShowALongListWhereverItIsScrolled) {
    TestList& list = Make();
    Fill(list, 1000);
    EXPECT_EQ(Story(list), "0@50 1@150 2@250 3@350 4@450 5@550 6@650 ");
    EXPECT_EQ(list.ScrollContent()->Size().y, 100000);

    fills = 0;
    list.SetContentPositionByIndex(500);
    Frames(2);
    EXPECT_EQ(list.GetContentPosition(), 50000);
    // The view covers 50000 to 50350, which is records 500 to 503; two more stand ready above and
    // one below.
    EXPECT_EQ(Story(list), "498@49850 499@49950 500@50050 501@50150 502@50250 503@50350 504@50450 ");
    // Once for each item: the records that were jumped over are never filled in.
    EXPECT_EQ(fills, 7);

    list.ResetContentPosition();
    Frames(2);
    EXPECT_EQ(list.PoolItems()[3].Item->record, 3);
    list.SetContentPositionByIndex(2000);
    Frames(2);
    // Index 2000 lies behind the last record, so the list stops where its end meets the end of the
    // view.
    EXPECT_EQ(list.GetContentPosition(), 100000 - 350);
    EXPECT_EQ(Story(list).substr(0, 10), "993@99350 ");
}

// One that was small for a few rows has enough of them when there are many.
TEST_F(ScrollListTest, ItsWindowIsAsHighAsItsRowsNeed) {
    // Only the template that Make describes is wanted here; the window below refers to it by name.
    Make().Object().Destroy();
    world.templates.Describe("TestWindow", R"({"children": [{"name": "Box", "size": [200, 500], "children": [
        {"name": "List", "template": "TestList", "anchor": "Fill", "size": [0, -150],
         "SnugWindow": {"window": "Box", "leastHeight": 300, "keepsTop": true}}]}]})");
    GameObject& box = *Instantiate("TestWindow", scene).Find("Box");
    TestList& list = *box.FindComponent<TestList>();
    const float top = RectOf(box).WorldCorners()[1].y;
    // The box is 150 higher than its list. One row would need 250 and gets the least height of
    // 300, two need 350, three 450, and a thousand stop at the 500 the box was made with.
    for (const auto& [rows, height, items] : {std::tuple(1, 300, 1), {2, 350, 2}, {1000, 500, 7}, {3, 450, 3}}) {
        Fill(list, rows);
        EXPECT_EQ(RectOf(box).Size().y, height) << rows;
        EXPECT_EQ(list.EnablePoolCount(), items) << rows;
        EXPECT_NEAR(RectOf(box).WorldCorners()[1].y, top, 0.01f) << rows;
    }
    list.Object().SetActive(false);
    EXPECT_EQ(RectOf(box).Size().y, 500);
}

TEST_F(ScrollListTest, AGridEndsWithAPartOfARow) {
    TestList& list = Make(R"({"m_ConstraintCount": 2, "m_Spacing": [0, 10], "m_Padding": {"top": 5, "bottom": 7}})");
    Fill(list, 3);
    ASSERT_EQ(list.EnablePoolCount(), 3);
    // Three records in two columns make two rows, each 100 and a spacing of 10; the padding adds 5
    // + 7. The second row's middle is at 5 + 110 + 50 = 165.
    EXPECT_EQ(list.ScrollContent()->Size().y, 2 * 110 + 12);
    EXPECT_EQ(list.PoolItems()[1].CacheRect->AnchoredPosition(), Vec2(150, -55));
    EXPECT_EQ(list.PoolItems()[2].CacheRect->AnchoredPosition(), Vec2(50, -165));

    // At the end of a long one the place beside the last record is empty, and all others are there.
    Fill(list, 41);
    list.SetContentPositionByIndex(40);
    Frames(2);
    std::vector<int> shown;
    for (const auto& item : list.PoolItems()) shown.push_back(item.Item->record);
    std::ranges::sort(shown);
    // Seven rows of two would be places 28 to 41. There is no record 41, so the fourteenth item
    // shows 27.
    EXPECT_EQ(shown, (std::vector{27, 28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 40}));
}

TEST_F(ScrollListTest, OneChangeLetsItemsSlideAndMoreLetThemFadeIn) {
    TestList& list = Make();
    list.Refresh(7);  // too early
    EXPECT_EQ(list.DataCount(), 0);
    Fill(list, 3);
    // A copy of the pool's entry, so the same item can be followed while the list changes.
    const auto row = list.PoolItems()[1];

    ++added;  // the first record goes
    list.Refresh(2);
    EXPECT_EQ(row.Item->record, 2);
    // Index 1 now shows record 2 but still stands where that record was, at 250. From there it
    // slides to 150.
    EXPECT_EQ(row.CacheRect->position.y, -250);
    Frames(12);
    EXPECT_EQ(Story(list), "1@50 2@150 ");

    list.Refresh(50);
    // With more than one change the items stand at their new places at once and only their alpha
    // starts from 0.
    EXPECT_EQ(row.CacheCanvasGroup->alpha, 0);
    EXPECT_EQ(Story(list), "1@50 2@150 3@250 4@350 5@450 6@550 7@650 ");
    Frames(20);
    EXPECT_EQ(row.CacheCanvasGroup->alpha, 1);
    list.Refresh();
    EXPECT_EQ(row.CacheCanvasGroup->alpha, 0);
    EXPECT_EQ(list.DataCount(), 50);

    list.Refresh(0);
    EXPECT_TRUE(list.PoolItems().empty());
    list.Refresh(1);
    Frames(12);
    EXPECT_EQ(Story(list), "1@50 ");
}

TEST_F(ScrollListTest, AScrollGlidesDuringTheLastQuarterSecond) {
    TestList& list = Make(R"({"m_Axis": "Horizontal"})");
    Fill(list, 40);
    list.SetContentPosition(1000, 1);
    // The scroll is to take 1 second. After 44 frames the last quarter has not begun, after 52 it
    // is about halfway, and after 62 it is over.
    Frames(44);
    EXPECT_EQ(list.GetContentPosition(), 0);
    Frames(8);
    EXPECT_NEAR(list.GetContentPosition(), 500, 80);
    Frames(10);
    EXPECT_EQ(list.ScrollContent()->position.x, -1000);
    EXPECT_FALSE(list.IsMoving());
}

TEST_F(ScrollListTest, SidewaysFewRestInTheMiddleAndManyBeginAtTheEdge) {
    TestList& list = Make(R"({"m_Axis": "Horizontal"})");
    // One item of 100 in a width of 200 leaves 50 on either side. Two fill it exactly, and three
    // begin at the edge.
    for (const auto [count, left] : {std::pair(1, 50), {3, 0}, {2, 0}}) {
        Fill(list, count);
        const float edge = RectOf(list.Object()).WorldCorners()[0].x;
        EXPECT_NEAR(list.ScrollContent()->WorldCorners()[0].x - edge, left, 0.01f) << count;
    }
}

TEST_F(ScrollListTest, TheBarShowsWhileTheContentMoves) {
    TestList& list = Make(R"({"m_ScrollbarHideTime": 0.5})");
    Scrollbar& bar = Instantiate<Scrollbar>(list.Object());
    list.ScrollRect()->verticalBar = bar;
    Fill(list, 40);
    const auto alpha = [&] { return bar.Object().GetComponent<CanvasGroup>()->alpha; };
    EXPECT_EQ(alpha(), 1);
    Frames(100);
    EXPECT_EQ(alpha(), 0);
    const auto move = [&](float way) {
        list.ScrollContent()->position.y += way;
        Frames(1);
    };
    // A move of 10 in one frame is still too small to bring the bar back; 10.5 is enough.
    move(10);
    EXPECT_EQ(alpha(), 0);
    move(10.5f);
    EXPECT_EQ(alpha(), 1);
}

}

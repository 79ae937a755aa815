/*
 * Checks a scrolling list whose section heads stay at the top of the view. The fixture builds the
 * list from JSON templates and hands it twelve models, and the tests scroll it and let frames
 * pass. What is then in view is read back from the item components, as text such as "0@0 1@60":
 * the row, then its distance from the top of the view.
 */
#include "TestWorld.h"
#include "unneeded/ui/list/MixedItemScrollView.h"

using namespace Orbwell;

namespace {

class TestMixedList : public MixedItemScrollView {
    REFLECT(TestMixedList, MixedItemScrollView)
};

struct TestModel : MixedItemScrollView::ItemModel {
    TestModel(Ref<MixedItemScrollView::IItemView> original, bool isPinned, int row)
        : ItemModel(original, isPinned), row(row) {}
    int row;
};

class TestItem : public MixedItemScrollView::ItemView<TestModel> {
public:
    // Stays -1 until the list fills the item from a model, so an item that was never filled shows
    // up in the story.
    int row = -1;

private:
    void Init(const TestModel& model) override { row = model.row; }
    REFLECT(TestItem, ItemView)
};

// Two sections of a head, 60 high, and five entries, 100 high, in a view of 300.
class MixedListTest : public TestWorld {
protected:
    using PositionType = MixedItemScrollView::PositionType;

    MixedListTest() {
        for (const int height : {60, 100})
            world.templates.Describe(fmt::format("Row{}", height),
                                     fmt::format(R"({{"size": [200, {}], "TestItem": {{}}}})", height));
        const auto original = [&](const char* name) { return world.templates.Get(name).GetComponent<TestItem>(); };
        std::vector<Shared<MixedItemScrollView::IItemModel>> models;
        // Rows 0 and 6 are the heads.
        for (int row = 0; row < 12; ++row) {
            const bool isHead = row % 6 == 0;
            models.push_back(std::make_shared<TestModel>(original(isHead ? "Row60" : "Row100"), isHead, row));
        }
        list.Init(models);
    }

    // Runs as the initializer of list, so before the constructor's body describes the rows. That
    // is early enough, as they are needed from Init on.
    TestMixedList& Make() {
        world.templates.Describe("TestMixedList", R"({
            "size": [200, 300], "children": [{"name": "Content", "size": [200, 0], "RectTransform":
            {"anchorMin": [0.5, 1], "anchorMax": [0.5, 1], "pivot": [0.5, 1]}}],
            "ScrollView": {"content": "Content", "isHorizontal": false}, "TestMixedList": {"scrollRect": ""}})");
        return Instantiate<TestMixedList>(scene);
    }

    std::string At(float depth) {
        list.SetScrollPosition(PositionType::Top, depth, 0.1f);
        // Ten frames of a sixtieth of a second outlast the scroll of 0.1 seconds.
        Frames(10);
        // Sorted by distance, so the story reads from top to bottom whatever order the items are
        // found in.
        std::map<float, int> rows;
        const float view = list.GetScrollPosition(PositionType::Top);
        for (const auto& item : content->Object().FindComponents<TestItem>()) {
            // Positions fall below the top of the content, hence the minus.
            const float top = -item->Rectangle().position.y - view;
            if (top < 300 && top + item->Rectangle().Size().y > 0) rows[top] = item->row;
        }
        std::string story;
        for (const auto& [top, row] : rows) story += fmt::format("{}@{} ", row, top);
        return story;
    }

    // Must stay above content, which is initialized from it.
    TestMixedList& list = Make();
    Ref<RectTransform> content = list.Object().GetComponent<Engine::ScrollView>()->content;
};

TEST_F(MixedListTest, AHeadStaysUntilTheNextOnePushesItAway) {
    EXPECT_EQ(content->Size().y, 1120);
    EXPECT_EQ(At(0), "0@0 1@60 2@160 3@260 ");
    // Row 6 begins at 60 + 5 * 100 = 560, so at 60 here, which just leaves room for head 0.
    EXPECT_EQ(At(500), "5@-40 0@0 6@60 7@120 8@220 ");
    // Row 6 is at 20 now and pushes the head, 60 high, up to -40.
    EXPECT_EQ(At(540), "5@-80 0@-40 6@20 7@80 8@180 9@280 ");
    EXPECT_EQ(At(590), "6@0 7@30 8@130 9@230 ");
    EXPECT_EQ(At(250), "2@-90 0@0 3@10 4@110 5@210 ");
}

TEST_F(MixedListTest, ScrollsToARowBelowItsHead) {
    bool isDone = false;
    list.SetScrollPositionItemModelIndex(PositionType::Top, 3, 0.3f, [&] { isDone = true; });
    // 0.3 seconds are 18 frames.
    Frames(17);
    EXPECT_FALSE(isDone);
    Frames(3);
    EXPECT_TRUE(isDone);
    // Row 3 begins at 260, less the 60 that its head covers.
    EXPECT_EQ(list.GetScrollPosition(PositionType::Top), 200);
    EXPECT_EQ(list.GetScrollPositionItemModelIndex(PositionType::Center), 3);

    list.SetScrollPosition(PositionType::Bottom, 2000, 0.1f);
    Frames(10);
    // The content ends at 1120, so the view can't begin below 820.
    EXPECT_EQ(list.GetScrollPosition(PositionType::Top), 820);
    // There is no row 12, and the callback runs at once, without a frame.
    list.SetScrollPositionItemModelIndex(PositionType::Top, 12, 0.1f, [&] { isDone = false; });
    EXPECT_FALSE(isDone);
}

}

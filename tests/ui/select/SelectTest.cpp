/*
 * Tests a group of select buttons and a dialog whose tabs fill a pooled list. The group is tapped
 * and updated, and its selection is drawn as a string of marks. The dialog gets its records by tab
 * number, lets the subclass change and write them, and is then read back through its active rows.
 */
#include "TestWorld.h"
#include "engine/ui/Label.h"
#include "ui/screen/UIListWithTabDialogBase.h"
#include "ui/select/UISelectButtonSwitchFrame.h"

using namespace Orbwell;

namespace {

using SelectTest = TestWorld;

TEST_F(SelectTest, OneButtonOfAGroupIsAlwaysSelected) {
    UISelectButtonGroup& group = scene.AddComponent<UISelectButtonGroup>();
    for (int i = 0; i < 3; ++i) group.GroupButtons.push_back(Instantiate<UISelectButtonHighLightFrame>(scene));
    int changes = 0;
    group.OnSelectChanged.Add([&] { ++changes; });
    // Given 7 in a group of three, SetUp leaves the first button selected, and doing it twice must
    // not select a second one or count as a change.
    for (int i = 0; i < 2; ++i) group.SetUp(7);  // also when set up again

    const auto selected = [&] {
        std::string text;
        for (const auto& button : group.GroupButtons) text += button->IsSelected() ? '#' : '.';
        return text;
    };
    EXPECT_EQ(selected(), "#..");
    const auto tap = [&](int index) { group.GroupButtons[index]->Object().GetComponent<Button>()->Click(); };
    tap(2);
    // Tapping the selected button neither clears it nor tells a change, so two taps count as one.
    tap(2);
    EXPECT_EQ(selected(), "..#");
    EXPECT_EQ(changes, 1);
    // Moving the selection from code isn't told to the listeners; the count stays at 1.
    group.UpdateGroup(1);
    EXPECT_EQ(selected(), ".#.");
    EXPECT_EQ(changes, 1);
}

// Daily is 1 and Special 2, the keys of the records below. Max only marks the end, so EnumCount
// gives 2.
ENUM(TestTab, int, Daily = 1, Special, Max)

struct TabTestRow : UiBehaviour {
    Ref<Label> label;
    REFLECT(TabTestRow, UiBehaviour, label)
};

struct TabTestList : ScrollViewBase<TabTestRow> {
    REFLECT(TabTestList, ScrollViewBase)
};

class TabTestDialog : public UIListWithHeaderTabDialogBase<TabTestRow, std::string> {
public:
    const EnumInfo& TabTypeEnum() const override { return InfoOf(TestTab()); }
    ScrollViewBase<TabTestRow>& ScrollView() override { return *rows; }
    bool OnListUpdate(const std::string& record, TabTestRow& row) override {
        row.label->text = record;
        return true;
    }
    // Reverses the records before the rows are filled, so "a", "b" shows as "b", "a".
    void OnInitScrollView(std::vector<std::string>& records) override { std::ranges::reverse(records); }
    // Adds to the text that OnListUpdate has set. In the other order the record would overwrite
    // the dot, so "b." proves the order.
    void InitScrollViewItem(TabTestRow& row) override { row.label->text += "."; }
    Ref<TabTestList> rows;
    REFLECT(TabTestDialog, UIListWithHeaderTabDialogBase, rows)
};

TEST_F(SelectTest, EachTabShowsItsRecordsInRowsOfItsOwn) {
    world.templates.Describe("Special", R"({"TabTestRow": {}})");
    // The templates follow the tabs: the first tab makes its rows from TabTestRow, the second from
    // Special.
    world.templates.Describe("TabTestDialog", R"({"TabTestDialog": {"TabItemTemplates": ["TabTestRow", "Special"]}})");
    TabTestDialog& dialog = Instantiate<TabTestDialog>(scene);
    EXPECT_EQ(dialog.EnumCount(), 2);
    const auto shown = [&] {
        std::string text;
        // Rows that are in the pool but switched off are left out, so the text holds just what the
        // current tab shows.
        for (const auto& item : dialog.rows->PoolItems())
            if (item.Item->Object().IsActive()) text += item.Item->Object().name + ":" + item.Item->label->text + " ";
        return text;
    };
    dialog.SetUp({{1, {"a", "b"}}, {2, {"c"}}}, int(TestTab::Daily));
    EXPECT_EQ(shown(), "TabTestRow000:b. TabTestRow001:a. ");
    dialog.ShowTypeContents(int(TestTab::Special));
    EXPECT_EQ(shown(), "Special000:c. ");
}

}

/*
 * Opens and closes a list dialog and watches its rows and the hub's shield, which keeps touches
 * away during the motion. TestListDialog hands the base the rows that the fixture has built. Each
 * way to end the dialog has to leave the shield empty: closing it, closing it for good during the
 * motion, and destroying it.
 */
#include "TestWorld.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"
#include "ui/screen/ListDialogBase.h"

using namespace Orbwell;

namespace {

class TestListDialog : public ListDialogMotion {
public:
    std::vector<Row> rows;

private:
    std::vector<Row> Rows() const override { return rows; }
    REFLECT(TestListDialog, ListDialogMotion)
};

class ListDialogTest : public TestWorld {
protected:
    static constexpr int MOTION = 16;  // frames of the dialog's own

    ListDialogTest() {
        RectTransform& view = RectOf(dialog.Object().AddChild("view"));
        view.sizeDelta = {400, 300};
        for (int i = 0; i < 4; ++i) {
            GameObject& row = view.Object().AddChild("row");
            RectOf(row).sizeDelta = {400, 100};
            // The rows rest at 100, 0, -100 and -200. The view reaches from 150 to -150, so the
            // fourth, from -150 to -250, lies wholly below it.
            RectOf(row).SetAnchoredPosition({0, 100 - 100 * i});
            dialog.rows.push_back({RectOf(row), row.AddComponent<CanvasGroup>()});
        }
        // The base finds its view through a reflected field, which is set here by name.
        for (const Field& field : FieldsOf(dialog).all)
            if (field.name == "scrollViewRectTransform") field.As<RefBase>() = Ref(view);
    }

    bool IsBlocked() const { return hub.Shield()->IsFilled(); }
    float HeightOf(int row) const { return dialog.rows[row].place->AnchoredPosition().y; }

    // Made before the dialog, since members are initialised in the order in which they are
    // declared.
    OutGameUI& hub = Instantiate<OutGameUI>(scene);
    TestListDialog& dialog = Instantiate<TestListDialog>(scene);
};

TEST_F(ListDialogTest, RowsRiseOneAfterTheOtherWhileNothingCanBeTouched) {
    EXPECT_TRUE(dialog.OpenDialogPopUp());
    EXPECT_FALSE(dialog.OpenDialogPopUp());
    EXPECT_TRUE(IsBlocked());
    Frames(MOTION + 4);
    // Each height is taken relative to the row's resting place, so the two can be compared.
    EXPECT_GT(HeightOf(0) - 100, HeightOf(1) - 0);  // the first one is ahead
    EXPECT_EQ(HeightOf(3), -200);                   // not to be seen
    Frames(30);
    EXPECT_EQ(HeightOf(0), 100);
    EXPECT_EQ(dialog.rows[2].group->alpha, 1);
    EXPECT_FALSE(IsBlocked());
}

TEST_F(ListDialogTest, GivesTheShieldBackHoweverItEnds) {
    dialog.OpenDialogPopUp();
    Frames(MOTION + 4);
    dialog.CloseDialogPopDown();
    dialog.CloseDialogPopDown();  // the player taps twice
    // Closing in the middle of the rise puts the rows at their resting places at once.
    EXPECT_EQ(HeightOf(1), 0);
    EXPECT_TRUE(IsBlocked());
    Frames(2 * MOTION);
    EXPECT_TRUE(dialog.IsClosed());
    EXPECT_FALSE(IsBlocked());

    dialog.OpenDialogPopUp();
    Frames(MOTION + 4);
    dialog.CloseDialogPopDown();
    Frames(2);
    dialog.CloseDialog();  // as the campaign's end does
    Frames(2 * MOTION);
    EXPECT_FALSE(IsBlocked());

    dialog.OpenDialogPopUp();
    dialog.Object().Destroy();
    Frames(1);
    EXPECT_FALSE(IsBlocked());
}

}

/*
 * Plays three widgets of the out-game UI through frame by frame: the row of a treasure task, the
 * dialog that lists rewards, and the dialog that tells why a present has to wait. Private parts
 * are reached by their field names through FieldsOf, and the animations are judged after fixed
 * numbers of frames, so a renamed field or a changed duration in a widget has to be followed here.
 */
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/edition/YbWeekTreasures.h"
#include "model/player/Item.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/inbox/PresentDontReceiveTreasureDialog.h"
#include "outgame/treasure/TreasureItem.h"
#include "outgame/treasure/TreasureRewardGetDialog.h"
#include "ui/widget/WidgetWorld.h"

using namespace Orbwell;

namespace {

class TreasureTest : public WidgetWorld {
protected:
    static bool Shows(const GameObject& object, std::string_view text) {
        // The whole text has to match and the label has to be enabled, so a label that is merely
        // switched off doesn't count as shown.
        return std::ranges::any_of(object.FindComponents<Label>(),
                                   [&](const Ref<Label>& label) { return label->IsEnabled() && label->text == text; });
    }

    OutGameUI& hub = Instantiate<OutGameUI>(scene);
};

TEST_F(TreasureTest, ATaskIsShownAnewOnlyWhenItHasChanged) {
    auto& row = Instantiate<TreasureItem>(scene);
    const auto task = std::make_shared<Net::YbWeekTreasuresTask>();
    task->Id = 7;
    task->Name = "Play {0} times";
    // More than the 5 that are required: the row has to cap it, show "5/5", and write the 5 back
    // into the shared task, as the check further down expects.
    task->CurrentCount = 7;
    task->RequiredCount = 5;
    task->State = Net::MissionState::Achieved;
    task->Rairy = 1;
    task->RewardItem = std::make_shared<Net::Item>();
    task->RewardItem->Type = Net::ItemType::Coin;
    task->RewardItem->Amount = 2;
    EXPECT_TRUE(row.Set(task, {{}}, {}));
    // The same task is handed over by the same pointer and changed in place later, so a row that
    // compared pointers alone would miss the step from Achieved to Received.
    EXPECT_FALSE(row.Set(task, {{}}, {}));
    for (const char* text : {"Play 5 times", "5/5", "×2"}) EXPECT_TRUE(Shows(row.Object(), text)) << text;
    EXPECT_EQ(task->CurrentCount, 5);
    task->State = Net::MissionState::Received;
    EXPECT_TRUE(row.Set(task, {{}}, {}));
    EXPECT_FALSE(row.Set(nullptr, {}, {}));
    EXPECT_EQ(TakeError(), "data is null");

    int removed = 0;
    const RectTransform& root = *FieldsOf(row).Get("rootRectTransform").As<Ref<RectTransform>>();
    const float rest = root.AnchoredPosition().x;
    row.PlayRemoveAnimation([&] { ++removed; });
    // After 14 frames the row stands left of its rest, and after 45 the callback has run once
    // while the row is still out to the right.
    Frames(14);
    EXPECT_LT(root.AnchoredPosition().x, rest);  // a step back, before it leaves
    Frames(31);
    EXPECT_EQ(removed, 1);
    EXPECT_GT(root.AnchoredPosition().x, rest);  // the list hasn't closed up yet
    // A row can be filled again after it has left, so Set has to put it back to its rest as well.
    row.Set(task, {{}}, {});
    EXPECT_EQ(root.AnchoredPosition().x, rest);
}

TEST_F(TreasureTest, OkComesWhenTheRowsHaveBeenSeenHoweverManyThereAre) {
    // With no row, one row or 40 rows, the button has to appear between frame 58 and frame 78, so
    // the wait must not grow with the number of rows.
    for (const int count : {0, 1, 40}) {
        auto& dialog = Instantiate<TreasureRewardGetDialog>(commonUI.Object());
        const Ref<Button> ok = FieldsOf(dialog).Get("btnOk").As<Ref<Button>>();
        Net::Item item;
        item.Type = Net::ItemType::Gold;
        item.Amount = 3;
        Net::List<Net::Item> items;
        for (int i = 0; i < count; ++i) items.Add(item);
        dialog.OpenRequest(items);
        Frames(58);
        EXPECT_FALSE(ok->Object().IsActive());
        Frames(20);
        EXPECT_TRUE(ok->Object().IsActive()) << count;
        EXPECT_EQ(Shows(dialog.Object(), "×3"), count > 0);
        Frames(60);
        dialog.OnClickClose();
        Frames(60);
        EXPECT_TRUE(dialog.IsClosed());
    }
}

TEST_F(TreasureTest, APictureTellsWhyAPresentHasToWait) {
    int answers = 0;
    // Both calls bring an answer callback, but one tap on OK may give one answer in all.
    for (int i = 0; i < 2; ++i)  // the second time it is open
        commonUI.OpenPresentDontReceiveTreasureDialog(Dialog::ButtonType::OK, "Gift", "Full",
                                                      [&](Dialog::Result) { ++answers; });
    Frames(30);
    auto& dialog = commonUI.Common<PresentDontReceiveTreasureDialog>();
    const auto picture = FieldsOf(dialog).Get("bodyImage").As<Ref<Image>>();
    EXPECT_TRUE(picture->IsEnabled() && picture->sprite);
    dialog.OnClickOk();
    Frames(30);
    EXPECT_TRUE(dialog.IsClosed());
    EXPECT_EQ(answers, 1);
}

}

/*
 * Opens the dialogs shared by the whole game on top of the hub, reads their texts and tries to
 * close them in different ways. After opening or closing, 40 frames pass so that the motion is
 * over before the next step. Some of the opened dialogs are also photographed for the gallery.
 */
#include "Screenshot.h"
#include "engine/device/Input.h"
#include "outgame/hub/HubWorld.h"
#include "ui/message/UseCoinDialog.h"
#include "ui/message/WaitingDialog.h"
#include "ui/message/WarningDialog.h"

using namespace Orbwell;

namespace {

// Pictures of them are in build/screenshots/gallery.
class CommonDialogsTest : public HubWorld {
protected:
    void SetUp() override {
        HubWorld::SetUp();
        // One less than the first price and exactly the second, so the two cases lie on either
        // side of the limit.
        All().User().Coin = 999;
    }
    Action<Dialog::Result> Hear() {
        return [this](Dialog::Result result) { answer = NameOf(result); };
    }

    CommonUIManager& Common() { return *CommonUIManager::I(); }
    std::string answer;
};

TEST_F(CommonDialogsTest, CoinsThatAreMissingAreRedAndOnlyOneAnswerCounts) {
    UseCoinDialog& dialog = Hub().OutgameDialog()->Kept<UseCoinDialog>();
    const struct {
        int price;
        std::string owned;
    } CASES[] = {{1000, "<color=#FF3E55>999</color>"}, {999, "999"}};
    for (const auto& [price, owned] : CASES) {
        dialog.Open(price, fmt::format("用{}叫醒它吗？", UseCoinDialog::FormatCoin(price)));
        std::string story;
        // Story lives for one pass of the loop and the dialog for both, so the handlers are set
        // again each time.
        dialog.onClickYes = [&] { story += "yes "; };
        dialog.onClickNo = [&] { story += "no "; };
        Frames(40);
        if (price == 1000) TakeScreenshot("gallery/use_coins");
        EXPECT_EQ(TextAt(dialog, "Box/Owned/Count"), owned);
        dialog.OnClickYes();
        // Comes while the dialog is still closing after the yes, and must not add a no.
        dialog.EscapeClose();
        Frames(40);
        EXPECT_EQ(story, "yes ");
    }
}

TEST_F(CommonDialogsTest, WhoWaitsCantCloseTheBox) {
    Common().OpenWaitingDialog();
    Frames(40);
    EXPECT_EQ(TextAt(Common().Common<WaitingDialog>(), "Box/Text"), "Waiting...");
    Input::I().keys.push_back("Escape");
    // The key is held back from whoever asks for it while the box is open.
    EXPECT_FALSE(Common().GetDownEscape());  // by which a stage would pause
    Common().CloseCurrentEscapeTargetUI();
    Frames(40);
    EXPECT_TRUE(Common().IsOpen<WaitingDialog>());
    Common().CloseWaitingDialog();
    Frames(40);
    EXPECT_FALSE(Common().IsOpen<WaitingDialog>());

    Common().Common<WaitForPurchaseDialog>().OpenDialog();
    Frames(40);
    TakeScreenshot("gallery/purchase");
}

// However long they are, the warning's texts come to rest, and one is never over the other.
TEST_F(CommonDialogsTest, AWarningShrinksUntilItFits) {
    const auto lines = [](int count) {
        std::string text;
        for (int i = 0; i < count; ++i) text += (i ? "\r\n" : "") + std::string("这个操作不能撤销，请确认。");
        return text;
    };
    auto& dialog = Common().Common<WarningDialog>();
    const auto at = [&](const char* path) -> RectTransform& { return RectOf(*dialog.Object().Find(path)); };
    int smallest = 26;
    // The counts have to rise, because each font size is compared with the one before: more lines
    // may never be set larger than fewer. It starts at no more than 26 and ends at 16.
    for (const int count : {1, 5, 6, 7, 8, 9, 10, 40}) {
        SCOPED_TRACE(count);
        ASSERT_TRUE(Common().OpenWarringDialog("删除缓存", lines(2), lines(count), Hear()));
        Frames(40);
        if (count == 1 || count == 7) TakeScreenshot("gallery/warning_" + std::to_string(count));
        const int font = at("Box/Window/Texts/Body").Object().GetComponent<Label>()->fontSize;
        EXPECT_LE(font, smallest);
        smallest = font;
        // What is left of the height above or beside the warning's own share; the body may not
        // reach further down than this.
        const float room = at("Box/Window/Texts").Size().y - at("Box/Window/Texts/Warning").Size().y;
        const RectTransform& body = at("Box/Window/Texts/Body");
        // The lower edge of the body, as its position is its middle. Forty lines are not held to
        // this, since the font has reached its smallest size.
        if (count < 40) EXPECT_LE(-body.position.y + body.Size().y / 2, room);
        const auto y = body.position.y;
        Frames(10);
        // A layout that kept correcting itself would have moved within these ten frames.
        EXPECT_EQ(y, body.position.y);
        Common().CloseWarningDialog();
        Frames(40);
    }
    EXPECT_EQ(smallest, 16);
}

}

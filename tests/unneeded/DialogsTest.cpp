/*
 * Opens dialogs over the map, presses their buttons by text or path, and checks both the callbacks
 * and the player's data. SetUp enters the map and brings in the bundle with the layouts, which
 * must be there before Hub().Kept hands out a dialog. Most steps run some frames first, so that a
 * dialog has finished moving before it is photographed or pressed.
 */
#include "Screenshot.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "model/chara/CharaStackPlus.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapWorld.h"
#include "standin/world/Player.h"
#include "unneeded/events/framework/scenes/UIUseEventTicketDialog.h"
#include "unneeded/outgame/chara/plus/UICharaPlusDialog.h"
#include "unneeded/outgame/profile/UIProfileDialog.h"
#include "unneeded/outgame/scoreattack/ScoreAttackFriendRankingDialog.h"
#include "unneeded/outgame/shop/confirm/GachaDialog.h"
#include "unneeded/outgame/shop/confirm/GoldChargeConfirmDialog.h"
#include "unneeded/scenes/agreement/AgreementDialog.h"

using namespace Orbwell;

namespace {

// Dialogs that no screen opens. Their layouts are in a bundle of their own.
class UnneededDialogsTest : public MapWorld {
protected:
    void SetUp() override {
        // A failed ASSERT in SetUp keeps the test's body from running, so no test goes on without
        // the map or the bundle.
        ASSERT_TRUE(EnterMap());
        bool areThere = false;
        Hub().Bring("unneeded", [&] { areThere = true; });
        ASSERT_TRUE(Within(5, [&] { return areThere; }));
    }

    static UIOutGameDialog& Hub() { return *OutGameUI::I()->OutgameDialog(); }
};

TEST_F(UnneededDialogsTest, ATicketOfAnEventIsSpentOnlyWhenThePlayerAgrees) {
    auto& dialog = Hub().Kept<UIUseEventTicketDialog>();
    int spent = 0;
    // The same dialog is opened twice. "No" comes first and must leave spent at 0, then "Yes"
    // raises it to 1.
    for (const char* method : {"OnClickNo", "OnClickYes"}) {
        dialog.Open(3, [&] { ++spent; });
        Frames(60);
        TakeScreenshot("events/ticket");
        // The handler is called by its name, not through a button.
        dialog.Object().Call(method);
        EXPECT_TRUE(Within(5, [&] { return dialog.IsClosed(); }));
    }
    EXPECT_EQ(spent, 1);
}

TEST_F(UnneededDialogsTest, OneCopyIsPutOnAPomm) {
    constexpr int SUN = 1002;
    All().RequiredGoldPerCharaPlus = 50;
    All().MaxStackConsumable = 10;
    ThePlayer().User->Gold = 100;
    // Gold, ticket and stack are set both in ThePlayer and in Data, so that the two agree before
    // anything is bought.
    Data().SetUserGold(100);
    const auto ticket = std::make_shared<Net::UserCharaPlusTicket>();
    ticket->Id = 900;
    // An hour ahead, so the ticket stays valid for the whole test.
    ticket->ExpireAt = DateTime::UtcNow().AddHours(1);
    ThePlayer().UserCharaPlusTickets.Add(ticket);
    Data().UserCharaPlusTicket.Save(ticket);
    Data().UserChara.Get(SUN)->StackCnt = ThePlayer().Owned(SUN)->StackCnt = 0;

    auto& quick = Hub().Kept<UICharaPlusDialog>();
    int completed = 0;
    quick.OnCompleteCharaPlus.Add([&] { ++completed; });
    // The 30 given here is the price that counts, not the 50 set above: 100 gold becomes 70, and
    // the ticket's turn takes none.
    quick.Setup(SUN, 30);
    quick.OpenDialog();
    Frames(40);
    TakeScreenshot("pomms/plus-quick");
    for (const char* way : {"Box/Gold", "Box/Ticket"}) {
        quick.Object().Find(way)->GetComponent<Button>()->Click();
        // The question has to be on the screen before Confirm can answer it.
        Frames(MOTION);
        Confirm(Dialog::Result::Yes);
        Frames(60);
    }
    EXPECT_EQ(completed, 2);
    // One copy for gold and one for the ticket: 0 + 1 + 1.
    EXPECT_EQ(Data().UserChara.Get(SUN)->StackCnt, 2);
    EXPECT_EQ(All().User().Gold, 70);
}

TEST_F(UnneededDialogsTest, AQuestionTellsWhatIsBoughtAndForHowMuch) {
    GoldChargeConfirmDialog& dialog = Hub().Kept<GoldChargeConfirmDialog>();
    Net::BillingMenu product{
        .GoldCount = 0, .FreeGoldCount = 50, .PriceTaxInclude = 1200, .NoticeText = "购买后不能退款"};
    // Two entries with the same name, which the dialog shows as one sum: 3 + 2 gives "×5".
    for (const int amount : {3, 2}) {
        Net::Item ticket;
        ticket.Type = Net::ItemType::Ticket;
        ticket.Name = "门票";
        ticket.Amount = amount;
        product.ExtraItems.Add(ticket);
    }
    int bought = 0;
    dialog.OpenDialog({"50个钻石", "附送门票", "icon_60"}, product, [&] { ++bought; });
    Frames(MOTION);
    TakeScreenshot("shop/confirm");
    EXPECT_TRUE(Says("×50") && Says("×5") && Says("￥1,200"));
    // The price is the text of the button that buys. The dialog is closed by a call of its own
    // afterwards.
    Press("￥1,200");
    EXPECT_EQ(bought, 1);
    dialog.OnClickClose();
    Frames(MOTION);

    GachaDialog& draw = Hub().Kept<GachaDialog>();
    std::string chosen;
    // Gives a callback that adds its word to chosen, so the text tells which choices ran and how
    // often.
    const auto choose = [&](const char* what) { return [&chosen, what] { chosen += what; }; };
    EXPECT_TRUE(draw.Open("抽取", "要抽几次？", {choose("none "), choose("one "), choose("ten ")}));
    // This call is refused and leaves the first question standing: its third button still adds
    // "ten ".
    EXPECT_FALSE(draw.Open("抽取", "", {}));
    Frames(MOTION);
    TakeScreenshot("shop/draw");
    Press("抽10次");
    EXPECT_EQ(chosen, "ten ");
}

TEST_F(UnneededDialogsTest, ACardAndARankingOpenOverTheMap) {
    const auto keep = [this](const std::string& name, const std::string& text) {
        EXPECT_TRUE(WaitsFor(text));
        TakeScreenshot("gallery/" + name);
        // Goes back, so that the next dialog opens over the map and not over this one.
        PressBack();
    };
    Hub().Kept<UIProfileDialog>().OpenDialog();
    keep("own-profile", All().User().Name);
    Hub().Kept<ScoreAttackFriendRankingDialog>().OpenRequest(1);
    keep("castle-friends", "棉花糖");
}

TEST_F(UnneededDialogsTest, TheTermsMustBeOpenedBeforeTheyRegisterAnybody) {
    bool isRegistered = false;
    Hub().Kept<AgreementDialog>().Open("小云", {}, [&] { isRegistered = true; });
    Frames(MOTION);
    // The first agreement registers nobody. It leads to a question, then to something that has to
    // be closed, and only the second agreement calls back.
    Press("同意");
    Press("确定");
    EXPECT_FALSE(isRegistered);
    Press("关闭");
    Press("同意");
    EXPECT_TRUE(isRegistered);
}

}

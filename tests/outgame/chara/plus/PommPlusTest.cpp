/*
 * Tests the dialog that raises a pomm's stack for gold or tickets: how far its counters go, what a
 * purchase changes, and what a refusal leaves alone. Two sides are kept apart, the player as the
 * server knows him (ThePlayer) and the client's cache (Data), and Open sets both to the same
 * state. A purchase then runs through Buy, Answer for the question, and SeeTheShow for the reward.
 */
#include "Screenshot.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/chara/CharaStackPlus.h"
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "outgame/chara/plus/UIPommPlusExecutor.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/shop/tickets/PremiumTicketDialog.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

constexpr int SUN = 1002;
constexpr int PRICE = 50;

class PommPlusTest : public HubWorld {
protected:
    void SetUp() override {
        HubWorld::SetUp();
        // The tests' sums rest on these two: a price of 50 for each step, and a stack that is full
        // at 10.
        All().RequiredGoldPerCharaPlus = PRICE;
        All().MaxStackConsumable = 10;
    }

    // With as much to pay with, on both sides.
    void Open(int gold, int tickets, int stack = 0, bool isDiscount = false) {
        ThePlayer().User->Gold = gold;
        Data().SetUserGold(gold);
        ThePlayer().UserCharaPlusTickets = {};
        Data().UserCharaPlusTicket.Clear();
        // The expiry is i * 5 + 1 hours from now: -4 for the first, then 1, 6, 11 and so on. So
        // Open(0, 3) makes four tickets, of which three can be used.
        for (int i = -1; i < tickets; ++i) {  // the first one has expired
            const auto ticket = std::make_shared<Net::UserCharaPlusTicket>();
            ticket->Id = 900 + i;
            ticket->ExpireAt = DateTime::UtcNow().AddHours(i * 5 + 1);
            ThePlayer().UserCharaPlusTickets.Add(ticket);
            Data().UserCharaPlusTicket.Save(ticket);
        }
        Pomm().StackCnt = ThePlayer().Owned(SUN)->StackCnt = stack;
        UIPommPlusDialog::Show(SUN, isDiscount, [this] { ++updates; });
        // The condition also fills the dialog field, looking it up anew each time until it is
        // there and open.
        ASSERT_TRUE(
            Await([&] { return (dialog = Hub().OutgameDialog()->Find<UIPommPlusDialog>()) && dialog->IsOpened(); }));
        Frames(30);
    }

    static Net::UserChara& Pomm() { return *Data().UserChara.Get(SUN); }

    // Answers each box that is open, and does nothing if there is none.
    void Answer(bool isYes) {
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpen()) isYes ? box->OnClickYes() : box->OnClickNo();
        Frames(40);
    }
    void SeeTheShow() {
        Ref<UIEventItemGetDialog> show;
        ASSERT_TRUE(Await([&] { return bool(show = Hub().Object().FindComponent<UIEventItemGetDialog>()); }));
        // Keeps pressing OK until the show is gone, as a press may come too early. The Ref turns
        // false once its object is destroyed, which ends the wait.
        ASSERT_TRUE(Await([&] {
            if (show) show->OnClickOk();
            return !show;
        }));
        Frames(60);
    }

    Ref<UIPommPlusDialog> dialog;
    int updates = 0;
};

TEST_F(PommPlusTest, CountsAsFarAsTheMoneyAndTheStackGo) {
    // The gold buys 150 / 50 = 3 and the stack has room for 10 - 7 = 3, so the five tickets are
    // capped at 3 too.
    Open(PRICE * 3, 5, 7);
    TakeScreenshot("pomms/plus");
    const auto countUp = [&](const char* way) {
        // Nine taps are more than any limit in this test allows, so the count shows where it
        // stopped.
        for (int i = 0; i < 9; ++i) Tap(*dialog, fmt::format("Box/{}/More", way));
        return TextAt(*dialog, fmt::format("Box/{}/Count", way));
    };
    EXPECT_EQ(countUp("Gold"), "3");
    EXPECT_EQ(countUp("Tickets"), "3");
    EXPECT_EQ(TextAt(*dialog, "Box/Gold/Buy/Price"), std::to_string(PRICE * 3));
    dialog->OnClickClose();
    Frames(40);

    // One coin short: the count stays at 1 and the price turns red.
    Open(PRICE - 1, 0);
    EXPECT_EQ(countUp("Gold"), "1");
    EXPECT_EQ(TextAt(*dialog, "Box/Gold/Buy/Price"), "<color=red>50</color>");
    EXPECT_FALSE(dialog->Object().Find("Box/Tickets/Buy")->GetComponent<Button>()->CanBeUsed());
}

TEST_F(PommPlusTest, TicketsAreUsedUpAndAFullStackEndsIt) {
    // One tap on More makes it two tickets, which take the stack from 8 to 10 and leave one of the
    // three.
    Open(0, 3, 8);
    Tap(*dialog, "Box/Tickets/More");
    Tap(*dialog, "Box/Tickets/Buy");
    Answer(false);
    EXPECT_EQ(Pomm().StackCnt, 8);

    // More isn't tapped again, so the count of two has to outlast the refused question.
    Tap(*dialog, "Box/Tickets/Buy");
    Answer(true);
    Frames(200);
    TakeScreenshot("pomms/plus-show");
    SeeTheShow();
    EXPECT_EQ(Pomm().StackCnt, 10);
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(Data().UserCharaPlusTicket.GetEnableCount(), 1);
    // With the stack full there is nothing left to buy, so confirming the message closes the
    // dialog.
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(dialog->IsClosed());
}

TEST_F(PommPlusTest, ADiscountIsPaidAndARefusalChangesNothing) {
    const auto master = Data().Chara.Get(SUN);
    master->GoldForStackPlus = 30;
    master->StackPlusDiscountEndAt = DateTime(2030, 3, 7, 9, 5, 0);
    Open(100, 0, 0, true);
    TakeScreenshot("pomms/plus-sale");
    // The hour is written without a leading zero, the minutes with one.
    EXPECT_EQ(TextAt(*dialog, "Box/Gold/Sale/End"), "3/7\n<size=15>9:05截止</size>");
    // Only the server's gold changes. The client still sees 100 and sends the request, so the
    // refusal comes from the server and the client's gold must stay as it was.
    ThePlayer().User->Gold = 0;  // the server knows better
    Tap(*dialog, "Box/Gold/Buy");
    Answer(true);
    Frames(60);
    EXPECT_TRUE(PressOk());
    EXPECT_EQ(Pomm().StackCnt, 0);
    EXPECT_EQ(All().User().Gold, 100);

    // The dialog has stayed open after the refusal, so the same one can buy now: 100 - 30 = 70.
    ThePlayer().User->Gold = 100;
    Tap(*dialog, "Box/Gold/Buy");
    Answer(true);
    SeeTheShow();
    EXPECT_EQ(Pomm().StackCnt, 1);
    EXPECT_EQ(All().User().Gold, 70);
    EXPECT_TRUE(dialog->IsOpened());
}

}

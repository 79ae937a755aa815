#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "engine/android/JavaVm.h"
#include "model/account/UserSetting.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentsApi.h"
#include "model/shop/YbPayments.h"
#include "outgame/account/PasswordInputDialog.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapWorld.h"
#include "outgame/shop/age/AgeInputDialog.h"
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "outgame/shop/gold/GoldChargeItem.h"
#include "outgame/shop/gold/YbChargeDialog.h"
#include "outgame/shop/timepick/UITimePickDialog.h"
#include "platform/native/NativeReceiver.h"
#include "standin/AskStandIn.h"
#include "standin/phone/Phone.h"
#include "standin/shop/Orders.h"

using namespace Orbwell;

namespace {

class GoldShopTest : public MapWorld {
protected:
    void SetUp() override { ASSERT_TRUE(EnterMap()); }

    static OutGameUI& Hub() { return *OutGameUI::I(); }
    static int Gold() { return All().User().Gold; }
    GoldChargeDialog& Shop() { return *Any<GoldChargeDialog>(); }

    void Enter() {
        Hub().OutgameDialog()->OpenGoldChargeDialog([returns = returns] { ++*returns; });
        ASSERT_TRUE(Within(5, [this] { return IsUp<GoldChargeDialog>(); }));
    }
    void Leave() {
        Shop().OnClickClose();
        Frames(90);
    }

    const std::shared_ptr<int> returns = std::make_shared<int>(0);  // the game still calls back while the world ends
};

TEST_F(GoldShopTest, WhoeverIsShortOfDiamondsGetsSomeAndIsBackWhereHeWas) {
    const int before = Gold();
    Hub().OpenGoldShortage([returns = returns] { ++*returns; });
    ASSERT_TRUE(WaitsFor("钻石不足"));
    // Yes in the shortage box leads to the shop and hides the header. The callback waits until the
    // player has left the shop again, as the counts below show.
    Confirm(Dialog::Result::Yes);
    ASSERT_TRUE(Within(5, [this] { return IsUp<GoldChargeDialog>(); }));
    EXPECT_FALSE(Hub().Header()->IsShow());
    Shop().OnClickDiamonds();
    Shop().FindGoldChargeItem("gold_60")->OnClick();
    ASSERT_TRUE(Answer("购买成功!"));
    EXPECT_EQ(Gold(), before + 120) << "the first time there are as many on top";
    // Collects every text the label shows over 300 frames. A set keeps each only once, so more
    // than ten entries mean the number climbed in steps and did not jump to its end.
    std::set<std::string> shown;
    for (int i = 0; i < 300; ++i, Frames(1))
        shown.insert(Shop().Object().Find("Box/Gold/Text")->GetComponent<Label>()->text);
    EXPECT_GT(shown.size(), 10u) << "they count up to what he has now";
    EXPECT_EQ(*returns, 0);
    Leave();
    EXPECT_EQ(*returns, 1);
    EXPECT_TRUE(Hub().Header()->IsShow());
    // The list is asked for once after the purchase. The same count after the second visit, in
    // which nothing was bought, shows that merely leaving the shop doesn't ask for it.
    EXPECT_EQ(Asked("/api/limited-term-item/list"), 1);

    Enter();
    EXPECT_TRUE(Shop().Object().Find("Box/DiamondTab/On")->IsActiveInHierarchy()) << "the page that he chose last";
    // The dialog is closing but its items still take clicks; the number of orders must stay at the
    // one from the first visit.
    Shop().OnClickClose();
    Shop().FindGoldChargeItem("gold_60")->OnClick();  // it is still to be seen
    Frames(90);
    EXPECT_EQ(Asked("/api/yb-payments/create-order"), 1);
    EXPECT_EQ(Asked("/api/limited-term-item/list"), 1) << "nothing was bought";
}

TEST_F(GoldShopTest, AShopThatCannotOpenLeavesThePlayerWhereHeIs) {
    refusals["/api/yb-payments/list"] = {.message = "休息中"};
    // The callback runs although the shop never opened, so the caller can go on, and the header
    // stays.
    Hub().OutgameDialog()->OpenGoldChargeDialog([returns = returns] { ++*returns; });
    EXPECT_TRUE(Answer("休息中"));
    Frames(60);
    EXPECT_EQ(*returns, 1);
    EXPECT_TRUE(Hub().Header()->IsShow());
    // The refusal is used up, so the shop must open at the next try; a failed opening leaves
    // nothing behind that blocks it.
    Enter();
}

TEST_F(GoldShopTest, WhatIsNotPaidForIsNotThereAndCanBeTriedAgain) {
    const int before = Gold();
    // The handler gets a copy of the pointer, not of the value, so setting it to false further
    // down changes the answers of a handler already in place.
    const auto isLate = std::make_shared<bool>(true);  // the money, at the server
    // The answer is already filled in when this runs. It only holds back a payment and can't make
    // an unpaid order look paid.
    StandIn::I().Also<Net::YbPaymentsSearchOrderApi>(
        [=](const auto&, auto& response) { response.PayResult = response.PayResult && !*isLate; });
    Enter();
    Shop().FindGoldChargeItem("gold_60")->OnClick();
    ASSERT_TRUE(WaitsFor("购买中，请稍候"));
    Shop().OnClickClose();  // not while an order is under way
    // Long enough for every search to run out. After 21 of them without a payment the order is
    // given up with an error and the shop is still open.
    Frames(25 * 60);
    EXPECT_EQ(Asked("/api/yb-payments/search-order"), 21);
    EXPECT_TRUE(Answer("订单发生错误"));
    ASSERT_TRUE(IsUp<GoldChargeDialog>());
    *isLate = false;

    // Two more tries follow: one fails when the order is made and leaves the gold as it was, the
    // next one goes through. Neither failure may block the item.
    refusals["/api/yb-payments/create-order"] = {.message = "忙碌中"};
    Shop().FindGoldChargeItem("gold_60")->OnClick();
    EXPECT_TRUE(Answer("忙碌中"));
    Frames(60);
    EXPECT_EQ(Gold(), before);
    Shop().FindGoldChargeItem("gold_60")->OnClick();
    EXPECT_TRUE(Answer("购买成功!"));
}

TEST_F(GoldShopTest, APackIsNewUntilItsPageIsSeen) {
    Enter();
    Shop().OnClickDiamonds();
    Leave();
    // Makes the weekly pack new again. The shop reopens on the diamonds, so the mark must stay 0
    // until the page of packs is chosen.
    SaveData::DeleteKey(SaveData::Key::BillingPack, "pack_weekly");
    Enter();  // on the page that he has left
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::BillingPack, "pack_weekly"), 0);
    Shop().OnClickPacks();
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::BillingPack, "pack_weekly"), 1);
    EXPECT_FALSE(All().IsNewBillingPackAvailable());
}

TEST_F(GoldShopTest, APackThatIsSoldOutComesLastAndCannotBeBoughtUntilItComesAnew) {
    const auto weekly = [] { return StandIn::I().Kept<Net::YbPaymentsListResponse>("goldshop").BillingPacks.Share(1); };
    EXPECT_TRUE(All().IsNewBillingPackAvailable()) << "the way to the shop tells of them";
    TakeScreenshot("shop/way");
    weekly()->Enabled = false;
    // The packs' page is the first to be shown here, so opening the shop is enough to mark them as
    // seen.
    Enter();
    EXPECT_FALSE(All().IsNewBillingPackAvailable()) << "he has seen them";
    std::string order;
    for (const auto& pack : Shop().Object().FindComponents<GoldChargePackItem>()) order += pack->ProductId() + " ";
    // The weekly pack moves behind the others, which keep their order.
    EXPECT_EQ(order, "pack_starter pack_tools pack_pomm pack_weekly ");
    // The item still takes the click, but it is answered with a notice and not with an order.
    Shop().FindGoldChargeItem("pack_weekly")->OnClick();
    EXPECT_TRUE(Answer("该道具已经购买"));
    Leave();

    // A week later the pack is on sale again, though its flag was set to false above. The guard is
    // held to the end of the test so that the second visit takes place at the later date.
    const Guard nextWeek = ClockAt(DateTime::UtcNow().AddDays(7));
    Enter();
    Shop().FindGoldChargeItem("pack_weekly")->OnClick();
    EXPECT_TRUE(Within(5, [this] { return IsUp<YbChargeDialog>(); }));
}

TEST_F(GoldShopTest, NobodyPaysForWhatIsSoldOutSinceHeOrderedIt) {
    // Runs when the order is made, so the packs sell out between the order and the player's
    // confirmation.
    StandIn::I().Also<Net::YbPaymentsCreateOrderApi>([](const auto&, auto&) {
        for (auto& pack : StandIn::I().Kept<Net::YbPaymentsListResponse>("goldshop").BillingPacks) pack.Enabled = false;
    });
    Enter();
    Shop().FindGoldChargeItem("pack_starter")->OnClick();
    ASSERT_TRUE(Within(5, [this] { return IsUp<YbChargeDialog>(); }));
    Any<YbChargeDialog>()->OnClickConfirm();
    EXPECT_TRUE(Answer("订单支付失败"));
    EXPECT_EQ(Phone::I().asked.back().text, "商品已经下架了，\n没有扣款。");
    // The order was made and stays on the list, but it must not be marked as paid.
    EXPECT_FALSE(Orders::I().All[0].IsPaid);
}

// ---- The phone's store

TEST_F(GoldShopTest, TheStoreAsksParentsAndWarnsBeforeItSells) {
    All().Data.GetUserSetting()->IsParentPassword = true;
    // The typed password has to arrive with the request as it is. IsStopper in the answer brings
    // up the warning, and the purchase goes on only after Yes.
    StandIn::I().On<Net::PaymentsCanPurchaseApi>([](const auto& request, auto& response) {
        EXPECT_EQ(request.Password, "secret");
        response.IsStopper = true;
    });
    const int before = Gold();
    Java::Class& store = Java::Vm::I().Define(Device::I().bundleId + ".InAppBillingHelper");
    store.members.clear();  // this phone has one
    // Takes the place of the phone's store: two objects come in, nothing is returned, and the
    // purchase is reported as complete from within the call. The product that was asked for is
    // sent back in the report.
    store.Static("requestMarket", "(L;L;)V", [=](const Java::Call& call) {
        // The report carries the new balance, not the gain, so 330 in the notice has to be worked
        // out as the difference to the gold from before. Doubled braces stand for single ones in
        // the format.
        NativeReceiver::I()->OnCompletePurchase(fmt::format(
            R"({{"code": 100, "gold": {}, "userPresentCount": 3, "billingMenus": [{{"productId": "{}"}}]}})",
            before + 330, call.Text(0)));
    });
    Enter();
    Shop().OnClickBillingItemAction({.ProductId = "gold_300"});
    Frames(MOTION);
    Type<PasswordInputDialog>({"secret"});
    Press("确定");
    ASSERT_TRUE(WaitsFor(TextOf(Message::PURCHASE_OVER_USE_STOPPER)));
    Confirm(Dialog::Result::Yes);
    EXPECT_TRUE(Answer(TextOf(Message::CHARGE_GOLD_COMPLETE, 330)));
    EXPECT_EQ(Gold(), before + 330);
    Frames(120);
    Leave();
    EXPECT_FALSE(IsUp<GoldChargeDialog>());
}

// ---- Packs for a short time

TEST_F(GoldShopTest, TheTimePackThatWasOrderedGoesWhicheverIsShown) {
    ASSERT_TRUE(ComeBackFrom(11003, 1));
    Hub().OutgameDialog()->OpenTimePickDialog([returns = returns] { ++*returns; });
    ASSERT_TRUE(Within(5, [this] { return IsUp<UITimePickDialog>(); }));
    UITimePickDialog& dialog = *Any<UITimePickDialog>();
    // The order is under way when Next turns to another pack. On success the pack that was ordered
    // has to go, not the one on the screen.
    dialog.OnBuyButtonClicked();  // the last one is shown first
    dialog.OnClickNext();
    ASSERT_TRUE(WaitsFor(TextOf(Message::TIMEPICK_BUY_SUCCESS)));
    std::string left;
    for (const Net::YbTimePack& pack : All().YbTimePicks) left += pack.ProductId + " ";
    EXPECT_EQ(left, "time_bombs time_tools ") << "it is gone below the notice";
    ASSERT_TRUE(Answer(TextOf(Message::TIMEPICK_BUY_SUCCESS)));
    // Two packs remain. After each success the dialog has to show the next one by itself, and once
    // the last is sold it ends and calls back.
    for (int i = 0; i < 2; ++i) {
        dialog.OnBuyButtonClicked();
        ASSERT_TRUE(Answer(TextOf(Message::TIMEPICK_BUY_SUCCESS)));
    }
    Frames(60);
    EXPECT_EQ(*returns, 1) << "nothing is left to sell";
}

// ---- The birth date

TEST_F(GoldShopTest, OnlyMonthsThatAreOverAreBirthDates) {
    const DateTime now = All().Now();
    // January 1900 is the earliest month accepted, and the month before it is refused. Months 0
    // and 13 don't exist, and the present month isn't over yet. Year 10000 lies beyond what
    // DateTime can hold, and the largest int would overflow in any sum of months, so both have to
    // be refused before a date is made of them.
    const std::tuple<int, int, bool> CASES[] = {
        {1900, 1, false}, {1899, 12, true},       {2000, 0, true}, {2000, 13, true}, {now.Year(), now.Month(), true},
        {10000, 1, true}, {2147483647, 12, true},
    };
    for (const auto& [year, month, isError] : CASES)
        EXPECT_EQ(AgeInputDialog::IsErrorBirthDay(year, month), isError) << year << "/" << month;
}

TEST_F(GoldShopTest, ABirthDateIsAskedForUntilItIsOneAndThenTheShopOpens) {
    OpenAgeInputDialog([returns = returns] { ++*returns; });
    Frames(MOTION);
    TakeScreenshot("shop/birth-date");
    // Without a month the input is refused and the dialog stays, so the next input goes into the
    // same one.
    Type<AgeInputDialog>({"12", ""});
    Press("确定");
    EXPECT_TRUE(Answer(TextOf(Message::CHARGE_AGE_CHECK)));
    Type<AgeInputDialog>({"1999", "5"});
    Press("确定");
    EXPECT_TRUE(Answer("1999年5月", Dialog::Result::Yes));
    ASSERT_TRUE(Within(5, [this] { return IsUp<GoldChargeDialog>(); }));
    EXPECT_TRUE(All().Data.GetUserSetting()->IsBirthday);
    // Passing the question only opens the shop. The callback given to the birth date dialog is
    // handed on and runs when the shop is closed.
    EXPECT_EQ(*returns, 0);
    Leave();
    EXPECT_EQ(*returns, 1);
}

}

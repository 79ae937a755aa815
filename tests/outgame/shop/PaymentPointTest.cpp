#include "Screenshot.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Item.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/shop/points/PaymentPointExchangeConfirmDialog.h"
#include "outgame/shop/points/PaymentPointExchangeDialog.h"
#include "standin/AskStandIn.h"
#include "standin/shop/Orders.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

TEST_F(HubWorld, PointsAreExchangedAndARefusalFreesTheQuestion) {
    ThePlayer().OtherItems.Add([] {
        Net::Item points;
        points.Type = Net::ItemType::PaymentPoint;
        points.Amount = 17;
        points.Attribute = "1";
        return points;
    }());
    All().Data.SetUserPaymentPoint(17);
    All().Data.PaymentPoint =
        std::make_shared<Net::PaymentPoint>(Net::PaymentPoint{.Id = 1,
                                                              .ItemName = "乐园积分",
                                                              .ExpireAt = DateTime::Now().AddDays(9),
                                                              .IconAssetName = "itemiconsprite_26_1"});
    Net::PaymentPointTopResponse list;
    StandIn::I().ReadFile("/records/paymentpoints", list);
    list.PaymentPointItems[3].PurchaseLimit = 0;

    Ref<PaymentPointExchangeDialog> dialog;
    Hub().OutgameDialog()->Bring("paymentpoint", [&] {
        dialog = &Hub().OutgameDialog()->Kept<PaymentPointExchangeDialog>();
        dialog->OpenDialog(list);
    });
    ASSERT_TRUE(Await([&] { return dialog && dialog->IsOpened(); }));
    Frames(90);
    TakeScreenshot("shop/points");
    const auto names = [&] {
        std::string all;
        for (const auto& row : dialog->Object().FindComponents<PaymentPointExchangeListItem>())
            if (row->Object().IsActiveInHierarchy()) all += TextAt(*row, "Title") + "/";
        return all;
    };
    EXPECT_EQ(
        names(),
        "金币\u00A0×1,000/抽取券\u00A0×1/花花/门票\u00A0×3/");  // what can't be afforded, and what is sold out, last

    bool wasRefused = false;
    dialog->OnErrorActionWhenExchange = [&] { wasRefused = true; };
    // Purchases are refused until the dialog has reported an error, so the first attempt fails and
    // the next one passes with the same handler.
    StandIn::I().Also<Net::PaymentPointPurchaseApi>([&](const auto&, auto&) {
        if (!wasRefused) throw StandIn::Refusal{.message = "later"};
    });
    dialog->Object()
        .FindComponents<PaymentPointExchangeListItem>()[1]
        ->Object()
        .Find("Exchange")
        ->GetComponent<Button>()
        ->Click();
    Frames(60);
    auto& confirm = *Hub().OutgameDialog()->Find<PaymentPointExchangeConfirmDialog>();
    TakeScreenshot("shop/points_confirm");
    Tap(confirm, "Box/Yes");
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    PressOk();
    EXPECT_TRUE(wasRefused);
    // The confirmation has stayed open; this tap gets through only if the refusal has made the
    // button usable again.
    Tap(confirm, "Box/Yes");
    EXPECT_TRUE(Await([&] { return confirm.IsClosed(); }));
    // 17 less the 12 of the one exchange that went through leaves 5; the refused attempt has taken
    // nothing.
    EXPECT_EQ(All().Data.UserPaymentPoint(), 5u);
    EXPECT_EQ(TextAt(*dialog, "Box/Own/Text"), "5");
    // A gift window may come up meanwhile, so each round first closes it where there is one and
    // then tries the close button.
    EXPECT_TRUE(Await([&] {
        if (const auto gift = world.FindComponent<UIEventItemGetDialog>()) gift->OnClickOk();
        dialog->Object().Find("Box/Close")->GetComponent<Button>()->Click();
        return dialog->IsClosed();
    }));
}

TEST_F(HubWorld, OldPointsGoWithTheirDateAndNewOnesStay) {
    const auto pay = [](const std::string& orderId) {
        Orders::I().All.Add(Order{.Id = orderId, .ProductId = "gold_60"});
        StandIn::I().Answer({.url = "/api/time/top"});
        Orders::Pay(orderId);
        StandIn::I().Answer({.url = "/api/time/top"});
        return ThePlayer().AmountOf(Net::ItemType::PaymentPoint, 1);
    };
    EXPECT_EQ(pay("first"), 6);
    EXPECT_EQ(pay("second"), 12);
    // The clock goes to the very moment of expiry, and the named guard lives until the test ends.
    // The 12 old points are then gone and the third payment brings 6; 18 would mean that the old
    // ones had stayed.
    const Guard later = ClockAt(AskStandIn(Net::PaymentsListApi()).PaymentPoint->ExpireAt.ToUtc());
    EXPECT_EQ(pay("third"), 6);
}

}

#include "Screenshot.h"
#include "model/player/Item.h"
#include "model/shop/GoldPurchasePack.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/shop/content/ContentList.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseConfirmDialog.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseCounter.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseDialog.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

TEST(ContentListTest, EachThingIsListedOnceWithItsSum) {
    const auto item = [](const char* name, int amount) {
        Net::Item item;
        item.Name = name;
        item.Amount = amount;
        return item;
    };
    // A backslash followed by n and a real line break count as the same name, so 1 and 2 add up to
    // 3; the two entries of gold give 200. The sums keep the order in which the names first came.
    const auto sums = SumByName({item("gold", 100), item("two\\nlines", 1), item("gold", 100), item("two\nlines", 2)});
    ASSERT_EQ(sums.size(), 2u);
    EXPECT_EQ(fmt::format("{} {}, {} {}", sums[0].Name, sums[0].Amount, sums[1].Name, sums[1].Amount),
              "gold 200, two\nlines 3");
}

class GiftBoxTest : public HubWorld {
protected:
    template<class T>
    T& Opened() {
        const auto hub = Hub().OutgameDialog();
        // The dialog may not exist yet while this waits, so it is looked up again in each round
        // and tested before it is used.
        EXPECT_TRUE(Await([&] { return hub->Find<T>() && hub->Find<T>()->IsOpened(); }));
        Frames(40);
        return *hub->Find<T>();
    }

    // Which of its keys can be used, how many are chosen, and what they cost.
    static std::string Keys(const Component& screen) {
        const auto& counter = screen.Object().FindComponent<GiftBoxPurchaseCounter>()->Object();
        std::string keys;
        for (const char* name : {"Down", "Up", "Buy"})
            if (counter.Find(name)->GetComponent<Button>()->isInteractable) keys += std::string(name) + " ";
        return keys + counter.Find("Count/Text")->GetComponent<Label>()->text + " " +
               counter.Find("Buy/Text")->GetComponent<Label>()->text;
    }
};

TEST_F(GiftBoxTest, NoMoreCanBeChosenThanPaidAndNoneIsPaidTwice) {
    // The gold is set on the client and at the server alike. 130 pays for two boxes at 60, but a
    // third would need 180, so Up can't be used once two are chosen.
    All().User().Gold = ThePlayer().User->Gold = 130;
    Hub().OutgameDialog()->OpenGiftBoxPurchaseDialog();
    auto& dialog = Opened<GiftBoxPurchaseDialog>();
    TakeScreenshot("shop/giftboxes");
    EXPECT_EQ(Keys(dialog), "Up Buy 1 60");
    const auto counter = dialog.Object().FindComponent<GiftBoxPurchaseCounter>();
    counter->OnClickCountUp();
    EXPECT_EQ(Keys(dialog), "Down Buy 2 120");
    counter->OnClickPurchase();
    auto& confirm = Opened<GiftBoxPurchaseConfirmDialog>();
    TakeScreenshot("shop/giftbox_confirm");
    EXPECT_EQ(TextAt(*confirm.Object().FindComponent<ContentRow>(), "Amount"), "×6,000");

    int refusals = 1, purchases = 0;
    // The first purchase is refused before it is counted, so purchases holds only those that went
    // through.
    StandIn::I().Also<Net::GoldPurchasePackPurchaseApi>([&](const auto&, auto&) {
        if (refusals-- > 0) throw StandIn::Refusal{.message = "later"};
        ++purchases;
    });
    const auto buy = [&] { confirm.Object().FindComponent<GiftBoxPurchaseCounter>()->OnClickPurchase(); };
    buy();
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    EXPECT_EQ(ThePlayer().User->Gold, 130);
    Frames(40);
    PressOk();
    buy();
    // This click comes while the first purchase is still under way and must be ignored. Otherwise
    // purchases would be 2; as it is, 130 - 120 leaves 10.
    buy();
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(40);
    EXPECT_EQ(All().User().Gold, 10);
    PressOk();
    Frames(120);
    EXPECT_EQ(purchases, 1);
}

TEST_F(GiftBoxTest, TheShopTakesTheirPlace) {
    std::string heard;
    // Notes at the moment of the visit whether the header is back, since the shop must not be
    // entered while it is still hidden.
    Hub().features.Add(Feature::GoldShop, Hub(), [&](const Visit&) { heard = Header().IsShow() ? "whole" : "hidden"; });
    Hub().OutgameDialog()->OpenGiftBoxPurchaseDialog();
    auto& dialog = Opened<GiftBoxPurchaseDialog>();
    EXPECT_TRUE(Hub().OutgameDialog()->OpenGoldChargeDialog());
    // The call already returned true, but the visit has to wait until the gift box dialog has
    // closed.
    EXPECT_EQ(heard, "");
    Frames(60);
    EXPECT_TRUE(dialog.IsClosed());
    EXPECT_EQ(heard, "whole");
}

TEST_F(GiftBoxTest, WhoeverOpensThemGoesOnWhereThereAreNone) {
    StandIn::I().On<Net::GoldPurchasePackListApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    bool isComplete = false;
    // The callback has to run after the error is dismissed, although no dialog ever opened; a
    // caller waiting for it would otherwise be stuck.
    Hub().OutgameDialog()->OpenGiftBoxPurchaseDialog([&] { isComplete = true; });
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    PressOk();
    EXPECT_TRUE(Await([&] { return isComplete; }));
    EXPECT_TRUE(Header().IsShow());
}

}

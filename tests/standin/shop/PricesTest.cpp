/*
 * Checks what purchases cost, bring and give back, by sending requests to StandIn and comparing
 * the player's diamonds, coins, points and waiting presents before and after. Pass orders are
 * mostly put straight into Orders and paid there, which skips the request that creates an order.
 * Where a refusal is expected, the test calls StandIn's Answer itself and looks only at its
 * success. Much of what is given back arrives as a present and not in the player's balance, so
 * tests empty Presents before they count. Time passes only where a test moves now.
 */
#include "data/DataWorld.h"
#include "engine/base/Text.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/chara/CharaStackPlus.h"
#include "model/gacha/GachaLot.h"
#include "model/inbox/UserPresent.h"
#include "model/mission/GameMission.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/shop/BillingPack.h"
#include "model/shop/GoldPurchasePack.h"
#include "model/shop/PaymentPointItem.h"
#include "model/shop/PaymentsApi.h"
#include "model/shop/ShopItem.h"
#include "model/shop/YbPayments.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/treasure/TreasureOpening.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/shop/Orders.h"
#include "standin/shop/SeasonPass.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using PricesTest = DataWorld;

// The order brings three levels, and each one that no longer fits is paid with 120 diamonds. With
// missing at 0 the score stands at the fourth level from the end, so all three fit and nothing is
// paid. At 1 two fit and 120 are paid. At 3 the score is already that of the last level, and 3 *
// 120 = 360 are paid.
TEST_F(PricesTest, LevelsThatAPassHasNoMoreArePaidInDiamonds) {
    const Net::YbBattlePassListResponse& season = *SeasonPass::I().Season;
    const int last = int(season.PassLevels.size());
    for (const int missing : {0, 1, 3}) {
        ThePlayer().User->PassScore = season.PassLevels[std::size_t(last - 4 + missing)].Score;
        ThePlayer().User->Gold = 0;
        season.PassManage->PassRank = 2;
        Orders::I().All.Add({.Id = std::to_string(missing), .ProductId = "season_step"});
        Orders::Pay(std::to_string(missing));
        EXPECT_EQ(SeasonPass::I().Season->PassManage->LevelNumUser, last);
        EXPECT_EQ(ThePlayer().User->Gold, missing * 120);
    }
}

// The plus pass lifts the player by three levels, from levels[1] to levels[4]. The 7 points beyond
// the level must be carried over, neither lost nor counted twice.
TEST_F(PricesTest, LevelsOfAPassLeaveWhatIsWonTowardsTheNext) {
    const auto& levels = SeasonPass::I().Season->PassLevels;
    ThePlayer().User->PassScore = levels[1].Score + 7;
    Orders::I().All.Add({.Id = "plus", .ProductId = "season_luxury_plus"});
    Orders::Pay("plus");
    EXPECT_EQ(ThePlayer().User->PassScore, levels[4].Score + 7);
}

// Plays the whole season once for each week in which the pass could be bought, receiving all
// missions, and expects the same gain. The 360 equal three levels at 120 diamonds each.
TEST_F(PricesTest, LevelsOfAPassAreWorthAsMuchWheneverItIsBought) {
    const Net::YbBattlePassListResponse& season = *SeasonPass::I().Season;
    for (const int week : {1, 3, 4, 5}) {
        const std::string order = std::to_string(week);
        Orders::I().All.Add({.Id = order, .ProductId = "season_luxury_plus"});
        season.PassManage->PassRank = 1;
        ThePlayer().User->PassScore = ThePlayer().User->Gold = 0;
        // Rank, score, diamonds and presents all start afresh, or the gain of the round before
        // would be counted again.
        Presents::I().Waiting = {};
        for (const Net::WeekMission& each : season.WeekMissions) {
            if (each.Week == week) Orders::Pay(order);
            for (Net::Mission& mission : each.Missions) {
                // The round before has received these missions, so they are marked as achieved
                // again.
                mission.State = Net::MissionState::Achieved;
                SeasonPass::I().ReceiveMission(mission.Id);
            }
        }
        // A week that the loop doesn't meet is paid for only here. For the others this is a second
        // payment of the same order, which must bring nothing, as the sum stays at 360.
        Orders::Pay(order);
        int gold = ThePlayer().User->Gold;
        // Diamonds can be in the balance already or still wait as presents, so both are added up.
        for (const Net::UserPresent& present : Presents::I().Waiting) gold += present.Amount;
        EXPECT_EQ(gold, 360) << week;
    }
}

TEST_F(PricesTest, NobodyPaysForAPassThatHeHas) {
    const auto isSold = [](const std::string& product) {
        Net::YbPaymentsCreateOrderApi order;
        order.Param.ProductId = product;
        return StandIn::I().Answer({.method = "POST", .url = order.Path, .body = order.Param.Pack()}).IsSuccess();
    };
    // A product is refused when his rank already covers it. Rank 1 can still buy season_luxury,
    // rank 2 only the step, and rank 3 neither of the two passes.
    for (const auto& [rank, product, isNew] : {std::tuple(1, "season_luxury", true),
                                               {2, "season_luxury", false},
                                               {2, "season_step", true},
                                               {3, "season_luxury", false},
                                               {3, "season_luxury_plus", false}}) {
        SeasonPass::I().Season->PassManage->PassRank = std::int16_t(rank);
        EXPECT_EQ(isSold(product), isNew) << rank << " " << product;
    }
}

// As after a night in the publisher's window, and with a phone that was offline then.
TEST_F(PricesTest, AnOrderThatIsPaidLateIsForTheSeasonThatRunsThen) {
    Net::YbPaymentsCreateOrderApi order;
    order.Param.ProductId = "season_luxury";
    Net::YbPaymentsSearchOrderApi search;
    search.Param.OrderId = AskStandIn(order).OrderId;
    // The order is made now and paid 28 days later, when another season runs. The search must
    // report the payment as done and show the rank in the new season.
    now += TimeSpan::FromDays(28);
    Orders::Pay(search.Param.OrderId);
    now += TimeSpan::FromMinutes(1);
    const Net::YbPaymentsSearchOrderResponse found = AskStandIn(search);
    EXPECT_TRUE(found.PayResult);
    EXPECT_EQ(found.PassRank, 2);
}

// Each step lets days pass, gives points and reads the balance. The 6 points still count on the
// 30th day, and the 12 bought then renew them too, so all 18 last for another 30 days. Two days
// more and they are gone, and the 5 bought after that start from nothing. Giving 0 points is no
// purchase and renews nothing.
TEST_F(PricesTest, PointsAreGoodForThirtyDaysFromTheLastPurchaseOn) {
    const auto pointsAfter = [this](int days, int bought) {
        now += TimeSpan::FromDays(days);
        ThePlayer().Give({.Type = Net::ItemType::PaymentPoint, .Amount = bought, .Attribute = "1"});
        return AskStandIn(Net::PaymentsListApi()).UserPaymentPoint;
    };
    EXPECT_EQ(pointsAfter(29, 6), 6u);
    EXPECT_EQ(pointsAfter(30, 0), 6u);
    EXPECT_EQ(pointsAfter(0, 12), 18u);
    EXPECT_EQ(pointsAfter(30, 0), 18u);
    EXPECT_EQ(pointsAfter(2, 0), 0u);
    EXPECT_EQ(pointsAfter(0, 5), 5u);
}

// Three ways to pay, with points, diamonds and money, are tried for things that would bring the
// player nothing. Each must be refused, and neither points nor diamonds may be taken.
TEST_F(PricesTest, NobodyPaysForWhatCannotGetAnyBetter) {
    constexpr int DAISY = 1007, MOON = 1006, BUNNY = 1, CAKE = 7;
    for (const int pomm : {DAISY, MOON, BUNNY}) ThePlayer().GivePomm(pomm, 100);
    ThePlayer().Give({.Type = Net::ItemType::PaymentPoint, .Amount = 200, .Attribute = "1"});
    const int gold = ThePlayer().User->Gold = 150;
    Net::PaymentPointPurchaseApi exchange;
    exchange.Param.PaymentPointItemId = 3;
    Net::GoldPurchasePackPurchaseApi box;
    box.Param.GoldPurchasePackId = 2;
    box.Param.UseGold = gold;
    exchange.Param.Amount = box.Param.Amount = 1;
    Net::YbPaymentsCreateOrderApi order;
    order.Param.ProductId = "pack_pomm";
    const auto isSold = [](const auto& api) {
        return StandIn::I().Answer({.method = "POST", .url = api.Path, .body = api.Param.Pack()}).IsSuccess();
    };
    EXPECT_FALSE(isSold(exchange));
    EXPECT_FALSE(isSold(box));
    EXPECT_FALSE(isSold(order));
    EXPECT_EQ(ThePlayer().AmountOf(Net::ItemType::PaymentPoint, 1), 200);
    EXPECT_EQ(ThePlayer().User->Gold, gold);

    const auto sellsCake = [] { return AskStandIn(Net::ShopTopApi()).ShopItems[3].IsExchangable(); };
    EXPECT_TRUE(sellsCake());
    ThePlayer().Give({.Type = Net::ItemType::Deco, .Amount = 1, .Attribute = std::to_string(CAKE)});
    // The second look comes four weeks later: a decoration that he owns must stay off sale however
    // long he waits.
    now += TimeSpan::FromDays(28);
    EXPECT_FALSE(sellsCake());
}

// As after half a year, when his pomms have no room for another copy and know nearly all there is to learn.
TEST_F(PricesTest, WhatBringsNothingMoreIsGivenBack) {
    const auto givenBack = [](Net::ItemType type, const auto& buy) {
        // Emptied first, so that the sum holds only what this one purchase has given back.
        Presents::I().Waiting = {};
        AskStandIn(buy);
        int amount = 0;
        for (const Net::UserPresent& present : Presents::I().Waiting)
            amount += present.Type == type ? present.Amount : 0;
        return amount;
    };
    for (const Net::Chara& kind : Catalogue::Charas()) ThePlayer().GivePomm(kind.Id, 100);
    // Enough for three tens at 500 and one bubble at 50, exactly. What is given back waits in
    // Presents and never reaches the balance here, so it must end at 0.
    ThePlayer().User->Gold = 1550;
    Net::GachaLotApi ten, withTicket;
    ten.Param.GachaId = 112;
    ten.Param.AttributeId = withTicket.Param.AttributeId = 1;
    ten.Param.UseGold = 500;
    withTicket.Param.GachaId = 111;
    withTicket.Param.UseTicket = true;
    Net::TreasureLotApi bubble;
    bubble.Param.UseGold = 50;
    for (int i = 0; i < 3; ++i) EXPECT_EQ(givenBack(Net::ItemType::Gold, ten), 500) << i;  // the second time for eleven
    EXPECT_EQ(givenBack(Net::ItemType::BubbleBoxTicket, withTicket), 1);
    EXPECT_EQ(givenBack(Net::ItemType::Gold, bubble), 50);
    EXPECT_EQ(ThePlayer().User->Gold, 0);  // no reward for tens that have cost nothing

    constexpr int GOODS = 30, PRICE = 1000, EXP = 100;  // of his bakery
    Net::UserChara& pomm = *ThePlayer().Owned(1002);
    // Leaves 201 to learn. At 100 for each of the goods, two are not enough and the third fills
    // him up, so 3 of the 30 are paid and 27 * 1000 coins come back.
    Player::GiveExperience(pomm, Player::ExperienceToLearn(pomm) - 2 * EXP - 1);
    ThePlayer().User->Coin = GOODS * PRICE;
    Net::CharaQuestFinishOrderApi goods;
    goods.Param = {.UserCharaId = pomm.Id, .BuildingId = 1, .BuyCount = GOODS};
    EXPECT_EQ(givenBack(Net::ItemType::Coin, goods), (GOODS - 3) * PRICE);
    EXPECT_TRUE(pomm.IsLevelMax());
}

// Their payment took longer than the shop has waited for it.
TEST_F(PricesTest, DiamondsOfWhichTheGameHasNotHeardYetAreGoodForAGiftBox) {
    ThePlayer().User->Gold = 1000;
    const Net::GoldPurchasePack pack = AskStandIn(Net::GoldPurchasePackListApi()).GoldPurchasePacks[0];
    Net::GoldPurchasePackPurchaseApi box;
    // NowGold is what the game believes, 100 less than the player really has. The price must come
    // off the 1000 that are kept here, not off the 900.
    box.Param = {.GoldPurchasePackId = pack.Id, .NowGold = 900, .UseGold = pack.UseGold, .Amount = 1};
    EXPECT_EQ(AskStandIn(box).User->Gold, 1000 - pack.UseGold);
}

TEST_F(PricesTest, ANewPartnerIsOneWhomTheBuyerHasNotMet) {
    for (const Net::BillingPack& pack : AskStandIn(Net::YbPaymentsListApi()).BillingPacks)
        for (const Net::Item& item : pack.Detail)
            if (item.Type == Net::ItemType::Chara)
                EXPECT_FALSE(ThePlayer().Owned(LeadingNumber(item.Attribute))) << pack.Name;
}

// The price that the request names has to be the one in force for that pomm: the full price is
// refused during a discount, and the discount price is refused where there is none.
TEST_F(PricesTest, ACopyCostsLessWhileTheGameSaysSo) {
    // Kept in a local, since cheap points into it until the end of the test.
    const auto charas = Catalogue::Charas();
    const auto cheap = std::ranges::find_if(
        charas, [](const Net::Chara& chara) { return chara.StackPlusDiscountEndAt.ToUtc() > DateTime::UtcNow(); });
    ASSERT_NE(cheap, charas.end());
    const auto isSold = [](int charaId, int price) {
        // Filled up before each try. Two copies cost at most 60, so no refusal can come from a
        // lack of diamonds.
        ThePlayer().User->Gold = 100;
        ThePlayer().GivePomm(charaId);
        Net::CharaStackPlusApi api;
        api.Param.UserCharaId = ThePlayer().Owned(charaId)->Id;
        api.Param.UseGold = 2 * price;
        api.Param.PlusCount = 2;
        const bool isDone =
            StandIn::I().Answer({.method = "POST", .url = api.Path, .body = api.Param.Pack()}).IsSuccess();
        // Two copies at 30 leave 40 of the 100, and a refusal leaves all 100.
        EXPECT_EQ(ThePlayer().User->Gold, isDone ? 100 - 2 * price : 100);
        return isDone;
    };
    // If both prices were the same, the refusals below would contradict the purchases.
    EXPECT_LT(cheap->GoldForStackPlus, 30);
    EXPECT_TRUE(isSold(cheap->Id, cheap->GoldForStackPlus));
    EXPECT_FALSE(isSold(cheap->Id, 30));
    EXPECT_TRUE(isSold(1001, 30));
    EXPECT_FALSE(isSold(1001, cheap->GoldForStackPlus));
}

}

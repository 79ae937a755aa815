#include "data/DataWorld.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaStackPlus.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/shop/PaymentsApi.h"
#include "model/shop/YbPayments.h"
#include "standin/AskStandIn.h"
#include "standin/shop/Orders.h"
#include "standin/shop/SeasonPass.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using PricesTest = DataWorld;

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

TEST_F(PricesTest, NobodyPaysForAPassThatHeHas) {
    const auto isSold = [](const std::string& product) {
        Net::YbPaymentsCreateOrderApi order;
        order.Param.ProductId = product;
        return StandIn::I().Answer({.method = "POST", .url = order.Path, .body = order.Param.Pack()}).IsSuccess();
    };
    for (const auto& [rank, product, isNew] : {std::tuple(1, "season_luxury", true),
                                               {2, "season_luxury", false},
                                               {2, "season_step", true},
                                               {3, "season_luxury", false},
                                               {3, "season_luxury_plus", false}}) {
        SeasonPass::I().Season->PassManage->PassRank = std::int16_t(rank);
        EXPECT_EQ(isSold(product), isNew) << rank << " " << product;
    }
}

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

TEST_F(PricesTest, ACopyCostsLessWhileTheGameSaysSo) {
    const auto charas = Catalogue::Charas();
    const auto cheap = std::ranges::find_if(
        charas, [](const Net::Chara& chara) { return chara.StackPlusDiscountEndAt.ToUtc() > DateTime::UtcNow(); });
    ASSERT_NE(cheap, charas.end());
    const auto isSold = [](int charaId, int price) {
        ThePlayer().User->Gold = 100;
        ThePlayer().GivePomm(charaId);
        Net::CharaStackPlusApi api;
        api.Param.UserCharaId = ThePlayer().Owned(charaId)->Id;
        api.Param.UseGold = 2 * price;
        api.Param.PlusCount = 2;
        const bool isDone =
            StandIn::I().Answer({.method = "POST", .url = api.Path, .body = api.Param.Pack()}).IsSuccess();
        EXPECT_EQ(ThePlayer().User->Gold, isDone ? 100 - 2 * price : 100);
        return isDone;
    };
    EXPECT_LT(cheap->GoldForStackPlus, 30);
    EXPECT_TRUE(isSold(cheap->Id, cheap->GoldForStackPlus));
    EXPECT_FALSE(isSold(cheap->Id, 30));
    EXPECT_TRUE(isSold(1001, 30));
    EXPECT_FALSE(isSold(1001, cheap->GoldForStackPlus));
}

}

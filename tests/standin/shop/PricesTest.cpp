#include "data/DataWorld.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaStackPlus.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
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
        Orders::I().All.Add({.Id = std::to_string(missing), .ProductId = "season_step"});
        Orders::Pay(std::to_string(missing));
        EXPECT_EQ(SeasonPass::I().Season->PassManage->LevelNumUser, last);
        EXPECT_EQ(ThePlayer().User->Gold, missing * 120);
    }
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

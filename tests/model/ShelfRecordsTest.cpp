/*
 * Checks the records behind treasures and gacha: which banner is picked, when tickets are handed
 * out, how an opening is split by item type and when a campaign runs. The answers come from the
 * lists each test fills and, where dates matter, from the game's clock.
 */
#include <set>
#include "data/DataWorld.h"
#include "engine/base/Random.h"
#include "model/gacha/GachaCabinet.h"
#include "model/player/UserGachaTicket.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "model/treasure/TreasureOpening.h"
#include "model/treasure/TreasureTop.h"

namespace Orbwell {

using namespace Net;

class ShelfRecordsTest : public DataWorld {
protected:
    static DateTime In(double seconds) { return GlobalDataManager::I()->Now() + TimeSpan::FromSeconds(seconds); }
};

TEST_F(ShelfRecordsTest, ABannerIsDrawnAmongThoseOfItsType) {
    TreasureTopResponse top;
    EXPECT_FALSE(top.GetPickUpCharaTreasureBanner(TreasureBannerType::Common));
    // A banner made without a type counts as a Common one.
    for (const char* image : {"a", "b", "c"}) top.Banners.Add(TreasureBanner{.Image = image});
    top.Banners.Add(TreasureBanner{.Image = "chance", .BannerType = TreasureBannerType::Chance});
    top.ButtonBanners = {TreasureButtonBanner{.Type = TreasureButtonType::Premium}, {.Type = TreasureButtonType(3)}};

    std::set<std::string> seen;
    // If the draws are even, a hundred of them miss one of three banners with odds of about 7 in
    // 10^18. The Chance banner must not turn up at all.
    for (int i = 0; i < 100; ++i) seen.insert(*top.GetPickUpCharaTreasureBanner(TreasureBannerType::Common)->Image);
    EXPECT_EQ(seen, (std::set<std::string>{"a", "b", "c"}));
    EXPECT_FALSE(top.GetPickupCharaTreasureButtonBanner()[0]);
    EXPECT_TRUE(top.GetPickupCharaTreasureButtonBanner()[1]);
}

TEST_F(ShelfRecordsTest, TicketsOfTheDrawsAreGivenWhileOneIsGood) {
    TreasureTopResponse top;
    EXPECT_FALSE(top.GetEnableTickets());
    UserGachaTicket old, good;
    old.ExpireAt = In(0);
    good.ExpireAt = In(60);
    top.GachaCabinets.Add(GachaCabinet{.UserGachaTickets = {old}});
    EXPECT_FALSE(top.GetEnableTickets());
    top.GachaCabinets[0].UserGachaTickets.Add(good);
    // One good ticket brings the whole list, the expired one included; until then the answer is a
    // null list.
    EXPECT_EQ(top.GetEnableTickets().size(), 2u);
}

TEST_F(ShelfRecordsTest, AnOpeningTellsCoinsTicketsAndPommApart) {
    TreasureLotResponse opened;
    EXPECT_FALSE(opened.GetChara());
    opened.OpenTreasures = {{.Type = ItemType::Coin, .Amount = 300},
                            {.Type = ItemType::Ticket, .Amount = 1},
                            {.Type = ItemType::Coin, .Amount = 200},
                            {.Id = 7, .Type = ItemType::Chara, .Amount = 1}};
    // The coin items stay apart and in their order, while GetCoin adds them up.
    EXPECT_EQ(opened.GetCoinTreasure(), (std::vector<int>{300, 200}));
    EXPECT_EQ(opened.GetCoin(), 500);
    EXPECT_EQ(opened.GetTicketTresureCount(), 1);
    EXPECT_EQ(opened.GetChara()->Id, 7u);
}

TEST_F(ShelfRecordsTest, ACampaignIsActiveBetweenItsDates) {
    const struct {
        double start, end;
        bool isActive;
    } cases[] = {{-1, 1, true}, {0, 1, false}, {-1, 0, false}, {1, -1, false}};
    // Both dates are exclusive: a campaign that starts or ends at this very moment isn't active.
    for (const auto& [start, end, isActive] : cases)
        EXPECT_EQ((LotteryTreasureTransform{.ExpiredAt = In(end), .NextActiveAt = In(start)}.IsActiveNow()), isActive)
            << start << " to " << end;
}

}

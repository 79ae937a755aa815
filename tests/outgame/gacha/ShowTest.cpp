#include "Screenshot.h"
#include "model/player/RewardData.h"
#include "outgame/gacha/ShowWorld.h"
#include "events/reward/UIEventItemGetDialog.h"

using namespace Orbwell;

namespace {

struct ShowTest : ShowWorld {
    void SetUp() override { ASSERT_TRUE(EnterMap()); }
};

TEST_F(ShowTest, APommComesOutOfTheGateAndHasItsCard) {
    Play({Drawn(1002)});
    ASSERT_TRUE(HasCard());
    Frames(180);
    EXPECT_NE(TextsOf(Overlay().Object()).find("阳阳"), std::string::npos);
    PressBackKey();
    ASSERT_TRUE(IsOver());
    EXPECT_FALSE(Overlay().IsOpen());
    EXPECT_FALSE(Show().CharaCamera());
}

TEST_F(ShowTest, TapsLeadOnAndTheListTellsOfAll) {
    Play({Drawn(1001), Drawn(1002, false), Drawn(1003, true, 4)});
    for (int i = 0; i < 3; ++i) {
        while (!Overlay().IsOpenedCharaDialog()) Overlay().OnClickScreen(), Frames(5);
        PressBackKey();
        ASSERT_TRUE(Within(5, [] { return !Overlay().IsOpenedCharaDialog(); }));
    }
    const auto list = OutGameUI::I()->ElectList();
    ASSERT_TRUE(Within(10, [&] { return list->IsOpened(); }));
    Frames(120);
    list->OnClickOk();
    EXPECT_TRUE(IsOver());
}

TEST_F(ShowTest, WhoeverSkipsSeveralSeesTheListAndHisReward) {
    Net::Item coins;
    coins.Type = Net::ItemType::Coin;
    coins.Amount = 500;
    Net::GachaLotResponse response;
    response.Reward = UIEventItemGetDialog::RewardOf(coins);
    Play({Drawn(1001), Drawn(1002)}, {}, response);
    ASSERT_TRUE(Within(20, [] { return Overlay().IsOpened(); }));
    Frames(30);
    Overlay().OnClickSkip();
    const auto list = OutGameUI::I()->ElectList();
    ASSERT_TRUE(Within(10, [&] { return list->IsOpened(); }));
    Frames(120);
    list->OnClickOk();
    ASSERT_TRUE(Within(10, [&] { return IsUp<UIEventItemGetDialog>(); }));
    EXPECT_TRUE(Within(20, [&] { return PressBackKey(), seller->isOver; }));
}

// A paid draw is shown whatever is missing.
TEST_F(ShowTest, APommWithoutModelStillHasItsCard) {
    auto unknown = Drawn(1001);
    All().Data.Chara.Get(1001)->AssetSuffix = "nobody";
    Play({unknown});
    EXPECT_TRUE(HasCard());
    errors.clear();
}

TEST_F(ShowTest, TheSameCanBeDrawnAgainWhileItIsOfferedAndPaid) {
    int price = 0, charges = 0;
    GachaLotInfo info{.isOneMore = true, .reloadAt = All().Now() + TimeSpan::FromHours(1), .replay = {.requireGold = 50, .leaveCount = 3, .leaveCountMax = 5}};
    info.openConfirmDialog = [&](int gold, const Action<>& onYes) { price = gold, onYes(); };
    info.openGoldChargeDialog = [&](const Action<bool>& onEnd) { ++charges, All().User().Gold = 60, onEnd(false); };
    All().User().Gold = 10;
    Play({Drawn(1001)}, info);
    ASSERT_TRUE(HasCard());
    Frames(60);
    Overlay().OnClickReplay();
    ASSERT_TRUE(IsOver());
    EXPECT_TRUE(Show().IsSelectRetry());
    EXPECT_EQ(charges, 1);
    EXPECT_EQ(price, 50);

    info.replay.leaveCount = 0;
    Play({Drawn(1001)}, info);
    ASSERT_TRUE(HasCard());
    Overlay().OnClickReplay();
    EXPECT_TRUE(Answer("抽卡达到限制"));
    EXPECT_FALSE(Show().IsSelectRetry());
}

}

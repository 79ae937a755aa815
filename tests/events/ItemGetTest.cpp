#include "Screenshot.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "outgame/map/MapWorld.h"

using namespace Orbwell;
using enum Net::ItemType;

namespace {

struct ItemGetTest : MapWorld {
    void SetUp() override { ASSERT_TRUE(EnterMap()); }

    static Net::RewardDataItem& Add(Net::RewardData& reward, const Net::IItemIconData& item) {
        reward.RewardDataItems.Add(UIEventItemGetDialog::RewardOf(item)->RewardDataItems.Share(0));
        return reward.RewardDataItems[reward.RewardDataItems.size() - 1];
    }

    // Until the item that is shown now can be put away.
    bool WaitsForOk() {
        return Within(20, [&] { return bool(Seen("收下", true)); });
    }
    bool Shows(const std::string& text) {
        return Within(20, [&] { return Says(text); });
    }
};

// The pictures are for people to look at.
TEST_F(ItemGetTest, EachKindIsShownUntilOk) {
    const std::pair<Net::IItemIconData, const char*> things[] = {
        {{Coin, 3000, "", ""}, "3,000金币"},
        {{Gold, 50, "", "钻石"}, "钻石x\u00A050"},
        {{Ticket, 3, "", ""}, "3张门票"},
        {{RecoverableTicket, 1, "", "恢复门票"}, "恢复门票"},
        {{SupportItem, 2, "11", "弹弓"}, "弹弓x\u00A02"},
        {{CharaPresentTicket, 1, "1", "噗噗チケットA"}, "噗噗\r\nチケットx\u00A01"},
        {{Treasure, 1, "1,2,1,300", "宝物泡泡"}, "宝物泡泡x\u00A01"},
    };
    const auto reward = std::make_shared<Net::RewardData>();
    for (const auto& [item, text] : things) Add(*reward, item);
    bool isClosed = false;
    UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
    dialog.SetHeader("通关奖励", {}, {});
    dialog.Open(reward, [&] { isClosed = true; });
    for (int i = 0; const auto& [item, text] : things) {
        ASSERT_TRUE(Shows(text)) << text;
        ASSERT_TRUE(WaitsForOk()) << text;
        Frames(30);
        TakeScreenshot(fmt::format("itemget/{}", ++i));
        EXPECT_FALSE(isClosed);
        Press("收下");
    }
    EXPECT_TRUE(Within(5, [&] { return isClosed && !Find<UIEventItemGetDialog>(); }));
}

TEST_F(ItemGetTest, APommTellsWhatHasBecomeOfIt) {
    const auto reward = std::make_shared<Net::RewardData>();
    const auto result = std::make_shared<Net::ResultRewardChara>();
    static_cast<Net::IGetCharaData&>(*result) = {.CharaId = 1002,
                                                 .PrevStackCount = 1,
                                                 .CurrentStackCount = 3,
                                                 .PrevSkillExp = 60,
                                                 .CurrentSkillExp = 160,
                                                 .PrevScore = 300,
                                                 .CurrentScore = 420};
    Add(*reward, {Chara, 1, "1001", ""});
    Add(*reward, {Chara, 1, "1002", ""}).ResultRewardChara = result;
    Action<> goOn;
    UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
    dialog.SetOnClickOkAction([&](Action<> close) { goOn = std::move(close); });
    dialog.Open(reward, {});

    ASSERT_TRUE(Shows("梅梅"));
    Frames(60);
    TakeScreenshot("itemget/new-pomm");
    ASSERT_TRUE(WaitsForOk());
    Press("收下");
    ASSERT_TRUE(Shows("阳阳"));
    Frames(120);
    TakeScreenshot("itemget/stacked-pomm");
    ASSERT_TRUE(WaitsForOk());
    EXPECT_TRUE(Says("阳阳 <Color=#6bff5a>+3</Color>") && Says("+120") && Says("420"));
    Press("收下");
    EXPECT_TRUE(dialog.IsOpen());  // until whoever opened it lets it go
    ASSERT_TRUE(goOn);
    goOn();
    EXPECT_TRUE(Within(5, [&] { return !Find<UIEventItemGetDialog>(); }));
}

TEST_F(ItemGetTest, WhatFramesARewardMayBeMissing) {
    const auto reward = std::make_shared<Net::RewardData>();
    reward->AssetPath = "nowhere";
    Add(*reward, {Coin, 10, "", ""}).EffectPath = "nothing";
    UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, {});
    EXPECT_TRUE(WaitsForOk());
    EXPECT_TRUE(std::ranges::any_of(std::exchange(errors, {}), [](const std::string& error) {
        return error.starts_with("resource not found: nowhere");
    }));
}

}

/*
 * Opens the item dialog over the map with rewards made up here and goes through it as a player
 * would: wait for the text, wait until 收下 can be pressed, press it, and see the dialog gone after
 * the last item. The fixture enters the map first, because the dialogs hang below OutGameUI. Add
 * builds the rewards and hands back each entry, so that a test can give it a result, an effect or
 * something to share. Two tests come from other sides, one with a piece of a jigsaw and one
 * through MapDialog.
 */
#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "data/cache/JigsawData.h"
#include "engine/draw/Model.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/event/jigsaw/Jigsaw.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "outgame/hub/OutGameInput.h"
#include "outgame/map/MapWorld.h"
#include "outgame/map/dialog/MapDialog.h"
#include "standin/phone/PhoneBox.h"
#include "ui/getchara/CharaGetCard.h"

using namespace Orbwell;
using enum Net::ItemType;

namespace {

struct ItemGetTest : MapWorld {
    void SetUp() override { ASSERT_TRUE(EnterMap()); }

    // RewardOf wraps the data in a reward of its own, whose single entry is then shared into this
    // one. The reference is to the entry in the list, so what the caller sets on it belongs to the
    // reward that the dialog gets.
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
    // The texts pin down how amounts are written: 3000 gets a comma after ×, while other kinds
    // have a plain x and a no-break space, which a search for an ordinary space would miss. The
    // exchange ticket is broken into two lines and loses the A of its name.
    const std::pair<Net::IItemIconData, const char*> things[] = {
        {{Coin, 3000, "", ""}, "金币 ×3,000"},
        {{Gold, 50, "", "钻石"}, "钻石x\u00A050"},
        {{Ticket, 3, "", ""}, "门票 ×3"},
        {{RecoverableTicket, 1, "", "恢复门票"}, "恢复门票"},
        {{SupportItem, 2, "11", "弹弓"}, "弹弓x\u00A02"},
        {{CharaPresentTicket, 1, "1", "噗噗交换券A"}, "噗噗\r\n交换券x\u00A01"},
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
        // The callback belongs to the end of the whole reward, so it must not have come before any
        // of the presses, the last one included.
        EXPECT_FALSE(isClosed);
        Press("收下");
    }
    EXPECT_TRUE(Within(5, [&] { return isClosed && !Find<UIEventItemGetDialog>(); }));
}

TEST_F(ItemGetTest, APommTellsWhatHasBecomeOfIt) {
    const auto reward = std::make_shared<Net::RewardData>();
    // The score grows from 300 to 420, which is shown as +120 and 420. The +3 after the name is
    // the current stack count, not the growth from 1 to 3.
    const auto result = std::make_shared<Net::ResultRewardChara>();
    static_cast<Net::IGetCharaData&>(*result) = {.CharaId = 1002,
                                                 .PrevStackCount = 1,
                                                 .CurrentStackCount = 3,
                                                 .PrevSkillExp = 60,
                                                 .CurrentSkillExp = 160,
                                                 .PrevScore = 300,
                                                 .CurrentScore = 420};
    // The first pomm has no ResultRewardChara and is shown as a new one; the second has it and is
    // shown as stacked.
    Add(*reward, {Chara, 1, "1001", ""});
    Add(*reward, {Chara, 1, "1002", ""}).ResultRewardChara = result;
    Action<> goOn;
    UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
    // With this action set, the last 收下 does not close the dialog but hands over the means to do
    // so. The step from the first pomm to the second does not wait for it.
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
    EXPECT_FALSE(Says("+120"));    // the pomm alone stays meanwhile
    ASSERT_TRUE(goOn);
    goOn();
    EXPECT_TRUE(Within(5, [&] { return !Find<UIEventItemGetDialog>(); }));
}

// First a curtain, then a number before each, and at last all of them together.
TEST_F(ItemGetTest, AGiftOfSeveralItemsIsFramedAndListed) {
    const auto reward = std::make_shared<Net::RewardData>();
    // AssetPath dresses the whole reward, DirectionAssetPath comes before a single item, and
    // RewardListData brings the list at the end.
    reward->AssetPath = "gift_stage";
    reward->IsWaitDelete = true;
    reward->RewardListData = std::make_shared<Net::RewardListData>();
    reward->RewardListData->DialogAssetPath = "gacha_reward_list";
    reward->RewardListData->ItemAssetPath = "gacha_reward_row";
    reward->RewardListData->ShareParam = std::make_shared<Net::ShareParam>();
    for (const int amount : {100, 50}) Add(*reward, {Coin, amount, "", "金币"}).DirectionAssetPath = "gift_number";
    Add(*reward, {Treasure, 1, "1,3,2,1002", "宝物泡泡"}).DirectionAssetPath = "gift_number";
    bool isClosed = false;
    UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, [&] { isClosed = true; });

    ASSERT_TRUE(Shows("收到大礼包啦！"));
    // The waits add up, to 20, 60, 105 and 165 frames, but the pictures are named after the single
    // wait, so two equal waits would write to the same name.
    for (const int frames : {20, 40, 45, 60}) {
        Frames(frames);
        TakeScreenshot(fmt::format("itemget/gift-{}", frames));
    }
    for (int i = 1; i <= 3; ++i) {
        ASSERT_TRUE(Shows("打开礼物"));
        // The children of Ones at 0 to 9 are the digits, and only the one whose index is the
        // number of the present item may be active. For the second item that is child 2.
        const auto digits = FindRecursively(Any<UIEventItemGetDialog>()->Object(), "Ones")->Children();
        for (int digit = 0; digit < 10; ++digit) EXPECT_EQ(digits[std::size_t(digit)]->IsActive(), digit == i);
        Frames(i == 1 ? 30 : 5);
        TakeScreenshot(fmt::format("itemget/gift-number-{}", i));
        ASSERT_TRUE(WaitsForOk());
        Frames(30);
        TakeScreenshot(fmt::format("itemget/gift-item-{}", i));
        Press("收下");
    }
    ASSERT_TRUE(Shows("一共获得了3份奖励"));
    // The list puts the two coin items into one row, 100 + 50, though it still speaks of 3
    // rewards. The sum must not be written into the items themselves, so the first one has to keep
    // its 100.
    EXPECT_TRUE(Shows("×150"));
    EXPECT_EQ(reward->RewardDataItems[0].Item->Amount, 100);  // the caller's
    Frames(30);
    TakeScreenshot("itemget/gift-list");
    Press("不分享");
    EXPECT_TRUE(Within(5, [&] { return isClosed && !Find<UIEventItemGetDialog>(); }));
}

TEST_F(ItemGetTest, APieceOfAJigsawIsShownAlone) {
    // This has to be saved before the dialog opens: PieceOf gives only the jigsaw 3 and the piece
    // 2, and the path of the picture is in this record.
    Data().Jigsaw.Save(std::make_shared<Net::Jigsaw>(Net::Jigsaw{.Id = 3, .Path = "jigsaw_sea"}));
    UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(UIEventItemGetDialog::PieceOf(3, 2), {});
    EXPECT_TRUE(WaitsForOk());
    TakeScreenshot("itemget/piece");
    const auto board = Any<JigsawController>();
    ASSERT_TRUE(board);
    // The whole board of 6 is built, and the pieces not won are merely inactive. Piece 1 is looked
    // at for the others.
    EXPECT_EQ(board->PieceCount(), 6);
    EXPECT_TRUE(board->GetPiece(2)->Object().IsActive());
    EXPECT_FALSE(board->GetPiece(1)->Object().IsActive());
}

TEST_F(ItemGetTest, APommStandsOverTheMapToo) {
    MapDialog::OpenItemGetDialog(
        "通关奖励",
        static_cast<const Net::Item&>(*UIEventItemGetDialog::RewardOf({Chara, 1, "1002", ""})->RewardDataItems[0].Item),
        {}, {});
    ASSERT_TRUE(Shows("阳阳"));
    ASSERT_TRUE(WaitsForOk());
    const auto card = Any<CharaGetCard>();
    // The mesh shows that the model itself stands on the card.
    EXPECT_TRUE(card && card->Object().FindComponent<SkinnedMeshRenderer>());
    TakeScreenshot("itemget/map-pomm");
}

TEST_F(ItemGetTest, AnItemStaysWhileItsPictureIsTakenForOthers) {
    const auto reward = std::make_shared<Net::RewardData>();
    const auto share = std::make_shared<Net::ShareParam>();
    share->FileName = "gift";
    Add(*reward, {Coin, 10, "", ""}).ShareParam = share;
    // Answers the phone's question beforehand, so that sharing does not wait for a person.
    Phone::I().choices[Phone::Topic::Permission] = Phone::YES;
    UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
    dialog.Open(reward, {});
    ASSERT_TRUE(Within(20, [&] { return bool(Seen("分享", true)); }));
    const auto showsTouches = [] { return OutGameUI::I()->OutGameInput()->Object().IsActive(); };
    {
        // Lives until the end of the block, which spans the click and the 60 frames in which the
        // picture is taken. Touches are off during that time and must be on again afterwards.
        const Graphics graphics;
        dialog.OnClickShare();
        EXPECT_TRUE(Within(1, [&] { return !showsTouches(); }));
        Frames(60);
    }
    EXPECT_TRUE(showsTouches());
    errors.clear();  // there is no other app
    EXPECT_TRUE(WaitsForOk());
    Press("收下");
    EXPECT_TRUE(Within(5, [&] { return !Find<UIEventItemGetDialog>(); }));
}

TEST_F(ItemGetTest, WhatFramesARewardMayBeMissing) {
    const auto reward = std::make_shared<Net::RewardData>();
    reward->AssetPath = "nowhere";
    Add(*reward, {Coin, 10, "", ""}).EffectPath = "nothing";
    UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, {});
    EXPECT_TRUE(WaitsForOk());
    // Other errors may stand beside this one, so it is searched for among them. The exchange
    // leaves the list empty.
    EXPECT_TRUE(std::ranges::any_of(std::exchange(errors, {}), [](const std::string& error) {
        return error.starts_with("resource not found: nowhere");
    }));
}

}

/*
 * Plays the show of a gacha draw from the first curtain to its end and checks what the player sees
 * and can press. A test makes its results with Drawn and hands them to Play, which starts a seller
 * routine in the background. The show moves on as frames run, so Within or HasCard has to wait for
 * the overlay or card before it is pressed or examined. IsOver then tells that the seller's
 * routine has come to its end.
 */
#include "Screenshot.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "outgame/gacha/ShowWorld.h"
#include "platform/share/ShareManager.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

// The pictures are for people to look at.
struct ShowTest : ShowWorld {
    void Picture(const std::string& name, int framesBefore) {
        Frames(framesBefore);
        TakeScreenshot("gacha/" + name);
    }
};

TEST_F(ShowTest, APommComesOutOfTheGateAndHasItsCard) {
    Play({Drawn(1002)});
    ASSERT_TRUE(Within(20, [] { return Overlay().IsOpened(); }));
    // A value under 0.1 means that less than a tenth of the background's state has run when the
    // overlay is first seen open. It has to be read before the pictures, because they let frames
    // pass.
    EXPECT_LT(Show()
                  .Object()
                  .FindComponent<GachaScenery>()
                  ->BgObject()
                  ->FindComponent<Animator>()
                  ->CurrentState()
                  .normalizedTime,
              0.1f);  // nothing was missed behind the curtain
    // The frame counts add up: the gate is taken 100 frames after the fireworks, so 210 frames
    // after the overlay was seen open.
    Picture("fireworks", 110);
    Picture("gate", 100);
    ASSERT_TRUE(HasCard());
    Picture("card", 150);
    // 350 is the Score that Drawn gives to the current parameters.
    EXPECT_TRUE(Says("阳阳") && Says("350"));
    EXPECT_TRUE(OutGameUI::I()->AreBannersHidden());
    Press("确定");
    ASSERT_TRUE(IsOver());
    EXPECT_TRUE(Overlay().IsClosed() && !Show().CharaCamera());
}

TEST_F(ShowTest, SpecialOnesTakeTheirTimeAndTheirCastleIsOfGold) {
    // Plays one draw and returns how many frames went by between Play and its card. It steps one
    // frame at a time to get an exact count, and ends the show before it returns, so that the next
    // call starts afresh. The castle has to follow IsPickup, whatever the rarity is.
    const auto framesUntilCard = [this](Net::GachaResult drawn) {
        Play({drawn});
        int frames = 0;
        for (; !Overlay().IsOpenedCharaDialog(); ++frames) Frames(1);
        const auto castle = Show().Object().Find("Root3D/gacha_bg_single/Root/BG/Gacha_Castle_Rare");
        EXPECT_EQ(castle->GetComponent<SpriteRenderer>()->IsEnabled(), drawn.IsPickup);
        Frames(MOTION);
        PressBack();
        EXPECT_TRUE(IsOver());
        return frames;
    };
    Net::GachaResult advertised = Drawn(1002);
    advertised.IsPickup = true;
    const int usual = framesUntilCard(Drawn(1002));
    // The margin keeps a stray frame or two from counting as a longer show: if the usual draw
    // takes 200 frames, 231 is the least that passes.
    EXPECT_GT(framesUntilCard(advertised), usual + 30);
    EXPECT_GT(framesUntilCard(Drawn(1005, true, 4)), usual + 30);
}

TEST_F(ShowTest, TapsLeadOnToTheListOfAll) {
    Play({Drawn(1001), Drawn(1002, false), Drawn(1005, true, 4)});
    // One round for each of the three results. A tap every 5 frames hurries the show to the next
    // card, and the back key closes it. After the third card the list has to open without a
    // further tap.
    for (int i = 0; i < 3; ++i) {
        while (!Overlay().IsOpenedCharaDialog()) {
            Overlay().OnClickScreen();
            Frames(5);
        }
        Frames(MOTION);
        PressBack();
    }
    ASSERT_TRUE(Within(10, [] { return OutGameUI::I()->ElectList()->IsOpened(); }));
    Picture("list", 120);
    Overlay().OnClickShareTen();
    Picture("list-shared", 30);
    ShareManager::Instance()->CloseButton();
    Press("确定");
    EXPECT_TRUE(IsOver());
}

TEST_F(ShowTest, TheCardOfTenHasAllOfThemAndTheBackKeyLeavesTheirList) {
    std::vector<Net::GachaResult> eleven;
    for (const int charaId : {1001, 1002, 1003, 1004, 1005, 1006, 1007, 1, 2, 3, 4}) eleven.push_back(Drawn(charaId));
    Net::GachaLotResponse response;
    response.Retryable = true;
    // Another draw is offered here, with 3 of 5 left, and still the back key has to end the show
    // from the list.
    Play(eleven, {.isOneMore = true, .replay = {.requireGold = 500, .leaveCount = 3, .leaveCountMax = 5}}, response);
    ASSERT_TRUE(Within(20, [] { return Overlay().IsOpened(); }));
    Press("跳过");
    ASSERT_TRUE(Within(10, [] { return OutGameUI::I()->ElectList()->IsOpened(); }));
    Frames(60);
    Overlay().OnClickShareTen();
    Picture("eleven-shared", 120);
    // Eleven results were drawn, so the places 0 to 10 on the shared card must each have something
    // in them. The index is printed if one is empty.
    for (int i = 0; i < int(eleven.size()); ++i)
        EXPECT_FALSE(ShareManager::Instance()->CharaLocator(i)->Children().empty()) << i;
    ShareManager::Instance()->CloseButton();
    Frames(30);
    PressBack();
    EXPECT_TRUE(IsOver());
}

TEST_F(ShowTest, WhoeverSkipsSeveralSeesTheListAndWhatComesOnTop) {
    Net::Item coins;
    coins.Type = Net::ItemType::Coin;
    coins.Amount = 500;
    Net::GachaLotResponse response;
    // The coins travel in the response beside the two results. They have to appear after the list
    // is confirmed, and the show isn't over until they are accepted.
    response.Reward = UIEventItemGetDialog::RewardOf(coins);
    Play({Drawn(1001), Drawn(1002)}, {}, response);
    ASSERT_TRUE(Within(20, [] { return Overlay().IsOpened(); }));
    Press("跳过");
    ASSERT_TRUE(Within(10, [this] { return bool(Seen("确定", true)); }));
    Press("确定");
    ASSERT_TRUE(WaitsFor("金币 ×500"));
    EXPECT_FALSE(Show().Object().Find("Root3D/gacha_bg_ten")->IsActive());
    Press("收下");
    EXPECT_TRUE(IsOver());
}

// On its card, or over the list of several.
TEST_F(ShowTest, TheFirstPommThatComesAgainBringsTheLessonAboutSkills) {
    constexpr const char *TEXT = "特技就越厉害", *LESSON = "outgame_skilllevelup";
    // Clears the bit worth 8 and leaves the others as they are: 15 would become 7. The loop below
    // sets this value again before each play, since the lesson leaves its mark once it has been
    // shown.
    const int without = LocalTutorials::BitsOf("old") & ~8;
    LocalTutorials::SetBitsOf("old", without);
    Play({Drawn(1001)});
    ASSERT_TRUE(HasCard());
    // A long wait, so that a lesson which comes late would be noticed too. The pomm is new here
    // and must bring none.
    Frames(300);
    EXPECT_FALSE(Says(TEXT) || LocalTutorials::CheckSaveData(LESSON));
    PressBack();
    ASSERT_TRUE(IsOver());

    for (const bool isSingle : {true, false}) {
        LocalTutorials::SetBitsOf("old", without);
        // Alone, the known pomm brings the lesson on its card. Behind a new one it is reached by
        // skipping, and the lesson has to come over the list.
        Play(isSingle ? std::vector{Drawn(1002, false)} : std::vector{Drawn(1001), Drawn(1002, false)});
        ASSERT_TRUE(Within(20, [] { return Overlay().IsOpened(); }));
        if (!isSingle) Press("跳过");
        ASSERT_TRUE(WaitsFor(TEXT)) << isSingle;
        Picture(isSingle ? "lesson" : "lesson-list", 60);
        EXPECT_TRUE(LocalTutorials::CheckSaveData(LESSON));
        TutorialManager::I()->ForceFinishInstruction();
        Frames(60);
        PressBack();
        ASSERT_TRUE(IsOver()) << isSingle;
    }
}

// A draw that is paid is shown, whatever is missing.
TEST_F(ShowTest, APommWithoutModelStillHasItsCard) {
    All().Data.Chara.Get(1001)->AssetSuffix = "nobody";
    Play({Drawn(1001)});
    EXPECT_TRUE(HasCard());
    // Errors about the model that can't be found are expected in this test.
    errors.clear();
}

TEST_F(ShowTest, TheSameCanBeDrawnAgainWhileItIsOfferedAndPaid) {
    int price = 0, charges = 0;
    GachaLotInfo info{.isOneMore = true,
                      .reloadAt = All().Now() + TimeSpan::FromHours(1),
                      .replay = {.requireGold = 50, .leaveCount = 3, .leaveCountMax = 5}};
    // Both callbacks answer at once, so no dialog has to be pressed. With 10 gold against a price
    // of 50 the replay first asks for a charge, which raises the gold to 60, and then has the
    // price confirmed. Hence one charge and a price of 50 below.
    info.openConfirmDialog = [&](int gold, const Action<>& onYes) { price = gold, onYes(); };
    info.openGoldChargeDialog = [&](const Action<bool>& onEnd) { ++charges, All().User().Gold = 60, onEnd(false); };
    All().User().Gold = 10;
    Play({Drawn(1005, true, 4)}, info);
    ASSERT_TRUE(HasCard());
    Picture("replay", 60);
    Find<UICharaGetDialog>()->OnClickShare();
    Picture("card-shared", 30);
    ShareManager::Instance()->CloseButton();
    Overlay().OnClickReplay();
    ASSERT_TRUE(IsOver());
    EXPECT_TRUE(Show().IsSelectRetry());
    EXPECT_EQ(charges, 1);
    EXPECT_EQ(price, 50);

    // Play copies the info, so a change made here counts from the next call on. With nothing left
    // the replay is refused with a message and the show stays open until the player goes back,
    // which is no retry.
    info.replay.leaveCount = 0;
    Play({Drawn(1001)}, info);
    ASSERT_TRUE(HasCard());
    Overlay().OnClickReplay();
    EXPECT_TRUE(Answer("抽卡达到限制不可以再买了"));
    Overlay().OnClickBack();
    EXPECT_TRUE(IsOver());
    EXPECT_FALSE(Show().IsSelectRetry());

    info.reloadAt = All().Now();
    Play({Drawn(1001)}, info);  // the cabinets have changed: nothing more is offered
    ASSERT_TRUE(HasCard());
    Frames(MOTION);
    EXPECT_TRUE(Seen("确定", true) && !Says("再抽一次"));
}

}

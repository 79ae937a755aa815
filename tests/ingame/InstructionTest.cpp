/*
 * Plays instruction scripts on a running stage, and uses the items that start such scripts, then
 * checks score, combo, music, locks and stock. A script is a row of notes parted by semicolons,
 * each a number with its fields after commas. It comes in either straight through Run or by taps
 * on the rows of the bag, as a player would do it. Stage settings in param are made before Play,
 * and Frames gives animations and delayed replies time to finish before a check.
 */
#include "AutoPlayer.h"
#include "EffectBench.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/http/Latency.h"
#include "ingame/instruction/InstructionManager.h"
#include "ingame/instruction/MonoPlayer.h"
#include "ingame/instruction/UI_InstructionItem.h"
#include "ingame/instruction/UI_InstructionItemAddDialog.h"
#include "ingame/instruction/UI_InstructionPanel.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/skill/SkillManager.h"
#include "model/player/User.h"
#include "model/puzzle/StageMissionInGame.h"

using namespace Orbwell;

namespace {

class InstructionTest : public EffectBench {
protected:
    static MonoPlayer& Run(std::string_view script) {
        // Item scripts are found under the item's id, as in GetPlayer(4) for the broom, so 99
        // keeps these apart from the items tapped here.
        MonoPlayer& player = InstructionManager::I()->GetPlayer(99);
        player.Play(script);
        return player;
    }

    // Returns the points after the multiplier. A call also uses up one multiplied award, so a
    // check made with it changes what later ones give.
    static int Award(int points) { return GameManager::I()->AwardScore(points, {-1000, 0, 0}); }
    static int Owned(int itemId) { return GlobalDataManager::I()->Data.UserYbInstructionData.GetNum(itemId); }

    void OpenList() {
        Tap(*Shown<UI_InstructionPanel>()->Object().Find("Bag"));
        Frames(20);
    }
    static GameObject& Row(int itemId) {
        // Relies on the rows standing in order of id from 1 without gaps: id 3 is index 2. An id
        // of 0 would reach outside the list.
        return Shown<UI_InstructionPanel>()->Object().FindComponents<UI_InstructionItem>()[itemId - 1]->Object();
    }

    void Use(int itemId) {
        OpenList();
        Tap(Row(itemId));
        Frames(30);
    }
};

TEST_F(InstructionTest, NotesThatCantBeReadAreLeftOut) {
    Play();
    for (const std::string note : {"", "x", "18", "-1", "5", "5,many", "3,-2", "9,1001,0,1", "1,name,1,0,0,0"}) {
        const int score = GameManager::I()->Score();
        // The bad note stands between two good ones to show that the rest still plays: 10 + 1
        // gives the 11 expected below. The surplus field of the last note does no harm, while
        // missing, negative or non-numeric fields make a note unreadable.
        EXPECT_FALSE(Run("5,10;" + note + ";5,1,ignored").Running());
        EXPECT_EQ(TakeError(), " error:" + note + " no action ");
        EXPECT_EQ(GameManager::I()->Score(), score + 11);
    }
}

TEST_F(InstructionTest, WhatAScriptPutsIntoForceEndsWithIt) {
    Play();
    GameManager& game = *GameManager::I();
    const MonoPlayer& player = Run("7,2;10;2,206;4,3,2;16");
    const float comboTime = game.CurrentComboExpireTime();
    EXPECT_EQ(UIManager::I()->Combo(), 2);
    ASSERT_TRUE(ShootOnce());
    Frames(90);
    EXPECT_EQ(game.CurrentComboExpireTime(), comboTime);
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), 206);
    // The shot above may have used up some of the multiplied awards, so the count is set anew: two
    // awards of 100 give 300, the third gives 100 again, and only then may the script end.
    InstructionManager::I()->InitScoreMul(3, 2);
    EXPECT_EQ(Award(100), 300);
    EXPECT_TRUE(player.Running());
    EXPECT_EQ(Award(100), 300);
    EXPECT_EQ(Award(100), 100);
    Frames(30);
    EXPECT_FALSE(player.Running());
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), game.InGameData().BgmId);
    // The same shot that left the combo's time untouched during the script must now let it run
    // down.
    ASSERT_TRUE(ShootOnce());
    EXPECT_LT(game.CurrentComboExpireTime(), comboTime);
}

TEST_F(InstructionTest, WhatIsMissingLeavesNoLockBehind) {
    Play();
    const MonoPlayer& player = Run("17,1;11,no_such_overlay.ab;8,no_such.ab,effect;1,effect,1,0,0,0,0;15,77");
    EXPECT_TRUE(Happens([&] { return !player.Running(); }, 120));
    EXPECT_TRUE(GameManager::I()->IsShootable());
    // Each failure has to be reported exactly once, so a step that retries and reports again fails
    // here too.
    for (const char* error :
         {"no_such_overlay.ab", "GetEmptyBreakePool is null,name: effect", "itemData is null. ItemId = 77"})
        EXPECT_EQ(std::ranges::count_if(errors, [&](const auto& text) { return text.find(error) != text.npos; }), 1)
            << error;
    errors.clear();
}

TEST_F(InstructionTest, BreaksANumberOrAShareOfItems) {
    Play();
    // The third field chooses between a number (0) and a percentage (1). 60 percent of 6 is 3.6,
    // rounded down to 3 broken, so 3 are left. Asking for 10 breaks just the 6 there are, and id 7
    // isn't in the field, so all 6 stay. The comma at the end matters: it supplies the empty
    // effect field, without which the note can't be read.
    for (const auto& [script, left] :
         {std::pair("9,1001,1,60,", 3), {"9,1001,0,2,", 4}, {"9,1001,0,10,", 0}, {"9,7,0,1,", 6}}) {
        Fill();
        ASSERT_EQ(Items(EMPTY), 6);
        Run(script);
        EXPECT_EQ(Items(EMPTY), left) << script;
    }
}

TEST_F(InstructionTest, AnEffectThatWasShownCanBreakAnItemAfterwards) {
    Play();
    Fill();
    const MonoPlayer& player = Run("8,sef_0106.ab,sef_0106_1;1,sef_0106_1,0.1,0,0,0,0;9,1001,0,2,sef_0106_1");
    // IsActing is asked instead of Running, since a player goes on acting after its last note
    // while breaks are still due.
    EXPECT_TRUE(Happens([&] { return !player.IsActing(); }, 300));
    EXPECT_EQ(Items(EMPTY), 4);
}

TEST_F(InstructionTest, ABombGoesOffInTheFieldWhereverThePlayerTaps) {
    Play();
    for (const Vec2 place : {Vec2(1.5f, 6), Vec2(0, 10.8f)}) {
        Fill();
        const int pomms = Pomms();
        Use(2);
        // Shooting is locked from the moment the bomb is taken until it has gone off, so that the
        // tap for its place isn't also a shot.
        EXPECT_FALSE(GameManager::I()->IsShootable());
        Look("instruction_bomb_a");
        TapField(place);
        Frames(10);
        Look("instruction_bomb_b");
        EXPECT_TRUE(Happens([] { return GameManager::I()->IsShootable(); }));
        Frames(20);
        Look("instruction_bomb_c");
        EXPECT_LT(Pomms(), pomms);
        // Lets the blast settle before the next round fills the field and counts pomms again.
        Frames(120);
    }
}

TEST_F(InstructionTest, TheEndWaitsForABombButNotForAwardsThatNoShotCanBring) {
    Play();
    Fill();
    GameManager& game = *GameManager::I();
    game.isClickClose = true;
    game.SetRestShootCount(0);
    // Two things are pending with no shots left: the bomb, which must hold the stage open for 300
    // frames, and 99 multiplied awards, which must not, as the stage ends after the tap although
    // they are hardly touched.
    Run("13;15,7001;4,2,99;16");
    Frames(300);
    ASSERT_TRUE(game.IsPlayingMode());
    TapField(MIDDLE);
    EXPECT_TRUE(Happens([&] { return !game.IsPlayingMode(); }));
    EXPECT_GT(game.Score(), 0);
}

TEST_F(InstructionTest, ABombThatWasTakenStillGoesOffInAStageThatIsWonMeanwhile) {
    Play();
    Fill();
    OpenList();
    const int owned = Owned(2);
    // Delays the reply by 30 frames, so the mission is fulfilled after the item was tapped but
    // before the use is confirmed. The item is still paid for, and the bomb's points must count
    // before the record is fixed.
    Latency::I().frames = 30;
    Tap(Row(2));
    MissionManager::I()->ProgressRecorder().SetMissionValue(999'999);
    Frames(120);
    EXPECT_EQ(Owned(2), owned - 1);
    ASSERT_TRUE(Says("点击放置炸弹的位置"));
    Look("instruction_won");
    const GameManager& game = *GameManager::I();
    const int score = game.Score();
    TapField(MIDDLE);
    EXPECT_TRUE(Happens([&] { return game.HasRecordFixed(); }));
    EXPECT_GT(game.Score(), score);
}

TEST_F(InstructionTest, AStageThatIsWonWaitsForNoSkill) {
    Play();
    SkillManager::I()->SetSkillReady();
    MissionManager::I()->ProgressRecorder().SetMissionValue(999'999);
    Frames(2);
    EXPECT_FALSE(GameManager::I()->IsPlayingMode());
}

TEST_F(InstructionTest, AHastySecondTapIsNoShotAndPlacesNoBomb) {
    Play();
    Fill();
    for (const int item : {1, 2}) {
        const int shots = GameManager::I()->RestShootCount();
        OpenList();
        const GameObject& row = Row(item);
        // Both taps go to the same row, 6 frames apart. The second must neither fall through to
        // the field as a shot nor settle the bomb's place, which the prompt still asks for at the
        // end.
        for (int taps = 0; taps < 2; ++taps, Frames(6)) Tap(row);
        Frames(60);
        EXPECT_FALSE(Shown<UI_InstructionPanel>()->OpenMask());
        EXPECT_EQ(GameManager::I()->RestShootCount(), shots);
    }
    EXPECT_TRUE(Says("点击放置炸弹的位置"));
}

TEST_F(InstructionTest, TheServerTakesOneItemForEachUse) {
    Play();
    Fill();
    OpenList();
    EXPECT_FALSE(GameManager::I()->IsShootable());
    Look("instruction_list");
    Tap(Row(5));
    Frames(30);
    EXPECT_EQ(Owned(5), 1) << "it is still locked";

    // Clicks the button directly, with no frame between, so the second click comes before anything
    // could have answered the first. Only one item may go.
    for (int taps = 0; taps < 2; ++taps) Row(1).GetComponent<Button>()->Click();
    Frames(60);
    EXPECT_EQ(Owned(1), 1);
    EXPECT_TRUE(GameManager::I()->IsShootable());
    EXPECT_EQ(Award(100), 300);
    // One award of 100 has just been made, so 4 are left of 5.
    EXPECT_TRUE(Says("加分剩余4次"));
    Look("instruction_score");

    Use(1);
    EXPECT_EQ(Owned(1), 1) << "its script still runs";
    GameManager::I()->SetMode(GameManager::Mode::GAME_OVER);
    EXPECT_FALSE(Shown<UI_InstructionPanel>()->OpenMask());
    Frames(2);
    EXPECT_FALSE(Says("加分剩余4次"));
}

TEST_F(InstructionTest, ItemsOfLaterStagesSweepAndFillTheGauge) {
    // Items 4 and 5 can be used in this stage. Item 5 is still locked in the stage the other tests
    // start with.
    param->inGameData->Normal->StageId = 11006;
    Play();
    Fill();
    OpenList();
    Tap(Row(4));
    Frames(16);
    Look("instruction_broom");
    const MonoPlayer& broom = InstructionManager::I()->GetPlayer(4);
    EXPECT_TRUE(broom.IsActing() && !broom.Running()) << "the stage waits for its breaks";
    Frames(60);
    EXPECT_FALSE(broom.IsActing());
    EXPECT_EQ(Items(EMPTY), 0);
    GameManager& game = *GameManager::I();
    game.SetCurrentCombo(1);
    // With almost no time left, a full gauge afterwards can only come from the item.
    game.SetCurrentComboExpireTime(0.001f);
    Use(5);
    Look("instruction_potion");
    EXPECT_TRUE(SkillManager::I()->IsAvailableSkill());
    EXPECT_EQ(game.CurrentCombo(), 4);
    EXPECT_EQ(game.CurrentComboGaugeFillRate(), 1);
}

TEST_F(InstructionTest, ASkillThatIsFilledAfterTheLastShotOutlastsAPause) {
    Play();
    GameManager& game = *GameManager::I();
    game.isClickClose = true;
    game.SetRestShootCount(0);
    SkillManager::I()->SetSkillReady();
    ASSERT_TRUE(game.Pause());
    // The pause is longer than the whole wait may be. If paused frames counted, the stage would be
    // over at the next check; instead it lasts 180 frames after Resume and ends within 180 more.
    Frames(6 * 60);
    game.Resume();
    Frames(3 * 60);
    EXPECT_TRUE(game.IsPlayingMode());
    EXPECT_TRUE(Happens([&] { return !game.IsPlayingMode(); }, 3 * 60)) << "it waits no longer than it says";
}

TEST_F(InstructionTest, TheBroomsPointsShowAtOnceAndReachAGoal) {
    param->inGameData->Normal->StageId = 11006;
    param->inGameData->ClearMission->Mission->Type = Net::PuzzleTargetType::Score;
    // The score shown is exactly this target, so reaching it has to be enough, without going
    // beyond.
    param->inGameData->ClearMission->TargetValue1 = 1000;
    Play();
    Fill();
    InstructionManager::I()->InitScoreMul(3, 5);
    Use(4);
    EXPECT_EQ(UIManager::I()->Score(), 1000);
    EXPECT_TRUE(MissionManager::I()->IsClearStage());
    Look("instruction_broom_points");
}

TEST_F(InstructionTest, WhatFliesMeanwhileTakesNothingBack) {
    Play();
    // These 200 points are still on their way to the display when the script adds 1000 at once.
    // Their arrival must add to the number shown, giving 1200, and not put back an older total.
    Award(200);
    Run("5,1000");
    EXPECT_EQ(UIManager::I()->Score(), 1000);
    Frames(120);
    EXPECT_EQ(UIManager::I()->Score(), 1200);
}

TEST_F(InstructionTest, ThePlayerBuysAsManyAsTheGoldPaysFor) {
    Play();
    // At 15 each, 44 pays for 2, with 14 left over. Less stops at 1, the first More gives 2, and
    // the other two change nothing.
    GlobalDataManager::I()->User().Gold = 44;
    Use(3);
    const GameObject& window = *Shown<UI_InstructionItemAddDialog>()->Object().Find("Box/Window");
    for (const char* button : {"Less", "More", "More", "More"}) Tap(*window.Find(button));
    EXPECT_TRUE(Says("2个"));
    Frames(20);
    Look("instruction_buy");
    for (int taps = 0; taps < 2; ++taps) window.Find("Buy")->GetComponent<Button>()->Click();
    Frames(60);
    EXPECT_EQ(Owned(3), 2);
    // The 44 only limits the choice in the dialog. The balance after the purchase is 320 - 30 =
    // 290, not 44 - 30.
    EXPECT_EQ(GlobalDataManager::I()->User().Gold, 320 - 2 * 15);
    EXPECT_FALSE(Shown<UI_InstructionItemAddDialog>()->IsOpen());

    Tap(Row(3));
    Frames(30);
    Look("instruction_arrow");
    // Taken before the shot, because afterwards the player holds another bubble.
    const auto shot = PlayerManager::I()->CurrentBubbleChara();
    ASSERT_TRUE(ShootOnce());
    EXPECT_EQ(shot->GetCurrentShotBuff(), BubbleChara::ShotBuff::Arrow);
}

}

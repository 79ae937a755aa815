/*
 * Tests the fever, which multiplies a number of awards, and the orders paid for with points from
 * broken bubbles. Constants and the stage's id are set before Play; points are then added and
 * orders given through the fan on the screen or directly to MagicInstructManager. The later tests
 * give orders around the last shot, where the stage must wait for what was ordered and still come
 * to its end.
 */
#include "AutoPlayer.h"
#include "EffectBench.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/EditionSaveData.h"
#include "ingame/fever/UI_MagicInstruct.h"
#include "ingame/instruction/InstructionManager.h"
#include "ingame/skill/SkillManager.h"

using namespace Orbwell;
using Order = MagicInstructManager::InstrcuType;
using State = FerverManager::State;

namespace {

class FeverTest : public EffectBench {
protected:
    // Replaces the id set by the base, as it decides what is unlocked. The last test sets it to 1
    // to find the fan locked.
    FeverTest() { param->inGameData->Normal->StageId = 11006; }

    // Puts the changed entries into a new table, so that nothing the old one may have worked out
    // from them lives on. The key must exist, as the result of the search is used unchecked.
    static void SetConstant(const std::string& key, const std::string& value) {
        auto& table = GlobalDataManager::I()->YbConstantSaveData;
        auto constants = table->valuesArr;
        std::ranges::find(constants, key, &YbConstant_SaveData::Key)->Value = value;
        table = std::make_shared<YbConstantSaveData>();
        table->valuesArr = constants;
    }

    static int Award(int points) { return GameManager::I()->AwardScore(points, {-1000, 0, 0}); }

    // No frame passes between taking the shots away and giving the order, so the stage can't end
    // in between.
    static void UseAfterLastShot(Order order) {
        GameManager::I()->isClickClose = true;
        GameManager::I()->SetRestShootCount(0);
        MagicInstructManager::I()->AddContentPoint(500);
        MagicInstructManager::I()->RealseOrder(order);
    }

    // Taps a part of the fan by its path and gives the panel 45 frames to follow.
    void Press(const std::string& path) {
        Tap(*Shown<UI_MagicInstruct>()->Object().Find(path));
        Frames(45);
    }
};

TEST_F(FeverTest, MultipliesSoManyAwardsAndHoldsTheCombo) {
    SetConstant("CarnivalValue1", "3");
    SetConstant("CarnivalValue2", "1.5");
    Play();
    Fill();
    FerverManager& fever = *FerverManager::I();
    std::string heard;
    // Both events write into one string, so their order is checked as well as their values.
    fever.onNumChange.Add([&](int count) { heard += std::to_string(count) + " "; });
    fever.onStateChange.Add([&](State state) { heard += NameOf(state) + " "; });
    MagicInstructManager::I()->AddContentPoint(150);
    Press("Gauge");
    Look("fever_fan");
    Press("Orders/Ferver");
    Look("fever_start");
    Frames(150);
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), 206);
    EXPECT_TRUE(Says("加分剩余3次"));
    Look("fever_running");

    GameManager& game = *GameManager::I();
    game.AddCombo(1);
    game.SetComboExpireTimeFull();
    game.OnChangeBallisticGuideShowing(true);
    Frames(30);
    EXPECT_EQ(game.CurrentComboGaugeFillRate(), 1);
    // The combo is about to run out when the shot leaves, and the shot must save it.
    game.SetCurrentComboExpireTime(0.001f);
    game.OnShotChara(nullptr);
    EXPECT_GT(game.CurrentCombo(), 0) << "a shot at its last moment";
    game.SetComboExpireTimeFull();

    // 101 * 1.5 is 151.5, cut to 151. Doubled by the instruction after that, the next award is
    // 302; the other way round it would be 303. The doubling holds for one award, so the third is
    // 100 * 1.5 = 150.
    EXPECT_EQ(Award(101), 151);
    InstructionManager::I()->InitScoreMul(2, 1);
    EXPECT_EQ(Award(101), 302) << "the fever comes first";
    EXPECT_EQ(Award(100), 150);
    // The three awards are used up, so this one counts plainly.
    EXPECT_EQ(Award(100), 100);
    EXPECT_EQ(heard, "3 Runing 2 1 0 None ");
    Frames(30);
    EXPECT_LT(game.CurrentComboGaugeFillRate(), 1);
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), game.InGameData().BgmId);
    EXPECT_FALSE(Says("加分剩余0次"));
}

TEST_F(FeverTest, OneThatEndsAtOnceLeavesNoMusicBehind) {
    Play();
    FerverManager& fever = *FerverManager::I();
    fever.ChangeState(State::Runing, true);
    Award(1);
    // Starting again during a fever sets the number back to 6 instead of adding to what is left.
    fever.ChangeState(State::Runing, true);
    EXPECT_EQ(fever.CurrentNum(), 6);
    Frames(30);
    // Takes the whole number away soon after the start, when the change of music may still be
    // under way. The stage's own music has to win.
    fever.ChangeNum(-6);
    Frames(150);
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), GameManager::I()->InGameData().BgmId);
}

TEST_F(FeverTest, ThereIsNoneWithoutItsNumbers) {
    // A value that is no number must prevent the fever and leave the score as it is.
    SetConstant("CarnivalValue2", "twice");
    Play();
    FerverManager::I()->ChangeState(State::Runing, true);
    EXPECT_EQ(TakeError(), "no fever: the server hasn't said what it is worth");
    EXPECT_EQ(Award(100), 100);
}

TEST_F(FeverTest, BrokenBubblesFillTheGaugeThatPaysForOrders) {
    Play();
    Fill();
    MagicInstructManager& magic = *MagicInstructManager::I();
    int layers = 0;
    magic.onUpdateLayerCount.Add([&](int count) { layers += count; });
    const auto bubbles = FieldManager::I()->BubbleObjectList();
    bubbles[0]->Break();
    // Fill leaves every sixth bubble empty, beginning with index 4. So this breaks one pomm and
    // one empty bubble, which bring 5 points together.
    bubbles[4]->Break();
    EXPECT_EQ(magic.CurrentPoint(), 3 + 2);
    Press("Gauge");
    EXPECT_FALSE(Shown<UI_MagicInstruct>()->OpenMask());

    magic.AddContentPoint(100);
    GameManager::I()->Pause();
    Press("Gauge");
    EXPECT_TRUE(Shown<UI_MagicInstruct>()->OpenMask()) << "a lesson may ask for it in a pause";
    GameManager::I()->Resume();
    Press("Orders/Fighting");
    EXPECT_EQ(magic.CurrentPoint(), 105) << "that one costs two layers";
    Press("Mask");
    magic.AddContentPoint(9999);
    // The gauge is full at 500, however much is added. The order below takes 200 of it and leaves
    // 300.
    EXPECT_EQ(magic.CurrentPoint(), 500);
    Press("Gauge");
    Press("Orders/Fighting");
    Look("fever_fighting");
    EXPECT_TRUE(Happens([] { return SkillManager::I()->IsAvailableSkill(); }, 100));
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 5);
    EXPECT_EQ(magic.CurrentPoint(), 300);
    EXPECT_EQ(layers, 2);
}

TEST_F(FeverTest, TheSecondFanHasThreeKindsOfMagic) {
    SetConstant("MagicDestory", "4");
    Play();
    Fill();
    MagicInstructManager::I()->AddContentPoint(500);
    const auto cast = [this](const std::string& magic) {
        Press("Gauge");
        Press("Orders/Magic");
        Look("fever_magic");
        Press("Magic/" + magic);
        Look("fever_" + magic);
        Frames(150);
    };
    cast("Empty");
    // Fill has laid out 6 empty bubbles and the constant is 4, so 2 remain.
    EXPECT_EQ(Items(EMPTY), 2);

    cast("Boom");
    const int pomms = Pomms();
    // A tap in a pause must not place the bomb, and the order must still be waiting for one
    // afterwards.
    GameManager::I()->Pause();
    TapField(MIDDLE);
    EXPECT_EQ(Items(7001), 0);
    GameManager::I()->Resume();
    TapField(MIDDLE);
    EXPECT_EQ(Items(7001), 1);
    EXPECT_TRUE(Happens([=] { return Pomms() < pomms - 3; }));
    EXPECT_EQ(GameManager::I()->RestShootCount(), Puzzle().ShotCount) << "the tap is no shot";

    Frames(120);
    cast("Arrow");
    const auto shot = PlayerManager::I()->CurrentBubbleChara();
    ASSERT_TRUE(ShootOnce());
    EXPECT_EQ(shot->GetCurrentShotBuff(), BubbleChara::ShotBuff::Arrow);
}

TEST_F(FeverTest, AnOrderAfterTheLastShotIsPlayedBeforeTheEnd) {
    Play();
    Fill();
    GameManager& game = *GameManager::I();
    UseAfterLastShot(Order::Magic_Boom);
    // The stage has no shots left but waits for the player to place the bomb. The tap then lets it
    // end.
    Frames(400);
    ASSERT_TRUE(game.IsPlayingMode());
    TapField(MIDDLE);
    EXPECT_TRUE(Happens([&] { return !game.IsPlayingMode(); }));
    EXPECT_GT(game.Score(), 0);
}

TEST_F(FeverTest, ASkillFilledAfterTheLastShotCanBeUsedButNeedNotBe) {
    Play();
    GameManager& game = *GameManager::I();
    UseAfterLastShot(Order::Fighting);
    ASSERT_TRUE(Happens([] { return SkillManager::I()->IsAvailableSkill(); }));
    // The filled skill keeps the stage open for a while. Left unused, it must not hold up the end
    // for good.
    Frames(200);
    EXPECT_TRUE(SkillManager::I()->IsAvailableSkill());
    EXPECT_TRUE(Happens([&] { return !game.IsPlayingMode(); }));
}

TEST_F(FeverTest, AnEagerTapBeforeTheBombCostsNoShot) {
    Play();
    // Shooting must already be possible, or the tap would cost nothing anyway.
    ASSERT_TRUE(Happens([] { return CanShoot(); }));
    MagicInstructManager::I()->AddContentPoint(500);
    MagicInstructManager::I()->RealseOrder(Order::Magic_Boom);
    const int shots = GameManager::I()->RestShootCount();
    Frames(30);
    TapField(MIDDLE);
    Frames(30);
    EXPECT_EQ(GameManager::I()->RestShootCount(), shots);
}

TEST_F(FeverTest, StaysLockedInEarlyStages) {
    param->inGameData->Normal->StageId = 1;
    Play();
    // Points enough for an order, so it is the early stage that keeps the fan shut.
    MagicInstructManager::I()->AddContentPoint(500);
    Press("Gauge");
    EXPECT_FALSE(Shown<UI_MagicInstruct>()->OpenMask());
    EXPECT_TRUE(Says("通过第1关后开放"));
    Look("fever_locked");
}

}

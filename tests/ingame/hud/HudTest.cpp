/*
 * Runs a stage frame by frame and checks what the display over it shows: score, combo, popups,
 * star bar and pause menu. The fixture puts a clear mission into the stage's parameters and Play()
 * starts the stage afterwards, so a test that wants another kind of stage changes param before
 * that call. Several checks rest on frame counts, because what is won reaches the display later
 * than it reaches GameManager.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "ingame/StageWorld.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/progress/ClearConditionProgress.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"

using namespace Orbwell;

namespace {

class HudTest : public StageWorld {
protected:
    // The member initializer of clear has run before this body, although it stands further down,
    // so the record can be filled here.
    HudTest() {
        clear->TargetValue1 = 10;
        clear->TargetValue2 = 20;
        clear->TargetValue3 = 30;
        clear->Mission = std::make_shared<Net::StageMissionInGame>();
        clear->Mission->Type = Net::PuzzleTargetType::Chara;
        param->inGameData->ClearMission = clear;
    }

    Shared<Net::StageClearMission> clear = std::make_shared<Net::StageClearMission>();
};

TEST_F(HudTest, WhatIsWonFliesToTheScoreFirst) {
    Play();
    UIManager& hud = *UIManager::I();
    // GameManager counts the points at once, while the display still has 0 as long as the popup is
    // on its way.
    GameManager::I()->AwardScore(1234, {-1000, 0, 0}, 0);
    EXPECT_EQ(GameManager::I()->Score(), 1234);
    EXPECT_EQ(hud.Score(), 0);
    EXPECT_TRUE(hud.GameActive()->ExistsMovingSingleUnitScore());
    Frames(52);
    EXPECT_EQ(hud.Score(), 1234);
    Frames(60);
    EXPECT_EQ(hud.ScoreTransform->Object().GetComponent<Label>()->text, "1,234");
}

TEST_F(HudTest, AnOlderComboNeverReplacesANewerOne) {
    Play();
    UIManager& hud = *UIManager::I();
    // The rows run on one display, so their order matters. Serial 49 comes after 50 and is
    // ignored, which leaves 4. The reset to 0 carries serial 60, so a late 6 with serial 52 can't
    // bring the combo back.
    const struct {
        int combo, serial, shown;
    } cases[] = {{4, 50, 4}, {3, 49, 4}, {5, 51, 5}, {0, 60, 0}, {6, 52, 0}};
    for (const auto& [combo, serial, shown] : cases) {
        hud.SetCombo(combo, serial);
        EXPECT_EQ(hud.Combo(), shown);
    }
}

TEST_F(HudTest, ComboPopupsArriveInTurnAndMakeTheComboLastLonger) {
    Play();
    UIManager& hud = *UIManager::I();
    GameManager& game = *GameManager::I();
    // Well above the 3.76 seconds that the last step expects.
    game.MaxComboExpireTime = 10;
    for (const int chain : {4, 12}) {
        game.AddCombo(1);
        hud.ShowComboEvaluation({-1000, 0, 0}, game.CurrentCombo(), game.CurrentComboSerialNumber(), chain, true, 0.8f);
    }
    hud.ShowComboQuickBonus({-1000, 0, 0}, 2, 0.8f);
    // The frames add up to checks at 70, 84, 98 and 112. The first finds nothing arrived, and then
    // one popup lands between each two checks. The third is the quick bonus, which leaves the
    // combo at 2 but still lengthens its time.
    const struct {
        int frames, combo;
        float seconds;
    } steps[] = {{70, 0, 0}, {14, 1, 3.22f}, {14, 2, 3.64f}, {14, 2, 3.76f}};
    for (const auto& [frames, combo, seconds] : steps) {
        Frames(frames);
        EXPECT_EQ(hud.Combo(), combo);
        EXPECT_NEAR(game.CurrentComboExpireTime(), seconds, 0.001f);
    }
}

TEST_F(HudTest, OnlyAPopupThatIsCoveredVanishes) {
    Play();
    // The third popup lies 0.2 from the first and covers it, while the second is 2 away and stays.
    // No frame passes before the check, so the covered one has to vanish at once.
    for (const float height : {0.f, 2.f, 0.2f}) UIManager::I()->ShowSingleUnitScore({-1000, height, 0}, 100, 1);
    const auto popups = UIManager::I()->GameActive()->Object().Find("Scores")->FindComponents<CanvasGroup>();
    EXPECT_EQ(popups[0]->alpha, 0);
    EXPECT_EQ(popups[1]->alpha, 1);
    EXPECT_EQ(popups[2]->alpha, 1);
}

TEST_F(HudTest, PointsKeepClearOfPraiseTheHeaderAndTheCounter) {
    Play();
    UIManager& hud = *UIManager::I();
    const Vec3 praise{-1000, 1, 0}, header = hud.GetScorePosition(), counter = hud.GetComboPosition();
    hud.ShowComboEvaluation(praise, 9, 1, 4, true, 1);
    // One popup starts just above the praise, one on the header and one on the combo counter. The
    // first two must move down and the last to the right.
    for (const Vec3 won : {praise + Vec3(0, 1, 0), header, counter}) hud.ShowSingleUnitScore(won, 100, 1);

    const auto popups = hud.GameActive()->Object().Find("Scores")->Children();
    EXPECT_LT(popups[0]->Transform().WorldPosition().y, praise.y - 0.4f);
    EXPECT_LT(popups[1]->Transform().WorldPosition().y, header.y - 1);
    EXPECT_GT(popups[2]->Transform().WorldPosition().x, counter.x + 1);
    for (const auto& popup : hud.GameActive()->Object().Find("Combos")->FindComponents<CanvasGroup>())
        EXPECT_EQ(popup->alpha, 1);
}

TEST_F(HudTest, AHighScoreIsCelebratedOnceWhenItIsPassed) {
    param->inGameData->InGameType = Net::InGameType::ScoreAttack;
    param->inGameData->ScoreAttack = std::make_shared<Net::InGameScoreAttack>();
    param->inGameData->ScoreAttack->HighScore = 500;
    Play();
    const GameObject& place = *UIManager::I()->Object().Find("UIGameStatic/Header/BestEffect");
    // Equalling the record of 500 isn't enough, 501 passes it, and 900 adds no second effect.
    for (const auto& [score, effects] : {std::pair(500, 0u), {501, 1u}, {900, 1u}}) {
        UIManager::I()->SetScore(score);
        EXPECT_EQ(place.Children().size(), effects);
    }
}

TEST_F(HudTest, TheBarStopsAtEachStarAndHoldsTheEnd) {
    const StarScale scale{{10, 20, 30}};
    // The first star takes half of the bar and the other two a quarter each. So 15 is halfway from
    // 10 to 20 and gives 0.5 + 0.25 / 2 = 0.625, and 99 is held at the end, which reads back as
    // 30.
    for (const auto& [value, fill] : {std::pair(5, 0.25f), {10, 0.5f}, {15, 0.625f}, {25, 0.875f}, {99, 1.f}}) {
        EXPECT_FLOAT_EQ(scale.CalcMissionProgress(value), fill);
        EXPECT_EQ(scale.CalcMissionValue(fill), std::min(value, 30));
    }
    // As a float, 999,999,999 is the same number as a billion, yet the bar may not look full
    // before the target is reached.
    EXPECT_LT((StarScale{{10, 20, 1'000'000'000}}.CalcMissionProgress(999'999'999)), 1);
    Play();
    // Four times 5 makes the 20 of the second star. After 90 frames the bar has counted the first
    // star and is still moving. It rests once the second is counted too.
    for (int i = 0; i < 4; ++i) Put(0, {-1 + 0.7f * float(i), 9.6f}, 5);
    const auto progress = UIManager::I()->GameActive()->Progress();
    Frames(90);
    EXPECT_EQ(progress->CurrentClearedCount(), 1);
    EXPECT_TRUE(progress->IsUpdatingMissionProgressBar());
    Frames(240);
    EXPECT_EQ(progress->CurrentClearedCount(), 2);
    EXPECT_FALSE(progress->IsUpdatingMissionProgressBar());
}

TEST_F(HudTest, ThePauseMenuHoldsTheStage) {
    Play();
    UIManager& hud = *UIManager::I();
    hud.OnClickPause();
    Frames(60);
    EXPECT_TRUE(GameManager::I()->IsPauseMode());
    EXPECT_TRUE(hud.Pause()->IsOpened());
    // No frame passes between this click and the one on the back button, so the menu must end up
    // closed despite the second request.
    hud.OnClickPause();  // a second finger
    hud.Pause()->OnClickBack();
    Frames(60);
    EXPECT_TRUE(GameManager::I()->IsPlayingMode());
    EXPECT_TRUE(hud.Pause()->IsClosed());
}

}

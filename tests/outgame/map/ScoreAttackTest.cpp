/*
 * Tries the castle: entering its hall, playing from there, the weekly reward, and being turned
 * away. SetUp opens the castle before the map is loaded; Enter goes in from the park, and
 * ExpectThePark proves that the park can be used again afterwards. An entry in refusals makes the
 * next call to that path fail with its message and is then used up, so a second try gets through.
 * The guards from ClockAt keep the clock at a chosen moment while they are in scope.
 */
#include "Screenshot.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackTop.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapWorld.h"
#include "outgame/map/castle/ScoreAttackRewardDialog.h"
#include "outgame/scoreattack/ScoreAttackTitleDialog.h"
#include "outgame/scoreattack/ScoreAttackWeeklyRewardDialog.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "social/training/FriendCharaTrainingDialog.h"
#include "standin/AskStandIn.h"
#include "standin/map/DailyNews.h"
#include "standin/scoreattack/Castle.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

class CastleTest : public MapWorld {
protected:
    void SetUp() override {
        StandInMap::Castle().CanPlay = true;
        ASSERT_TRUE(EnterMap());
    }

    static UIMapScoreAttack& Hall() { return *Map().MapScoreAttack(); }

    void Enter() {
        Park().OnClickCastle();
        Frames(120);
    }

    // Opening attraction 11 shows that touches reach the park again and no hall lies over it. The
    // state is then put back, so a test can call this several times in a row.
    void ExpectThePark() {
        EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
        EXPECT_TRUE(Hall().IsClosed());
        TapAttraction(11);
        EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
        Map().ChangeState(MapState::ATTRACTION_TOP);
        Frames(60);
    }
};

TEST_F(CastleTest, TheHallShowsTheWeekAndTheParkLearnsTheRank) {
    // Set after the map was loaded, so the park can know this score only from the visit to the
    // hall.
    StandInMap::Castle().HighScore = 9'876'543;
    Enter();
    ASSERT_TRUE(Hall().IsOpened());
    EXPECT_TRUE(Says("9,876,543"));

    Hall().OnClickTitle();
    Frames(60);
    EXPECT_TRUE(IsUp<ScoreAttackTitleDialog>());
    PressBack();
    Hall().OnClickReward();
    Frames(60);
    EXPECT_TRUE(IsUp<ScoreAttackWeeklyRewardDialog>());
    PressBack();

    // The two before this closed the dialogs; this one leaves the hall.
    PressBack();
    EXPECT_TRUE(Says("9,876,543"));
    EXPECT_TRUE(Says("第1名"));
    ExpectThePark();
}

TEST_F(CastleTest, AWeekPaysWhenItIsOverAndTheNextBeginsAtNothing) {
    StandInMap::Castle().HighScore = 110'000;
    const auto best = [] {
        int score = 0;
        for (const OtherPlayer& other : Roster::I().Players)
            if (other.IsFriend()) score = std::max(score, int(other.CastleScore));
        return score;
    };
    const int toBeat = best();
    const Guard clock = ClockAt(StandInCastle::EndOfWeek().AddHours(2));
    DailyNews::I().Skip();
    const int coins = All().User().Coin;
    Arrive(0);
    ASSERT_TRUE(Within(20, [this] { return IsUp<ScoreAttackRewardDialog>(); }));
    EXPECT_TRUE(Says("110,000"));
    EXPECT_GE(All().User().Coin, coins + 2700);  // for his score and for the third place
    TakeScreenshot("castle_week");
    EXPECT_GT(best(), toBeat) << "his friends have practised";
    PressBack();
    Frames(60);

    // The reward was paid on the arrival before, so this one must come without the dialog, and the
    // castle invites to a first try again.
    Arrive(0);
    Frames(300);
    EXPECT_FALSE(IsUp<ScoreAttackRewardDialog>());
    EXPECT_TRUE(Says(TextOf(Message::MAP_CASTLE_CHALLENGE)));
}

TEST_F(CastleTest, WhateverKeepsThePlayerOutLeavesHimInThePark) {
    for (const char* step : {"top", "lot-deck-charas", "friend-ranking"}) {
        // Entering makes these three calls, and a refusal of any of them must end in the park. The
        // entry of the round before is spent, so each round is turned away by its own call.
        refusals[std::string("/api/score-attack/") + step] = {.message = "not now"};
        Enter();
        ASSERT_TRUE(Answer("not now")) << step;
        ExpectThePark();
    }

    // While the week's scores are counted, it is closed.
    const Guard clock = ClockAt(StandInCastle::EndOfWeek());
    Enter();
    ASSERT_TRUE(Answer(TextOf(Message::HIGHT_SCORE_NOT_OPEN)));
    ExpectThePark();
}

TEST_F(CastleTest, AHallOfAWeekThatIsOverSaysSo) {
    Enter();
    ASSERT_TRUE(Hall().IsOpened());
    // The hall was loaded in the old week, so Play is turned away; after leaving and entering
    // again it belongs to the new week and the game starts.
    const Guard clock = ClockAt(StandInCastle::EndOfWeek().AddHours(2));
    Hall().OnClickPlay();
    ASSERT_TRUE(Answer("新的一周开始啦！\n请重新进入城堡"));
    PressBack();
    Enter();
    Hall().OnClickPlay();
    EXPECT_TRUE(Within(30, [] { return SceneManager::I()->IsSceneLoaded(SceneType::InGame); }));
}

TEST_F(CastleTest, WhoGetsNoDeckIsAskedInAgain) {
    // The server does not refuse here, but its deck is empty. That must not be kept as a deck: the
    // second visit asks again, and the count goes from 1 to 2.
    StandIn::I().On<Net::ScoreAttackLotDeckCharasApi>([](auto&, auto& answer) { answer.DeckCharaIds = {}; });
    for (int visit = 1; visit <= 2; ++visit) {
        Enter();
        ExpectThePark();
        EXPECT_EQ(Asked("/api/score-attack/lot-deck-charas"), visit);
    }
}

TEST_F(CastleTest, PlayAsksAgainForADeckThatANewPartnerWasRefused) {
    Enter();
    refusals["/api/score-attack/lot-deck-charas"] = {.message = "not now"};
    OutGameUI::I()->Footer()->ChangeMyChara(1002);
    ASSERT_TRUE(Answer("not now"));

    // The first Play only fetches the missing deck and stays in the hall; the second starts the
    // game with it.
    Hall().OnClickPlay();
    Frames(300);
    EXPECT_TRUE(All().AttractionSaveData->IsContainDeckCharas(1002));
    EXPECT_TRUE(Hall().IsOpened());
    Hall().OnClickPlay();
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(CastleTest, WhileThePommsTellAboutThemselvesTheOtherKeysRest) {
    Enter();
    const auto opens = [this] {
        Hall().Object().Find("Foot/Training")->GetComponent<Button>()->Click();
        Frames(120);
        return IsUp<FriendCharaTrainingDialog>();
    };
    // Works as a switch: the first call puts the training button out of action, the second gives
    // it back.
    Hall().OnClickCharaDetail();
    EXPECT_FALSE(opens());
    Hall().OnClickCharaDetail();
    EXPECT_TRUE(opens());
}

TEST_F(CastleTest, ADeckStaysUntilItIsPlayed) {
    Enter();
    // Leaving and coming back must not draw another deck, and neither must a refused start; the
    // count of 1 further down covers both.
    PressBack();
    Enter();
    const int tickets = Tickets();

    refusals["/api/score-attack/prepare"] = {.message = "not now"};
    Hall().OnClickPlay();
    ASSERT_TRUE(Answer("not now"));
    EXPECT_EQ(Tickets(), tickets);
    EXPECT_EQ(Asked("/api/score-attack/lot-deck-charas"), 1);

    Hall().OnClickPlay();
    ASSERT_TRUE(Reaches(SceneType::InGame));
    EXPECT_FALSE(All().AttractionSaveData->IsContainDeckCharas(All().User().CharaId));
}

TEST_F(CastleTest, ADeckThatCantBePlayedIsDrawnAnew) {
    const int partner = All().User().CharaId;
    All().AttractionSaveData->SetDeckCharas(partner, {partner, 1, 2, 3, 4, 5}, true);
    Enter();
    Hall().OnClickPlay();
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(CastleTest, TheMapCanBeginInTheHall) {
    const auto param = std::make_shared<SceneMap::Param>();
    param->InGameType = Net::InGameType::ScoreAttack;
    ASSERT_TRUE(Reopen(param));
    Frames(120);
    EXPECT_TRUE(Hall().IsOpened());
    PressBack();
    ExpectThePark();
}

TEST_F(CastleTest, WhatAStageHasOpenedIsShownAfterAVisitToTheHall) {
    for (int stageId = 11001; stageId < 11006; ++stageId) Win(stageId, 1);
    const auto param = std::make_shared<SceneMap::Param>();
    param->InGameType = Net::InGameType::ScoreAttack;
    // The direction of this win waits while the hall is open and runs after the player leaves it;
    // only then is attraction 12 tapped.
    param->Direction = Win(11006, 1);
    ASSERT_TRUE(Reopen(param));
    ASSERT_TRUE(Within(5, [] { return Hall().IsOpened(); }));
    PressBack();
    ASSERT_TRUE(WaitsFor("太棒了"));
    PressBack();
    Frames(300);
    TapAttraction(12);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(CastleTest, TrainingWithAFriendsPommTellsWhenItIsRefused) {
    Net::ScoreAttackPrepareRequest asked;
    StandIn::I().On<Net::ScoreAttackPrepareApi>([&](const auto& request, auto&) {
        // Kept for the check at the end that 7, 8 and 9 arrive as campaign, friend and the
        // friend's chara, and are not mixed up.
        asked = request;
        throw StandIn::Refusal{.message = "not now"};
    });
    const int tickets = Tickets();
    bool isRefused = false;
    Map().StartRoutine(Map().RequestFriendCharaTraining(7, 8, 9, [&] { isRefused = true; }));
    ASSERT_TRUE(Answer("not now"));
    EXPECT_TRUE(isRefused);
    EXPECT_EQ(Tickets(), tickets);
    EXPECT_EQ(std::tuple(asked.CampaignId, asked.FriendUserId, asked.FriendCharaId), std::tuple(7, 8, 9));
}

}

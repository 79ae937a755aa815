/*
 * Follows castle games and trainings with a friend's chara from preparation to result, and checks
 * what they change elsewhere: the record, the rank on the map, the missions and the plays left.
 * Both kinds use the same requests, and the friend's id or a campaign marks a training. What was
 * prepared or started last decides how the next finish is counted, so the order of requests within
 * a test matters.
 */
#include "data/DataWorld.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/mission/GameMission.h"
#include "model/mission/Mission.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/social/FriendCharaTraining.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionResult.h"
#include "standin/AskStandIn.h"
#include "standin/ingame/Deck.h"
#include "standin/ingame/Play.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/TrainingTime.h"
#include "standin/training/Training.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using ScoreAttackTest = DataWorld;

// A training is started but not finished, and then an own game begins. The finish must belong to
// that game: if the training still clung to it, the 9,000,000 points would not become the record.
TEST_F(ScoreAttackTest, ARecordCountsAlsoAfterATrainingThatWasGivenUp) {
    Net::ScoreAttackPrepareApi training, play;
    training.Param.CampaignId = 1;
    training.Param.FriendUserId = 30005;
    training.Param.FriendCharaId = 1002;
    AskStandIn(training);
    Net::ScoreAttackStartApi start;
    start.Param.FriendUserId = training.Param.FriendUserId;
    AskStandIn(start);
    play.Param.CharaIds = StandInPlay::DeckFor(1001, 900);
    AskStandIn(play);
    AskStandIn(Net::ScoreAttackStartApi());
    Net::ScoreAttackFinishApi finish;
    finish.Param.Score = 9'000'000;
    AskStandIn(finish);
    EXPECT_EQ(StandInMap::Castle().HighScore, finish.Param.Score);
}

// Twelve days pass between start and finish. The result must still be a training's, which leaves
// the record at 0, and calling the lent chara back must still bring friend points.
TEST_F(ScoreAttackTest, WhatATrainingHasBegunOutlastsItsCampaign) {
    Net::FriendCharaTrainingSetCharaApi loan;
    loan.Param.CharaId = ThePlayer().UserCharas[0].CharaId;
    AskStandIn(loan);
    Net::ScoreAttackStartApi start;
    start.Param.FriendUserId = 30005;
    AskStandIn(start);
    now += TimeSpan::FromDays(12);
    Net::ScoreAttackFinishApi finish;
    finish.Param.Score = 9'000'000;
    EXPECT_TRUE(AskStandIn(finish).AttractionResult->ScoreAttackResult->IsFriendCharaTraining);
    EXPECT_EQ(StandInMap::Castle().HighScore, 0);
    EXPECT_FALSE(AskStandIn(Net::FriendCharaTrainingReturnCharaApi()).FriendPointList.empty());
}

TEST_F(ScoreAttackTest, AGameThatNeverBeganUsesUpNothing) {
    StandInMap::Castle().CanPlay = true;
    StandInCastle::GiveTrainingTime();
    Net::ScoreAttackPrepareApi training, play;
    training.Param.CampaignId = 1;
    training.Param.FriendCharaId = 1002;
    play.Param.CharaIds = StandInPlay::DeckFor(1001, 900);
    play.Param.LimitedTermItemId = 1;
    // The game is prepared last, so the start below belongs to it and not to the training.
    for (int time = 0; time < 2; ++time) AskStandIn(training), AskStandIn(play);
    // Two preparations without a start have used up none of the three plays. The same holds for
    // the item, which still gives its 100 percent when the game does begin.
    EXPECT_EQ(Training::I().PlaysLeft, 3);
    AskStandIn(Net::ScoreAttackStartApi());
    EXPECT_EQ(StandInPlay::ThePlay().CoinBonusPercent, 100);
}

// The same win is sent twice. Between the two the top of the score attack is asked for, which
// counts as having seen the hall, so the second win no longer leads there.
TEST_F(ScoreAttackTest, OnlyWhoHasNeverSeenTheHallIsLedThere) {
    Net::AttractionFinishApi win;
    win.Param.StageId = 12003;
    win.Param.MissionValue = 1'000'000;
    EXPECT_TRUE(AskStandIn(win).IsOpenCastleDialog);
    AskStandIn(Net::ScoreAttackTopApi());
    EXPECT_FALSE(AskStandIn(win).IsOpenCastleDialog);
}

// The record is set directly, without a finished game, so the rank must be worked out when the map
// is asked for. A record of 0 has rank 0, which means none; one point is ranked, but behind
// others, and a very high score comes first.
TEST_F(ScoreAttackTest, TheMapKnowsThePlayersRankAsItIsNow) {
    const auto rankWith = [](int score) {
        StandInMap::Castle().HighScore = score;
        Net::AttractionTopApi map;
        map.Param.GuideId = 1;
        return AskStandIn(map).Map->ScoreAttack->Rank;
    };
    EXPECT_EQ(rankWith(0), 0);
    EXPECT_GT(rankWith(1), 1);
    EXPECT_EQ(rankWith(999'999'999), 1);
}

TEST_F(ScoreAttackTest, APlayCountsWhereverPlaysAreAskedFor) {
    // Puts names and counts into one text, so that a mission which is missing, moved or counted
    // wrongly shows up at once. The {0} in the names is the server's own placeholder and stays as
    // it is.
    const auto progress = [](const auto& missions) {
        std::string counts;
        for (const Net::Mission& mission : missions)
            counts += fmt::format("{} {}, ", mission.Name, mission.CurrentCount);
        return counts;
    };
    // One finished game without a score: it raises the missions for playing, in the daily list as
    // in the weekly one, but not those for clearing a stage.
    AskStandIn(Net::ScoreAttackFinishApi());
    EXPECT_EQ(progress(AskStandIn(Net::GameMissionListApi()).DailyMissions),
              "玩{0}局 1, 通关{0}次 0, 观看{0}次视频 0, ");
    EXPECT_EQ(progress(AskStandIn(Net::YbBattlePassListApi()).WeekMissions[1].Missions),
              "玩{0}局 1, 来看看新一周的任务 1, 通关{0}次 0, 第二周的第一次通关 0, 玩{0}局 1, ");
}

}

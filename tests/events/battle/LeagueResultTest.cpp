/*
 * Plays the result screen after a league match with a prepared server answer. Lose builds that
 * answer for a lost match and hands it out, a test alters it where needed, and End then brings up
 * the screen whose texts are awaited. Besides the plain course, the tests cover a pause in the
 * middle of the count and an event that is already over.
 */
#include "core/text/MessageManager.h"
#include "model/event/EventItemResult.h"
#include "model/event/GameEvent.h"
#include "model/event/battle/BattleEventResult.h"
#include "result/ResultWorld.h"

using namespace Orbwell;

namespace {

class LeagueResultTest : public ResultWorld {
protected:
    // A match that is lost to somebody whose pomm nobody knows.
    Net::EventResult& Lose(int required) {
        Begin();
        LoadTexts();
        finish.InGameType = Net::InGameType::BattleEvent;
        finish.eventData = Record<Net::GameEvent>({.Id = 40001, .EventType = Net::GameEventType::Battle});
        // Both records are alike but for the points, 0 before and 12 after, which agrees with the
        // 12 points of the result.
        const auto status = [=](int points) {
            return Record<Net::UserBattleEventStatus>(
                {.CurrentLeagueId = 1,
                 .RequiredLeaguePoint = required,
                 .LeaguePoint = points,
                 .Rival = Record<Net::BattleEventUser>({.UserName = "Nobody", .CharaId = 987654, .Score = 7000})});
        };
        result->EventResult = Record<Net::EventResult>({.EndAt = DateTime::MAX, .CanAcquire = true});
        result->EventResult->BattleEventResult =
            Record<Net::BattleEventResult>({.ResultLeaguePoint = 12,
                                            .ResultLeaguePointData = {{.Type = 1, .Point = 12, .Caption = "brave"}},
                                            .UserBattleEventStatus = status(12),
                                            .BeforeUserBattleEventStatus = status(0)});
        // The answer is handed out by reference, so a test can still change it. That has to happen
        // before End.
        return *result->EventResult;
    }

private:
    void LoadTexts() {
        bool isLoaded = false;
        MessageManager::I()->LoadSubMessage(MessageManager::SubMessageType::Event, 40000, 40001,
                                            [&] { isLoaded = true; });
        // ASSERT needs a function that returns void, which Lose is not. A failure here leaves
        // LoadTexts but not the test that called it.
        ASSERT_TRUE(Comes([&] { return isLoaded; }));
    }
};

TEST_F(LeagueResultTest, ALostMatchStillBringsPointsWhereverEmblemsAndPommsAreMissing) {
    Lose(30);
    End();
    ASSERT_TRUE(Comes([this] { return Says("brave") && Says("12"); }));
    Picture("league-lost");
    ASSERT_TRUE(Offers("确定"));
    EXPECT_TRUE(Says("Nobody的分数") && Says("7,000"));
}

TEST_F(LeagueResultTest, WhoeverIsCalledAwayMissesNoPoints) {
    // The second entry is what the pause could swallow: it comes while "brave" is on the screen,
    // and "quick" still has to follow.
    Lose(30).BattleEventResult->ResultLeaguePointData.Add({.Type = 2, .Point = 5, .Caption = "quick"});
    End();
    ASSERT_TRUE(Comes([this] { return Says("brave"); }));
    world.onPause(true);
    EXPECT_TRUE(Comes([this] { return Says("quick"); }, 5));
}

TEST_F(LeagueResultTest, WhoeverIsCalledAwayFindsTheMatchDecidedAndAllHisCoins) {
    Net::BattleEventResult& match = *Lose(0).BattleEventResult;  // there is no higher league
    match.IsWin = true;
    match.WinCoin = 8;
    match.ScoreBonusCoin = 100;
    End();
    ASSERT_TRUE(Comes([this] { return Says("650"); }));  // the first of the two bonuses has come
    world.onPause(true);
    EXPECT_TRUE(Comes([this] { return bool(Seen("确定", true)); }, 1));
    // This is 100 more than the 650 seen before the pause, as much as ScoreBonusCoin. The pause
    // may cut the show short, but not the sum.
    EXPECT_TRUE(Comes([this] { return Says("750"); }, 2));
}

TEST_F(LeagueResultTest, AMatchAfterTheEndOfTheEventOnlyTellsThat) {
    Net::EventResult& event = Lose(30);
    // The points and the rival stay in the answer. The two flags alone must keep them off the
    // screen.
    event.IsEnd = true;
    event.CanAcquire = false;
    End();
    ASSERT_TRUE(Offers("确定"));
    Picture("league-over");
    EXPECT_TRUE(Says("活动已结束，\n谢谢你的参加！"));
    EXPECT_FALSE(Says("brave") || Says("Nobody的分数") || Says("场胜利"));
}

}

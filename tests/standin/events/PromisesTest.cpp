#include "core/util/Utility.h"
#include "data/DataWorld.h"
#include "engine/base/Text.h"
#include "model/account/UserProfile.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/team/EventDeckChara.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventResult.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

// What an event's screens say comes true with the next answers.
class PromisesTest : public DataWorld {
protected:
    // Some tests drop the answer, because looking at the event is itself a step in the course they
    // play.
    static Net::EventTopResponse Top(int id) {
        Net::EventTopApi api;
        api.Param.EventId = id;
        return AskStandIn(api);
    }
    // Sends nothing of the play but its score. Tests that need a play log or a mission value build
    // the request themselves. The result is returned by value and so outlives the response it is
    // taken from.
    static Net::EventResult Play(int id, int score) {
        Net::EventFinishApi api;
        api.Param.EventId = id;
        api.Param.Score = score;
        return *AskStandIn(api).AttractionResult->EventResult;
    }
};

// Plays as the first standby chara with a score of 0. The bonus is looked for in the last row of
// the acquired points, so another row added behind it would break this.
TEST_F(PromisesTest, AnExpectedPommBringsThePointsThatAreWrittenBesideIt) {
    for (const int id : {10001, 10002, 10003, 10004, 10005, 10007}) {
        const auto expected = Top(id).StandbyCharas.Share(0);
        ThePlayer().User->CharaId = expected->CharaId;
        const auto gains = Play(id, 0).TotalPointEventResult->AcquiredPoints;
        const auto bonus = gains.Share(gains.size() - 1);
        // The parameter is text, so the number is turned into text too, and the two must agree
        // character by character.
        EXPECT_EQ(std::to_string(bonus->Point), expected->StandyBonusParams[0].Params[0]) << id;
    }
}

// The part that was shown but not held has to come back later as a row of its own. If 120 were
// shown and 100 held, two plays for 0 would leave 101, and the third would have 20 in its last row
// and end at 101 plus what it reports.
TEST_F(PromisesTest, PointsBeyondAMissionComeWithTheNextPlayForPoints) {
    constexpr int SNACKS = 10011;
    const auto points = [] { return Top(SNACKS).TotalPointEvent->UserPointEventStatus->Point; };
    ASSERT_TRUE(GoToEvent("10011:shelf"));
    const auto shown = points() + Play(SNACKS, 100'000).TotalPointEventResult->AcquirePoint, held = points();
    EXPECT_LT(held, shown);
    for (int play = 0; play < 2; ++play) Play(SNACKS, 0);
    EXPECT_EQ(points(), held + 1);
    const auto next = Play(SNACKS, 0).TotalPointEventResult;
    EXPECT_EQ(next->AcquiredPoints[next->AcquiredPoints.size() - 1].Point, shown - held);
    EXPECT_EQ(points(), held + 1 + next->AcquirePoint);
}

// The chara and the points left are set before the play so that both add to its result. The 7 must
// fill the last row exactly, and the size is asserted first because that row is read by index.
TEST_F(PromisesTest, AResultHasThreeRowsForFourKindsOfPoints) {
    constexpr int STARS = 10004, LEFT = 7;
    ThePlayer().User->CharaId = Top(STARS).StandbyCharas[0].CharaId;
    FindEvent(STARS).player.PointsLeft = LEFT;
    const auto result = Play(STARS, 15'000).TotalPointEventResult;
    ASSERT_EQ(result->AcquiredPoints.size(), 3u);
    EXPECT_EQ(result->AcquiredPoints[2].Point, LEFT);
    // Whatever has no row of its own must be contained in one of the three. If it were dropped,
    // the sum would fall short of the total that the result reports.
    std::int64_t sum = 0;
    for (const auto& row : result->AcquiredPoints) sum += row.Point;
    EXPECT_EQ(sum, result->AcquirePoint);
}

// Coins would be lost on members, who wait for their next turn, and on whoever is locked.
TEST_F(PromisesTest, OnlyThoseRestWhomCoinsLetPlayNext) {
    // The number in front of the colon is the event's id, so "10010:third" is asked for as 10010
    // after the phase has been entered.
    for (const char* place : {"10006", "10008", "10010:third", "10011"}) {
        ASSERT_TRUE(GoToEvent(place));
        for (int play = 0; play < 7; ++play) {
            const auto top = Top(LeadingNumber(place));
            const Net::TotalPointEventParam& params = *top.TotalPointEvent->EventParam;
            // Works on a copy, which is then given the intervals and locked charas from the
            // event's parameters. The questions below are put to this completed team, not to the
            // one in the answer.
            Net::UserEventTeam team = *top.UserEventTeam;
            team.SetBreakTimeParam(params.CharaIntervalInfo);
            team.own.lockedCharaIds = params.LockedCharaIds;
            // A resting chara fails the test if it is a member or locked. The end of its rest
            // doesn't matter here.
            for (const auto& [charaId, end] : team.own.CharaBreakTime)
                EXPECT_FALSE(team.GetMember(charaId) || team.IsCharaLocked(int(charaId))) << place << " " << play;
            Play(LeadingNumber(place), 0);
        }
    }
}

// It opens two days later, for whoever waits as he is told.
TEST_F(PromisesTest, NoWinsLeadToALeagueThatIsNotThere) {
    // The string collects each new standing once, however many looks it lasts. It starts as
    // "2:wins+points ", becomes "3:+points " when the wins are done, then "3: " while nothing is
    // required, and ends with "4: ".
    constexpr int LEAGUE = 40001;
    ASSERT_TRUE(GoToEvent("40001:streak"));
    std::string way;
    // The limit of 16 looks lets a player who gets stuck fail at the comparison below instead of
    // looping for ever.
    for (int look = 0; look < 16 && !way.ends_with("4: "); ++look) {
        const auto status = Top(LEAGUE).BattleEvent->UserBattleEventStatus;
        const std::string stands =
            fmt::format("{}:{}{} ", status->CurrentLeagueId, status->RequiredWinCount > 0 ? "wins" : "",
                        status->RequiredLeaguePoint > 0 ? "+points" : "");
        if (!way.ends_with(stands)) way += stands;
        // Plays only while points are required. Otherwise a day passes, which is how the wait at
        // "3: " comes to its end.
        if (status->RequiredLeaguePoint > 0) Play(LEAGUE, 1'000'000);
        else now += TimeSpan::FromDays(1);
    }
    EXPECT_EQ(way, "2:wins+points 3:+points 3: 3:wins+points 4: ");
}

TEST_F(PromisesTest, TheResultOfARankingShowsThePointsOfItsMissions) {
    // The score stays at 100 throughout, so the rise from 10 to 30 in the fifth result can't come
    // from a better play.
    for (const int gained : {10, 10, 10, 10, 30}) {
        const auto result = Play(30001, 100).DailyRankingEventResult;
        EXPECT_EQ(result->TotalMissionAchievePoint(), gained);
        // Done after the result has been checked, so the next play already belongs to the phase
        // that follows.
        if (FindEvent(30001).IsPhaseDue()) FindEvent(30001).player.BeginNextPhase();
    }
}

// The top names one after the other as the next.
TEST_F(PromisesTest, ThePointsOfARankingBringEachRewardThatTheyReach) {
    // The step to the next day also runs after the third pass, so the rewards below are read on
    // the day after the last play.
    for (int day = 0; day < 3; ++day, now += TimeSpan::FromDays(1)) {
        Top(30001);
        Play(30001, 1'000'000);
    }
    const auto rewards = Top(30001).DailyRankingEvent->DailyRankingReceivedRewards;
    // Stops here if there is no reward, since the next line reads the last one.
    ASSERT_FALSE(rewards.empty());
    EXPECT_EQ(rewards[rewards.size() - 1].Items.size(), 3u);
}

TEST_F(PromisesTest, EachDayOfARankingHasEnemiesForItsRewards) {
    for (const int id : {30002, 30003})
        for (const int clears : {0, 3, 0, 3}) {
            const auto enemy = Top(id).DailyRankingEvent->DailyRankingEventEnemy;
            EXPECT_EQ(enemy->IsComplete, clears > 0) << id;
            if (clears > 0) {
                now += TimeSpan::FromDays(1);
                continue;
            }
            EXPECT_EQ(enemy->CurrentHp, enemy->MaxHp) << id;
            for (int play = 0; play < 4; ++play) Play(id, 100'000);
        }
}

TEST_F(PromisesTest, FriendsAskForHelpWithTheirBingoOnLaterDaysToo) {
    constexpr int BINGO = 50001;
    // The play comes before the look on each day, and three requests from friends are expected
    // each time, not just on the first day.
    for (int day = 0; day < 3; ++day, now += TimeSpan::FromDays(1)) {
        Play(BINGO, 0);
        EXPECT_EQ(Top(BINGO).BingoEvent->ReceivedMissions.size(), 3u) << day;
    }
}

TEST_F(PromisesTest, WhomARequestHasNotReachedInTimeLeavesRoomForAnother) {
    Net::EventRequestBingoMissionApi ask;
    ask.Param.EventId = 50001;
    // Read once before the loop, so the requests go through the sheet as it stood before the first
    // of them.
    const auto missions = Top(ask.Param.EventId).BingoEvent->Missions;
    for (const auto& mission : missions) {
        ask.Param.MissionId = mission.Id;
        EXPECT_FALSE(AskStandIn(ask).RequestedMissions.empty()) << mission.Id;
        now += TimeSpan::FromMinutes(25);  // so that never more than three wait
    }
}

// It may be the last cell, with nothing else to play for.
TEST_F(PromisesTest, AFriendFillsACellOfTheBingoAlsoForWhoOnlyWaits) {
    Net::EventRequestBingoMissionApi ask;
    ask.Param.EventId = 50001;
    ask.Param.MissionId = Top(ask.Param.EventId).BingoEvent->Missions[0].Id;
    ask.Param.ToUserId = 30001;
    AskStandIn(ask);
    // Looks 0, 10 and 20 minutes after the request and expects nothing yet. The last step leads to
    // 80 minutes, when the cell must be filled without a single play.
    for (const int minutes : {10, 10, 60}) {
        EXPECT_FALSE(Top(ask.Param.EventId).BingoEvent->AchievedResult);
        now += TimeSpan::FromMinutes(minutes);
    }
    const auto achieved = Top(ask.Param.EventId).BingoEvent->AchievedResult;
    ASSERT_TRUE(achieved);
    EXPECT_EQ(achieved->AchievedMissions[0].MissionAchievedType, Net::BingoEventMissionAchievedType::Request);

    ask.Param.MissionId = Top(ask.Param.EventId).BingoEvent->Missions[1].Id;
    AskStandIn(ask);
    now += TimeSpan::FromDays(5);  // the event has ended
    const auto late = Top(ask.Param.EventId).BingoEvent->AchievedResult;
    ASSERT_TRUE(late);
    EXPECT_EQ(late->AchievedMissions[0].MissionAchievedType, Net::BingoEventMissionAchievedType::Request);
    // The late result is handed out once. The look just before has taken it, so this one must find
    // none.
    EXPECT_FALSE(Top(ask.Param.EventId).BingoEvent->AchievedResult);
}

// Also where friends have been asked for all that is left.
TEST_F(PromisesTest, WhoHelpsAFriendWithHisBingoGetsAStampForIt) {
    constexpr int BINGO = 50001;
    ASSERT_TRUE(GoToEvent("50001:full"));
    Net::EventRequestBingoMissionApi ask;
    ask.Param.EventId = BINGO;
    const auto sheet = Top(BINGO).BingoEvent->Missions;
    // Asks friends for each cell that is still open, so the stamp can't depend on a cell nobody
    // has been asked for.
    for (const auto& mission : sheet) {
        if (mission.MissionStatus != Net::BingoEventMissionStatus::NotAchieved) continue;
        ask.Param.MissionId = mission.Id;
        AskStandIn(ask);
    }
    // Friend and mission are taken from the same entry, because the acceptance below has to name a
    // pair that belongs together.
    const auto wanted = Top(BINGO).BingoEvent->ReceivedMissions.Share(0);
    Net::EventAcceptFriendBingoMissionApi accept;
    accept.Param.EventId = BINGO;
    accept.Param.FriendId = wanted->Friend->UserId;
    accept.Param.MissionId = wanted->Mission->Id;
    AskStandIn(accept);
    Top(BINGO);
    Net::EventFinishApi play;
    play.Param.EventId = BINGO;
    play.Param.PlayLog = std::make_shared<Net::PuzzlePlayLog>();
    // Drops exactly as many as the friend's mission requires, so the play just reaches it.
    play.Param.PlayLog->CharaDrops = {{.CharaId = 1001, .DropCount = wanted->Mission->RequiredCount}};
    const auto achieved =
        AskStandIn(play).AttractionResult->EventResult->BingoEventResult->AchievedResult->AchievedMissions;
    ASSERT_EQ(achieved.size(), 2u);
    EXPECT_EQ(achieved[1].MissionAchievedType, Net::BingoEventMissionAchievedType::RandomAchieved);
}

// As in the stage, which shows a stamp from then on.
TEST_F(PromisesTest, WhatWasScoredWithFewSkillsCountsAlsoIfMoreFollow) {
    constexpr int WITHIN_THREE_SKILLS = 50118;
    const auto stampsFor = [](const char* log) {
        // This can't be an ASSERT, which returns without a value, while the lambda has to return a
        // count. Entering the event anew gives each log its own start.
        EXPECT_TRUE(GoToEvent("50001"));
        Top(50001);
        Net::EventFinishApi play;
        play.Param.EventId = 50001;
        play.Param.Score = 90'000;
        play.Param.PlayLog = std::make_shared<Net::PuzzlePlayLog>();
        play.Param.PlayLog->SkillCount = 4;
        play.Param.PlayLog->PlayInfoSequence = log;
        const auto result = AskStandIn(play).AttractionResult->EventResult->BingoEventResult->AchievedResult;
        return std::ranges::count_if(result->AchievedMissions,
                                     [](const auto& each) { return each.Mission->Id == WITHIN_THREE_SKILLS; });
    };
    // Both logs have four entries beginning with 8, as many as SkillCount, and their entries
    // beginning with 6 add up to the score of 90,000. Only the split differs: 80,000 before the
    // first of the four earns the stamp, 70,000 doesn't.
    EXPECT_EQ(stampsFor("6:80000:9,8:1500:1500,8:1500:1500,8:1500:1500,8:1500:1500,6:10000:1"), 1);
    EXPECT_EQ(stampsFor("6:70000:9,8:1500:1500,8:1500:1500,8:1500:1500,8:1500:1500,6:20000:1"), 0);
}

TEST_F(PromisesTest, EachGameBringsAnotherTeamWhichStaysUntilThen) {
    constexpr int RACE = 60001, LEADER = 1002;
    Net::EventStartApi raceStart;
    raceStart.Param.EventId = RACE;
    const auto raceTeam = [] {
        Net::EventLotDeckCharasApi lot;
        lot.Param.EventId = RACE;
        lot.Param.MyCharaId = LEADER;
        std::vector<int> ids;
        for (const auto& chara : AskStandIn(lot).EventDeckCharas) ids.push_back(chara.CharaId);
        return ids;
    };
    const auto castleTeam = [] {
        Net::ScoreAttackLotDeckCharasApi lot;
        lot.Param.MyCharaId = LEADER;
        const auto ids = AskStandIn(lot).DeckCharaIds;
        // The parentheses matter: with braces this would become a vector of two iterators.
        return std::vector(ids.begin(), ids.end());
    };
    // Captures by value because EXPECT_EQ binds LEADER to a reference. The two lambdas above
    // merely read constants and need no capture.
    const auto check = [=](const auto& teamNow, const auto& start) {
        const std::vector<int> team = teamNow();
        EXPECT_EQ(team.size(), 5u);
        EXPECT_EQ(std::set(team.begin(), team.end()).size(), 5u);
        EXPECT_EQ(team[0], LEADER);
        // Asking again without a start must give the same five in the same order. After the start
        // the list must differ, and a mere change of order would be enough for that.
        EXPECT_EQ(teamNow(), team);
        AskStandIn(start);
        EXPECT_NE(teamNow(), team);
    };
    check(castleTeam, Net::ScoreAttackStartApi());
    check(raceTeam, raceStart);
}

TEST_F(PromisesTest, WhoHasAskedAllFriendsMayLoseThem) {
    Net::EventRequestBingoMissionApi ask;
    ask.Param.EventId = 50001;
    ask.Param.MissionId = Top(ask.Param.EventId).BingoEvent->Missions[0].Id;
    AskStandIn(ask);
    // The request is already under way when the friends go. At once there must be no result, and
    // two hours later it must show as expired.
    for (OtherPlayer& other : Roster::I().Players) other.Forget();
    EXPECT_FALSE(Top(ask.Param.EventId).BingoEvent->AchievedResult);
    now += TimeSpan::FromHours(2);
    EXPECT_EQ(Top(ask.Param.EventId).BingoEvent->AchievedResult->AchievedMissions[0].MissionAchievedType,
              Net::BingoEventMissionAchievedType::RequestExpired);
    AskStandIn(ask);
    now += TimeSpan::FromDays(7);  // it has ended meanwhile
    // Nothing is compared here; the test passes if the answer comes at all, with the event over
    // and no friends left.
    Top(ask.Param.EventId);
}

TEST_F(PromisesTest, NobodyPlaysForNothingWhileAParadeWaits) {
    Net::EventFinishApi play;
    play.Param.EventId = 10010;
    // The first pair is spelled out to fix the type, which the one in braces takes over.
    for (const auto& [phase, goesOn] : {std::pair("10010:mission", true), {"10010:third", false}}) {
        ASSERT_TRUE(GoToEvent(phase));
        EXPECT_EQ(AskStandIn(play).AttractionResult->CanRetry(), goesOn) << phase;
    }
}

TEST_F(PromisesTest, ATeamMatchShowsWhatAllPlaysInARowHaveChanged) {
    constexpr int MATCH = 90001;
    Net::EventJoinGroupApi join;
    join.Param.EventId = MATCH;
    AskStandIn(join);
    // No look at the top comes between the two plays, so the previous ranking must still be the
    // one from before both. Had the second play replaced it, the player would stand there with
    // 150,000 instead of 0.
    for (const int score : {150'000, 10}) Play(MATCH, score);
    const auto before = Top(MATCH).TeamMatchEvent->PrevRankUsers;
    const auto own = std::ranges::find(before, ThePlayer().User->Id, &Net::TeamMatchEventRankUser::UserId);
    ASSERT_TRUE(own != before.end());
    EXPECT_EQ((*own).Score, 0);
}

TEST_F(PromisesTest, APlayCountsForTheChallengeInWhichItHasBegun) {
    Net::EventJoinGroupApi join;
    Net::EventPrepareApi prepare;
    Net::EventFinishApi finish;
    join.Param.EventId = prepare.Param.EventId = finish.Param.EventId = 90001;
    finish.Param.MissionValue = 50;
    AskStandIn(join);
    // The preparation marks when the play begins, and the minutes pass before it is finished.
    // Counted from joining, the plays run from 0 to 45, from 45 to 125 and from 125 to 126
    // minutes. The middle one begins between two challenges and so counts for neither.
    const auto playFor = [&](int minutes) {
        AskStandIn(prepare);
        now += TimeSpan::FromMinutes(minutes);
        return AskStandIn(finish).AttractionResult->EventResult->TeamMatchEventResult->ChallengeMission;
    };
    const auto first = playFor(45);  // it has ended meanwhile
    ASSERT_TRUE(first);
    EXPECT_EQ(first->MyMissionValue, 50);
    EXPECT_FALSE(playFor(80));  // the second one has begun meanwhile
    EXPECT_EQ(playFor(1)->OrderNo, 2);
}

// Who joins late in the evening isn't told to wait for one that nobody could play any more.
TEST_F(PromisesTest, TheChallengesOfAMatchEndWithItsDay) {
    Net::EventJoinGroupApi join;
    join.Param.EventId = 90001;
    // Set before joining and reckoned from the end of the day, so the test doesn't depend on the
    // hour at which it starts.
    now = Top(90001).TeamMatchEvent->DailyEndAt.ToUtc() - TimeSpan::FromMinutes(150);
    const auto match = AskStandIn(join).TeamMatchEvent;
    ASSERT_EQ(match->ChallengeMissions.size(), 2u);
    EXPECT_EQ(match->ChallengeMissions[1].EndAt.ToUtc(), match->DailyEndAt.ToUtc());
}

TEST_F(PromisesTest, AStageOfTheMatchThatEndsAfterMidnightCountsForItsDay) {
    constexpr int DAYS = 3, VALUE = 80, SCORE = 150'000;
    Net::EventJoinGroupApi join;
    Net::EventPrepareApi prepare;
    Net::EventFinishApi finish;
    join.Param.EventId = prepare.Param.EventId = finish.Param.EventId = 90001;
    finish.Param.Score = SCORE;
    finish.Param.MissionValue = VALUE;
    for (int day = 0; day < DAYS; ++day) {
        Top(90001);
        AskStandIn(join);
        AskStandIn(prepare);
        // The day changes between preparing and finishing, so each play ends on the day after the
        // one it counts for. The next pass joins on that later day.
        now += TimeSpan::FromDays(1);
        const auto challenge = AskStandIn(finish).AttractionResult->EventResult->TeamMatchEventResult->ChallengeMission;
        ASSERT_TRUE(challenge);
        EXPECT_EQ(challenge->MyMissionValue, VALUE);
    }
    const auto match = Top(90001).TeamMatchEvent;
    for (const auto& day : match->Records) {
        const auto own = std::ranges::find(day.RankUsers, ThePlayer().User->Id, &Net::TeamMatchEventRankUser::UserId);
        ASSERT_TRUE(own != day.RankUsers.end());
        // Exactly one score per day: a play counted for the day of its end would shift the points,
        // and one counted twice would double them.
        EXPECT_EQ((*own).Score, SCORE);
    }
}

TEST_F(PromisesTest, ThePlacesOfARaceAgreeWithItsListAndCards) {
    for (const int id : {60001, 60005}) {
        Play(id, 30000);
        Net::EventTopRankingApi ranking;
        ranking.Param.EventId = id;
        const auto rows = AskStandIn(ranking).RankingUsers;
        const auto own = std::ranges::find(rows, ThePlayer().User->Id, &Net::FixedTermRankingEventUser::UserId);
        ASSERT_TRUE(own != rows.end());
        const float rate = Top(id).FixedTermRankingEvent->UserFixedTermRankingEventStatus->RankRate;
        // The tolerance leaves room for a rate rounded to one decimal. Place 1 of 30 is 3.333, so
        // 3.3 passes and 3.2 fails.
        EXPECT_NEAR(rate, 100.f * float((*own).Number) / float(rows.size()), 0.06f);
        // Compares the first, the ninth and the last row with their cards, so the list needs at
        // least nine rows.
        for (const std::size_t place : {std::size_t(0), std::size_t(8), rows.size() - 1}) {
            Net::EventUserScoreDetailApi card;
            card.Param.EventId = id;
            card.Param.UserId = rows[place].UserId;
            const auto shown = AskStandIn(card);
            EXPECT_EQ(shown.FormattedTotalScore, rows[place].FormattedTotalScore);
            EXPECT_EQ(shown.Profile->CharaLevel, rows[place].CharaLevel);
        }
    }
}

}

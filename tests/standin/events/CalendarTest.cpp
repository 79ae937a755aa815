#include "data/DataWorld.h"
#include "model/account/TimeTopApi.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/party/EventLobbyActionApi.h"
#include "model/event/team/EventTeamApi.h"
#include "model/inbox/UserPresent.h"
#include "model/map/AttractionTop.h"
#include "model/mission/GameMission.h"
#include "model/mission/Mission.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/MainRankingConfig.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"
#include "standin/inbox/Presents.h"
#include "standin/ingame/Deck.h"
#include "standin/map/Map.h"
#include "standin/mission/Missions.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Newcomer.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

class CalendarTest : public DataWorld {};

// Whoever plays a guide's stages has them, as those of the map.
bool CountsUntilTheEnd(const RunningEvent& event) { return event.plan.Event->EventType != Net::GameEventType::Guide; }

TEST_F(CalendarTest, AnEventThatEndsWhileThePlayerIsInItsStageSaysSoAndGivesNothingMore) {
    ThePlayer().IsVeteran = true;  // for whom all are there
    // Sorted by end and then by id, so that the clock can go through all of them in one direction.
    std::set<std::pair<DateTime, int>> ends;
    for (const RunningEvent& event : AllEvents())
        if (CountsUntilTheEnd(event)) ends.emplace(*event.plan.Event->EndAt, event.Id());
    for (const auto& [end, id] : ends) {
        // For an end at 00:00 the stage begins at 23:59 and is finished at 00:01. The max keeps
        // the clock from going back where two ends lie close together.
        now = std::max(now, end - TimeSpan::FromMinutes(1));
        Net::EventPrepareApi prepare;
        Net::EventFinishApi finish;
        prepare.Param.EventId = finish.Param.EventId = id;
        finish.Param.Score = 90000;
        AskStandIn(prepare);
        // A plain copy, to compare with after the finish, whose 90000 points must not count.
        const int points = FindEvent(id).player.Points;
        now += TimeSpan::FromMinutes(2);
        const auto result = AskStandIn(finish).AttractionResult;
        ASSERT_TRUE(result && result->EventResult) << id;
        EXPECT_TRUE(result->IsEventEnd() && !result->CanAquireReward() && !result->CanRetry()) << id;
        EXPECT_EQ(FindEvent(id).player.Points, points) << id;
    }
}

TEST_F(CalendarTest, EventsAndRankingsEndAtMidnightAlsoWhereClocksChangeBefore) {
    // The offset grows from one hour to two a day from now. An end reckoned in steps of 24 hours
    // would then fall on 01:00 local time instead of midnight.
    SetTimeZone([begin = now](DateTime utc) { return TimeSpan::FromHours(utc < begin.AddDays(1) ? 1 : 2); });
    ThePlayer().IsVeteran = true;
    std::set<std::pair<std::string, DateTime>> ends;
    for (const RunningEvent& event : AllEvents()) {
        ends.emplace(event.plan.Event->Name, *event.plan.Event->EndAt);
        ends.emplace(event.plan.Event->Name, *event.plan.Event->AccessEndAt);
    }
    Net::MainRankingConfigApi ranking;
    ranking.Param.Op = "list";
    // Terms that have already ended are left out.
    for (const auto& term : AskStandIn(ranking).RankingConfig)
        if (term.EndedAt > now) ends.emplace(term.Name, term.EndedAt);
    // Makes sure that the loop below has something to check.
    EXPECT_GT(ends.size(), 20u);
    for (const auto& [name, end] : ends) EXPECT_EQ(end.ToLocal().ToText("HH:mm"), "00:00") << name;
}

TEST_F(CalendarTest, WhoseEventEndsBeforeHeStartsAStageIsSentBackToItsTop) {
    for (const int id : {10001, 20002, 70001}) {
        Net::EventPrepareApi prepare;
        prepare.Param.EventId = id;
        prepare.Param.StageId = 200211001;  // which only the guide asks for
        // A minute after the end of this very event, whatever its length.
        now = *FindEvent(id).plan.Event->EndAt + TimeSpan::FromMinutes(1);
        EXPECT_EQ(AskStandIn(prepare).EventCondition, Net::EventCondition::Reload) << id;
    }
    const auto isRefused = [](const auto& api) {
        return StandIn::I().Answer({.method = "POST", .url = api.Path, .body = api.Param.Pack()}).status == 400;
    };
    Net::EventLobbyActionApi lobby;
    Net::EventResetLastUsedAtApi rest;  // for which he would pay
    lobby.Param.EventId = rest.Param.EventId = 70001;
    lobby.Param.ActionType = Net::LobbyActionType::Search;
    // Enough coins, so that the refusal can't be due to an empty purse.
    ThePlayer().Give({.Type = Net::ItemType::Coin, .Amount = 1000});
    EXPECT_TRUE(isRefused(lobby) && isRefused(rest));
}

TEST_F(CalendarTest, AGuidesStageThatIsLockedAgainIsNotPlayedFromAWindowOfTheLastTerm) {
    Net::EventPrepareApi prepare;
    prepare.Param.EventId = 20002;
    // The first stage is open and the second locked, so the same call brings Open once and Reload
    // once.
    for (const auto& [stage, condition] :
         {std::pair(200211001, Net::EventCondition::Open), {200211002, Net::EventCondition::Reload}}) {
        prepare.Param.StageId = stage;
        EXPECT_EQ(AskStandIn(prepare).EventCondition, condition) << stage;
    }
    Net::EventFinishApi turn;  // in which he was as the event came again
    Net::EventTopApi top;
    turn.Param.EventId = top.Param.EventId = 20002;
    turn.Param.StageId = 200211002;
    // A stage that is finished although it is locked must not become the one at which the guide's
    // page goes on.
    AskStandIn(turn);
    EXPECT_FALSE(AskStandIn(top).GuideEvent->EventCurrentStage);
}

TEST_F(CalendarTest, AGuidesStageAddsItsOwnComboToThatOfTheTeam) {
    constexpr int GUIDE = 20002, MADE = 12;
    Net::EventTopApi top;
    Net::EventPrepareApi prepare;
    Net::EventFinishApi finish;
    top.Param.EventId = prepare.Param.EventId = finish.Param.EventId = GUIDE;
    AskStandIn(top);
    int gift = 0;
    // Looks through the kept stages for those with a combo of their own, and goes on with the last
    // one found. Without one the test stops below.
    for (auto& group : StandIn::I().Kept<Net::GuideEventTop>(fmt::format("guideevent_{}", GUIDE)).AttractionGroups)
        for (auto& attraction : group.Attractions)
            for (auto& stage : attraction.Stages)
                if (const int own = StandInMap::DataOf(StandInMap::PuzzleOf(stage.Id)).InitCombo; own > 0) {
                    // A locked stage would be answered with Reload and bring no stage data.
                    stage.Condition = Net::StageCondition::Open;
                    prepare.Param.StageId = finish.Param.StageId = stage.Id;
                    gift = own;
                }
    ASSERT_GT(gift, 0);
    EXPECT_EQ(AskStandIn(prepare).InGameData->InitCombo, gift);
    finish.Param.MaxCombo = MADE;
    AskStandIn(finish);
    // What he has made in the first stage goes into the next on top of the gift: a gift of 3 would
    // make 3 + 12 = 15.
    EXPECT_EQ(AskStandIn(prepare).InGameData->InitCombo, gift + MADE);
}

TEST_F(CalendarTest, TheLastDayOfAnEventListsOnlyMissionsWithARewardLeft) {
    constexpr int TOWER = 10009;
    Net::EventTopApi visit;
    visit.Param.EventId = TOWER;
    AskStandIn(visit);
    // A play that completes a mission, whose reward he then doesn't collect.
    CountEventPlay(TOWER);
    const auto listed = [=] {
        const auto groups = AskStandIn(Net::GameMissionListApi()).EventMissionGroups;
        return std::ranges::find(groups, TOWER, &Net::GameMissionGroup::EventId)->Missions.size();
    };
    EXPECT_GT(listed(), 1u);
    now = *FindEvent(TOWER).plan.Event->EndAt + TimeSpan::FromMinutes(1);
    // Those that are unfinished can no longer be done, so just the one with the waiting reward is
    // left.
    EXPECT_EQ(listed(), 1u);
}

TEST_F(CalendarTest, ANewcomerMeetsOneEventAfterTheOther) {
    const auto open = [] {
        std::set<int> ids;
        for (const Net::GameEvent& event : AskStandIn(Net::EventListApi()).Events) ids.insert(event.Id);
        return ids;
    };
    ThePlayer().TutorialStep = LessonStep::FIRST;
    EXPECT_EQ(open().size(), 0u);
    ThePlayer().TutorialStep = LessonStep::TOWN;
    EXPECT_EQ(open(), std::set{Newcomer::Plan().Events[0]});
    std::set<int> met;
    // Two days for each event of the plan, so the loop below goes through the whole plan once.
    const int days = 2 * int(Newcomer::Plan().Events.size());
    for (int day = 0; day < days; ++day, now += TimeSpan::FromDays(1)) {
        const auto ids = open();
        EXPECT_TRUE(!ids.empty() && ids.size() <= 3) << "day " << day;
        met.insert(ids.begin(), ids.end());
        // One more event on each second day: days 0 and 1 make 1, days 2 and 3 make 2. The set
        // keeps those that have closed meanwhile.
        EXPECT_EQ(met.size(), std::size_t(day / 2 + 1)) << "day " << day;
    }

    now += TimeSpan::FromDays(20);  // away
    EXPECT_EQ(open().size(), 3u);
    // After the plan too there must be something to play on each day. An event that is merely
    // still shown doesn't count.
    for (int day = 0; day < 20; ++day, now += TimeSpan::FromDays(1))
        EXPECT_TRUE(std::ranges::any_of(open(), [](int id) { return !FindEvent(id).IsOver(); })) << "day " << day;
    // Yields 10005 where 10004 is open and 10004 otherwise, to have one that he has to be taken
    // to.
    const int other = 10004 + int(open().contains(10004));
    ASSERT_TRUE(GoToEvent(std::to_string(other)));
    EXPECT_TRUE(open().contains(other));
}

TEST_F(CalendarTest, AnEventEndsAndComesAgain) {
    // Moves the clock and then asks for the time, as the game does, so that the calendar catches
    // up before the event is looked at.
    const auto later = [&](double days) {
        now += TimeSpan::FromDays(days);
        AskStandIn(Net::TimeTopApi());
        return FindEvent(10002);
    };
    const DateTime end = *later(0).plan.Event->EndAt;
    FindEvent(10002).player.Points = 450;
    EXPECT_EQ(later(3).plan.Event->EndAt, end);
    const double left = (end - now).TotalDays();
    // Stops 0.1 days before the end. The next step of 0.2 days lands 0.1 days behind it.
    EXPECT_FALSE(later(left - 0.1).IsOver());
    EXPECT_TRUE(later(0.2).IsOver());
    // While the ended event can still be seen it keeps its points. They go when the next term
    // begins.
    EXPECT_EQ(FindEvent(10002).player.Points, 450);
    const RunningEvent next = later(2);
    EXPECT_FALSE(next.IsOver());
    EXPECT_EQ(next.player.Points, 0);
}

TEST_F(CalendarTest, AnEventThatComesAgainHasItsMissionsAgain) {
    // Visits the event first, because its missions are listed only after he has entered it in that
    // term.
    const auto deeds = [](int eventId) {
        Net::EventTopApi top;
        top.Param.EventId = eventId;
        AskStandIn(top);
        return AskStandIn(Net::GameMissionListApi()).EventMissionGroups[0].Missions[0].CurrentCount;
    };
    constexpr int STARS = 10004, JIGSAWS = 80001;
    EXPECT_EQ(std::pair(deeds(STARS), deeds(JIGSAWS)), std::pair(0, 0));
    CountEventPlay(STARS);
    CountHelp(1);
    EXPECT_EQ(std::pair(deeds(STARS), deeds(JIGSAWS)), std::pair(1, 1));
    now += TimeSpan::FromDays(60);
    // The old missions are gone and the new ones not there yet, as he hasn't visited either event
    // again.
    EXPECT_TRUE(AskStandIn(Net::GameMissionListApi()).EventMissionGroups.empty());
    EXPECT_EQ(std::pair(deeds(STARS), deeds(JIGSAWS)), std::pair(0, 0));
}

TEST_F(CalendarTest, DaysFollowTheClockHoweverOftenThePlayerPlays) {
    constexpr int RANKING = 30001, MATCH = 90001, RACE = 60001;
    // One line of text for each event, with the phase of each day and "then" before it where the
    // first prepare of the day was told to reload.
    std::map<int, std::string> phases;
    for (int day = 0; day < 7; ++day, now += TimeSpan::FromDays(1))
        for (const int id : {RANKING, MATCH, RACE}) {
            Net::EventTopApi top;
            Net::EventPrepareApi prepare;
            Net::EventFinishApi finish;
            top.Param.EventId = prepare.Param.EventId = finish.Param.EventId = id;
            prepare.Param.CharaId = 1001;
            // Asked before the visit, which enters the new day and would hide that he has to
            // reload.
            const bool isNew = AskStandIn(prepare).EventCondition == Net::EventCondition::Reload;
            AskStandIn(top);
            // Five plays on one day must not move the phase on. After the visit, only an event
            // that is over refuses them.
            for (int play = 0; play < 5; ++play) {
                const bool isRefused = AskStandIn(prepare).EventCondition == Net::EventCondition::Reload;
                EXPECT_EQ(isRefused, FindEvent(id).IsOver());
                AskStandIn(finish);
            }
            const RunningEvent event = FindEvent(id);
            phases[id] += (isNew ? "then " : "") + event.plan.Phases[std::size_t(event.player.Phase)].Name + " ";
        }
    // Three days of play and two of rest, then the next term. Its first day needs no reload, as
    // nothing of the old term is open any more.
    EXPECT_EQ(phases[RANKING], "first then second then third then ended then ended first then second ");
    EXPECT_EQ(phases[MATCH], "first then second then third then ended then ended first then second ");
    // The four days of the race pass into each other without a reload. Only the counting and the
    // publishing begin with one.
    EXPECT_EQ(phases[RACE], "first second third fourth then counting then published first ");
}

TEST_F(CalendarTest, MissionsOfARankingCountForItsDay) {
    constexpr int RANKING = 30001, PLAYS = 5, POINTS = 20;
    const auto& days = FindEvent(RANKING).player.Days;
    for (int i = 0; i < PLAYS; ++i) {
        // Checked before each play: the mission gives nothing for the first four, and its 20
        // points come with the fifth.
        EXPECT_TRUE(days.empty());
        CountEventPlay(RANKING);
    }
    ASSERT_EQ(days.size(), 1u);
    EXPECT_EQ(days[0].Points, POINTS);
}

TEST_F(CalendarTest, AStageThatEndsAfterMidnightCountsForTheDayOnWhichItHasBegun) {
    constexpr int RANKING = 30001, SCORE = 5000;
    Net::EventPrepareApi prepare;
    Net::EventFinishApi finish;
    prepare.Param.EventId = finish.Param.EventId = RANKING;
    finish.Param.Score = SCORE;
    AskStandIn(prepare);
    // Passes midnight between prepare and finish. The score has to go to phase 0, in which the
    // stage began, and no entry may appear for the new day.
    now += TimeSpan::FromDays(1);
    AskStandIn(finish);
    const auto& days = FindEvent(RANKING).player.Days;
    ASSERT_EQ(days.size(), 1u);
    EXPECT_EQ(std::pair(days[0].Phase, days[0].Score), std::pair(0, SCORE));
    EXPECT_EQ(AskStandIn(prepare).EventCondition, Net::EventCondition::Reload);  // he has yet to enter the new one
}

constexpr int RACE = 60001;

// The visit to the map is what brings due rewards to the inbox. Counts the medals that wait there,
// not those that are new, so a second visit gives the same number unless more have come.
auto MedalsAfterVisit() {
    Net::AttractionTopApi map;
    map.Param.GuideId = 1;
    AskStandIn(map);
    return std::ranges::count(Presents::I().Waiting, Net::ItemType::Medal, &Net::UserPresent::Type);
}

TEST_F(CalendarTest, ARaceThatIsRunOnceMoreHasTheSameLeaderAndLogo) {
    Net::EventPrepareApi prepare;
    prepare.Param.EventId = RACE;
    prepare.Param.CharaIds = StandInPlay::DeckFor(1003, 900);
    AskStandIn(prepare);
    prepare.Param.CharaIds = {};
    const auto stage = AskStandIn(prepare).InGameData;
    EXPECT_EQ(stage->CharaInfos[0].Id, 1003);
    EXPECT_EQ(stage->PauseAssetSuffix, std::to_string(RACE));
}

TEST_F(CalendarTest, ATierOfTheRaceBringsItsRewardsOnceItIsOver) {
    Net::EventFinishApi finish;
    finish.Param.EventId = RACE;
    finish.Param.Score = 60000;
    AskStandIn(finish);
    // The tier is reached, but as long as the race runs others could still overtake him.
    EXPECT_EQ(MedalsAfterVisit(), 0);
    now = *FindEvent(RACE).plan.Event->EndAt + TimeSpan::FromHours(1);
    // The second visit still finds 1, so the reward has been given once and not again.
    for (int visit = 0; visit < 2; ++visit) EXPECT_EQ(MedalsAfterVisit(), 1);
}

TEST_F(CalendarTest, WhoComesBackWhenTheRaceIsOverHasWonNothing) {
    ThePlayer().IsVeteran = true;  // so that it is there without him
    MedalsAfterVisit();
    // Long after the race can last be entered. The visit then meets a race in which he has never
    // run.
    now = *FindEvent(RACE).plan.Event->AccessEndAt + TimeSpan::FromDays(5);
    MedalsAfterVisit();
    ASSERT_TRUE(FindEvent(RACE).IsOver());
    now += TimeSpan::FromDays(2);
    // Two days on there is still no medal: a term without a score brings no tier.
    EXPECT_EQ(MedalsAfterVisit(), 0);
}

}

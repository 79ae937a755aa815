#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "data/save/SaveData.h"
#include "engine/draw/Camera.h"
#include "events/EventWorld.h"
#include "events/battle/leagues/UIBattleEventLeagueListDialog.h"
#include "events/battle/stage/BattleEventWatchers.h"
#include "events/battle/top/BattleEventController.h"
#include "events/battle/top/UIBattleEventTop.h"
#include "events/battle/users/UIBattleEventUserPlate.h"
#include "events/framework/kit/PommPlace.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "model/map/OpeningDirection.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/UIShield.h"

using namespace Orbwell;

namespace {

constexpr int LEAGUE = 40001;

TEST(BattleEventTopTest, TellsWhetherThePlayerIsHeldBackOrAtTheTop) {
    struct Case {
        int league, required;
        bool isTop, isHeldBack, isComplete;
    };
    // A required count of 0 is what holds a player back, but only in a league that is in the list:
    // 9 is not among 1 to 4, so it gives false in spite of its 0. To be complete he must be in the
    // top league as well. So league 3 with 0 is held back and not complete, and league 4 with 5
    // still to gain is neither.
    for (const Case& each : {Case{3, 5, false, false, false},
                             {3, 0, false, true, false},
                             {4, 0, true, true, true},
                             {4, 5, true, false, false},
                             {9, 0, false, false, false}}) {
        Net::BattleEventTop top;
        for (int id = 1; id <= 4; ++id) top.Leagues.Add(Net::BattleEventLeague{.LeagueId = id});
        // The user status is still null here, and each of these questions has to answer with null
        // or false instead of reaching through it.
        EXPECT_FALSE(top.CurrentLeague() || top.NextLeague() || top.IsRankUpSuppressed() || top.IsComplete());
        top.UserBattleEventStatus = std::make_shared<Net::UserBattleEventStatus>(Net::UserBattleEventStatus{
            .CurrentLeagueId = each.league, .IsTopLeague = each.isTop, .RequiredLeaguePoint = each.required});
        EXPECT_EQ(top.IsRankUpSuppressed(), each.isHeldBack) << each.league;
        EXPECT_EQ(top.IsComplete(), each.isComplete) << each.league;
    }
}

TEST(BattleEventWatchersTest, StayWhileThePlayerWins) {
    const std::vector<int> all{1, 2, 3, 4, 5, 6};
    // Earlier watchers keep their order and are cut to the number of places, so 1 has to go.
    EXPECT_EQ(ChooseWatchers(2, {5, 3, 1}, all), (std::vector{5, 3}));
    const auto more = ChooseWatchers(4, {5, 99, 1}, all);  // nobody knows 99 any more
    // The place of 99 goes to somebody else while 5 and 1 stay where they were, at 0 and 2. Who
    // gets places 1 and 3 is left open; the set only proves that nobody stands there twice.
    ASSERT_EQ(more.size(), 4u);
    EXPECT_EQ(std::pair(more[0], more[2]), std::pair(5, 1));
    EXPECT_EQ(std::set(more.begin(), more.end()).size(), 4u);
    // Two known ids can't fill five places, so the result is shorter rather than holding a repeat.
    EXPECT_EQ(ChooseWatchers(5, {}, {7, 8}).size(), 2u);
    EXPECT_TRUE(ChooseWatchers(0, {5, 3}, all).empty());
}

TEST(LeagueListTest, EachLeagueStandsBeforeTheFirstWhoIsInIt) {
    Net::List<Net::BattleEventUser> users;
    for (const int league : {3, 3, 2, 3, 7}) users.Add(Net::BattleEventUser{.LeagueId = league});
    Net::List<Net::BattleEventLeague> leagues;
    for (const int id : {1, 2, 3}) leagues.Add(Net::BattleEventLeague{.LeagueId = id});
    // Headings are written in brackets, users as the number of their league. League 3 gets its
    // heading once, before its first user, and not again when another 3 follows the 2. League 1
    // has no users and 7 is not in the list, so neither gets a heading, but the user in 7 still
    // has his row.
    std::string rows;
    for (const LeagueListItemModel& row : GenerateLeagueList(users, leagues))
        rows += row.league ? fmt::format("[{}]", row.league->LeagueId) : std::to_string(row.user->LeagueId);
    EXPECT_EQ(rows, "[3]33[2]237");
}

// ---- The top

class BattleLeagueTest : public EventWorld {
protected:
    using State = BattleEventController::State;

    Ref<BattleEventController> Top() { return Any<BattleEventController>(); }
    bool ComesTo(State state) {
        // The controller is missing until the scene has made it, so it is tested at each poll
        // before its state is read.
        return Within(40, [=, this] { return Top() && Top()->States().Is(state); });
    }
};

TEST_F(BattleLeagueTest, ItsOpeningComesOnceAndThenTheRival) {
    // Both rounds run in the same world. What the first visit leaves behind must lead the second
    // one past Opening to AppearRival.
    for (const bool isFirstVisit : {true, false}) {
        EventGate::OpenEventList(LEAGUE);
        ASSERT_TRUE(Within(40, [&] {
            // The key is pressed again at each poll while the top is up. If it were obeyed, the
            // scene would be left before the awaited state.
            if (IsUp<UIBattleEventTop>()) PressBack();  // behind the loading screen
            return Top() && Top()->States().Is(isFirstVisit ? State::Opening : State::AppearRival);
        }));
        ASSERT_TRUE(ComesTo(State::AppearingRival));
        EXPECT_TRUE(Within(5, [this] { return Says("小薄荷"); }));
        Frames(60);
        PressBack();
        ASSERT_TRUE(ComesToMap());
        EXPECT_FALSE(Top());
    }
}

TEST_F(BattleLeagueTest, TheStartOfTheEventIsOverWithATapOnItsKey) {
    SaveData::SetInt(SaveData::Key::EventSpecialStart, std::to_string(LEAGUE), 1);
    StandIn::I().Also<Net::EventTopApi>([](const auto&, Net::EventTopResponse& response) {
        response.OpeningDirections.Add(Net::OpeningDirection{.EventId = LEAGUE,
                                                             .DirectionType = Net::DirectionType::Event,
                                                             .AssetName = "opening_road",
                                                             .EndAt = DateTime::UtcNow().AddDays(1)});
    });
    EventGate::OpenEventList(LEAGUE);
    ASSERT_TRUE(ComesTo(State::Invitation));
    ASSERT_TRUE(Within(20, [this] { return Says("知道啦"); }));
    // Back must not count as an answer to the invitation. After 60 frames the state is still the
    // same, and it takes the key itself to move on.
    PressBack();
    Frames(60);
    EXPECT_TRUE(Top()->States().Is(State::Invitation));
    EXPECT_TRUE(Top()->Object().FindComponent<Camera>());  // of the arena, in which nobody stands now
    EXPECT_FALSE(FindRecursively(Top()->Object(), "MyCharaRoot")->IsActiveInHierarchy());
    EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());  // it would take the tap
    TakeScreenshot("league/invitation");
    Press("知道啦");
    EXPECT_TRUE(ComesTo(State::AppearingRival));
}

TEST_F(BattleLeagueTest, ABeginnerLearnsOfItWhileTheRivalComes) {
    LocalTutorials::SetBitsOf("tutorial_3", 0);
    // The old entry must not count as having seen the lesson, whose bits were cleared above; its
    // text is still awaited below.
    SaveData::SetInt(SaveData::Key::None, "tutorial/event_league_point_2.IsInvoked", 1);  // in an older game
    EventGate::OpenEventList(LEAGUE);
    ASSERT_TRUE(Within(40, [this] { return Says("欢迎来到噗噗联赛！\n打败对手，集满联赛点数就能升级"); }));
    // The lesson doesn't hold up the scene: its text is already there in AppearRival, and the
    // state moves on beneath it before the key is pressed.
    EXPECT_TRUE(Top()->States().Is(State::AppearRival));
    EXPECT_TRUE(ComesTo(State::AppearingRival));
    Press("知道了");
    EXPECT_FALSE(Says("欢迎来到噗噗联赛！\n打败对手，集满联赛点数就能升级"));
}

TEST_F(BattleLeagueTest, WhoLeavesDuringTheOpeningFindsTheMapAsItWas) {
    EventGate::OpenEventList(LEAGUE);
    ASSERT_TRUE(ComesTo(State::Opening));
    // The scene is left in the middle of the opening, which therefore can't put things back by
    // running to its end. The footer and the shield have to be right on the map all the same.
    SceneManager::I()->Dispatch(SceneType::EventTop, "ForceBackMap");
    ASSERT_TRUE(ComesToMap());
    EXPECT_TRUE(OutGameUI::I()->Footer()->IsShow());
    EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());
}

TEST_F(BattleLeagueTest, AnEventThatEndsWhileItIsMadeHasNoOpening) {
    EventGate::OpenEventList(LEAGUE);
    ASSERT_TRUE(Within(20, [this] { return Top() && Top()->EventOpeningDirection(); }));
    // The test needs the short time in which the answer has arrived but the opening has not begun.
    // Had it begun already, ending the event below would prove nothing about passing it over.
    ASSERT_FALSE(Top()->States().Is(State::Opening));
    Top()->EventTopResponse()->Event->IsEnded = true;
    ASSERT_TRUE(ComesTo(State::Expire));
    Frames(2);
    EXPECT_FALSE(Top()->EventOpeningDirection());
}

TEST_F(BattleLeagueTest, OfQuickChangesOfThePartnerTheLastOneStands) {
    SaveData::SetInt(SaveData::Key::EventSpecialStart, std::to_string(LEAGUE), 1);
    EventGate::OpenEventList(LEAGUE);
    ASSERT_TRUE(ComesTo(State::AppearingRival));
    const auto place = FindRecursively(Top()->Object(), "MyCharaRoot");
    const int first = PommAt(place)->CharaID();
    // No frame passes between these changes, so a new one comes before the last can have settled.
    // The list also returns to the first partner on its way, and 1003 must still win.
    for (const int id : {3, 8, first, 1003}) OutGameUI::I()->Footer()->onUpdateMyChara(id);
    EXPECT_TRUE(Within(10, [&] { return PommAt(place)->CharaID() == 1003; }));
    Frames(30);
    // Hidden objects are counted too, so a pomm that was made for an overtaken change and merely
    // switched off would be found. The 30 frames before give latecomers time to appear.
    EXPECT_EQ(place->FindComponents<EventPommController>(Inactive::Include).size(), 1u);
}

TEST_F(BattleLeagueTest, WithoutItsDataThePlayerComesBackToTheMap) {
    // The extra folder has to be taken out again at the end, or later tests in the same process
    // would read it too. The checks between are EXPECT, because a failed ASSERT would return
    // before pop_back.
    EventFolders().push_back("/../../tests/events/battle/calendar/");
    EventGate::OpenEventList(40009);
    EXPECT_TRUE(Within(30, [] { return SceneManager::I()->IsSceneLoaded(SceneType::EventTop); }));
    EXPECT_TRUE(ComesToMap());
    EventFolders().pop_back();
}

}

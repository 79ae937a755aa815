#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "core/view/LightManager.h"
#include "data/save/SaveData.h"
#include "events/EventWorld.h"
#include "events/guide/choice/EventAttractionSelectIcon.h"
#include "events/guide/rewards/GuideRewardTabs.h"
#include "events/guide/rewards/GuideRewards.h"
#include "events/guide/stage/EventStageSelectReceive.h"
#include "events/guide/stage/UIPartsTeamStageProgress.h"
#include "ingame/scene/SceneInGameResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/StageClearMission.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/reward/ClearStarRewardGetDialog.h"
#include "outgame/map/stage/UIMapStage.h"
#include "standin/events/Calendar.h"
#include "standin/events/Teams.h"
#include "standin/ingame/Strength.h"
#include "standin/world/Player.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/UIShield.h"

using namespace Orbwell;

namespace {

// ---- The rows of rewards

TEST(GuideRewardsTest, TitlesHeadTheGroupsThatAreStillToBeWon) {
    const auto reward = std::make_shared<Net::GuideReward>();
    const auto row = [&](int group, bool isAcquired) {
        return GuidRewardNodeData{.SubID = group, .Reward = reward, .IsAcquired = isAcquired};
    };
    const std::vector rewards{row(1, true), row(1, false), row(2, true), row(2, false), row(2, false)};
    // Two rows are acquired (+) and three still open (-). Top and Bottom gather the acquired rows
    // outside the groups, and the titles head what is still open; Origin leaves them in their
    // group, so T1 comes before its + and -.
    const std::pair<ClearRewardPutPosition, std::string> cases[] = {{ClearRewardPutPosition::Top, "++T1-T2--"},
                                                                    {ClearRewardPutPosition::Origin, "T1+-T2+--"},
                                                                    {ClearRewardPutPosition::Bottom, "T1-T2--++"}};
    for (const auto& [place, expected] : cases) {
        std::string order;
        for (const GuidRewardNodeData& each : OrderRewards(rewards, place, true))
            order += each.IsTitle() ? fmt::format("T{}", each.SubID) : each.IsAcquired ? "+" : "-";
        EXPECT_EQ(order, expected);
    }
    EXPECT_EQ(OrderRewards(rewards, ClearRewardPutPosition::Top, false).size(), rewards.size());
}

// ---- On the map

class GuideEventsTest : public EventWorld {
protected:
    // A play that reaches that much. Empty where the stage goes on.
    Shared<Net::AttractionDirection> Finish(int eventId, int stageId, int value) {
        Shared<Net::AttractionDirection> direction;
        Net::EventFinishApi api;
        api.Param.EventId = eventId;
        api.Param.StageId = stageId;
        api.Param.MissionValue = value;
        // The callback writes to locals by reference, so the frames below have to bring the answer
        // before this method returns. If no answer comes, type and points still hold those of the
        // play before.
        api.onSuccess.Add([&](Net::EventFinishResponse& response) {
            type = response.GuideEvent->StageResultType;
            points = response.GuideEvent->TeamPoints;
            direction = response.AttractionDirection;
            if (direction) direction->ClearStartAmount = response.AttractionResult->ClearStarAmount;
        });
        Net::NetworkManager::I()->Request(api);
        Frames(30);
        return direction;
    }

    // Gives back a default-made response if no answer arrives within the 30 frames, so callers
    // that go into its pointers count on success.
    template<class Api>
    typename Api::Response Answered(Api api) {
        typename Api::Response answer;
        api.onSuccess.Add([&](typename Api::Response& response) { answer = response; });
        Net::NetworkManager::I()->Request(api);
        Frames(30);
        return answer;
    }

    // The map opens as the result would open it.
    void ComeBackFrom(int eventId, int stageId) {
        const auto map = std::make_shared<SceneMap::Param>();
        map->Direction = Finish(eventId, stageId, A_LOT);
        // ASSERT_TRUE leaves only this helper, not the test that calls it. An empty direction
        // means that the stage goes on, and then there is nothing to open the map with.
        ASSERT_TRUE(map->Direction);
        map->PrevStageId = stageId;
        // Dropping the last three digits of a stage leaves its location: 200521001 / 1000 gives
        // 200521.
        Enter(eventId, stageId / 1000, map);
    }

    void Enter(int eventId, int locationId, Shared<SceneMap::Param> map = std::make_shared<SceneMap::Param>()) {
        map->SelectLocationId = locationId;
        map->gameEventData = FindEvent(eventId).plan.Event;
        SaveData::SetInt(SaveData::Key::GuideEventSelectedLocation, std::to_string(eventId), locationId);
        ASSERT_TRUE(Reopen(map));
    }

    // Takes what is given on the way.
    template<class Condition>
    bool GoesOnTo(Condition condition) {
        // The condition is asked again before either key, so that nothing is pressed once the goal
        // shows, even if the goal itself has such a button. It is asked several times in a round
        // and must bear that.
        return Within(60, [&] {
            for (const char* key : {"收下", "知道了"})
                if (!condition() && Seen(key, true)) Press(key);
            return condition();
        });
    }

    // As for somebody who hasn't had its lesson.
    static void ForgetTheSwitch() {
        constexpr int SWITCH_BIT = 28;
        // Clears bit 28 alone; other lessons in the same word keep their state.
        LocalTutorials::SetBitsOf("tutorial_2", LocalTutorials::BitsOf("tutorial_2") & ~(1 << SWITCH_BIT));
    }

    static constexpr int A_LOT = 1'000'000;
    StageResultType type{};
    Net::List<int> points;
};

TEST_F(GuideEventsTest, ATeamAddsUpItsTurnsUntilTheLastOne) {
    ASSERT_TRUE(GoToEvent("20002"));
    EXPECT_FALSE(Finish(20002, 200211001, 3));
    EXPECT_EQ(type, StageResultType::Continue);
    const auto rests = [](int place) { return TeamOf(FindEvent(20002)).Members[std::size_t(place)].IsBreaking(); };
    EXPECT_TRUE(rests(0) && !rests(1));
    EXPECT_FALSE(Finish(20002, 200211001, 8));
    // The values are running totals of the team, and a member is credited with the difference: 3,
    // then 8 - 3 = 5. With 9 the third member adds just 1, which isn't enough, and the stage
    // fails.
    EXPECT_EQ(std::vector(points.begin(), points.end()), (std::vector{3, 5, 0}));
    EXPECT_FALSE(Finish(20002, 200211001, 9));
    EXPECT_EQ(type, StageResultType::Fail);
    EXPECT_FALSE(rests(0) || rests(1)) << "all have had their turn";

    // All stars end it before.
    const auto direction = Finish(20002, 200211001, A_LOT);
    EXPECT_EQ(type, StageResultType::Clear);
    ASSERT_TRUE(direction);
    EXPECT_EQ(direction->OpenStageIds[0], 200211002);
}

TEST_F(GuideEventsTest, WhoGivesUpLosesNothingOfTheOthersAndCanTryAgain) {
    ASSERT_TRUE(GoToEvent("20002"));
    Finish(20002, 200211001, 3);
    Finish(20002, 200211001, 8);
    Net::EventRetireApi retire;
    retire.Param.EventId = 20002;
    Answered(retire);
    // The turns already played survive the retreat, so the total of 65 leaves 65 - 3 - 5 = 57 for
    // the third member.
    EXPECT_TRUE(Finish(20002, 200211001, 65));
    EXPECT_EQ(type, StageResultType::Clear);
    EXPECT_EQ(std::vector(points.begin(), points.end()), (std::vector{3, 5, 57}));
}

TEST_F(GuideEventsTest, ATeamTakesItsRewardsBeforeItGoesOnWithAnotherStage) {
    ASSERT_TRUE(GoToEvent("20005:hard"));
    EventTutorial::SetFlag(20005, "unlock_hard", true);
    StandIn::I().Also<Net::EventTopApi>([](auto&, Net::EventTopResponse& top) {
        top.GuideEvent->EventCurrentStage = std::make_shared<Net::EventCurrentStage>();
        top.GuideEvent->EventCurrentStage->StageId = 200521002;
        top.UserEventTeam->CurrentIndex = 1;
    });
    ComeBackFrom(20005, 200521001);
    ASSERT_TRUE(Within(60, [this] { return IsUp<ClearStarRewardGetDialog>(); }));
    EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());
    EXPECT_TRUE(GoesOnTo([] { return OutGameUI::ShownMap()->State() == MapState::STAGE_SELECT; }));
}

TEST_F(GuideEventsTest, ADecorationFromAnEventIsThePlayersAtOnce) {
    ASSERT_TRUE(GoToEvent("20002"));
    Net::EventFinishApi api;
    api.Param.EventId = 20002;
    api.Param.StageId = 200231001;
    api.Param.MissionValue = A_LOT;
    const auto answer = Answered(api);
    ASSERT_EQ(answer.GuideEvent->UserDecos.size(), 1u);
    EXPECT_EQ(answer.GuideEvent->UserDecos[0].DecoId, 4);
}

TEST_F(GuideEventsTest, MembersWhoAreExpectedAtAStageBringScoreForThemselvesOrForAll) {
    constexpr int STAGE = 200211001, FOR_HIMSELF = 1004, FOR_ALL = 1003, OTHER = 1001;
    ASSERT_TRUE(GoToEvent("20002"));
    Net::EventTeamUpdateApi update;
    update.Param.EventId = 20002;
    update.Param.StageId = STAGE;
    update.Param.CharaIds = {FOR_HIMSELF, FOR_ALL, OTHER};
    const auto team = Answered(update).UserEventTeam;
    // The first member gets a fifth of his own score plus 30, and the 30 reaches all three. With a
    // score of 1000 that is 200 + 30 = 230; integer division drops a remainder.
    const int score = ThePlayer().Owned(FOR_HIMSELF)->Score, extra = score / 5 + 30;
    EXPECT_EQ(team->Members[0].AddScore, std::uint32_t(extra));
    EXPECT_EQ(team->Members[1].AddScore, 30u);
    EXPECT_EQ(team->Members[2].AddScore, 30u);
    Enter(20002, STAGE / 1000);
    ASSERT_TRUE(GoesOnTo([&] { return bool(Seen("任务", true)); }));
    OutGameUI::ShownMap()->OpenStageSelect(STAGE);
    EXPECT_TRUE(Within(10, [&] { return bool(Seen(fmt::format("分数 +{}", extra))); }));

    Net::EventPrepareApi prepare;
    prepare.Param.EventId = 20002;
    prepare.Param.StageId = STAGE;
    const auto stage = Answered(prepare).InGameData;
    ASSERT_TRUE(stage);
    EXPECT_TRUE(stage->CharaInfos[0].StandbyChara);
    // The bonus is laid on top of the leader's score, and must be the same number that the team
    // answer and the preparation showed.
    EXPECT_EQ(stage->CharaInfos[0].Score, StandInPlay::ScoreOfLeader(*ThePlayer().Owned(FOR_HIMSELF)) + extra);
}

TEST_F(GuideEventsTest, AfterItsOpeningTheCursorWalksToANewAttraction) {
    ASSERT_TRUE(GoToEvent("20003"));
    Enter(20003, 200311);
    EXPECT_TRUE(Within(30, [&] { return Says("海边探险开始啦！") && Seen("知道啦", true); }));
    Frames(30);
    TakeScreenshot("guide/opening");
    Press("知道啦");
    EXPECT_TRUE(Within(10, [&] { return !Says("海边探险开始啦！"); }));
    // This stage is finished without the map. ComeBackFrom plays the second one itself, so it must
    // not be finished here as well.
    Finish(20003, 200311001, A_LOT);
    ComeBackFrom(20003, 200311002);
    const std::string news = TextOf(Message::ATTRACTION_OPEN);
    EXPECT_TRUE(GoesOnTo([&] { return Says("贝壳滩") && Says("选择路线"); }));
    for (int i = 1; i <= 4; ++i) {
        Frames(60);
        TakeScreenshot(fmt::format("guide/reveal-{}", i));
    }
    EXPECT_TRUE(Within(30, [&] { return Says(news); }));
    Frames(30);
    TakeScreenshot("guide/revealed");
    Confirm();
    EXPECT_FALSE(Says(news));
}

TEST_F(GuideEventsTest, APreparationWearsTheColoursOfItsEventUntilItIsCleaned) {
    ASSERT_TRUE(GoToEvent("20003:second"));
    Enter(20003, 200311);
    EXPECT_TRUE(GoesOnTo([&] { return bool(Seen("路线", true)); }));
    const auto look = Any<EventStageSelectReceive>();
    const auto spriteOf = [&](const char* parent, const char* part) {
        return FindRecursively(*FindRecursively(look->Object(), parent), part)->GetComponent<Image>()->sprite->name;
    };
    EXPECT_EQ(spriteOf("StandBy", "Title"), "ribbon_pale_coral");
    EXPECT_EQ(spriteOf("Conditions", "On"), "guide_star_coral");
    // Back to the default look, the same two parts must lose the event's sprites, or its colours
    // would linger.
    look->SetupDefault();
    EXPECT_EQ(spriteOf("StandBy", "Title"), "ribbon_pale_mint");
    EXPECT_EQ(spriteOf("Conditions", "On"), "star_on");
}

TEST_F(GuideEventsTest, TheLastStarCompletesTheEvent) {
    ASSERT_TRUE(GoToEvent("20003:last"));
    ComeBackFrom(20003, 200313002);
    bool hasToldBefore = false;
    EXPECT_TRUE(GoesOnTo([&] {
        // The condition is asked in each round and so doubles as a watch: it notes whether a count
        // out of 18 was ever seen before the completion or together with it.
        hasToldBefore |= Says("/18");
        return Says("全部达成");
    }));
    EXPECT_FALSE(hasToldBefore);
    Frames(20);
    TakeScreenshot("guide/complete");
}

TEST_F(GuideEventsTest, ANewDifficultyIsShownOnce) {
    struct Case {
        int event;
        std::vector<int> stages;
        std::string shown;
    };
    const Case cases[] = {{20002, {200211001, 200211002, 200211003}, "在菜单里可以切换"},
                          {20004, {200411001, 200411002, 200412001, 200412002}, "点这里就能切换"},
                          {20005, {200511001, 200511002, 200512001, 200512002}, "“困难”的星空"}};
    // The lesson bit is shared by the three events, so it is cleared once, while unlock_hard below
    // is kept for each event.
    ForgetTheSwitch();
    for (const auto& [event, stages, shown] : cases) {
        ASSERT_TRUE(GoToEvent(std::to_string(event)));
        // The last stage is left for ComeBackFrom, so that the map opens with the direction that
        // brings the new difficulty. For three stages the loop plays the first two.
        for (std::size_t i = 0; i + 1 < stages.size(); ++i) Finish(event, stages[i], A_LOT);
        ComeBackFrom(event, stages.back());
        // Either the title or the lesson may be met first. The second wait taps on to the lesson
        // and stops before pressing it, so that the press below is what closes it.
        EXPECT_TRUE(GoesOnTo([&] { return Says("“困难”开放啦") || Says(shown); })) << event;
        Frames(30);
        TakeScreenshot(fmt::format("guide/title-{}", event));
        EXPECT_TRUE(GoesOnTo([&] { return Says(shown); })) << event;
        Frames(30);
        TakeScreenshot(fmt::format("guide/unlocked-{}", event));
        Press("知道了");
        EXPECT_FALSE(Says(shown));
        EXPECT_TRUE(EventTutorial::GetFlag(event, "unlock_hard"));
    }
    EXPECT_TRUE(LocalTutorials::CheckSaveData(Net::AttractionGroup::EventHardUnlock2InstructionName));
}

TEST_F(GuideEventsTest, TheChoiceMarksWhereThePlayerIsInEachDifficulty) {
    ASSERT_TRUE(GoToEvent("20005:hard"));
    EventTutorial::SetFlag(20005, "unlock_hard", true);
    for (const int location : {200511, 200521}) {
        Enter(20005, location);
        EXPECT_TRUE(GoesOnTo([&] { return bool(Seen("路线", true)); }));
        Frames(60);
        Press("路线");
        Frames(60);
        std::string marks;
        for (const auto& icon : world.Root().FindComponents<EventAttractionSelectIcon>())
            marks += FindRecursively(icon->Object(), "Here")->IsActive() ? "x" : "-";
        // Each of the two locations is the first of its difficulty, so the mark is on the first of
        // two icons both times.
        EXPECT_EQ(marks, "x-") << location;
        TakeScreenshot(fmt::format("guide/here-{}", location));
    }
}

TEST_F(GuideEventsTest, TheTracksOfADifficultyAreThoseOfItsAttractions) {
    ASSERT_TRUE(GoToEvent("20005:hard"));
    EventTutorial::SetFlag(20005, "unlock_hard", true);
    const auto direction = Finish(20005, 200521001, A_LOT);
    ASSERT_EQ(direction->GuideSubClearStarRewards.size(), 1u);
    EXPECT_EQ(direction->GuideSubClearStarRewards[0].SubClearStarAmount, 3);
    Enter(20005, 200521);
    EXPECT_TRUE(GoesOnTo([&] { return bool(Seen("奖励", true)); }));
    Frames(60);
    Seen("奖励", true)->Object().FindComponentAbove<Engine::Button>()->Click();
    EXPECT_TRUE(Within(10, [&] { return bool(Seen("星星轨道", true)); }));
    // The label can already be seen while the dialog isn't open yet, so the press that follows
    // hits it halfway through its opening.
    EXPECT_FALSE(Find<EventClearStarRewardTabListDialog>()->IsOpened()) << "a hasty tap comes while it still opens";
    Press("星星轨道");
    Frames(30);
    EXPECT_TRUE(Says("月背迷宫"));
    EXPECT_TRUE(Says("日冕天台"));
    EXPECT_FALSE(Says("太阳驿站"));  // of the other one
    TakeScreenshot("guide/tracks");
}

TEST_F(GuideEventsTest, ADifficultyWhoseLessonWasBrokenOffCanBeChosen) {
    ASSERT_TRUE(GoToEvent("20004:hard"));
    EventTutorial::SetFlag(20004, "unlock_hard", true);
    // The flag says that the difficulty was presented, the cleared bit that the lesson on
    // switching wasn't finished. The button must work in this state too, and its label then turns
    // to the way back.
    ForgetTheSwitch();
    Enter(20004, 200412);
    EXPECT_TRUE(Within(30, [&] { return bool(Seen("去“困难”", true)); }));
    Frames(60);
    Press("去“困难”");
    EXPECT_TRUE(Within(30, [&] { return bool(Seen("去“简单”", true)); }));
}

TEST_F(GuideEventsTest, AnExtraStageBearsASignAndTheTeamStandsInTheLightOfItsEvent) {
    ASSERT_TRUE(GoToEvent("20002"));
    Finish(20002, 200211001, A_LOT);
    ComeBackFrom(20002, 200211002);
    const auto signOf = [] {
        const auto sign = FindRecursively(World::I().Root(), "guide_extra_sign");
        // Here -1 means that no sign exists, which keeps that apart from one that has shrunk to 0;
        // otherwise the wait for 0 below could end on a missing sign.
        return sign ? sign->Find("Sign")->Transform().scale.x : -1;
    };
    EXPECT_TRUE(GoesOnTo([&] { return signOf() == 1; }));
    Frames(10);
    TakeScreenshot("guide/extra-sign");
    EXPECT_TRUE(GoesOnTo([&] { return signOf() == 0; }));  // the pomm has come

    // The state is changed only after the map's own direction has ended, so that the two don't
    // overlap.
    EXPECT_TRUE(GoesOnTo([] { return !OutGameUI::ShownMap()->MapStage()->IsPlayingDirection(); }));
    OutGameUI::ShownMap()->ChangeState(MapState::STAGE_SELECT, 200211003);
    Frames(90);
    EXPECT_EQ(LightManager::I()->CurrentSceneLightType(), SceneLightType::EventStageSelectShotPomm);
    TakeScreenshot("guide/extra-light");
}

}

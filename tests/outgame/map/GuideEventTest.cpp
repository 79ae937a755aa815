#include "Screenshot.h"
#include "engine/template/Templates.h"
#include "engine/ui/control/Selectable.h"
#include "events/framework/standby/UIEventStandByTeamPommDialog.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/Map.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/Stage.h"
#include "outgame/map/MapWorld.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

// ---- The least that an event brings

class PlainEventTop : public EventAttractionStageTop {
    // Finishes at once, so the map never waits for this screen.
    Routine Setup(Shared<Net::EventTopResponse>, Ref<EventAttractionTopData>, Action<>) override { co_return; }
    Routine ShowDirection(Shared<Net::AttractionDirection>) override { co_return; }
    Ref<UI_Base> AttractionSelectDialog() const override { return nullptr; }

    // Makes the class known by name, which is how the template text in Enter refers to it.
    REFLECT(PlainEventTop, EventAttractionStageTop)
};

// Scenery without members or progress, which reports itself loaded from the start so that nothing
// waits for a model.
class PlainScenery : public EventStagePresentation {
    void SetPlaying(bool) override {}
    bool IsLoading() const override { return false; }
    std::vector<Member> Members() const override { return {}; }
    Ref<GameObject> NextMemberRoot() const override { return nullptr; }
    Vec2 NextMarkScreenPosition() const override { return {}; }
    void SetupProgress(const std::vector<std::uint32_t>&, const Net::StageClearMission&, int) override {}

    REFLECT(PlainScenery, EventStagePresentation)
};

class PlainInstaller : public EventStageSelectInstaller {
    Routine Setup(Ref<MapManager> map, int, Net::AttractionDifficulty) override {
        // The screen exists only from here on; StageSelect returns an empty Ref until Setup has
        // run. It needs the map and the hub's camera before it can be used.
        screen = Instantiate<UIMapStageSelect>(Object());
        screen->SetMapManager(map);
        screen->CachedCanvas()->camera = OutGameUI::I()->UiCamera();
        screen->SetStandbyRoot(true);
        co_return;
    }
    Ref<UIMapStageSelect> StageSelect(bool) const override { return screen; }
    EventStagePresentation& CreateBgModel(bool, GameObject& parent, Action<>) override {
        return Instantiate<PlainScenery>(parent);
    }

    Ref<UIMapStageSelect> screen;

    REFLECT(PlainInstaller, EventStageSelectInstaller)
};

// Two difficulties: the easy one has the locations 91 and 92, the other 93.
class GuideEventTest : public MapWorld {
protected:
    static constexpr int EVENT = 20001;

    void SetUp() override {
        ASSERT_TRUE(EnterMap());
        // Any bundle will do for those of the event, since the map can do without their data.
        const std::string address = Net::ServerSettings().AssetBaseUri;
        // The handler outlives this function, so it keeps its own copy of the address. It cuts the
        // address off and swaps the rest of an event bundle's name for a bundle that exists.
        Http::I().SetServer(address, [address](HttpRequest request) {
            request.url.erase(0, address.size());
            if (const auto name = request.url.find("event_attraction"); name != std::string::npos)
                request.url.replace(name, std::string::npos, "banner_news.ab");
            return StandIn::I().Answer(request);
        });

        event->Id = EVENT;
        event->EndAt = All().Now() + TimeSpan::FromSeconds(3600);
        // Captures the fixture itself, so changes to its fields take effect with the next request
        // and not with those already answered.
        StandIn::I().On<Net::EventTopApi>([this](auto&, Net::EventTopResponse& top) {
            top.Event = event;
            top.StandbyBonuses = {{.Id = 1, .BonusTextFormat = "得分{0}"}};
            top.GuideEvent = std::make_shared<Net::GuideEventTop>();
            top.GuideEvent->AttractionGroups = {
                {.Difficulty = int(Net::AttractionDifficulty::Normal), .Attractions = {Location(91), Location(92)}},
                {.Difficulty = int(Net::AttractionDifficulty::Hard), .Attractions = {Location(93)}}};
            // Locks location 92, the second of the easy group.
            if (hasComeAgain) top.GuideEvent->AttractionGroups[0].Attractions[1].Condition = Net::StageCondition::Lock;
            // Zero stands for a player without a team; the answer then carries neither a current
            // stage nor a team.
            if (!teamStage) return;
            top.GuideEvent->EventCurrentStage = std::make_shared<Net::EventCurrentStage>();
            top.GuideEvent->EventCurrentStage->StageId = teamStage;
            top.UserEventTeam = std::make_shared<Net::UserEventTeam>();
            top.UserEventTeam->CurrentIndex = 1;
        });
    }

    Net::Attraction Location(int id) const {
        Net::Attraction attraction;
        // Packing and unpacking gives a separate copy, so that the changes below don't reach the
        // map's own location 11.
        attraction.Unpack(Map().GetAttraction(11)->Pack());
        attraction.Id = attraction.LocationId = id;
        for (Net::Stage& stage : attraction.Stages) {
            // The order is read from the old id before the new one is stored. The second stage of
            // location 93 becomes 93002.
            stage.Id = id * 1000 + stage.OrderId();
            // Each stage expects the same characters, and each of them carries a bonus with the Id
            // 1 that the event's bonus format has too.
            stage.StandbyCharas = expected;
            for (const int chara : expected)
                stage.StandbyCharaData.Add({.CharaId = chara, .StandyBonusParams = {{.Id = 1, .Params = {"+20%"}}}});
        }
        return attraction;
    }

    void Enter() {
        // The templates must be described before OpenStage, which creates the event's screens from
        // them.
        world.templates.Describe("EventAttractionStageTop",
                                 R"({"Canvas": {}, "CanvasGroup": {}, "PlainEventTop": {}})");
        world.templates.Describe("EventStageSelectInstaller", R"({"PlainInstaller": {}})");
        Map().OpenStage(0, event);
        Frames(120);
    }

    // Zero when no event location is open.
    static int Shown() { return Map().CurrentEventAttraction() ? Map().CurrentEventAttraction()->LocationId : 0; }

    Shared<Net::GameEvent> event = std::make_shared<Net::GameEvent>();
    int teamStage = 0;
    bool hasComeAgain = false;  // and nothing behind its first location is open
    Net::List<int> expected;    // on each stage
};

TEST_F(GuideEventTest, ItOpensWhereThePlayerWasLastAndLeavesNothingBehind) {
    Enter();
    EXPECT_EQ(Shown(), 91);
    EXPECT_TRUE(Map().IsEventStagePrepared());

    // Moving to another location of the same event uses what is already loaded, so the event is
    // requested just once.
    Map().ChangeEventAttraction(EVENT, 92);
    Frames(180);
    EXPECT_EQ(Shown(), 92);
    EXPECT_EQ(Asked("/api/event/top"), 1);

    // Going back to the park must drop the event's data as well as both of its screens.
    Map().ChangeState(MapState::ATTRACTION_TOP);
    Frames(60);
    EXPECT_FALSE(Map().GameEventData());
    EXPECT_FALSE(Find<EventAttractionStageTop>());
    EXPECT_FALSE(Find<EventStageSelectInstaller>());

    Enter();
    EXPECT_EQ(Shown(), 92);

    Map().ChangeState(MapState::ATTRACTION_TOP);
    Frames(60);
    // The remembered location 92 is locked in the next answer, so the map has to fall back to 91.
    hasComeAgain = true;
    Enter();
    EXPECT_EQ(Shown(), 91);
}

TEST_F(GuideEventTest, ALinkLeadsHereFromTheHallAndFromTheGuides) {
    // The hall can't be entered unless score attack is playable.
    All().Data.ScoreAttack()->CanPlay = true;
    UIMapScoreAttack& hall = *Map().MapScoreAttack();
    const auto openGuides = [this] {
        Map().OnClickGuideList();
        Frames(120);
    };
    const auto openHallFromGuides = [&] {
        openGuides();
        Park().OnClickCastle();
        Frames(120);
        EXPECT_TRUE(hall.IsOpened());
        EXPECT_FALSE(Map().MapDialog()->IsOpenGuideList());
    };
    // The longer way goes first: guides, then the hall, then the event. Whichever screen was open
    // has to be closed by the event, and the park has to be back after leaving it.
    for (const Action<>& goElsewhere : {Action<>(openHallFromGuides), Action<>(openGuides)}) {
        goElsewhere();
        Enter();
        EXPECT_TRUE(Map().IsEventStagePrepared());
        EXPECT_TRUE(hall.IsClosed());
        EXPECT_FALSE(Map().MapDialog()->IsOpenGuideList());
        EXPECT_TRUE(Park().IsClosed());

        Map().ChangeState(MapState::ATTRACTION_TOP);
        Frames(60);
        EXPECT_TRUE(Park().IsOpened());
    }
}

// A lesson that leads to the town would lock all but a key that isn't there.
TEST_F(GuideEventTest, WhatIsTaughtAtTheFooterWaitsForThePark) {
    Enter();
    const auto lessons = TutorialManager::I();
    lessons->SetTutorialStep(30);
    lessons->lastClearedStage = All().Constant("StreetShopTutorialID", 0);
    // Marks all lessons as learned, then clears bit 13 of one domain, so that a single lesson
    // remains. The assertion below makes sure that it is the intended one.
    for (const std::string_view domain : LocalTutorials::DOMAINS) LocalTutorials::SetBitsOf(domain, ~0);
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[4], ~(1 << 13));
    ASSERT_FALSE(LocalTutorials::CheckSaveData("outgame_street_shop"));
    const auto isTaught = [&] {
        lessons->StartRoutine(OutgameTutorials::StartOutgameTutorial(OutgameTutorials::OutgameCallFrom::MapManager));
        Frames(60);
        return lessons->IsTutorialPlaying;
    };
    // The lesson is due but must not start while the event is open.
    EXPECT_FALSE(isTaught());
    Map().ChangeState(MapState::ATTRACTION_TOP);
    Frames(120);
    // The refused attempt comes before the successful one, since a lesson already playing would
    // make isTaught true for the wrong reason.
    lessons->isStreetRefused = true;  // he would be led there each time
    EXPECT_FALSE(isTaught());
    lessons->isStreetRefused = false;
    EXPECT_TRUE(isTaught());
}

TEST_F(GuideEventTest, ATeamGoesOnWithItsStageOrGivesItUp) {
    // 93002 is the second stage of location 93, so the map opens the hard group there with stage
    // index 1.
    teamStage = 93002;
    Enter();
    EXPECT_EQ(Shown(), 93);
    EXPECT_EQ(Map().CurrentEventStageIndex(), 1);
    ASSERT_EQ(Map().State(), MapState::STAGE_SELECT);
    PressBack();

    StandIn::I().On<Net::EventResetEventTeamApi>([](auto&, auto&) {});
    // No leaves everything as it was, which the second round checks first. Yes gives up the team
    // and goes to index 1 of the easy group, location 92, with no stage chosen (-1).
    for (const auto answer : {Dialog::Result::No, Dialog::Result::Yes}) {
        EXPECT_EQ(Shown(), 93);
        Map().ChangeEventDifficulty(Net::AttractionDifficulty::Normal, 1);
        ASSERT_TRUE(Answer(TextOf(Message::BTN_CANCEL), answer));
        Frames(180);
    }
    EXPECT_EQ(Shown(), 92);
    EXPECT_EQ(Map().CurrentEventStageIndex(), -1);
}

TEST_F(GuideEventTest, ThePreparationLeadsToThoseWhomTheStageExpects) {
    // Has to be set before Enter, because the stages are built when the event is requested.
    expected = {1001, 1002};
    Enter();
    TapStage(91001);
    ASSERT_EQ(Map().State(), MapState::STAGE_SELECT);
    Frames(60);
    TakeScreenshot("events/preparation");
    Press("查看加成");
    const auto plain = Find<UIEventStandByPommDialog>();
    ASSERT_TRUE(plain && plain->IsOpened());
    TakeScreenshot("events/preparation-standby");
    // The second entry is character 1002, which becomes the player's own when taken.
    const auto second = plain->Object().FindComponents<UIEventStandByPommListItem>().at(1);
    second->Object().Find("Take")->GetComponent<Button>()->Click();
    Frames(60);
    EXPECT_EQ(All().User().CharaId, 1002);
    EXPECT_TRUE(plain->IsClosed());

    const auto team = std::make_shared<Net::UserEventTeam>();
    team->EventTeam = std::make_shared<Net::EventTeam>(Net::EventTeam{.EventId = EVENT, .MemberAmount = 2});
    team->Members = {{.CharaId = 1001}, {.CharaId = 1003}};
    // With a team stored, the same button has to open the team's dialog instead of the plain one.
    All().Data.UpdateTeam(team);
    Press("查看加成");
    const auto members = Find<UIEventStandByTeamPommDialog>();
    ASSERT_TRUE(members && members->IsOpened());
    TakeScreenshot("events/preparation-team");
    // Closes the dialog alone; the stage behind it stays selected.
    PressBack();
    EXPECT_TRUE(members->IsClosed());
    EXPECT_EQ(Map().State(), MapState::STAGE_SELECT);
}

TEST_F(GuideEventTest, AnEventThatHasEndedTakesNoTicket) {
    Enter();
    TapStage(91001);
    ASSERT_EQ(Map().State(), MapState::STAGE_SELECT);
    // Remembered before playing, to show below that the attempt cost nothing.
    const int tickets = Tickets();
    StandIn::I().On<Net::EventPrepareApi>([](const auto& request, auto& response) {
        EXPECT_EQ(std::pair(request.EventId, request.StageId), std::pair(EVENT, 91001));
        // The server refuses the start by asking for a reload, which the player sees as a message
        // that the event is over.
        response.EventCondition = Net::EventCondition::Reload;
    });
    Map().PlayStage(91001);
    EXPECT_TRUE(WaitsFor("活动已经结束了"));
    EXPECT_EQ(Tickets(), tickets);

    // Set before the message is confirmed, because confirming requests the event again. That
    // refusal must lead back to the map, where an ordinary location opens with no event data left.
    refusals["/api/event/top"] = {.message = "over"};
    Confirm();
    ASSERT_TRUE(Answer("over"));
    ASSERT_TRUE(ReachesMap());
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    EXPECT_FALSE(Map().GameEventData());
}

TEST_F(GuideEventTest, OneThatIsRefusedLeavesThePlayerInThePark) {
    refusals["/api/event/top"] = {.message = "not now"};
    Enter();
    ASSERT_TRUE(Answer("not now"));
    // The fade shown while entering has to be lifted after a refusal too, or the park couldn't be
    // used.
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
    // Opening an ordinary location proves that the map still responds and isn't stuck halfway into
    // the event.
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    EXPECT_FALSE(Map().GameEventData());
}

}

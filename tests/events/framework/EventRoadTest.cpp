/*
 * Follows the road from the map to an event's top, on into a stage, and back when something stands
 * in the way. The fixture enters the map with a calendar of its own and describes
 * BattleEventController, the template that supplies the top, as a TinyTop that does nearly
 * nothing. Tests that need another top describe the same name again before they open the event.
 * What happened is read from loaded scenes, from tickets, and from how often a request was asked,
 * while refusals makes a request fail with a message.
 */
#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "engine/template/Templates.h"
#include "events/framework/scenes/UIEventList.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/stage/AttractionResult.h"
#include "outgame/map/MapWorld.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/web/UrlUtil.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

constexpr int EVENT = 40010;

// The least that a kind brings: all else is the framework's.
class TinyTop : public Behaviour, public IEventTop {
public:
    Routine Setup(Ref<GameObject>, Shared<Net::EventTopResponse>, Ref<Asset>) override { return {}; }
    // This is a plain method and not a coroutine, so isOpen is set by the call itself and not when
    // the returned routine is run.
    Routine Open() override {
        isOpen = true;
        return {};
    }
    void Close() override {}
    void OnCloseTreasure() override {}
    void SetInputEnabled(bool enabled) override { hasInput = enabled; }
    void SetEscapeEnabled(bool enabled) override { hasEscape = enabled; }
    // Completes within the call, so no animation holds up the way into the stage.
    void EventPlayAnimation(Action<> onComplete) override { onComplete(); }
    void UpdateMissionBadge(int) override {}

    // Both begin as true, so a test that finds them true after a refused start learns that
    // whatever was taken away has been given back.
    bool isOpen = false, hasInput = true, hasEscape = true;

    REFLECT(TinyTop, Behaviour)
};

// One that is made of layouts, as an event's data would say.
class SmallTop : public EventTopManagerBase {
public:
    // Leaves the asset it is handed unused and builds its data here, then lets the base do the
    // real work with it.
    Routine Setup(Ref<GameObject> root, Shared<Net::EventTopResponse> response, Ref<Asset>) override {
        auto& data = Assets::I().Keep(std::make_unique<EventTopDataBase>());
        data.UiLayoutAssetPathArray = {{"Normal", "event_top_layout"}};
        for (const char* part : {"BackToMap", "GameStart", "StandByPomms", "MyPomm", "Help", "MissionList", "Hide"})
            data.UiPartsAssetPathArray.push_back({part, "event_part_back"});
        // Index 1 is GameStart by the order of the names above, the only part that needs its true
        // prefab, because a test presses it. Reordering the names would give the start button to
        // another part.
        data.UiPartsAssetPathArray[1].data = "event_part_start";
        return EventTopManagerBase::Setup(root, response, data);
    }

    REFLECT(SmallTop, EventTopManagerBase)
};

class EventRoadTest : public MapWorld {
protected:
    void SetUp() override {
        // This comes before EnterMap so that the events of this folder are there when the map is
        // entered.
        EventFolders().push_back("/../../tests/events/framework/calendar/");
        ASSERT_TRUE(EnterMap());
        for (const char* event : {"40010", "40011"}) GoToEvent(event);  // whose turn comes after all others'
        world.templates.Describe("BattleEventController", R"({"TinyTop": {}})");
    }
    // The list of folders outlives the test, so the one pushed last is taken off again. SetUp
    // pushes before its first ASSERT, and TearDown runs even when SetUp fails, so the two always
    // match.
    void TearDown() override { EventFolders().pop_back(); }

    Ref<TinyTop> Top() { return world.Root().FindComponent<TinyTop>(); }
    // Goes past the list by naming the event, and is done when the top has been opened, not merely
    // found.
    bool OpensTop() {
        EventGate::OpenEventList(EVENT);
        return Within(30, [this] { return Top() && Top()->isOpen; });
    }
    void Start() {
        Frames(120);
        // Sends the message that begins a stage straight to the scene, as a TinyTop has no button
        // to press.
        SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart");
    }
};

TEST_F(EventRoadTest, TheListLeadsToTheTopAndThatIntoAStage) {
    EventGate::OpenEventList();
    ASSERT_TRUE(Within(30, [this] { return world.Root().FindComponents<UIEventListItem>().size() > 1; }));
    Frames(60);
    TakeScreenshot("event-list");
    world.Root().FindComponents<UIEventListItem>()[0]->OnClick();
    ASSERT_TRUE(Within(30, [this] { return Top() && Top()->isOpen; }));

    // Counted before the refused start: a start that fails must not cost a ticket.
    const int tickets = Tickets();
    refusals["/api/event/prepare"] = {.message = "not now"};
    Start();
    ASSERT_TRUE(Answer("not now"));
    Frames(60);
    EXPECT_EQ(Tickets(), tickets);
    EXPECT_TRUE(Top()->hasInput && Top()->hasEscape);

    refusals.clear();
    Start();
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(EventRoadTest, ALinkToTheEventThatIsOpenLeavesItOpen) {
    ASSERT_TRUE(OpensTop());
    Frames(120);
    const int lists = Asked("/api/event/list");
    // The first link names the event that is already open, and the second has no number at all.
    // Neither may ask for the list again.
    for (const char* link : {"goto:event:40010", "goto:event:x"}) UrlUtil::DoUrlAction(link);
    Frames(60);
    EXPECT_EQ(Asked("/api/event/list"), lists);
    UrlUtil::DoUrlAction("goto:event:40011");
    EXPECT_TRUE(Within(5, [&] { return Asked("/api/event/list") > lists; }));
}

TEST_F(EventRoadTest, ANewDayGivesTheTicketBackAndOpensTheTopAnew) {
    ASSERT_TRUE(OpensTop());
    FindEvent(EVENT).player.PlaysOfPhase = 1;
    const int tickets = Tickets();
    Start();
    ASSERT_TRUE(WaitsFor("新的一天开始了"));
    EXPECT_EQ(Tickets(), tickets);
    const auto before = Top();
    Confirm();
    // The old top's reference turns empty once its object is destroyed, so this proves that a new
    // top was built and not the old one reused.
    EXPECT_TRUE(Within(30, [&] { return !before && Top() && Top()->isOpen; }));
    EXPECT_EQ(FindEvent(EVENT).player.Phase, 1);
}

TEST_F(EventRoadTest, ATopThatCannotBeShownLeadsBackToTheMap) {
    // Describes the template without any top. The scene still loads, finds nothing to show,
    // reports it and gives way to the map.
    world.templates.Describe("BattleEventController", "{}");
    EventGate::OpenEventList(EVENT);
    EXPECT_TRUE(Within(30, [] { return SceneManager::I()->IsSceneLoaded(SceneType::EventTop); }));
    EXPECT_TRUE(Within(30, [] { return SceneManager::I()->IsSceneLoaded(SceneType::Map); }));
    EXPECT_EQ(TakeError(), "nothing shows the event 40010");
}

TEST_F(EventRoadTest, WhoeverIsLedToAnEventBeforeItsTimeHearsWhy) {
    EventGate::OpenEventList(40011);
    EXPECT_TRUE(Answer("明天开始"));
    EXPECT_TRUE(Within(30, [] { return !SceneManager::I()->IsSceneLoaded(SceneType::Event); }));
}

TEST_F(EventRoadTest, ANoticeInPlaceOfTheTopLeadsToTheTitle) {
    // The start asks for this once already, so only a growing count shows that the title was
    // reached again.
    const int starts = Asked("/api/game/provision");
    refusals["/api/event/top"] = {.message = "closed"};
    EventGate::OpenEventList(EVENT);
    ASSERT_TRUE(Answer("closed"));
    EXPECT_TRUE(Within(30, [&] { return Asked("/api/game/provision") > starts; }));
}

TEST_F(EventRoadTest, ATopOfLayoutsLeadsIntoAStageAndBack) {
    BundleHolder frame;
    // The template below names event_top_frame, so its bundle has to have arrived before the event
    // is opened, and frame holds it until the test ends.
    AssetBundleLoader::I()->Load("event_top_frame", [&](BundleHolder holder) { frame = holder; });
    ASSERT_TRUE(Within(10, [&] { return bool(frame); }));
    world.templates.Describe("BattleEventController", R"({
        "template": "event_top_frame", "SmallTop": {"eventTopModelManager": "Scenery", "eventTopUiManager": "UI", "eventTopSoundManager": ""},
        "children": [{"name": "Scenery", "EventTopModelManagerBase": {}}, {"name": "UI", "EventTopUiManagerBase": {"eventTopUiFade": "Fade"}}]
    })");
    const auto opens = [this] {
        EventGate::OpenEventList(EVENT);
        // CanEscape stands in for TinyTop's isOpen here: it tells that the top has come far enough
        // to be left.
        return Within(30, [] { return EventTopManagerBase::I() && EventTopManagerBase::I()->CanEscape(); });
    };
    ASSERT_TRUE(opens());
    Frames(60);
    TakeScreenshot("events/top-in-its-scene");
    PressBack();
    ASSERT_TRUE(Within(30, [] { return SceneManager::I()->IsSceneLoaded(SceneType::Map); }));
    EXPECT_FALSE(EventTopManagerBase::I());
    Frames(200);

    // The second opening shows that leaving cleared EventTopManagerBase::I() well enough for a new
    // top to take its place.
    ASSERT_TRUE(opens());
    Frames(60);
    Press("开始");
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(EventRoadTest, PlaysBringPrizesAndMoveTheEventOn) {
    ASSERT_TRUE(GoToEvent("40010:second"));
    // Neither the phase nor the event exists, and both calls have to fail for the check to hold.
    EXPECT_FALSE(GoToEvent("40010:third") || GoToEvent("1"));
    Net::EventFinishApi api;
    api.Param.EventId = EVENT;
    api.Param.Score = 1000;
    const Net::EventFinishResponse finish = AskStandIn(api);
    ASSERT_TRUE(finish.AttractionResult && finish.AttractionResult->EventResult);
    EXPECT_FALSE(finish.AttractionResult->EventResult->IsExpire());
    const RunningEvent event = FindEvent(EVENT);
    // In this calendar a score of 1000 becomes 20 points, which is enough to end the event in its
    // second phase.
    EXPECT_EQ(event.player.Points, 20);
    EXPECT_TRUE(event.IsOver());
}

}

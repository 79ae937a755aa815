/*
 * Drives the running out-game scene through changes of its sub scenes and checks what is left on
 * the screen, in the clock and in the save data. A test first hands StandIn the answers of the
 * server, then starts a loading routine on Host() or dispatches a named event to SceneManager, and
 * lets frames pass before it looks. Errors that a test expects are fetched with TakeError and read
 * as part of the result.
 */
#include "core/sound/SoundManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "model/account/TimeTopApi.h"
#include "model/map/AttractionTop.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/scene/EventSceneParams.h"
#include "town/scene/SceneRooms.h"
#include "town/scene/SceneStreet.h"

using namespace Orbwell;

namespace {

// Put in the place of a real scene through its reflected name, which the JSON given to
// templates.Describe mentions.
class BrokenScene : public SceneAbstract {
public:
    Routine PrepareSync() override {
        // One frame passes first, so the exception comes out of a routine that has been resumed
        // and not out of the call that starts it.
        co_await NextFrame();
        throw std::runtime_error("broken");
    }
    REFLECT(BrokenScene, SceneAbstract)
};

class OutGameSceneTest : public HubWorld {
protected:
    static SceneOutGame& Host() { return *SceneOutGame::Current(); }

    void Play(Routine routine) {
        const RoutineHandle handle = Host().StartRoutine(std::move(routine));
        // A timeout ends just this helper, as ASSERT_TRUE returns from the function it stands in;
        // the calling test goes on.
        ASSERT_TRUE(Await([&] { return !handle.IsRunning(); }));
    }
};

TEST_F(OutGameSceneTest, AGuideThatTheServerRefusesIsNotAskedForAgain) {
    std::vector<int> asked;
    int code = 0;
    StandIn::I().On<Net::AttractionTopApi>([&](auto& request, auto&) {
        asked.push_back(request.GuideId);
        if (request.GuideId == 9) throw StandIn::Refusal{.message = "no", .code = code};
    });
    // Code 900 leaves the last answered guide, 2, in the save data, while code 1 puts it back to
    // 1.
    for (const auto& [refusal, kept] : {std::pair(900, 2), std::pair(1, 1)}) {
        code = refusal;
        for (const int guideId : {-3, 2, 9}) SceneOutGame::RequestAttractionTop(guideId);
        Frames(60);
        EXPECT_TRUE(PressOk());
        EXPECT_EQ(All().AttractionSaveData->LastLoadGuideId, kept);
    }
    // -3 goes out as 1. The 9 shows up once in a round, so the refusal has not set off a second
    // request.
    EXPECT_EQ(asked, (std::vector{1, 2, 9, 1, 2, 9}));
}

TEST_F(OutGameSceneTest, BackFromTheBackgroundTheServerTellsTheTime) {
    const DateTime later = All().Now() + TimeSpan::FromSeconds(86400);
    StandIn::I().On<Net::TimeTopApi>([&](auto&, auto& response) { response.Time = later; });
    // false has to come first: once the server's time is taken over, the clock would be near it in
    // either case.
    for (const bool asks : {false, true}) {
        Host().SetShouldRequestTimeTopApiOnResume(asks);
        world.onPause(false);
        Frames(30);
        EXPECT_EQ(std::abs(All().Now().UnixSeconds() - later.UnixSeconds()) < 60, asks);
    }
    EXPECT_FALSE(All().Time.IsStopCountDown);
    EXPECT_FALSE(Hub().Shield()->IsFilled());
}

TEST_F(OutGameSceneTest, AnEventListThatDoesNotComeBlocksNothing) {
    const SceneOutGame::SubParam param = std::make_shared<SceneEventParam>();
    for (int i = 0; i < 2; ++i) {  // the second time it is there already
        SceneManager::I()->Dispatch(SceneType::OutGame, "OpenEvent", param);
        Frames(60);
        // The sub scene below stays Campaign; with true, GetSubSceneType also counts the scene
        // opened above it, Event.
        EXPECT_EQ(SceneManager::I()->GetSubScene()->Type(), SceneType::Campaign);
        EXPECT_EQ(SceneManager::I()->GetSubSceneType(true), SceneType::Event);
        EXPECT_FALSE(Hub().Shield()->IsFilled());
    }
    SceneManager::I()->Dispatch(SceneType::OutGame, "CloseEvent", SceneType::Event);
    Frames(10);
    EXPECT_FALSE(SceneManager::I()->IsSceneLoaded(SceneType::Event));
}

TEST_F(OutGameSceneTest, ASceneThatBreaksLeadsBackToTheMap) {
    for (const SceneType type : {SceneType::Parade, SceneType::Event}) {  // in its place, and above it
        world.templates.Describe(NameOf(type), R"({"BrokenScene": {}})");
        Host().StartRoutine(Host().LoadSubSceneAsync(type, {}, false, {}, type == SceneType::Event));
        // The second round relies on TakeError having emptied the list; otherwise this wait would
        // end before its scene has failed.
        EXPECT_TRUE(Await([this] { return !errors.empty(); }));
        EXPECT_EQ(TakeError(), "what opens a page: broken");
        EXPECT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType(true) == SceneType::Map; }));
    }
}

TEST_F(OutGameSceneTest, TheTownSetsHeaderFooterAndMusicForEachOfItsScenes) {
    Play(Host().LoadCollectionRoomSceneAsync());
    EXPECT_FALSE(Header().IsClearStarActive());
    EXPECT_TRUE(IsShown(Footer(), "Bar/Back"));

    const auto viewed = std::make_shared<SceneDecoViewer::Param>();
    viewed->decoId = 1;
    Play(Host().LoadDecoViewerSceneAsync(false, {}, viewed));
    EXPECT_FALSE(Footer().IsShow() || IsShown(Footer(), "Bar/Back"));
    EXPECT_TRUE(Header().IsActiveMapButton());

    Play(Host().LoadParadeSceneAsync());
    EXPECT_EQ(TakeError(), "there is no such ParadeType");  // nobody has paid for one
    EXPECT_EQ(SceneManager::I()->GetSubScene()->ParamAs<SceneParade::Param>()->floatCount, 3);
    EXPECT_TRUE(Footer().IsShow() && !Header().IsActiveMapButton());

    All().Data.UserParadePoint->AddPoint(1000);
    Frames(30);
    Footer().OnClickTown();
    // Music and fade end at their own time, so the wait is for both.
    EXPECT_TRUE(Await([] { return SoundManager::I()->CurrentBGMID() == 101 && !Hub().IsFading(); }));
    EXPECT_EQ(SceneManager::I()->GetSubSceneType(), SceneType::Street);
}

}

#include "events/framework/scenes/UIEventList.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/player/User.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/Stage.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapWorld.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/web/UrlUtil.h"
#include "standin/world/Player.h"
#include "ui/filter/GaussBlur.h"

using namespace Orbwell;

namespace {

class MapManagerTest : public MapWorld {
protected:
    // The blur is a component on the camera's object, so its presence alone tells whether the
    // background is blurred.
    bool IsBlurred() { return bool(Map().MapCamera()->Object().GetComponent<GaussBlur>()); }
    static float CameraZ() { return Map().MapCamera()->Object().Transform().position.z; }

    // Has to start in the park and ends in STAGE_SELECT, with the background blurred.
    void PrepareFirstStage() {
        TapAttraction(11);
        TapStage(11001);
    }

    // Whoever is refused the map asks for it once more.
    bool IsRefusedAgain() {
        if (!WaitsFor("not now")) return false;
        // The message is changed while the first dialog is still open. Answering "nor now" then
        // proves that a second request was made, and not that one dialog was shown twice.
        refusals["/api/attraction/top"] = {.message = "nor now"};
        return Answer("not now") && Answer("nor now");
    }
};

TEST_F(MapManagerTest, TheWayIntoAStageAndBack) {
    ASSERT_TRUE(EnterMap());
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    EXPECT_TRUE(Park().IsOpened());

    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    EXPECT_TRUE(Park().IsClosed());
    EXPECT_FALSE(Park().GetAttractionIcon(11)->Object().IsActiveInHierarchy());
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());

    TapStage(11001);
    EXPECT_EQ(Map().State(), MapState::STAGE_SELECT);
    EXPECT_TRUE(Map().MapStageSelect()->IsOpened());
    EXPECT_TRUE(IsBlurred());

    PressBack();
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    EXPECT_FALSE(IsBlurred());

    PressBack();
    // The park needs the length of its motion to come back before it counts as opened.
    Frames(MOTION);
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    EXPECT_TRUE(Park().IsOpened());

    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(MapManagerTest, ALinkLeadsFromThePreparationStraightToThePark) {
    ASSERT_TRUE(EnterMap());
    PrepareFirstStage();
    // Skips STAGE_TOP, the step that back would take. The window and the blur of the preparation
    // must be cleared on this shorter way too, and the park must take taps again.
    Map().ChangeState(MapState::ATTRACTION_TOP);
    Frames(60);
    EXPECT_TRUE(Map().MapStageSelect()->IsClosed());
    EXPECT_FALSE(IsBlurred());
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(MapManagerTest, FromTheListOfEventsThePlayerComesBackToWhereALinkHasFoundHim) {
    ASSERT_TRUE(EnterMap());
    PrepareFirstStage();
    // The first round starts in the preparation, and the back press at its end leads to STAGE_TOP,
    // where the second begins. The last press then ends in the park.
    for (const auto state : {MapState::STAGE_SELECT, MapState::STAGE_TOP}) {
        ASSERT_EQ(Map().State(), state);
        UrlUtil::DoUrlAction("goto:event:");
        ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventList>(); }));
        PressBack();
        ASSERT_TRUE(Within(5, [] { return !SceneManager::I()->IsSceneLoaded(SceneType::Event); }));
        Frames(MOTION);
        EXPECT_TRUE(Park().IsClosed());
        EXPECT_EQ(IsBlurred(), state == MapState::STAGE_SELECT);
        // Of the two states, the footer's map button belongs to STAGE_TOP; the preparation hides
        // it.
        EXPECT_EQ(OutGameUI::I()->Footer()->MapButton().rootObject->IsShown(), state == MapState::STAGE_TOP);
        PressBack();
    }
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
}

TEST_F(MapManagerTest, ALocationThatTheMapLacksLeavesThePlayerInThePark) {
    ASSERT_TRUE(EnterMap());
    // Arriving succeeds although the map has no location 99. The player stays in the park and can
    // go on from there.
    ASSERT_TRUE(Arrive(99));
    Frames(60);
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(MapManagerTest, TheCameraPullsBackAsTheParkAppears) {
    ASSERT_TRUE(EnterMap());
    EXPECT_FLOAT_EQ(CameraZ(), -2.4f);
    Map().UICameraTween();
    EXPECT_FLOAT_EQ(CameraZ(), -1);
    Frames(60);
    // The tween runs over 1.4, from -1 to -2.4. After 60 frames it has covered 0.875 of that,
    // which is 1 - 0.5 cubed, a cubic ease-out at half its time: -1 - 1.225 = -2.225.
    EXPECT_NEAR(CameraZ(), -1 - 1.4f * 0.875f, 0.02f);

    // Opening a stage in the middle of the tween must put the camera at its final place at once.
    Map().OpenStage(11);
    EXPECT_FLOAT_EQ(CameraZ(), -2.4f);
}

TEST_F(MapManagerTest, ThinScreensSeeItFromFartherAway) {
    // A copy, because Device::I() is shared by all tests and its size is put back at the end.
    const Device usual = Device::I();
    Device::I().screenSize = {640, 1386};
    // EXPECT rather than ASSERT, so that a failure still gets to the last line, which restores the
    // screen.
    EXPECT_TRUE(EnterMap());
    EXPECT_FLOAT_EQ(CameraZ(), -4.5f);
    EXPECT_FLOAT_EQ(Map().CameraDistance(), 14.5f);
    Device::I().screenSize = usual.screenSize;
}

TEST_F(MapManagerTest, AStageIsAskedForOnceWithThePartner) {
    ASSERT_TRUE(EnterMap());
    PrepareFirstStage();
    const int tickets = Tickets();
    Net::AttractionPrepareRequest asked;
    // Keeps the request for the checks at the end, then refuses it, so the stage does not start
    // and a second attempt is possible.
    StandIn::I().On<Net::AttractionPrepareApi>([&](const auto& request, auto&) {
        asked = request;
        throw StandIn::Refusal{.message = "closed today"};
    });

    for (int attempt = 1; attempt <= 2; ++attempt) {
        Map().PlayStage(11001);
        // The second call while the first is under way must be ignored; the number of requests
        // equals the number of attempts.
        Map().PlayStage(11001);
        // The ticket is taken before the answer is in, and given back when the stage is refused.
        EXPECT_TRUE(Within(2, [&] { return Tickets() == tickets - 1; }));
        ASSERT_TRUE(Answer("closed today"));
        EXPECT_EQ(Asked("/api/attraction/prepare"), attempt);

        // Refused, all is as before.
        EXPECT_EQ(Tickets(), tickets);
        EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
        EXPECT_FALSE(MapManager::TongGuaning);
        EXPECT_EQ(Map().State(), MapState::STAGE_SELECT);
    }
    EXPECT_EQ(asked.StageId, 11001);
    EXPECT_EQ(asked.CharaId, All().User().CharaId);
    // The location is remembered although the stage was refused.
    EXPECT_EQ(All().AttractionSaveData->LastLocationId, 11);
}

TEST_F(MapManagerTest, ItFetchesTheLooksThatItWillShow) {
    ASSERT_TRUE(EnterMap());
    const auto names = Map().PrepareLoadAssetBundlePaths();
    // Location 11 needs its name and its look 0, location 12 just its look 1. A count of exactly
    // one also rules out loading a bundle twice.
    for (const char* name : {"map_attraction_name_11", "map_attraction_11_0", "map_attraction_12_1",
                             "notopenattraction", "map_banner_news"})
        EXPECT_EQ(std::ranges::count(names, name), 1) << name;
    for (const char* name : {"map_attraction_name_12", "map_attraction_12_0"})
        EXPECT_EQ(std::ranges::count(names, name), 0) << name;
}

// A leading "map_location_" is taken off before the name is built. An index of -1 adds nothing
// while 0 adds "_0", true adds "_ex", and an underscore within the suffix, as in "7_2", is kept.
TEST(MapAssetNamesTest, SuffixesMayComeAsWholeNames) {
    EXPECT_EQ(MapManager::AttractionLocationPath("11"), "map_location_11");
    EXPECT_EQ(MapManager::AttractionLocationPath("map_location_11"), "map_location_11");
    EXPECT_EQ(MapManager::EventAttractionTopDataPath("map_location_7", -1), "event_attractiontop_7");
    EXPECT_EQ(MapManager::EventAttractionTopDataPath("7", 0), "event_attractiontop_7_0");
    EXPECT_EQ(MapManager::EventStageSelectDataPath("map_location_7", true), "event_stageselect_7_ex");
    EXPECT_EQ(MapManager::EventAttractionStageIconDataPath("7_2", false), "event_attractionstageicon_7_2");
}

// ---- The way in

TEST_F(MapManagerTest, WhereTheServerRefusesTheMapTheOneThatItToldLastWillDo) {
    // The first entry gives the game a map to fall back on. After two refusals that one is used,
    // and its attractions must still lead to their stages.
    ASSERT_TRUE(EnterMap());
    refusals["/api/attraction/top"] = {.message = "not now"};
    SceneManager::I()->ChangeScene({SceneType::OutGame, true});
    ASSERT_TRUE(IsRefusedAgain());
    ASSERT_TRUE(ReachesMap());
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(MapManagerTest, WhoeverIsRefusedHisGuideGoesOnInTheFirstOneUnlessTheGuideIsNotToBlame) {
    ASSERT_TRUE(EnterMap());
    // With code 0 the guide is taken to be the cause, and the player lands in guide 1. Code 900
    // has another cause, so his guide 2 is kept.
    for (const auto& [code, guideId] : {std::pair(0, 1), {900, 2}}) {
        // Set anew for each round, because the first one ends with guide 1 saved.
        All().AttractionSaveData->SetGuideId(2);
        refusals["/api/attraction/top"] = {.message = "not now", .code = code};
        SceneManager::I()->ChangeScene({SceneType::OutGame, true});
        ASSERT_TRUE(Answer("not now"));
        ASSERT_TRUE(ReachesMap());
        EXPECT_EQ(All().AttractionSaveData->LastLoadGuideId, guideId);
    }
}

TEST_F(MapManagerTest, WithoutAnyMapThePlayerComesInAnewByTheTitle) {
    refusals["/api/attraction/top"] = {.message = "not now"};
    // Saves a guide without entering the map, so there is no earlier map to fall back on when the
    // request is refused.
    AttractionSaveData().SetGuideId(1);
    KnowPlayer();
    world.LoadScene("Common");
    ASSERT_TRUE(IsRefusedAgain());
    // The opening may already have passed when this looks for it. A second request for the user
    // shows as well that the title was gone through.
    ASSERT_TRUE(Reaches(SceneType::Opening) || Asked("/api/user/top") == 2);
    ASSERT_TRUE(ReachesMap());
    EXPECT_EQ(Asked("/api/user/top"), 2);
}

// ---- The stand-in's map

TEST_F(MapManagerTest, ALocationIsCompleteWithTheLastOfItsStars) {
    ASSERT_TRUE(Boot());
    // Stage 11002 gets two stars and the others three, so the location lacks one star. Winning the
    // third reports location 11 as complete, and repeating that win reports 0.
    for (int id = 11001; id <= 11006; ++id) EXPECT_EQ(Win(id, id == 11002 ? 2 : 3)->CompleteLocationId, 0);
    EXPECT_EQ(Win(11002, 3)->CompleteLocationId, 11);
    EXPECT_EQ(Win(11002, 3)->CompleteLocationId, 0);
}

TEST_F(MapManagerTest, TheServerKeepsTheBestStarsAndOpensWhatFollowsOnce) {
    ASSERT_TRUE(Boot());
    // No stars means no win, so nothing opens. Two stars open 11002, and a later win with one star
    // neither opens it again nor lowers the two that are kept.
    EXPECT_FALSE(Win(11001, 0)->OpenStageIds);
    EXPECT_EQ(Win(11001, 2)->OpenStageIds[0], 11002);
    EXPECT_FALSE(Win(11001, 1)->OpenStageIds);
    EXPECT_EQ(StandInMap::GuideOf(1).CurrentClearStarAmount, 2);

    // The last stage of a location clears it and opens the next one. That of location 11 opens the
    // score attack too, which that of 12 does not, and that of 13 opens guide 2.
    const auto first = Win(11006, 1);
    EXPECT_EQ(first->ClearLocationId, 11);
    EXPECT_EQ(first->OpenLocationIds[0], 12);
    EXPECT_TRUE(first->IsOpenScoreAttack);
    EXPECT_EQ(StandInMap::MapOf(1).LatestLocationId, 12);
    EXPECT_FALSE(Win(12005, 1)->IsOpenScoreAttack);
    EXPECT_EQ(Win(13003, 1)->OpenGuideIds[0], 2);
}

TEST_F(MapManagerTest, AChallengeIsAGuideOnceMoreWithStarsOfItsOwn) {
    ASSERT_TRUE(Boot());
    Win(11001, 3);
    EXPECT_EQ(StandInMap::GuideOf(9).CurrentClearStarAmount, 0);
    // Stage 91001 belongs to guide 9 and opens 91002. Its three stars count there, so guide 1
    // stays at three instead of rising to six.
    EXPECT_EQ(Win(91001, 3)->OpenStageIds[0], 91002);
    EXPECT_EQ(StandInMap::GuideOf(9).CurrentClearStarAmount, 3);
    EXPECT_EQ(StandInMap::GuideOf(1).CurrentClearStarAmount, 3);
    EXPECT_EQ(ThePlayer().MaxStageId, 11001);  // or everything would open
    // Unlike 13003, the last stage of the challenge opens no further guide.
    EXPECT_FALSE(Win(93003, 1)->IsOpenGuide());
}

}

/*
 * Tries the stages of one attraction: which are open and where the Pomm stands, scrolling by
 * finger, the directions after a win, scenery, chest and friends. Wins are told to the server with
 * ClearUpTo or Win and show when Arrive loads the map; ComeBackFrom also names the stage just won,
 * so the map plays its stars, its rewards and the walk to the next stage. Settles waits for the
 * end of that. Tests that cut the directions short reset the scene parameter before OpenStage, so
 * that the same map opens without telling the win again.
 */
#include "core/sound/AudioData.h"
#include "core/sound/SoundManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/FriendData.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Renderer.h"
#include "engine/sound/Sound.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/map/Position.h"
#include "model/map/StageLocation.h"
#include "model/social/Friend.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/StageTopWorld.h"
#include "outgame/map/dialog/AttractionReleaseDialog.h"
#include "outgame/map/reward/ChapterRewardDialog.h"
#include "outgame/map/reward/ClearStarRewardGetDialog.h"
#include "outgame/map/stage/friends/StageFriendProgress.h"
#include "outgame/map/stage/friends/StageFriendProgressWindow.h"
#include "outgame/map/stage/location/MapLocationControl.h"
#include "outgame/menu/AppReviewDialog.h"
#include "standin/world/Roster.h"
#include "ui/marker/ButtonMarker.h"

using namespace Orbwell;

namespace {

class StageTopTest : public StageTopWorld {
protected:
    static Vec2 PlaceOf(int stageId) { return Icon(stageId).CachedTransform().WorldPosition(); }
    static bool IsPommOn(int stageId) {
        return glm::distance(Vec2(StageTop().GetCurrentCharaPosition()), PlaceOf(stageId)) < 0.01f;
    }

    // "locked", or as many stars as are to be seen.
    static std::string LookOf(int stageId) {
        // "locked" stays if no icon of that stage shows its Open part. An open one without stars
        // gives "", one with two visible stars "**".
        std::string look = "locked";
        for (const auto& icon : StageTop().Object().FindComponents<StageIcon>()) {
            if (icon->StageId() != stageId || !icon->Object().Find("Open")->IsActive()) continue;
            look = "";
            for (const auto& star : icon->Object().Find("Open/Stars")->Children())
                if (star->IsActiveInHierarchy() && star->GetComponent<SpriteRenderer>()->IsEnabled()) look += "*";
        }
        return look;
    }

    static GameObject& InLocation(const std::string& name) {
        return *StageTop().Object().FindComponent<MapLocationControl>()->Object().Find(name);
    }

    bool IsHeard(int soundId) {
        const auto data = SoundManager::I()->GetAudioData(soundId);
        // A source counts only while it plays with some volume, so a sound that is faded out is
        // not heard.
        return data && std::ranges::any_of(world.Root().FindComponents<AudioSource>(), [&](const auto& source) {
                   return source->clip == data->clip && source->IsPlaying() && source->volume > 0;
               });
    }

    static void LoseFriends() {
        // Both the server's players and the game's cache are emptied, so neither brings other
        // friends into the test.
        Roster::I().Players = nullptr;
        All().Data.Friend.Clear();
    }

    bool Settles() {
        return Within(20, [] { return !StageTop().IsPlayingDirection(); });
    }

    void ClearUpTo(int stageId, int stars = 1) {
        // 11003 / 1000 * 1000 + 1 is 11001, so ClearUpTo(11003) wins 11001, 11002 and 11003.
        for (int id = stageId / 1000 * 1000 + 1; id <= stageId; ++id) Win(id, stars);
    }
};

TEST_F(StageTopTest, ThePommWaitsOnTheFirstStageWithoutStarsAndOnlyOpenStagesAnswer) {
    ClearUpTo(11002, 2);
    Arrive(11);
    ASSERT_TRUE(Settles());
    EXPECT_TRUE(IsPommOn(11003));
    EXPECT_EQ(LookOf(11002) + "," + LookOf(11003) + "," + LookOf(11004), "**,,locked");
    EXPECT_NEAR(PlaceOf(11003).y, -0.4f * Map().GetCameraUnderPosition(), 0.01f);
    EXPECT_EQ(TextsOf(*StageTop().Object().Find("Canvas/Chest")), "还剩2关解锁|");

    Frames(60);
    Tap(OnScreen(Icon(11004)), 0);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    Tap(OnScreen(Icon(11003)), 0);
    EXPECT_EQ(Map().State(), MapState::STAGE_SELECT);
}

TEST_F(StageTopTest, TheLocationFollowsTheFingerAndGlidesAfterAFlick) {
    ClearUpTo(11002);
    Arrive(11);
    Frames(60);
    const float start = StageTop().ScrollPosition();
    Drag(OnScreen(Icon(11003)), {0, -250}, 50);  // the first 50 pixels only make it a drag
    Frames(30);
    // Of the 250 pixels 50 are used up at the start, and the other 200 move the location by 2, so
    // 100 pixels make one unit.
    EXPECT_NEAR(StageTop().ScrollPosition(), start - 2, 0.1f);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);  // a drag from a stage is no tap

    Drag({320, 600}, {0, 100}, 4);
    const float released = StageTop().ScrollPosition();
    Frames(60);
    EXPECT_GT(StageTop().ScrollPosition(), released + 0.5f);

    for (int i = 0; i < 3; ++i) Drag({320, 900}, {0, -600}, 4);
    EXPECT_FLOAT_EQ(StageTop().ScrollPosition(), Map().GetCameraUnderPosition() - 12);
}

TEST_F(StageTopTest, APartOfALocationIsOutOfReachUntilTheOneBeforeIsCleared) {
    StandInMap::MapOf(1).Attractions[0].SplitStageIds = {3};
    // Loads the map anew and drags as far as it goes, then gives the height of 11003 there; the
    // lower it is, the further up the player can look.
    const auto highest = [&] {
        Arrive(11);
        Frames(60);
        for (int i = 0; i < 4; ++i) Drag({320, 900}, {0, -600}, 4);
        return PlaceOf(11003).y;
    };
    const float limited = highest();
    EXPECT_NEAR(limited, 5 - 0.4f * Map().GetCameraUnderPosition(), 0.01f);
    ClearUpTo(11003);
    EXPECT_LT(highest(), -8);
}

TEST_F(StageTopTest, APathThatLeadsFarAwayHasItsDotsFurtherApart) {
    Net::Position far;
    // One dot for each fixed step would run into a huge number here, so the spacing has to grow
    // with the length of the path.
    far.X = 10'000'000;
    StageOf(11001).Location->ControlPoints.Add(std::make_shared<Net::Position>(far));
    Arrive(11);
    EXPECT_LT(StageTop().Object().Find("Location/Dots")->Children().size(), 1000u);
}

TEST_F(StageTopTest, AFirstClearShowsItsStarsAndThenThePommGoesOn) {
    ComeBackFrom(11001, 2);
    // The server knows of the two stars already, but the map holds them back until its direction
    // shows them, and 11002 stays locked until after that.
    EXPECT_EQ(LookOf(11001) + "," + LookOf(11002), ",locked");
    ASSERT_TRUE(Within(20, [] { return LookOf(11001) == "**"; }));
    EXPECT_TRUE(IsPommOn(11001));
    EXPECT_EQ(LookOf(11002), "locked");

    // Neither the back key nor a tap on an open stage may lead away from the stage top while the
    // direction runs.
    PressBackKey();
    Tap(OnScreen(Icon(11001)), 0);
    ASSERT_TRUE(Settles());
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    EXPECT_TRUE(IsPommOn(11002));
    EXPECT_EQ(LookOf(11002), "");
    EXPECT_EQ(StageTop().Object().FindComponents<StageIcon>().size(), 6u);
    EXPECT_EQ(Map().SceneParameter()->PrevStageId, 0);  // it is told once
}

TEST_F(StageTopTest, AStageThatNoWalkOpensEndsUpOpenAllTheSame) {
    StageOf(11003).Condition = Net::StageCondition::Open;
    // 11001 and 11002 have no win, so no walk from one to the next opens them; 11001 has to be
    // open at the end regardless.
    ComeBackFrom(11003, 1);
    ASSERT_TRUE(Settles());
    EXPECT_TRUE(IsPommOn(11003));
    EXPECT_EQ(LookOf(11001), "");
}

TEST_F(StageTopTest, RewardsComeOneAfterTheOther) {
    // Three stages with two stars and one with three make 9, which passes the 8 that bring the
    // star reward.
    ClearUpTo(11003, 2);
    Data<UntoldNews>().StageReward = StageOf(11004).StageReward;
    ComeBackFrom(11004, 3);
    ASSERT_TRUE(Opens<UIEventItemGetDialog>());
    EXPECT_NE(TextsOf(Any<UIEventItemGetDialog>()->Object()).find("通关奖励"), std::string::npos);
    EXPECT_EQ(LookOf(11004), "");
    // Between the two dialogs the Pomm walks on to 11005. The loop ends as soon as the star reward
    // is up, so no back key closes it.
    for (int i = 0; i < 20 && !IsUp<ClearStarRewardGetDialog>(); ++i) PressBackKey(), Frames(30);

    const auto dialog = Any<ClearStarRewardGetDialog>();
    ASSERT_TRUE(dialog);
    EXPECT_TRUE(IsPommOn(11005));
    EXPECT_EQ(TextsOf(dialog->Object()), "星星奖励|累积星星8个的报酬|1|等级|冰淇淋小屋|收下|");
    TapPart(*dialog, "Window/Ok", 0);
    EXPECT_TRUE(Settles());
}

TEST_F(StageTopTest, TheLastStageClearsTheLocationAndLeadsToTheNextAttraction) {
    ClearUpTo(11005);
    ComeBackFrom(11006, 1);
    EXPECT_FALSE(InLocation("Rainbow").IsActive());
    ASSERT_TRUE(Opens<AttractionReleaseDialog>());
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);

    // The same background again, on another map.
    Arrive(11);
    // Cleared already, the location shows its rainbow from the start, and the Clear part stays off
    // because no win is being told.
    EXPECT_TRUE(InLocation("Rainbow").IsActive());
    EXPECT_FALSE(InLocation("Clear").IsActive());
}

TEST_F(StageTopTest, TheMapButtonMayEndTheDirectionsAnywhere) {
    ComeBackFrom(11001, 1);
    ASSERT_TRUE(Within(20, [] { return LookOf(11001) == "*"; }));
    OutGameUI::I()->Footer()->OnClickMap();
    // Asked without a frame in between: the button has to end the directions at once, not at their
    // next step.
    EXPECT_FALSE(StageTop().IsLoading() || StageTop().IsPlayingDirection());
    Frames(60);

    Map().SceneParameter()->Reset();
    Map().OpenStage(11);
    Frames(60);
    Tap(OnScreen(Icon(11002)), 0);
    EXPECT_EQ(Map().State(), MapState::STAGE_SELECT);
}

TEST_F(StageTopTest, APlateWhoseOpeningWasCutShortIsWholeAtTheNextVisit) {
    ComeBackFrom(11001, 1);
    ASSERT_TRUE(Within(20, [] { return LookOf(11001) == "*"; }));
    // Can be used to the end of the test, because the map is only closed and opened here and not
    // loaded anew.
    const Transform& plate = Icon(11002).Object().Find("Open/Plate")->Transform();
    // Waits until the plate is on its way, so that the map button stops it away from its resting
    // height of 0.
    for (int i = 0; i < 600 && plate.position.y < 1; ++i) Frames(1);
    ASSERT_GE(plate.position.y, 1);
    OutGameUI::I()->Footer()->OnClickMap();
    Frames(200);

    Map().SceneParameter()->Reset();
    Map().OpenStage(11);
    Frames(60);
    ASSERT_TRUE(plate.Object().IsActiveInHierarchy());
    EXPECT_EQ(plate.position.y, 0);
    EXPECT_EQ(plate.scale, Vec3(1));
}

TEST_F(StageTopTest, AnotherLookOutlastsItsStageButForThePlacesOfTheStars) {
    Win(11001, 3);
    Arrive(11);
    StageIcon& icon = Icon(11001);
    SpriteRenderer& star = *icon.Object().Find("Open/Stars/1")->GetComponent<SpriteRenderer>();
    const Vec3 place = star.Object().Transform().position;
    const StageIconSprite look{.starSprite = Resources::Load<Sprite>("padlock"),
                               .isHideMask = true,
                               .isUseStarOffsets = true,
                               .starOffsets = {Vec2(1, 2)},
                               .openAddObj = {scene.Transform()}};
    // Put on twice, the look must set the star to the offset (1, 2) and not add it up to (2, 4).
    for (int i = 0; i < 2; ++i) icon.OverrideStarImages(*icon.Stage(), look);
    EXPECT_EQ(star.Object().Transform().position, Vec3(1, 2, 0));
    EXPECT_TRUE(icon.Object().Find("Extra")->Children().empty());  // only on a stage without stars
    Frames(1);

    icon.Set(icon.Stage());
    EXPECT_EQ(star.Object().Transform().position, place);
    EXPECT_EQ(star.sprite, look.starSprite);
    EXPECT_FALSE(star.Object().Find("Shine"));

    // An event's look goes when the map shows its own stages again.
    PressBackKey();
    Frames(120);
    Map().OpenStage(11);
    Frames(60);
    EXPECT_NE(star.sprite, look.starSprite);
}

TEST_F(StageTopTest, TheWishForARatingWaitsForTheDirectionsAndGivesWayToNews) {
    GlobalDataManager::I()->IsShowAppReview = true;
    ComeBackFrom(11001, 3);
    ASSERT_TRUE(Opens<AppReviewDialog>());
    EXPECT_TRUE(IsPommOn(11002));
    Any<AppReviewDialog>()->Close();

    GlobalDataManager::I()->IsShowAppReview = true;
    ComeBackFrom(11002, 1);  // the fourth star brings a reward
    for (int i = 0; i < 40 && StageTop().IsPlayingDirection(); ++i) PressBackKey(), Frames(30);
    Frames(60);
    // The wish is dropped and not put off: the flag is cleared although the dialog is not up.
    EXPECT_FALSE(IsUp<AppReviewDialog>() || GlobalDataManager::I()->IsShowAppReview);
}

TEST_F(StageTopTest, SceneryAnswersATapOnceAndIsHeardWhileItIsNear) {
    constexpr int WHALE_SOUND = 220004;
    ClearUpTo(11006);
    ClearUpTo(12002);
    for (int visit = 0; visit < 2; ++visit) {
        Arrive(12);
        Frames(60);
        const auto location = StageTop().Object().FindComponent<MapLocationControl>();
        // At 2 the volume is full, at -4 it is half, and at 8 it is -0.5: a quarter less for each
        // unit of distance, and not stopped at 0.
        for (const auto& [y, rate] : {std::pair(2.f, 1.f), {-4.f, 0.5f}, {8.f, -0.5f}})
            EXPECT_FLOAT_EQ(location->GetDistanceVolumeRate(y), rate);

        const auto whale = InLocation("Whale").GetComponent<Animator>();
        EXPECT_FALSE(whale->IsEnabled());
        Tap(OnScreen(*whale), 20);
        EXPECT_TRUE(IsHeard(WHALE_SOUND));
        Frames(10);
        // A second tap during the motion must not start it again: its time has passed a quarter
        // and would otherwise be near 0.
        Tap(OnScreen(*whale), 0);
        EXPECT_GT(whale->CurrentState().normalizedTime, 0.25f);
        EXPECT_TRUE(Within(20, [&] { return !whale->IsEnabled(); }));

        // Fades add up: one in does not undo two outs, so the rate stays 0 even at no distance.
        Map().FadeOutLocationAudio(), Map().FadeOutLocationAudio(), Map().FadeInLocationAudio();
        Frames(60);
        EXPECT_EQ(location->GetDistanceVolumeRate(0), 0);
    }
}

TEST_F(StageTopTest, TheChestListsTheRewardsOfTheLocation) {
    ClearUpTo(11002);
    Arrive(11);
    Frames(60);
    // Opened twice, to see that the rows are not added a second time. In the text an exclamation
    // mark stands for a row whose cover is on.
    for (int opening = 0; opening < 2; ++opening) {
        TapPart(StageTop(), "Canvas/Chest", 0);
        ASSERT_TRUE(Opens<ChapterRewardDialog>());
        std::string rows;
        for (const auto& row : Any<ChapterRewardDialog>()->Object().FindComponents<ChapterRewardItem>())
            rows += row->Object().Find("Name")->GetComponent<Label>()->text +
                    (row->Object().Find("Cover")->IsActive() ? "! " : " ");
        EXPECT_EQ(rows, "金币! 门票 钻石 ");
        TapPart(*Any<ChapterRewardDialog>(), "Back", 40);
        EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    }
}

TEST_F(StageTopTest, FriendsStandBesideTheirStagesWithTheBestInFront) {
    LoseFriends();
    int userId = 0;
    // The three friends on 11002 share one marker that bears the name of the best friend; Far is
    // in another location and gets none here.
    for (const auto& [name, stageId] : {std::pair("Al", 11002), {"Best", 11002}, {"Cy", 11002}, {"Far", 12001}}) {
        const auto other = std::make_shared<Net::Friend>();
        other->UserId = ++userId;
        other->Name = name;
        other->CharaId = 1002;
        other->CurrentStageId = stageId;
        other->IsBestFriend = other->Name == "Best";
        GlobalDataManager::I()->Data.Friend.Save(other);
    }
    Arrive(11);
    Frames(60);
    Drag({320, 700}, {0, -150}, 30);
    const auto markers = StageTop().Object().FindComponents<StageFriendProgress>();
    ASSERT_EQ(markers.size(), 1u);
    EXPECT_EQ(TextsOf(markers[0]->Object()), "Best|");
    EXPECT_NEAR(InCanvas(markers[0]->Object()).y, OnScreen(Icon(11002)).y, 1);
    const auto lockable = markers[0]->Object().GetComponent<ButtonMarker>();
    // Unlocking must not leave the name in plain white, whatever the lock did to its colour.
    lockable->Lock();
    lockable->UnLock();
    EXPECT_NE(markers[0]->Object().Find("Name")->GetComponent<Label>()->color, WHITE);  // on a white plate

    Tap(InCanvas(markers[0]->Object()), 30);
    ASSERT_TRUE(IsUp<StageFriendProgressWindow>());
    EXPECT_EQ(TextsOf(Any<StageFriendProgressWindow>()->Object()), "在这里的好友|Best|0|Al|0|Cy|0|关闭|");
    EXPECT_FALSE(markers[0]->Object().IsActive());
    PressBackKey();
    Frames(30);
    EXPECT_TRUE(markers[0]->Object().IsActive());

    const float before = StageTop().ScrollPosition();
    Drag(InCanvas(markers[0]->Object()), {0, 100}, 10);  // also from there
    EXPECT_GT(std::abs(StageTop().ScrollPosition() - before), 0.5f);
}

}

/*
 * Tries the attraction top of the map: what a finger on icons, gate and castle does, how the
 * directions after a won stage run, and what the banners and the castle show. What the server
 * should know from the start, such as an open castle, is set before EnterMap; later wins reach the
 * map through ComeBackFrom, which loads it anew. Long directions are driven by PlaysOnUntil, which
 * closes dialogs with the back key until the wanted moment.
 */
#include "Screenshot.h"
#include "engine/draw/Renderer.h"
#include "engine/http/Latency.h"
#include "model/map/Attraction.h"
#include "model/map/Map.h"
#include "model/map/Position.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "outgame/map/MapChara.h"
#include "outgame/map/MapWorld.h"
#include "outgame/map/attraction/UIMapAttractionAdditional.h"
#include "outgame/map/attraction/UIMapBannerIcon.h"
#include "outgame/map/castle/CastleReleaseDialog.h"
#include "outgame/map/dialog/AttractionCelebration.h"
#include "outgame/map/dialog/AttractionLockDialog.h"
#include "outgame/map/dialog/AttractionReleaseDialog.h"
#include "outgame/web/UrlUtil.h"
#include "standin/scoreattack/Castle.h"

using namespace Orbwell;

namespace {

class ParkTest : public MapWorld {
protected:
    static UIMapAttractionAdditional& Strip() { return *Park().AdditionalUI(); }
    static std::string Banner() {
        return Strip().CurrentBanner() ? Strip().CurrentBanner()->CachedBanner().Action : "";
    }
    // Finds parts that are switched off too, but the path has to exist, since the result is
    // dereferenced.
    static GameObject& Part(std::string_view path) { return *Park().Object().Find(path); }
    static Vec2 PlaceOf(int locationId) { return OnScreen(*Park().GetAttractionIcon(locationId)); }

    static bool IsDarkened(int locationId) {
        return std::ranges::any_of(Park().GetAttractionIcon(locationId)->Object().FindComponents<SpriteRenderer>(),
                                   [](const auto& sprite) { return sprite->color.r < 0.8f; });
    }

    // The player closes whatever comes up.
    template<class Condition>
    bool PlaysOnUntil(Condition condition) {
        // Up to 40 rounds of a second each. Back is pressed only while some UI is registered, for
        // on the bare park that key asks whether to go back to the title.
        for (int i = 0; i < 40; ++i) {
            if (Within(1, condition)) return true;
            if (CommonUIManager::I()->ResistedUICount() > 0 && !condition()) PressBack();
        }
        return false;
    }
};

// ---- The finger

TEST_F(ParkTest, AnAttractionDarkensUnderTheFingerAndOpensOnlyWhereThatIsLifted) {
    ASSERT_TRUE(EnterMap());
    Press(PlaceOf(11));
    Frames(20);
    EXPECT_TRUE(IsDarkened(11));
    // 12 is locked, so a tap there would bring up AttractionLockDialog, and one on 11 would open
    // its stages; neither may come of a finger that goes down on one and up on the other.
    MoveTo(PlaceOf(12));
    Release();
    Frames(60);
    EXPECT_FALSE(IsDarkened(11));
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    EXPECT_FALSE(IsUp<AttractionLockDialog>());
}

TEST_F(ParkTest, WhatIsLockedSaysSo) {
    ASSERT_TRUE(EnterMap());
    TapAttraction(12);
    EXPECT_TRUE(Says(Map().GetAttraction(12)->UnlockDescription));
    PressBack();

    Park().OnClickCastle();
    Frames(MOTION);
    EXPECT_TRUE(Says(Message::TOWN_ATTRACTION_LOCKED));
}

TEST_F(ParkTest, WhatOnlyNewerVersionsHaveSaysSo) {
    ASSERT_TRUE(EnterMap());
    Map().GetAttraction(14)->PlayableVersion =
        std::make_shared<Net::PlayableVersion>(Net::PlayableVersion{.AndroidVersion = "9.0"});
    TapAttraction(14);
    EXPECT_TRUE(Says(Message::VERSION_UPDATE_MESSAGE));
}

TEST_F(ParkTest, TheGateGlowsForANewEventAndMayBeLocked) {
    ASSERT_TRUE(EnterMap());
    ASSERT_TRUE(Strip().Gate().Object().IsActive());
    // Glow and lock do not depend on each other: the gate may glow for a new event while a tap on
    // it only tells what is required.
    All().UnlockGameEvent = false;
    Park().CheckAndShowEventListButtonEffect();  // a mini banner leads to a new one
    EXPECT_TRUE(Strip().Gate().Object().Find("Glow")->IsActive());
    Frames(50);
    TakeScreenshot("gate-glow");
    Tap(OnScreen(Strip().Gate()));
    EXPECT_TRUE(Answer(TextOf(Message::EVENT_OPEN_REQUIRE)));
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
}

TEST_F(ParkTest, NothingAnswersWhileTheAttractionsFall) {
    ASSERT_TRUE(EnterMap());
    Park().ShowAnimation();
    Frames(20);
    // Touches the icon in mid fall and then waits the fall out. The same tap at the end opens the
    // stages, so it was the fall alone that kept the first from counting.
    Tap(PlaceOf(11), 150);
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    EXPECT_TRUE(Park().GetAttractionIcon(11)->IsShowName());
    EXPECT_FALSE(Park().GetAttractionIcon(12)->IsShowName());
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(ParkTest, AStageThatOpensWhileTheAttractionsFallHidesThePark) {
    ASSERT_TRUE(EnterMap());
    Park().ShowAnimation();
    Frames(20);
    Map().OpenStage(11);
    Frames(200);
    EXPECT_TRUE(Park().IsClosed());
}

// ---- Directions

TEST_F(ParkTest, ALastStageOpensTheNextAttractionAndThenTheCastle) {
    ASSERT_TRUE(EnterMap());
    // Five stages with one star and the last with two make 7 of 18 stars, three for each of six
    // stages; attraction 12 has five stages and so shows 0/15 once it is open.
    for (int id = 11001; id < 11006; ++id) Win(id, 1);
    ASSERT_TRUE(ComeBackFrom(11006, 2));
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);

    ASSERT_TRUE(PlaysOnUntil([&] { return Map().State() == MapState::ATTRACTION_TOP; }));
    Frames(10);
    EXPECT_TRUE(Map().IsPlayingMapSceneDirection());
    EXPECT_FALSE(Park().GetAttractionIcon(12)->IsShowName());
    EXPECT_FALSE(Says("0/15"));

    ASSERT_TRUE(PlaysOnUntil([&] { return IsUp<AttractionReleaseDialog>(); }));
    // The camera has left its default place while 12 is released, and has to be back there by the
    // time the castle's dialog opens.
    EXPECT_NE(Map().MapCamera()->Object().Transform().position, Map().GetCameraDefaultPosition());
    ASSERT_TRUE(PlaysOnUntil([&] { return IsUp<CastleReleaseDialog>(); }));
    EXPECT_EQ(Map().MapCamera()->Object().Transform().position, Map().GetCameraDefaultPosition());
    ASSERT_TRUE(PlaysOnUntil([&] { return !Map().IsPlayingMapSceneDirection(); }));
    Frames(60);

    EXPECT_TRUE(Park().GetAttractionIcon(12)->IsShowName());
    EXPECT_TRUE(Says("7/18"));
    EXPECT_TRUE(Says("0/15"));
    EXPECT_TRUE(Says(Message::MAP_CASTLE_CHALLENGE));
    EXPECT_EQ(Vec2(Part("Park/Pomm").Transform().position),
              Vec2(Map().GetAttraction(12)->Position->CharaPosition->GetVector3()));
    TapAttraction(12);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(ParkTest, TheBackKeyNeverAsksForTheTitleInTheMiddleOfADirection) {
    ASSERT_TRUE(EnterMap());
    for (int id = 11001; id < 11006; ++id) Win(id, 3);
    ASSERT_TRUE(ComeBackFrom(11006, 3));
    bool hasCelebrated = false;
    for (int i = 0; i < 100 && Map().IsPlayingMapSceneDirection(); ++i) {
        PressBack();
        ASSERT_FALSE(Says(Message::DIALOG_GO_BACK_TITLE));
        // Gathered over the rounds, because the next back key may close the celebration again.
        hasCelebrated |= IsUp<AttractionCelebration>();
    }
    EXPECT_TRUE(hasCelebrated);
    EXPECT_TRUE(Says(Message::MAP_CASTLE_CHALLENGE));
    PressBack();
    EXPECT_TRUE(Says(Message::DIALOG_GO_BACK_TITLE));
}

TEST_F(ParkTest, TheBackKeyWaitsForAScreenThatIsOnItsWay) {
    ASSERT_TRUE(EnterMap());
    // The answer takes 20 frames, so the first back key comes while the guide list is still on its
    // way; it must not fall through to the park and ask for the title.
    Latency::I().frames = 20;
    Park().OnClickGuideList();
    PressBack();
    EXPECT_FALSE(Says(Message::DIALOG_GO_BACK_TITLE));
    PressBack();
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);
}

TEST_F(ParkTest, TheLastAttractionOpensTheNextGuideWhoseEndIsTheMapsEnd) {
    ASSERT_TRUE(EnterMap());
    for (int id : {11006, 12005, 13001, 13002}) Win(id, 1);
    ASSERT_TRUE(ComeBackFrom(13003, 1));
    ASSERT_TRUE(PlaysOnUntil([&] { return Map().State() == MapState::GUIDE_LIST; }));
    EXPECT_EQ(All().AttractionSaveData->LastLoadGuideId, 2);

    Frames(90);
    Tap(Device::I().screenSize / 2.f, 400);
    ASSERT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    EXPECT_FALSE(Park().GetAttractionIcon(11));
    ASSERT_TRUE(Park().GetAttractionIcon(21));
    EXPECT_TRUE(Says(Message::MAP_CASTLE_CHALLENGE));

    // Stage ids count from 1 within their attraction, so the number of stages gives the last one:
    // three stages would make it 23003.
    const auto stages = Map().GetAttraction(23)->Stages.size();
    ASSERT_TRUE(ComeBackFrom(23000 + int(stages), 1));
    EXPECT_TRUE(PlaysOnUntil([&] { return Says(Message::MAP_SHOW_OVER); }));
}

// ---- Banners

TEST_F(ParkTest, BannersRollAndJumpBack) {
    ASSERT_TRUE(EnterMap());
    ASSERT_TRUE(Within(3, [&] { return Banner() == "news:2"; }));
    // A banner stays for about 300 frames: it is unchanged after 290 and has gone on after 310.
    Frames(290);
    EXPECT_EQ(Banner(), "news:2");
    Frames(20);
    EXPECT_EQ(Banner(), "news:1");

    Strip().OnRightArrowCilck();
    EXPECT_EQ(Banner(), "news:1");
    // The left arrow goes to news:2, and the right one must be ignored during that slide, or
    // news:1 would be back.
    Strip().OnLeftArrowCilck();
    Strip().OnRightArrowCilck();  // while it still slides
    EXPECT_EQ(Banner(), "news:2");
}

TEST_F(ParkTest, TheBannerThatExpiresGoesAndNoOther) {
    ASSERT_TRUE(EnterMap());
    ASSERT_TRUE(Within(3, [&] { return Banner() == "news:2"; }));
    LetPass(30 * 24 * 3600);
    // Expecting false means that the whole ten seconds pass and news:2 stays. With one banner left
    // there is nothing to turn to, so both arrows are gone.
    EXPECT_FALSE(Within(10, [&] { return Banner() != "news:2"; }));
    EXPECT_FALSE(Part("Canvas/Additional/Strip/Back").IsActive());
    EXPECT_FALSE(Part("Canvas/Additional/Strip/Next").IsActive());
}

// ---- The castle

TEST_F(ParkTest, TheCastleTellsScoreAndRankWithAnArrowThatStaysInItsPlace) {
    StandInMap::Castle().CanPlay = true;
    StandInMap::Castle().HighScore = 12345;
    ASSERT_TRUE(EnterMap());
    EXPECT_TRUE(Says("12,345"));
    EXPECT_TRUE(Says(fmt::format("第{}名", StandInCastle::Rank())));

    const auto up = Part("Canvas/Park/Castle/Rank/Up").GetComponent<Image>();
    const auto down = Part("Canvas/Park/Castle/Rank/Down").GetComponent<Image>();
    const auto arrows = [&] { return std::pair(up->IsEnabled(), down->IsEnabled()); };
    const Vec3 rest = up->Rectangle().position;
    EXPECT_EQ(arrows(), std::pair(false, false));

    Park().SetCastleRank(2);
    Frames(25);
    EXPECT_EQ(arrows(), std::pair(true, false));
    EXPECT_GT(up->Rectangle().position.y, rest.y);

    // From 2 to 3 is a fall in rank, so the arrows change over; the upper one was caught in mid
    // movement and must be back at its resting place.
    Park().SetCastleRank(3);
    EXPECT_EQ(arrows(), std::pair(false, true));
    EXPECT_EQ(up->Rectangle().position, rest);
}

TEST_F(ParkTest, ALinkLeadsIntoTheCastleFromThePreparationOfAStage) {
    StandInMap::Castle().CanPlay = true;
    ASSERT_TRUE(EnterMap());
    TapAttraction(11);
    TapStage(11001);
    ASSERT_EQ(Map().State(), MapState::STAGE_SELECT);
    // The second time the link is followed from the castle itself, which must not ask the server
    // again, so the count stays at 1.
    for (int i = 0; i < 2; ++i) {
        UrlUtil::DoUrlAction("goto:scoreAttack:");
        Frames(90);
    }
    EXPECT_EQ(Map().State(), MapState::SCORE_ATTACK_TOP);
    EXPECT_EQ(Asked("/api/score-attack/top"), 1);

    PressBack();
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
}

TEST_F(ParkTest, AMiniBannerKeepsItsOwnDates) {
    ASSERT_TRUE(EnterMap());
    const auto group = Part("Canvas/Park/MiniBanner").GetComponent<CanvasGroup>();
    const auto in = [](int seconds) { return All().Now() + TimeSpan::FromSeconds(seconds); };
    // The end comes first, then the start. The second banner takes the first one's place and holds
    // from 50 to 250 seconds: hidden at 0, shown at 100, still shown at 200 though the first would
    // have ended at 150, and gone at 300.
    Park().ShowScoreAttackMiniBanner("map_banner_news", in(150), in(0));
    Frames(10);
    Park().ShowScoreAttackMiniBanner("Banners/Map_Banner_Help.json", in(250), in(50));
    Frames(10);
    EXPECT_EQ(group->alpha, 0);

    LetPass(100);
    EXPECT_EQ(group->alpha, 1);
    LetPass(100);
    EXPECT_EQ(group->alpha, 1);
    LetPass(100);
    EXPECT_EQ(group->alpha, 0);
    EXPECT_TRUE(group->Object().FindComponents<UIMapBannerIcon>().empty());
}

}

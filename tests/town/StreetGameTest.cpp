#include "Screenshot.h"
#include "core/sound/SoundManager.h"
#include "engine/object/Transform.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/edition/YbUserShare.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/town/CharaReward.h"
#include "town/StreetWorld.h"
#include "town/minigame/StreetMiniGameMobPomm.h"
#include "town/minigame/StreetMiniGamePomm.h"
#include "town/minigame/StreetQuiz.h"
#include "town/minigame/TownCharaModelBubble.h"
#include "town/minigame/UI_StreetMiniGame.h"
#include "town/quest/UI_StreetPommQuest.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownPommName.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

class StreetGameTest : public StreetWorld {
protected:
    void EnterToPlay() {
        Enter();
        // Exactly one host is expected, and this is asserted before the first entry is used.
        const auto hosts = Pomms().GetPommsByType(TownPomm::PommType::MiniGamePomm);
        ASSERT_EQ(hosts.size(), 1u);
        host = Ref<StreetMiniGamePomm>::From(hosts[0]);
        // Noted before any game, so that a gain can be checked as a difference.
        pointsBefore = All().Data.UserParadePoint->Point;
    }
    // Turns the offered game into the one of taps. The best score of 15 lies above the highest
    // possible one of 12, so this game can't bring a record.
    static void OfferTaps() {
        StandIn::I().Also<Net::StreetTopApi>([](const auto&, Net::StreetTopResponse& response) {
            response.TapGame = std::make_shared<Net::TapGame>();
            response.TapGame->Id = 402;
            response.TapGame->CharaId = 8;
            response.TapGame->Type = Net::MiniGameType::CountGame;
            response.TapGame->MaxScore = 12;
            response.TapGame->HiScore = 15;
        });
    }
    // Taps the bubble over the figure as a player would, so its own tap handling is part of the
    // test.
    static void PopBubbleOf(const Component& floating) {
        floating.Object().FindComponent<TownCharaModelBubble>()->Object().FindComponent<TownTapEvent>()->OnTapDown();
    }
    // Null while no game screen exists, which is also how the end of a game is recognised.
    static Ref<UI_StreetMiniGame> Screen() { return Hub().OutgameDialog()->Find<UI_StreetMiniGame>(); }
    bool Shows(std::string_view part) {
        return Await([=] { return Screen() && IsShown(*Screen(), part); });
    }
    void Picture(int frames, const std::string& name) {
        Frames(frames);
        TakeScreenshot("street_game_" + name);
    }
    // Buys the first wish of the partner through his window. The goods appear under the key for
    // shopping, so that one is pressed first.
    void BuyForPartner() {
        Pomms().MyPomm()->OnStrollTap();
        const auto window = [] { return Hub().OutgameDialog()->Find<UI_StreetPommQuest>(); };
        ASSERT_TRUE(Await([&] { return window() && window()->IsOpened(); }));
        Tap(*window(), "Board/Keys/Row/Shopping");
        Tap(*window(), "Board/Shops/Goods/Buy");
    }
    // Hides the base version and calls it by its full name, then adds what a game has to give
    // back: the player's movement, a closed screen and a host who has gone.
    void ExpectStreetIsFree() {
        StreetWorld::ExpectStreetIsFree();
        EXPECT_TRUE(Street()->Player()->MoveEnable);
        EXPECT_FALSE(Screen());
        EXPECT_TRUE(Await([this] { return !host; }));
    }

    Ref<StreetMiniGamePomm> host;
    int pointsBefore = 0;
};

TEST_F(StreetGameTest, WhoTellsTheTwinsApartScores) {
    EnterToPlay();
    Picture(1, "bubble");
    PopBubbleOf(*host);
    ASSERT_TRUE(Shows("Rule"));
    Picture(80, "rule");
    ASSERT_TRUE(Shows("Signal"));
    Picture(50, "ready");
    ASSERT_TRUE(Shows("Top/Time"));

    const auto quiz = Screen()->Object().FindComponent<StreetQuiz>();
    // Answers one question. It waits until the quiz has a right answer to offer, then pops that
    // bubble or the wrong one.
    const auto tapNext = [&](bool isRight, const std::string& picture) {
        ASSERT_TRUE(Await([&] { return bool(quiz->Correct()); }));
        Frames(25);
        if (isRight) TakeScreenshot("street_game_pair");
        PopBubbleOf(isRight ? *quiz->Correct() : *quiz->Incorrect());
        Picture(20, picture);
    };
    tapNext(true, "right");
    tapNext(false, "wrong");
    // One right answer before and seven here make 8. The wrong one in between neither adds nor
    // takes anything.
    for (int i = 0; i < 7; ++i) tapNext(true, "right_again");
    EXPECT_EQ(TextAt(*Screen(), "Top/Score/Count"), "8");
    EXPECT_EQ(TextAt(*Screen(), "Top/Score/Best/Count"), "8");

    ASSERT_TRUE(Shows("Finish"));
    Picture(40, "finish");
    ASSERT_TRUE(Shows("Result"));
    Picture(100, "result");
    EXPECT_TRUE(IsShown(*Screen(), "Result/Record"));
    EXPECT_EQ(TextAt(*Screen(), "Result/Points/Count"), "+8");
    EXPECT_FALSE(IsShown(*Screen(), "Result/Hint"));  // nothing can be tapped yet
    // The hint appears some time after the result, and the screen is closed after that.
    Frames(240);
    EXPECT_TRUE(IsShown(*Screen(), "Result/Hint"));
    Screen()->EscapeClose();
    ExpectStreetIsFree();
    EXPECT_TRUE(Await([] { return SoundManager::I()->CurrentBGMID() == Street()->BgmId(); }));
    Picture(1, "after");
    // The gain has to arrive both in the stored data and in the number that the street shows.
    EXPECT_EQ(All().Data.UserParadePoint->Point, pointsBefore + 8);
    EXPECT_EQ(Street()->UI()->NowParadePoint()->Point, pointsBefore + 8);
}

TEST_F(StreetGameTest, EachTapMakesTheHostGrowUntilTheEnd) {
    OfferTaps();
    EnterToPlay();
    PopBubbleOf(*host);
    ASSERT_TRUE(Shows("Rule"));
    Picture(80, "taps_rule");
    ASSERT_TRUE(Shows("Top/Time"));
    // Taken before the first tap, to measure the growth and to check that he gets back to exactly
    // this size.
    const Vec3 usual = host->Object().Transform().scale;
    // 14 taps with ten frames after each, two more than MaxScore allows, so the count stays at 12.
    for (int tap = 0; tap < 14; ++tap, Frames(10)) host->Controller().OnTap();
    Picture(10, "taps");
    EXPECT_EQ(TextAt(*Screen(), "Top/Score/Count"), "12");
    EXPECT_GT(host->Object().Transform().scale.x, usual.x + 1.5f);

    ASSERT_TRUE(Shows("Finish"));
    Picture(40, "taps_finish");
    // A tap after the end must not spoil anything: his size is back to the usual one when the
    // result is shown.
    host->Controller().OnTap();
    ASSERT_TRUE(Shows("Result"));
    Picture(100, "taps_result");
    EXPECT_EQ(host->Object().Transform().scale, usual);
    // 12 points don't beat the 15 from before, so there is no record and the best stays.
    EXPECT_FALSE(IsShown(*Screen(), "Result/Record"));
    EXPECT_EQ(TextAt(*Screen(), "Result/Best/Count"), "15");
    Frames(240);
    Screen()->EscapeClose();
    ExpectStreetIsFree();
}

TEST_F(StreetGameTest, ARefusedGameGivesTheStreetBack) {
    // The refusal is in place before the game begins. After the player's OK the street has to be
    // as free as after a finished game.
    StandIn::I().On<Net::MiniGameStartApi>([](const auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    EnterToPlay();
    PopBubbleOf(*host);
    Frames(200);
    EXPECT_TRUE(PressOk());
    ExpectStreetIsFree();
}

TEST_F(StreetGameTest, AScoreThatTheServerHasNotTakenBringsNoResult) {
    StandIn::I().On<Net::MiniGameFinishApi>([](const auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    OfferTaps();
    EnterToPlay();
    PopBubbleOf(*host);
    // Nobody taps, the game simply runs out, and the error comes up when its score is sent.
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    EXPECT_TRUE(PressOk());
    ExpectStreetIsFree();
}

TEST_F(StreetGameTest, ThePartnerCountsDownToHisReward) {
    Enter();
    StreetMyPomm& partner = *Pomms().MyPomm();
    // While the reward is counting, the name has a second line below it. When the time is over the
    // name stands alone.
    const auto name = [&] { return partner.PommName()->NameText(); };
    EXPECT_TRUE(name().starts_with(partner.DisplayName() + "\n"));
    EXPECT_EQ(partner.DisplayName(), "我的噗噗");
    TakeScreenshot("street_reward_countdown");

    const DateTime past = DateTime::Now().AddSeconds(-1);
    All().ybUSerCharaReward->EndTime = CharaReward::I().Reward->EndTime = past;
    Frames(2);
    EXPECT_EQ(name(), partner.DisplayName());
    ASSERT_EQ(partner.Wish(), TownPommWish::CHARA_REWARD);
    partner.OnStrollTap();
    // A second tap with no frame after the first, while that one is still being dealt with. The
    // gift must still come.
    partner.OnStrollTap();
    const auto gift = [] { return Hub().Object().FindComponent<UIEventItemGetDialog>(); };
    EXPECT_TRUE(Await([&] { return bool(gift()); }));
    Frames(60);
    TakeScreenshot("street_reward");
    EXPECT_NE(partner.Wish(), TownPommWish::CHARA_REWARD);
    // Presses OK at each poll as long as a gift is open, and succeeds when none is found any more.
    EXPECT_TRUE(Await([&] { return gift() ? gift()->OnClickOk(), false : true; }));

    BuyForPartner();  // what he gets now begins the next one
    EXPECT_TRUE(Await([] { return All().ybUSerCharaReward->IsCounting(); }));
}

TEST_F(StreetGameTest, APurchaseThatTellsOfNoRewardEndsTheCountdown) {
    // Keeps the purchase itself successful and takes just the reward out of the answer. The street
    // has to drop its own reward then, not keep the old countdown.
    StandIn::I().Also<Net::CharaQuestFinishOrderApi>(
        [](const auto&, auto& response) { response.YbUserCharaReward = nullptr; });
    Enter();
    // Makes sure that there was a reward, or the last check would prove nothing.
    ASSERT_TRUE(All().ybUSerCharaReward);
    BuyForPartner();
    EXPECT_TRUE(Await([] { return !All().ybUSerCharaReward; }));
}

}

#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/save/AttractionSaveData.h"
#include "data/save/PhotoStudioSaveData.h"
#include "model/account/UserLoginBonus.h"
#include "model/map/AttractionTop.h"
#include "model/map/OpeningDirection.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"
#include "model/social/ExternalServiceFriendCampaign.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/info/HighlightObject.h"
#include "outgame/map/info/OpeningDirectionSequence.h"
#include "outgame/web/UIWebView.h"
#include "outgame/web/UrlUtil.h"
#include "scenes/PlayerWorld.h"
#include "standin/world/Player.h"
#include "ui/loading/UIShield.h"
#include "ui/marker/ButtonMarker.h"

using namespace Orbwell;

namespace {

// Serves both as the key for refusing the request and as the one for counting how often it was
// asked.
constexpr const char* BONUS = "/api/user/login-bonus";

class InfoSequenceTest : public PlayerWorld {
protected:
    // As a player who has been in the park before.
    void Enter() {
        AttractionSaveData save;
        save.LastLoadGuideId = 1;
        save.Save();
        ASSERT_TRUE(LogIn());
    }

    // A next bonus at the epoch lies in the past, so one is due at the next login. With daysBefore
    // at 4 the player is on his fifth day.
    void MakeBonusDue(int daysBefore) {
        DailyNews::I().NextBonus = DateTime::UNIX_EPOCH;
        DailyNews::I().BonusDays = daysBefore;
    }

    // The end lies a day ahead, so the direction is still valid while the test runs. Without a url
    // no page follows it.
    static void Announce(std::uint32_t id, Net::DirectionType type, const std::string& url = {},
                         const std::string& asset = "opening_guide") {
        DailyNews::I().OpeningDirections.Add(Net::OpeningDirection{.Id = id,
                                                                   .DirectionType = type,
                                                                   .AssetName = asset,
                                                                   .NewsUrl = url,
                                                                   .EndAt = DateTime::UtcNow().AddDays(1)});
    }

    static bool WasWatched(int id) { return SaveData::GetInt(SaveData::Key::OpeningDirection, std::to_string(id)); }

    // Closes a dialog by its text, once it is up. The shield must be gone by then, or the player
    // could not tap. A failed ASSERT_TRUE leaves this helper, not the test that called it.
    void Take(const std::string& item) {
        ASSERT_TRUE(WaitsFor(item));
        EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());
        PressBack();
    }

    // Nothing is left over the map, or locked.
    void ExpectFreeMap() {
        // Two seconds' worth of frames at 60 a second give a late dialog the chance to appear
        // before the map is called free.
        Frames(120);
        EXPECT_FALSE(Says("每日签到"));
        EXPECT_FALSE(OutGameUI::I()->Shield()->IsFilled());
        EXPECT_TRUE(OutGameUI::ShownMap()->GetGuideButton()->FindComponent<ButtonMarker>()->CheckClickable());
    }
};

TEST_F(InfoSequenceTest, TheDaysBonusIsStampedAndGivenOnce) {
    MakeBonusDue(4);
    Enter();
    ASSERT_TRUE(WaitsFor("每日签到"));
    // While the sheet is being stamped the shield holds back taps; Take() below checks that it is
    // gone once the presents come.
    EXPECT_TRUE(OutGameUI::I()->Shield()->IsFilled());

    ASSERT_TRUE(WaitsFor("金币 ×"));
    // Today's present comes first, and the announcement of tomorrow's must wait until it has been
    // closed.
    EXPECT_FALSE(Says("明天的礼物"));
    Take("金币 ×");
    EXPECT_TRUE(WaitsFor("明天的礼物"));
    // The label has a no-break space after the x. An ordinary space here would not match it.
    Take("钻石x\u00A0");
    ExpectFreeMap();
    EXPECT_EQ(GlobalDataManager::I()->User().Coin, 12500 + 300);

    SceneManager::I()->BackToTitleForce();
    Frames(60);
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    ExpectFreeMap();
    // The second login within the same day must not even ask for the bonus, so the count stays at
    // one.
    EXPECT_EQ(Asked(BONUS), 1);
}

TEST_F(InfoSequenceTest, TheDaysBonusWaitsWhileThePlayerGoesFromHisPommsToTheTown) {
    MakeBonusDue(0);
    Net::UserCharaPlusTicket ticket;  // whose notice comes first, and leads to the pomms
    ticket.Id = 501;
    ticket.ExpireAt = DateTime::UtcNow().AddDays(1);
    ThePlayer().UserCharaPlusTickets.Add(ticket);
    Enter();
    ASSERT_TRUE(WaitsFor("去看噗噗"));
    Frames(60);
    Press("去看噗噗");
    Frames(120);
    ASSERT_TRUE(OutGameUI::I()->DeckOrganize()->IsOpened());
    OutGameUI::I()->DeckOrganize()->OnGoToBtnClicked();
    Frames(400);
    EXPECT_EQ(SceneManager::I()->GetSubSceneType(), SceneType::Street);
    // Counts requests rather than dialogs: the bonus must not be fetched while the player is away,
    // as it would then be given without being seen.
    EXPECT_EQ(Asked(BONUS), 0);
}

TEST_F(InfoSequenceTest, ADayWithoutAPlaceOnItsSheetIsGivenAllTheSame) {
    MakeBonusDue(4);
    // The sheet is found by this name, and this one has no place to stamp for the day. The
    // presents have to come nevertheless.
    StandIn::I().Also<Net::UserLoginBonusApi>(
        [](auto&, auto& response) { response.LoginBonus[0].AssetName = "WelcomeBonus"; });
    Enter();
    Take("金币 ×");
    Take("钻石x\u00A0");
    ExpectFreeMap();
}

TEST_F(InfoSequenceTest, ABonusThatIsRefusedLeavesTheMapFree) {
    MakeBonusDue(0);
    refusals[BONUS] = {.message = "维护中"};
    Enter();
    ASSERT_TRUE(WaitsFor("维护中"));
    Press("确定");
    ExpectFreeMap();
}

TEST_F(InfoSequenceTest, ThePresentsCountThoughABoardIsMissingOrHasNoToday) {
    MakeBonusDue(0);
    // The first board gets a day count without a place for today, the second a bundle that does
    // not exist. Neither may keep the two added presents from the badge.
    StandIn::I().On<Net::UserLoginBonusApi>([](auto&, auto& response) {
        response.LoginBonus[0].DayCount = 9;
        response.LoginBonus.Add(Net::LoginBonus{.AssetName = "Missing"});
        response.AddPresentCount = 2;
    });
    Enter();
    ASSERT_TRUE(WaitsFor("每日签到"));
    // Read while the board is still up. The presents are added after this point, which is why the
    // comparison below expects exactly two more.
    const int presents = GlobalDataManager::I()->Data.Badge->PresentCount;
    Frames(120);
    ExpectFreeMap();
    EXPECT_EQ(GlobalDataManager::I()->Data.Badge->PresentCount, presents + 2);
    errors.clear();  // the address of the bundle
}

TEST_F(InfoSequenceTest, TheWeeksRewardIsForgottenOnlyAfterItsPommWasShown) {
    MakeBonusDue(0);
    Enter();
    // Binds to the live list, not to a copy, so the checks below see when the game empties it. It
    // is filled after the login, while the bonus is still to come.
    const auto& weeks = Data<UntoldNews>().Weeks = {Net::ScoreAttackWeeklyReward()};
    Net::ResultRewardChara chara;
    chara.Item = std::make_shared<Net::Item>();
    // Assigns just the part of the item that the icon uses. The other members of Net::Item keep
    // their defaults.
    static_cast<Net::IItemIconData&>(*chara.Item) = {Net::ItemType::Chara, 1, "1001", "小太阳"};
    weeks[0].ResultRewardCharas.Add(chara);
    Take("金币 ×");
    Frames(120);
    PressBack();
    // Closing the report of the week is not enough to forget it, since its character is still to
    // be shown. If the game ended here, the reward would be told again.
    EXPECT_FALSE(weeks.empty());
    ASSERT_TRUE(WaitsFor("收下"));
    Take("梅梅");
    ExpectFreeMap();
    EXPECT_TRUE(weeks.empty());
}

TEST_F(InfoSequenceTest, AWeekThatEndsWhileTheLastIsUntoldComesBehindIt) {
    MakeBonusDue(0);
    Enter();
    for (const int score : {52'600, 31'000}) {
        Net::AttractionTopResponse top;
        top.ScoreAttackWeeklyReward = std::make_shared<Net::ScoreAttackWeeklyReward>();
        top.ScoreAttackWeeklyReward->HighScore = score;
        Untold::Add(top);
        // Reading the news back from the save stands for a restart, so the second week meets a
        // first one that was kept and not told.
        Untold::Recall();  // the game was closed
    }
    UntoldNews& news = Data<UntoldNews>();  // as an earlier version has kept them
    // Share(0) yields a pointer to the element itself, so the next line can find it by its
    // address. Afterwards Week holds 52,600 and Weeks just 31,000.
    news.Week = news.Weeks.Share(0);
    news.Weeks.RemoveIf([&](const auto& week) { return &week == news.Week.get(); });
    Untold::Keep();
    // Loading this older form must put the single week in front of the list, as the order of the
    // texts below shows.
    Untold::Recall();
    for (const char* shown : {"金币 ×", "52,600", "31,000"}) Take(shown);
    ExpectFreeMap();
    EXPECT_TRUE(Data<UntoldNews>().Weeks.empty());
}

TEST_F(InfoSequenceTest, TheDaysBonusComesThoughTheGuideListWasClosedBehindAReward) {
    MakeBonusDue(0);
    Enter();
    Data<UntoldNews>().Weeks = {Net::ScoreAttackWeeklyReward()};
    const auto map = OutGameUI::ShownMap();
    // The click comes before the news is told, so the reward opens over the guide list. Closing
    // the list beneath it must neither take the reward away nor stop the bonus that follows.
    map->OnClickGuideList();  // before anything has been told
    ASSERT_TRUE(WaitsFor("上次的城堡挑战"));
    Frames(60);
    map->MapDialog()->CloseGuideList();
    Frames(60);
    EXPECT_TRUE(Says("上次的城堡挑战"));
    PressBack();
    Take("金币 ×");
    ExpectFreeMap();
}

TEST_F(InfoSequenceTest, EachNewFaceIsToldOnce) {
    PhotoStudioSaveData faces;
    // The faces reach the game by way of the save, as this object is not handed to it. The two of
    // 1001 are told in the order they were got; 777 belongs to no character and is passed over.
    faces.GetFace(1001, 2);
    faces.GetFace(1001, 4);
    faces.GetFace(777, 1);  // of nobody
    Enter();
    for (const Message face : {Message::MYPOMM_PHOTO_POMM_EXPRESSION_SAD, Message::MYPOMM_PHOTO_POMM_EXPRESSION_HAPPY})
        Take(TextOf(Message::MYPOMM_PHOTO_REMENBER_EXPRESSION, "梅梅", TextOf(face)));
    ExpectFreeMap();
    // The faces of 777 must be cleared as well, or they would be looked at again on every visit.
    for (const auto& pomm : GlobalDataManager::I()->photoStudioSaveData->pomms) EXPECT_TRUE(pomm.getFaces.empty());
}

// Two directions that are not of missions play, here 1 and 3, and 4 is left for another time.
// Those of missions, 2 and 5, do not count towards that limit and come last.
TEST_F(InfoSequenceTest, DirectionsPlayUpToTheLimitAndThenThoseOfMissions) {
    using enum Net::DirectionType;
    Announce(1, Guide, "/web/news");
    Announce(2, CompletedMission);
    Announce(3, Shop);
    Announce(4, Treasure);
    Announce(5, CompletedMission, "goto:somewhere");
    Enter();
    bool hasGone = false;
    UrlUtil::I().places["somewhere"] = {[&](const std::string&) { hasGone = true; }};

    ASSERT_TRUE(WaitsFor("知道啦"));
    const Ref<HighlightObject> highlight = Find<HighlightObject>();
    ASSERT_TRUE(highlight);
    // The highlight has no button of its own, so a tap on it cannot end the direction.
    EXPECT_FALSE(highlight->Object().FindComponent<Button>());
    Press("知道啦");
    ASSERT_TRUE(WaitsFor("关闭"));  // its page
    // The highlight is gone as soon as its page opens, but the direction does not count as watched
    // until that page is closed.
    EXPECT_FALSE(highlight || WasWatched(1));
    Press("关闭");

    // These are the buttons of directions 3, 2 and 5 in the order they play.
    for (const char* button : {"知道啦", "下一个", "去领取"}) {
        ASSERT_TRUE(WaitsFor(button));
        Press(button);
    }
    ExpectFreeMap();
    EXPECT_TRUE(hasGone);
    // A "goto:" address runs the registered place and opens no web view.
    EXPECT_FALSE(CommonUIManager::I()->IsOpenWebView());
    EXPECT_EQ((std::vector{WasWatched(1), WasWatched(2), WasWatched(3), WasWatched(4), WasWatched(5)}),
              (std::vector{true, true, true, false, true}));

    // Direction 4 is still unwatched, yet asking again during the same visit shows nothing.
    OutGameUI::ShownMap()->ShowInfo();  // has been through for this visit
    Frames(120);
    EXPECT_FALSE(Says("知道啦"));
}

TEST_F(InfoSequenceTest, WhatElseIsNewWaitsWhileAPageHasLedThePlayerToTheDraws) {
    Announce(1, Net::DirectionType::Shop, "/web/news/store");
    Announce(2, Net::DirectionType::Treasure);
    Enter();
    for (const char* button : {"知道啦", "去抽取", "太好了"}) {
        ASSERT_TRUE(WaitsFor(button));
        Press(button);
    }
    Frames(120);
    EXPECT_FALSE(Says("知道啦"));
    // The way back has to be there before back is pressed, because that press is what returns the
    // player to the map.
    const auto back = Ref<ButtonMarker>::From(CommonUIManager::I()->GetMarker(MarkerName::RenewalTreasureReturnButton));
    ASSERT_TRUE(back && back->CheckClickable());
    PressBack();
    EXPECT_TRUE(WaitsFor("知道啦"));
}

// Between its bundle, its request and its opening there are frames in which nothing is open.
TEST_F(InfoSequenceTest, WhatElseIsNewWaitsForTheWindowToWhichAPageHasLedThePlayer) {
    Announce(1, Net::DirectionType::Shop, "/web/news/store");
    Announce(2, Net::DirectionType::Treasure);
    Enter();
    for (const char* button : {"知道啦", "打开礼盒"}) {
        ASSERT_TRUE(WaitsFor(button));
        Press(button);
    }
    ASSERT_TRUE(WaitsFor("礼盒"));
    // Direction 2 must stay silent while the gift box is open, and come once it has been closed.
    Frames(120);
    EXPECT_FALSE(Says("知道啦"));
    PressBack();
    EXPECT_TRUE(WaitsFor("知道啦"));
}

TEST_F(InfoSequenceTest, WhatElseIsNewWaitsWhileAPageHasLedThePlayerToAGuideEvent) {
    MakeVeteran();
    Announce(1, Net::DirectionType::Shop, "/web/news/store");
    Announce(2, Net::DirectionType::Treasure);
    Enter();
    ASSERT_TRUE(WaitsFor("知道啦"));
    Press("知道啦");
    ASSERT_TRUE(WaitsFor("去抽取"));
    // The page is closed and the link followed by hand, which leads to a stage map within the same
    // scene. The map is shown all along, so its state has to tell that the player is elsewhere.
    Find<UIWebView>()->OnClickClose();
    UrlUtil::DoUrlAction("goto:event:20002");
    const auto isAt = [](MapState state) { return OutGameUI::ShownMap()->State() == state; };
    // Polls for up to 1000 frames until the stage map is reached. The 600 frames after it give the
    // second direction ample time to appear wrongly.
    for (int i = 0; i < 100 && !isAt(MapState::STAGE_TOP); ++i) Frames(10);
    Frames(600);
    ASSERT_TRUE(isAt(MapState::STAGE_TOP));
    EXPECT_FALSE(Says("知道啦"));
    PressBack();
    EXPECT_TRUE(WaitsFor("知道啦") && isAt(MapState::ATTRACTION_TOP));
}

TEST_F(InfoSequenceTest, ADirectionThatIsMissingStaysUnwatchedAndTheServersMessagesFollow) {
    Announce(1, Net::DirectionType::Guide, {}, "missing");
    Enter();
    // A reference to the cache's own pointer, so the checks below see when the game lets go of it.
    auto& messages = GlobalDataManager::I()->Data.AttractionTopOpenDialogCache;
    messages = std::make_shared<Net::ExternalServiceFriendCampaignComebackRewardInfo>();
    messages->DialogMessages = {"欢迎回来", "有礼物"};
    for (const char* text : {"欢迎回来", "有礼物"}) {
        ASSERT_TRUE(WaitsFor(text));
        // The cache must last until its final message is closed, and is released after that.
        EXPECT_TRUE(messages);
        Press("确定");
    }
    ExpectFreeMap();
    EXPECT_FALSE(messages || WasWatched(1));
    errors.clear();  // the address of the bundle
}

}

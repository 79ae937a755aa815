#include "Screenshot.h"
#include "core/text/MessageManager.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "events/EventWorld.h"
#include "events/drumbackground/RoundBgController.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/globalranking/rankings/UIEventGlobalRankingTopRankingDialog.h"
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectDialog.h"
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectNode.h"
#include "events/globalranking/top/EventGlobalRankingTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/team/EventDeckChara.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/shop/UserSupportItem.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/shop/age/AgeInputDialog.h"
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "outgame/stage/support/UISupportItemSelectWindow.h"
#include "standin/events/Calendar.h"
#include "standin/world/Player.h"
#include "tutorial/LocalTutorials.h"

using namespace Orbwell;

namespace {

// ---- What a play has changed

Shared<Net::FixedTermRankingEventRank> Tier(int id) {
    return std::make_shared<Net::FixedTermRankingEventRank>(Net::FixedTermRankingEventRank{.RankId = id});
}

// A tier of 0 leaves Rank null, which is how somebody without a tier is told apart. Scores go to
// pomms numbered from 1 in order, so {900, 600, 300} gives pomm 1 its 900 and pomm 3 its 300.
Shared<Net::UserFixedTermRankingEventStatus> Standing(std::string total, int tier, std::vector<int> scores) {
    const auto status = std::make_shared<Net::UserFixedTermRankingEventStatus>();
    status->FormattedTotalScore = std::move(total);
    if (tier > 0) status->Rank = Tier(tier);
    for (int i = 0; i < int(scores.size()); ++i)
        status->TopScoreCharas.Add(
            Net::UserFixedTermRankingEventChara{.CharaId = i + 1, .HighScore = scores[std::size_t(i)]});
    return status;
}

TEST(FixedTermRankingEventResultTest, TellsWhatIsNew) {
    struct Case {
        Shared<Net::UserFixedTermRankingEventStatus> before, now;
        bool isHighScore, isUpgrade;
    };
    // A smaller tier number is the better one, so going from 3 to 2 is an upgrade. Coming from no
    // tier, landing in 4, the last of the four, doesn't count, but landing in 3 does. With no
    // earlier status at all, even tier 4 is an upgrade.
    for (const Case& each : {Case{nullptr, Standing("500", 4, {}), true, true},
                             {Standing("500", 3, {}), Standing("500", 3, {}), false, false},
                             {Standing("500", 3, {}), Standing("900", 2, {}), true, true},
                             {Standing("500", 0, {}), Standing("900", 4, {}), true, false},
                             {Standing("500", 0, {}), Standing("900", 3, {}), true, true}}) {
        Net::FixedTermRankingEventResult result{.Ranks = {*Tier(1), *Tier(2), *Tier(3), *Tier(4)},
                                                .UserFixedTermRankingEventStatus = each.now,
                                                .BeforeUserFixedTermRankingEventStatus = each.before};
        EXPECT_EQ(result.IsUpdateHighScore(), each.isHighScore);
        EXPECT_EQ(result.IsUpgradeRank(), each.isUpgrade);
        // While scores are still being added up no upgrade may be told, whatever the tiers say, so
        // the same result is asked again with the flag set.
        result.IsAggregating = true;
        EXPECT_FALSE(result.IsUpgradeRank());
    }
}

TEST(FixedTermRankingEventResultTest, ANewPommPushesOutTheLastOne) {
    Net::FixedTermRankingEventResult result{.UserFixedTermRankingEventStatus = Standing("1,800", 4, {900, 600, 300})};
    // With nothing to compare with, the whole score counts as gain.
    EXPECT_EQ(result.GetUpScore(1, 1500), 1500);
    result.BeforeUserFixedTermRankingEventStatus = Standing("1,400", 4, {800, 600, 0});
    // Pomm 1 had 800 before, so 1500 brings 700.
    EXPECT_EQ(result.GetUpScore(1, 1500), 700);
    // Here the expected 400 is the growth of the total, from 1,400 to 1,800, and not the 300 of
    // the play itself.
    EXPECT_EQ(result.GetUpScore(3, 300), 400);
    result.BeforeUserFixedTermRankingEventStatus = Standing("1,400", 4, {800, 600});
    // Pomm 7 isn't in the earlier list, which holds two entries here, so nothing is pushed out and
    // its 300 counts in full.
    EXPECT_EQ(result.GetUpScore(7, 300), 300);
}

// ---- The top

class GlobalRankingTest : public EventWorld {
protected:
    bool Opens(const std::string& place) {
        if (!GoToEvent(place)) return false;
        // stoi stops at the colon, so "60001:second" gives the event id 60001, while GoToEvent
        // gets the whole text.
        EventGate::OpenEventList(std::stoi(place));
        return Within(60, [] {
            // The manager can still be null while the page loads. CanEscape then tells that the
            // player may leave, which the tests take as the sign that the page is ready.
            const auto top = EventGlobalRankingTopManagerCommon::I();
            return top && top->CanEscape();
        });
    }
    // Dereferences the manager without asking, so it may be used only while the page is up. The
    // reference leads to the live event, so a test that wants to compare with earlier values has
    // to copy them.
    static Net::FixedTermRankingEventTop& Event() { return EventGlobalRankingTopManagerCommon::I()->Event(); }
    void Click(const std::string& part) {
        EventGlobalRankingTopManagerCommon::I()->EventTopUiManager()->CurrentUiLayout()->OnClick(part);
    }
};

TEST_F(GlobalRankingTest, TheDrumShowsOneThingAtEachPlaceOfItsUpperHalf) {
    ASSERT_TRUE(Opens("60001:second"));
    const auto places = world.Root().FindComponents<RoundBgPlantingLocation>(Inactive::Include);
    ASSERT_EQ(places.size(), 80u);
    const auto shownBelow = [&](bool isUpper) {
        std::vector<int> counts;
        for (const auto& place : places) {
            const auto things = place->Object().Children();
            // The first child stands for its whole place: above a world height of 1 it belongs to
            // the upper half. A place without children would break this.
            if ((things[0]->Transform().WorldPosition().y > 1) == isUpper)
                counts.push_back(int(std::ranges::count_if(things, [](const auto& one) { return one->IsActive(); })));
        }
        return counts;
    };
    // Counted before frames pass, because the turning drum can carry places from one half into the
    // other.
    for (const int count : shownBelow(true)) EXPECT_EQ(count, 1);
    const float before = places[0]->Object().Transform().WorldPlacement().rotation.x;
    Frames(120);
    EXPECT_NE(places[0]->Object().Transform().WorldPlacement().rotation.x, before);
}

TEST_F(GlobalRankingTest, AnItemIsBoughtAndTakenAlong) {
    ThePlayer().UserSupportItems = {};
    Data().UserSupportItemData.Clear();
    ThePlayer().User->Gold = Data().GetUser()->Gold = 1000;
    ThePlayer().User->Coin = Data().GetUser()->Coin = 5000;
    ASSERT_TRUE(Opens("60001:second"));
    Click("SupportItem");
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemSelectDialog>(); }));
    const auto node = Any<UIEventGlobalRankingSupportItemSelectNode>();
    // With no items owned, tapping the node leads to the shop; after the purchase the same tap
    // takes the item along.
    node->OnClick();
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemShopDialog>(); }));
    Any<UIEventGlobalRankingSupportItemShopDialog>()->OnClickPlusButton();
    TakeScreenshot("globalranking/shop");
    Any<UIEventGlobalRankingSupportItemShopDialog>()->OnClickBuyButton();
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemShopConfirmDialog>(); }));
    Frames(20);
    TakeScreenshot("globalranking/confirm");
    Any<UIEventGlobalRankingSupportItemShopConfirmDialog>()->OnClickYes();
    ASSERT_TRUE(Answer("购买成功！"));
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemSelectDialog>(); }));
    EXPECT_EQ(Data().GetUser()->Coin, 4000);
    Frames(120);
    node->OnClick();
    Frames(30);
    TakeScreenshot("globalranking/taken");
    EXPECT_EQ(Data().UserSupportItemData.GetSelectItemIdes(), std::vector{21});
    PressBack();
    TakeScreenshot("globalranking/taken-along");
}

TEST_F(GlobalRankingTest, WhatIsChosenAmongSeveralItemsIsToldLikeAnOnlyOne) {
    constexpr int SEVERAL = 1;  // a category
    ASSERT_TRUE(Opens("60001:second"));
    Click("SupportItem");
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemSelectDialog>(); }));
    // The third node stands for a category with several items, so a tap opens a list to choose
    // from instead of picking at once.
    Any<UIEventGlobalRankingSupportItemSelectDialog>()
        ->Object()
        .FindComponents<UIEventGlobalRankingSupportItemSelectNode>()
        .at(2)
        ->OnClick();
    ASSERT_TRUE(Within(5, [this] { return IsUp<UISupportItemSelectWindow>(); }));
    const auto own = Data().UserSupportItemData.GetUserItemsByCategoryId(SEVERAL);
    ASSERT_FALSE(own.empty());
    Any<UISupportItemSelectWindow>()->OnClickSupportItem(own[0]);
    PressBack();
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemSelectDialog>(); }));
    Frames(30);
    TakeScreenshot("globalranking/chosen");
    EXPECT_TRUE(Says(Data().UserSupportItemData.GetSupportItem(own[0])->ValueDescription));
}

TEST_F(GlobalRankingTest, WhoeverIsShortOfDiamondsTellsHisAgeOnceAndBuysSome) {
    ThePlayer().UserSupportItems = {};
    Data().UserSupportItemData.Clear();
    ThePlayer().User->Gold = Data().GetUser()->Gold = 0;
    // Has to be registered before the page asks for its data. It prices the first item of the
    // category at index 1 at 5 Gold, and nodes.at(1) below is the node for it; with Gold at 0 the
    // purchase must fall short.
    StandIn::I().Also<Net::EventTopApi>([](auto&, Net::EventTopResponse& response) {
        auto& item = response.FixedTermRankingEvent->SupportItemCategories[1].SupportItems[0];
        item.PurchaseType = Net::PurchaseType::ByGold;
        item.Price = 5;
    });
    ASSERT_TRUE(Opens("60001:second"));
    Click("SupportItem");
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemSelectDialog>(); }));
    const auto nodes = Any<UIEventGlobalRankingSupportItemSelectDialog>()
                           ->Object()
                           .FindComponents<UIEventGlobalRankingSupportItemSelectNode>();
    nodes.at(1)->OnClick();
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemShopDialog>(); }));
    const auto shop = Any<UIEventGlobalRankingSupportItemShopDialog>();
    shop->OnClickBuyButton();
    ASSERT_TRUE(Answer(TextOf(Message::TREASURE_USE_GLOD_NOT_ENOUGH), Dialog::Result::Yes));
    ASSERT_TRUE(Within(5, [this] { return IsUp<AgeInputDialog>(); }));
    TakeScreenshot("globalranking/birth-date");
    Type<AgeInputDialog>({"1999", "5"});
    Press("确定");
    ASSERT_TRUE(Answer("1999年", Dialog::Result::Yes));
    // The first round finds the charge dialog behind the age question. The second finds it
    // straight after the tap that ends the first round, which shows that the age isn't asked
    // again.
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(Within(5, [this] { return IsUp<GoldChargeDialog>(); }));
        Frames(60);
        TakeScreenshot("globalranking/diamonds");
        Any<GoldChargeDialog>()->OnClickClose();
        Frames(90);
        shop->OnClickChrageButton();
    }
}

TEST_F(GlobalRankingTest, WhoeverKeepsHisAgeToHimselfIsBackAtTheItems) {
    ASSERT_TRUE(Opens("60001:second"));
    Click("SupportItem");
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingSupportItemSelectDialog>(); }));
    const auto items = Any<UIEventGlobalRankingSupportItemSelectDialog>();
    items->OnClickChrageButton();
    ASSERT_TRUE(Within(5, [this] { return IsUp<AgeInputDialog>(); }));
    PressBack();
    ASSERT_TRUE(Answer(TextOf(Message::CHARGE_AGE_CHECK_NEED)));
    ASSERT_TRUE(Within(5, [&] { return items->IsOpened(); }));
}

TEST_F(GlobalRankingTest, ARefusedAnswerLeavesTheNextTapToAskAgain) {
    ASSERT_TRUE(Opens("60001:second"));
    // An entry refuses one request and is then used up, so the second tap gets a real answer.
    refusals["/api/event/top-ranking"] = {.message = "not now"};
    Click("ScoreRanking");
    ASSERT_TRUE(Answer("not now"));
    Frames(60);
    EXPECT_FALSE(Any<UIEventGlobalRankingTopRankingDialog>());
    Click("ScoreRanking");
    EXPECT_TRUE(Within(5, [this] { return IsUp<UIEventGlobalRankingTopRankingDialog>(); }));
}

TEST_F(GlobalRankingTest, WhoHasntPlayedHasNeitherScoreNorPlace) {
    StandIn::I().Also<Net::EventTopApi>([](auto&, Net::EventTopResponse& response) {
        response.FixedTermRankingEvent->UserFixedTermRankingEventStatus =
            std::make_shared<Net::UserFixedTermRankingEventStatus>();
    });
    ASSERT_TRUE(Opens("60001:second"));
    EXPECT_TRUE(Within(5, [this] { return Says("---") && Says("未参加"); }));
}

// Those of the first visit, and a page. What is about tiers waits for the next one.
TEST_F(GlobalRankingTest, LessonsComeWhenTheyAreDue) {
    // Six neighbouring bits, 18 to 23. In the second domain these alone are cleared and the others
    // keep their state, while the first domain is wiped whole.
    constexpr int RACE_LESSONS = 0x3f << 18;  // among others
    const std::string_view race = LocalTutorials::DOMAINS[1], second = LocalTutorials::DOMAINS[3];
    LocalTutorials::SetBitsOf(race, 0);
    LocalTutorials::SetBitsOf(second, LocalTutorials::BitsOf(second) & ~RACE_LESSONS);
    // Opens can't serve here, because it waits for CanEscape before a lesson could be pressed
    // away. A lesson is awaited before its button is pressed, and so the lists also fix the order.
    const auto visit = [this](const char* place, std::initializer_list<const char*> lessons) {
        EXPECT_TRUE(GoToEvent(place));
        EventGate::OpenEventList(60001);
        for (const char* lesson : lessons) {
            EXPECT_TRUE(WaitsFor(lesson)) << lesson;
            Press("知道了");
        }
    };
    const auto isFree = [] { return EventGlobalRankingTopManagerCommon::I()->CanEscape(); };
    visit("60001", {"欢迎来到噗噗大赛车", "和队长一起出场的噗噗", "可以带上辅助道具"});
    ASSERT_TRUE(WaitsFor("每只噗噗都会记住"));
    Press("关闭");
    ASSERT_TRUE(Within(5, isFree));
    PressBack();
    ASSERT_TRUE(ComesToMap());
    visit("60001:second", {"级别越高", "点这里的徽章", "换一个噗噗队长来玩"});
    EXPECT_TRUE(Within(5, isFree));
}

// Whose deck was refused plays with that of the old leader no more than with none.
TEST_F(GlobalRankingTest, ANewLeaderNeedsADeckOfHisOwn) {
    ASSERT_TRUE(Opens("60001:second"));
    const int old = All().User().CharaId, next = old == 1002 ? 1001 : 1002;
    refusals["/api/event/lot-deck-charas"] = {.message = "no deck"};
    All().User().CharaId = next;
    EventGlobalRankingTopManagerCommon::I()->OnUpdateCharacter();
    ASSERT_TRUE(Answer("no deck"));
    EXPECT_TRUE(Event().HasDeckOf(old));
    // The earlier refusal is used up, so the start needs its own. Without a deck for the new
    // leader it has to ask again, fail, and stay at the top. The third attempt meets no refusal.
    refusals["/api/event/lot-deck-charas"] = {.message = "no deck"};
    Click("StartGame");
    ASSERT_TRUE(Answer("no deck"));
    Frames(60);
    EXPECT_TRUE(SceneManager::I()->IsSceneLoaded(SceneType::EventTop));
    Click("StartGame");
    EXPECT_TRUE(Within(5, [&] { return Event().HasDeckOf(next); }));
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(GlobalRankingTest, ADeckKeepsItsPommsWhileTheyGrow) {
    ASSERT_TRUE(Opens("60001:second"));
    const Net::EventDeckChara leader = Event().EventDeckCharas[0], second = Event().EventDeckCharas[1];
    StandIn::I().Also<Net::EventLotDeckCharasApi>(
        [](auto&, Net::EventLotDeckCharasResponse& response) { response.EventDeckCharas[1].CharaId = 7; });
    for (const int id : {leader.CharaId, second.CharaId}) Data().UserChara.Save(ThePlayer().GivePomm(id)->UserChara);
    EXPECT_TRUE(Within(5, [&] { return Event().EventDeckCharas[0].Score > leader.Score; }));
    EXPECT_EQ(Event().EventDeckCharas[1].CharaId, second.CharaId);
    EXPECT_EQ(Event().EventDeckCharas[1].Score, ThePlayer().Owned(second.CharaId)->Score);

    const int supported = Event().EventDeckCharas[0].Score;
    ThePlayer().SupportCharaIds = nullptr;
    Data().SupportList = {};
    OutGameUI::I()->Footer()->onCloseMyChara();
    EXPECT_TRUE(Within(5, [&] { return Event().EventDeckCharas[0].Score < supported; }));
}

TEST_F(GlobalRankingTest, WithoutADeckTheStartDrawsOne) {
    StandIn::I().Also<Net::EventTopApi>([](auto&, Net::EventTopResponse& response) {
        if (response.FixedTermRankingEvent) response.FixedTermRankingEvent->EventDeckCharas = {};
    });
    ASSERT_TRUE(Opens("60001"));
    // The page still opens with no deck and logs this error; the start then draws the deck itself.
    EXPECT_EQ(TakeError(), "[GlobalRanking -> SubPommListParts] Can't get sub pomm data!");
    Click("StartGame");
    EXPECT_TRUE(Within(5, [] { return Event().HasDeckOf(All().User().CharaId); }));
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(GlobalRankingTest, TheResultComesOnceEachTimeAndNobodyWaitsForIt) {
    ASSERT_TRUE(Opens("60001:counting"));
    PressBack();
    ASSERT_TRUE(ComesToMap());
    ASSERT_TRUE(GoToEvent("60001:published"));
    EventGate::OpenEventList(60001);
    ASSERT_TRUE(WaitsFor("比赛结果"));
    // The long wait shows that the result stays until it is pressed away and doesn't close by
    // itself.
    Frames(500);
    Press("知道了");
    EXPECT_TRUE(Within(5, [] { return EventGlobalRankingTopManagerCommon::I()->CanEscape(); }));
    PressBack();
    ASSERT_TRUE(ComesToMap());
    // Opens presses nothing and needs CanEscape, so it succeeds only if the result doesn't come a
    // second time.
    EXPECT_TRUE(Opens("60001:published"));
    PressBack();
    ASSERT_TRUE(ComesToMap());
    ASSERT_TRUE(Opens("60001"));  // weeks later
    PressBack();
    ASSERT_TRUE(ComesToMap());
    // After a visit to the running event the result is due again: having shown it once isn't
    // remembered for good.
    ASSERT_TRUE(GoToEvent("60001:published"));
    EventGate::OpenEventList(60001);
    EXPECT_TRUE(WaitsFor("比赛结果"));
}

}

#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "data/cache/UserCharaData.h"
#include "events/EventWorld.h"
#include "events/dailyranking/battle/EnemyProgress.h"
#include "events/dailyranking/dialogs/UIEventRankingRecordDialog.h"
#include "events/dailyranking/entry/UIEventEntryWindow.h"
#include "events/dailyranking/top/EventRankingStage.h"
#include "events/dailyranking/top/UIEventRankingTop.h"
#include "events/dailyranking/top/UIEventRankingTopDeckChara.h"
#include "events/framework/kit/EventRankMark.h"
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/profile/UIUserProfileDialog.h"
#include "standin/events/Calendar.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

using namespace Orbwell;

namespace {

constexpr int RANKING = 30001, BATTLES = 30002, CRAFTS = 30003;

// ---- Numbers

TEST(DailyRankingEventTopTest, TheNextRewardIsTheLowestOneAboveThePlayersPoints) {
    Net::DailyRankingEventTop top;
    top.RankingPointRewards = {{.RequireBorder = 300}, {.RequireBorder = 200}, {.RequireBorder = 100}};
    // A reward counts as reached at its exact border: 199 points lack 1 to the 200, but 200 points
    // already look on to the 300 and lack 100. From 300 on nothing is left and the answer is 0.
    // The rewards are listed from the highest down, so the first one in the list is not the
    // answer.
    for (const auto& [points, missing] : {std::pair(0, 100), {150, 50}, {199, 1}, {200, 100}, {300, 0}, {999, 0}}) {
        // The sum is spread over two days and two fields, points - 5 and 5, so leaving out a day
        // or the additional points gives a wrong result.
        top.Records = {{.DailyEventId = 7, .Day = 1, .RankingPoint = points - 5},
                       {.Day = 2, .AdditionalRankingPoint = 5}};
        EXPECT_EQ(top.GetNextRewardRequirePoint(), missing) << points;
    }
    // Today is the day of the record with the same DailyEventId as the top. As long as the top has
    // none the answer is -1, even though the second record has none either.
    EXPECT_EQ(top.GetToday(), -1);
    top.DailyEventId = 7;
    EXPECT_EQ(top.GetToday(), 1);
}

TEST(DailyRankingRewardTest, FillsRowsOfThree) {
    Net::DailyRankingReward reward;
    // Each pass checks before it adds, so these are the rows for 0 to 4 items: three fill one row
    // and the fourth opens the second. After the loop there are five, which leaves two in row 1.
    for (const int rows : {0, 1, 1, 1, 2}) {
        EXPECT_EQ(reward.GetRowCount(3), rows);
        reward.Items.Add(Net::Item());
    }
    EXPECT_EQ(reward.GetItemRow(1, 3).size(), 2u);
}

TEST(EnemyProgressTest, ACraftGrowsByWhatAnEnemyLoses) {
    Net::DailyRankingEventEnemy enemy{.Level = 25, .PrevHp = 900, .CurrentHp = 600, .MaxHp = 1000};
    EXPECT_EQ(std::tuple(EnemyProgress(enemy).level, EnemyProgress(enemy).now), std::tuple(25, 600));
    enemy.IsStacked = true;
    const EnemyProgress craft(enemy);
    // A stacked enemy is counted by what it has lost: 1000 - 900 is 100 before and 1000 - 600 is
    // 400 now, a share of 0.4. The level changes as well, from 25 to 2.
    EXPECT_EQ(std::tuple(craft.level, craft.before, craft.now, craft.ShareOf(craft.now)),
              std::tuple(2, 100, 400, 0.4f));
    enemy.MaxHp = 0;
    // Without any hit points the share is 0, not a division by zero.
    EXPECT_EQ(EnemyProgress(enemy).ShareOf(5), 0);
}

using EventRankMarkTest = TestWorld;

TEST_F(EventRankMarkTest, HasNothingToSayWithoutARank) {
    EventRankMark& mark = Instantiate<EventRankMark>(scene);
    // Hidden labels are included, so the text can be read even if the mark switches its label off.
    const auto said = [&] { return mark.Object().FindComponents<Label>(Inactive::Include).front()->text; };
    mark.Show(12, "12th");
    EXPECT_EQ(said(), "12th");
    // Rank 0 means no rank, so the text that comes with it is dropped. Say writes its words
    // without asking for a rank.
    mark.Show(0, "0th");
    EXPECT_EQ(said(), "");
    mark.Say("still counting");
    EXPECT_EQ(said(), "still counting");
}

// ---- The event

class DailyRankingTest : public EventWorld {
protected:
    bool Sees(const std::string& text) {
        return Within(40, [&] { return Says(text); });
    }
    bool OpensTop() {
        EventGate::OpenEventList(RANKING);
        // The window comes first in the condition, as Deck reaches for the stage without a check.
        // Five pommes make a full deck, and they may arrive later than the window.
        return Within(40, [this] { return IsUp<UIEventRankingTop>() && Deck().size() == 5; });
    }
    Zelkor::Net::List<int> Deck() { return Any<EventRankingStage>()->DeckCharaIds(); }
    // As if he had played on the first days of the event.
    static void LetDaysPass(int days, bool areTold) {
        EventProgress& player = FindEvent(RANKING).player;
        for (int i = 0; i < days; ++i)
            player.Days.Add(EventDay{.Phase = i, .Plays = 2, .Score = 130000, .Points = 20, .IsTold = areTold});
        player.Phase = days;
    }
};

TEST_F(DailyRankingTest, WhoIsRefusedCanTryAgainOrIsLedBack) {
    EventGate::OpenEventList(RANKING);
    ASSERT_TRUE(Sees("报名后会和其他玩家"));
    Frames(200);
    refusals["/api/event/join-group"] = {.message = "not now"};
    Press("报名");
    ASSERT_TRUE(Answer("not now"));
    // The day moves on while he is still at the entry, so the second try meets a day that is over
    // and leads back to the map.
    FindEvent(RANKING).player.Phase = 1;
    Press("报名");
    ASSERT_TRUE(Answer("今天的排名赛已经结束了"));
    EXPECT_TRUE(ComesToMap());
}

TEST_F(DailyRankingTest, WhoIsSentAwayFromHisGroupDoesNotComeToTheTop) {
    EventGate::OpenEventList(RANKING);
    ASSERT_TRUE(Sees("报名后会和其他玩家"));
    Frames(200);
    Press("报名");
    ASSERT_TRUE(Sees("正在集合小组"));
    // Set only when the gathering is on the screen: the first join has gone through by then, and a
    // later call to the same address is the one turned down.
    refusals["/api/event/join-group"] = {.type = Net::ExceptionType::Custom, .message = "closed", .code = 203};
    ASSERT_TRUE(Sees("closed"));
    // Time in which the scene could wrongly go on behind the notice. The count of 0 at the end
    // shows that it never asked for the top.
    Frames(300);
    ASSERT_TRUE(Answer("closed"));
    EXPECT_TRUE(ComesToMap());
    EXPECT_EQ(Asked("/api/event/top"), 0);
}

TEST_F(DailyRankingTest, ANoticeInPlaceOfTheDayLeadsToTheTitle) {
    // The game may have called this address before, so a new start shows only as a growing count.
    const int starts = Asked("/api/game/provision");
    refusals["/api/event/daily-ranking-info"] = {.message = "closed"};
    EventGate::OpenEventList(RANKING);
    ASSERT_TRUE(Answer("closed"));
    EXPECT_TRUE(Within(30, [&] { return Asked("/api/game/provision") > starts; }));
}

TEST_F(DailyRankingTest, AfterARefusedStartThePommsGoOnMoving) {
    // With a day on record he has already joined, and the event opens at the top instead of the
    // entry.
    FindEvent(RANKING).player.Days.Add(EventDay{});
    ASSERT_TRUE(OpensTop());
    Frames(300);
    refusals["/api/event/prepare"] = {.message = "not now"};
    Any<UIEventRankingTop>()->OnClickStart();
    ASSERT_TRUE(Sees("not now"));
    // The stage stands still from the start key on, and it may move again only when the refusal
    // has been answered.
    EXPECT_FALSE(Any<EventRankingStage>()->IsPlayingTopAnimation());
    ASSERT_TRUE(Answer("not now"));
    EXPECT_TRUE(Any<EventRankingStage>()->IsPlayingTopAnimation());
}

TEST_F(DailyRankingTest, TheDeckOfADayStaysUntilOneOfItsPommsHasGrown) {
    LetDaysPass(0, false);
    FindEvent(RANKING).player.Days.Add(EventDay{});
    const std::string lot = "/api/event/lot-deck-charas";
    refusals[lot] = {.message = "no deck"};
    EventGate::OpenEventList(RANKING);
    ASSERT_TRUE(Answer("no deck"));
    ASSERT_TRUE(Within(20, [this] { return IsUp<UIEventRankingTop>(); }));
    // The top came up without a deck after the refusal, so the start key has to draw one first.
    // That is the second call, from which the counts below go on.
    Any<UIEventRankingTop>()->OnClickStart();
    ASSERT_TRUE(Within(20, [this] { return Deck().size() == 5; }));
    EXPECT_EQ(Deck()[0], All().User().CharaId);
    Frames(200);

    // The number is the total of calls expected after coming back. An unchanged pomm keeps the
    // deck and the count at 2; one level more makes a new draw, the third.
    for (const int draws : {2, 3}) {
        PressBack();
        ASSERT_TRUE(ComesToMap());
        if (draws == 3) ++Data().UserChara.Get(All().User().CharaId)->Level;
        ASSERT_TRUE(OpensTop());
        EXPECT_EQ(Asked(lot), draws);
        Frames(200);
    }
    Data().UserChara.Save(ThePlayer().GivePomm(All().User().CharaId)->UserChara);  // while he looks on
    EXPECT_TRUE(Within(5, [&] { return Asked(lot) == 4 && Deck().size() == 5; }));
    const int other = Data().UserChara.GetAllUserCharaIds().back();
    refusals[lot] = {.message = "no deck"};
    OutGameUI::I()->Footer()->ChangeMyChara(other);
    ASSERT_TRUE(Answer("no deck"));
    // A refused draw keeps the five who are there. The start key then tries again, and the new
    // partner must stand first.
    EXPECT_EQ(Deck().size(), 5u);
    Any<UIEventRankingTop>()->OnClickStart();
    EXPECT_TRUE(Within(20, [&] { return Deck().size() == 5 && Deck()[0] == other; }));
}

TEST_F(DailyRankingTest, ARivalIsAskedToBeAFriendOnce) {
    constexpr int RIVAL = 30020;
    const std::string name = Roster::I().Find(RIVAL)->Who->Name;
    FindEvent(RANKING).player.Days.Add(EventDay{.Score = 25000});
    ASSERT_TRUE(OpensTop());
    Frames(300);
    Press(name);
    ASSERT_TRUE(Within(10, [this] { return IsUp<UIUserProfileDialog>(); }));
    Frames(60);
    TakeScreenshot("events/dailyranking-rival");
    Press(TextOf(Message::BTN_APPLY));
    ASSERT_TRUE(WaitsFor(TextOf(Message::FRIEND_APPLYING_SEND_CONFIRMATION, name)));
    TakeScreenshot("events/dailyranking-asked");
    Confirm();
    EXPECT_EQ(Roster::I().Find(RIVAL)->Relation, Relation::WeAsk);
    EXPECT_TRUE(IsUp<UIEventRankingTop>());

    Roster::I().Find(RIVAL)->Befriend();
    PressBack();
    ASSERT_TRUE(ComesToMap() && OpensTop());
    Frames(300);
    Press(name);
    ASSERT_TRUE(Within(10, [this] { return IsUp<UIUserProfileDialog>(); }));
    EXPECT_FALSE(Says(TextOf(Message::BTN_APPLY)));
}

TEST_F(DailyRankingTest, WhatADayHasBroughtIsToldOnTheMapAndOnlyOnce) {
    LetDaysPass(1, false);
    ASSERT_TRUE(Arrive(0));
    ASSERT_TRUE(Sees("第1天的战绩"));
    Frames(260);
    TakeScreenshot("events/dailyranking-on-the-map");
    for (const char* condition : {"第2～3名", "80,000分", "超过教练"}) EXPECT_TRUE(Says(condition)) << condition;
    // Presses at each poll until the dialog is gone, so early and repeated taps must neither block
    // it nor bring it back.
    EXPECT_TRUE(Within(3, [this] {  // however impatient he is
        if (const auto reward = Any<UIEventResultRewardDialog>()) reward->OnClickOk();
        return !Any<UIEventResultRewardDialog>();
    }));
    Frames(200);
    ASSERT_TRUE(Arrive(0));
    // Long enough for the result to come up again if it had not been marked as told.
    Frames(300);
    EXPECT_FALSE(Says("第1天的战绩"));
}

TEST_F(DailyRankingTest, TheBestOfDaysCanBeShared) {
    EventProgress& player = FindEvent(BATTLES).player;
    player.Days.Add(EventDay{.Plays = 2, .Score = 300000, .Points = 20, .Clears = 3});
    player.Phase = 1;
    ASSERT_TRUE(Arrive(0));
    ASSERT_TRUE(Sees("第1天的战绩"));
    Frames(300);
    TakeScreenshot("events/dailyranking-best");
    Press("分享");
    ASSERT_TRUE(Answer(TextOf(Message::EXTERNAL_SERVICE_SHARE_SUCCEEDED)));
    // Exactly one post may go out, and the dialog closes by itself after it.
    EXPECT_EQ(Asked("/api/external-service-timeline/kolo-timeline"), 1);
    EXPECT_TRUE(Within(5, [this] { return !Any<UIEventResultRewardDialog>(); }));
}

TEST_F(DailyRankingTest, AfterTheLastCraftAPommWearsOne) {
    FindEvent(CRAFTS).player.Days.Add(EventDay{.Clears = 3});
    EventGate::OpenEventList(CRAFTS);
    ASSERT_TRUE(Within(40, [this] { return IsUp<UIEventRankingTop>() && Says("目标全部达成"); }));
    const auto worn = [this] {
        const auto pomm = Any<EventRankingStage>()->DeckCharas().back()->CharaObject();
        // The pomm may still be loading, in which case both lookups give null and the poll goes
        // on. Either of the two crafts will do.
        const auto joint = pomm ? FindRecursively(pomm, "Spine1Top") : nullptr;
        return joint && (joint->Find("dailyranking_cake_worn") || joint->Find("dailyranking_burger_worn"));
    };
    EXPECT_TRUE(Within(20, worn));
    Frames(120);
    TakeScreenshot("events/dailyranking-crafts");
    Press("奖励");
    Press("挑战成果");
    TakeScreenshot("events/dailyranking-crafts-rewards");
}

TEST_F(DailyRankingTest, AfterTheEventItsRecordsAreLeftAndLeadBack) {
    LetDaysPass(3, true);
    EventGate::OpenEventList(RANKING);
    ASSERT_TRUE(Sees("获得的奖杯点数"));
    Frames(400);
    EXPECT_FALSE(Says("排名赛结束了"));  // it would show around it
    TakeScreenshot("events/dailyranking-overall");
    PressBack();
    Frames(100);
    TakeScreenshot("events/dailyranking-ended");
    EXPECT_TRUE(Says("排名赛结束了"));
    // The event is over, so the top shows its end without asking for a group ranking. The first
    // back closed the records, and the next one leads to the map.
    EXPECT_EQ(Asked("/api/event/group-ranking"), 0);
    PressBack();
    EXPECT_TRUE(ComesToMap());
}

}

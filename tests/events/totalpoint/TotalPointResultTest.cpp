#include <set>
#include "core/text/MessageManager.h"
#include "engine/template/Templates.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventTotalPointResult.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/TeamBonus.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/StageClearMission.h"
#include "result/ResultWorld.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

// ---- The way of the points

using Kind = Net::TotalPointEventRewardType;

// The gain is worked out from the two totals. Rewards keep the order in which they are given, and
// the tests list them by rising points.
Net::TotalPointEventResult ResultOn(const std::vector<std::pair<int, Kind>>& way, int before, int after) {
    Net::TotalPointEventResult result{.Point = after, .PreviousPoint = before, .AcquirePoint = after - before};
    for (const auto& [point, kind] : way) result.Rewards.Add({.RewardType = kind, .Point = point});
    return result;
}

TEST(TotalPointEventResultTest, AMissionRightAtThePointsIsAheadOnlyForWhoAsksForIt) {
    const auto result = ResultOn({{100, Kind::Point}, {300, Kind::Challenge}, {600, Kind::Point}}, 350, 350);
    // Rewards lie at 100, 300 and 600, and the one at 300 is a mission. With exactly 300 points
    // the next row is 2, but 1 for who asks for missions too. An ordinary reward at exactly 100 is
    // passed either way. Behind the last reward the next point stays 600 and the row is 3, one
    // past the end.
    for (const auto& [points, before, next, row, rowOrMission] : {std::tuple(50, 0, 100, 0, 0),
                                                                  {100, 100, 300, 1, 1},
                                                                  {299, 100, 300, 1, 1},
                                                                  {300, 300, 600, 2, 1},
                                                                  {650, 600, 600, 3, 3}}) {
        EXPECT_EQ(result.GetPrevPoint(points), before) << points;
        EXPECT_EQ(result.GetNextPoint(points), next) << points;
        EXPECT_EQ(result.GetRewardIndex(points, false), row) << points;
        EXPECT_EQ(result.GetRewardIndex(points, true), rowOrMission) << points;
    }
    // With 350 points before the play the gauge starts at 300 and is filled by 50. Its end is a
    // width, 600 - 300 = 300, and not a total.
    EXPECT_EQ(std::tuple(result.PrevGaugeStartPoint(), result.PrevGuagePoint(), result.PrevGaugeEndPoint()),
              std::tuple(300, 50, 300));
}

TEST(TotalPointEventResultTest, TheRewardThatWasNextIsCountedBackFromTheFirstOneThatIsMissing) {
    // In "110" the first missing reward is at 2; with one won in this play the next one before it
    // was 2 - 1 = 1, with two won it was 0. When none is missing, as in "111", the answer is 0.
    for (const auto& [acquired, won, next] :
         {std::tuple("110", 1, 1), {"110", 2, 0}, {"111", 1, 0}, {"100", 0, 1}, {"000", 0, 0}}) {
        Net::TotalPointEventResult result;
        for (const char flag : std::string_view(acquired)) result.Rewards.Add({.IsAcquired = flag == '1'});
        // Only the number of rewards won matters here, so they stay blank.
        for (int i = 0; i < won; ++i) result.ResultRewards.Add(Net::ResultTotalPointEventReward());
        EXPECT_EQ(result.GetPrevNextRewardIndex(), next) << acquired << won;
    }
}

// Writes each piece as row:from-to/width, then "!" if the reward is reached and "+" with the
// points still to go. From and to are counted from the reward before, not from zero.
std::string Walked(const Net::TotalPointEventResult& result) {
    std::string told;
    for (const PointWalk& way : WalkPoints(result))
        told +=
            fmt::format("{}:{}-{}/{}{}+{} ", way.row, way.from, way.to, way.width, way.isReached ? "!" : "", way.rest);
    return told;
}

TEST(PointWalkTest, PointsGoFromRewardToRewardAndEndBehindTheLast) {
    const std::vector<std::pair<int, Kind>> way{
        {100, Kind::Point}, {300, Kind::Point}, {300, Kind::Challenge}, {600, Kind::Point}};
    // From 40 to 350 the points first fill 40 to 100 and have 250 left, then the 200 up to 300
    // with 50 left, then 50 of the 300 up to 600. Row 2 lies at the same 300 as row 1 and gets no
    // piece of its own. No gain still gives one piece, but who starts at the last reward gets
    // none.
    for (const auto& [before, after, told] : {std::tuple(40, 90, "0:40-90/100+0 "),
                                              {40, 350, "0:40-100/100!+250 1:0-200/200!+50 3:0-50/300+0 "},
                                              {100, 300, "1:0-200/200!+0 "},
                                              {50, 50, "0:50-50/100+0 "},
                                              {550, 700, "3:250-300/300!+100 "},
                                              {600, 700, ""}})
        EXPECT_EQ(Walked(ResultOn(way, before, after)), told);
}

// ---- What the player sees after a play

class TotalPointResultTest : public ResultWorld {
protected:
    // As if he had come from the event's top.
    void Enter(const std::string& place) {
        // The place is captured by value, as the function is handed on and must not depend on the
        // caller's text.
        Begin([=, this] {
            EXPECT_TRUE(GoToEvent(place));
            // Reading the number stops at the colon, so "10008:road" finds event 10008. Play and
            // Show use this event, so Enter has to come before them.
            event = FindEvent(std::stoi(place)).plan.Event;
            MessageManager::I()->LoadSubMessage(MessageManager::SubMessageType::Event, 1, event->Id, {});
            Net::EventPrepareApi api;
            api.Param.EventId = event->Id;
            api.Param.CharaId = Player().CharaId;
            const auto answer = AskStandIn(api);
            const auto param = std::make_shared<InGameParam>();
            param->SetStage(answer);
            param->eventParam = std::make_shared<InGameEventParam>();
            param->eventParam->SetParam(answer, event);
            // The parameters are ready by now, so the reply is given as soon as it is asked for.
            return Engine::Ask<Shared<InGameParam>>([=](auto reply) { reply(param); });
        });
    }

    Shared<Net::AttractionResult> Play(int score) {
        Net::EventFinishApi api;
        api.Param.EventId = event->Id;
        // The same number serves as score and as mission value, so a test sets both at once.
        api.Param.Score = api.Param.MissionValue = score;
        // The log is the same for each play, so two plays bring a mission twice what one does.
        api.Param.PlayLog = Record<Net::PuzzlePlayLog>({.SkillCount = 2, .BubbleItemInvokes = "7:2,1001:6,3:4"});
        return AskStandIn(api).AttractionResult;
    }

    // The usual way from a score to the screen. A test that wants to change the answer first calls
    // Play and Show itself.
    void Finish(int score) {
        finish.Result = Play(score);
        finish.Result->BaseScore = score;
        Show();
    }

    // The result has to be in place before this, from Finish or from the test.
    void Show() {
        finish.InGameType = Net::InGameType::TotalPointEvent;
        finish.eventData = event;
        End();
    }

    // Takes a picture even when the text has not come, so that a failure can be looked at.
    bool Shows(const std::string& text) {
        const bool comes = WaitsFor(text);
        Look();
        return comes;
    }
    void Look() {
        Frames(8);
        // The fixture is made anew for each test, so the pictures of each are numbered from 1
        // under its name.
        const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
        TakeScreenshot(fmt::format("totalpoint/{}-{}", test, ++pictures));
    }
    // Presses the button whether or not the offer was right, and leaves it to the caller to judge
    // the answer.
    bool Takes(const std::string& text) {
        const bool isOffered = Offers("收下") && Says(text);
        Look();
        Press("收下");
        return isOffered;
    }
    bool Confirms() {
        const bool isOffered = Offers("确定");
        Look();
        Press("确定");
        return isOffered;
    }

    // Looks just once and wants the whole text of a label, also of one that is inactive. For a
    // text that is still to come, wrap it in Comes.
    bool Has(const std::string& text) {
        return std::ranges::any_of(world.Root().FindComponents<Label>(Inactive::Include),
                                   [&](const Ref<Label>& label) { return label->text == text; });
    }

    Shared<Net::GameEvent> event;
    int pictures = 0;
};

TEST_F(TotalPointResultTest, TheRoadLeadsOverRewardsToWhereThePointsEnd) {
    Enter("10008");
    Finish(90000);
    ASSERT_TRUE(Shows("得分加成"));
    // The gain is taken from the answer itself, so the check holds whatever bonus went into it.
    EXPECT_TRUE(Has(fmt::format("+{}pt", finish.Result->EventResult->TotalPointEventResult->AcquirePoint)));
    EXPECT_TRUE(Takes("金币 ×500"));
    EXPECT_TRUE(Takes("门票 ×1"));
    // The first number stands in a colour tag of its own, so the closing tag is part of the text
    // to look for: 10 of 120 on the way to the next reward.
    EXPECT_TRUE(Offers("确定") && Says("10</color>/120"));
    EXPECT_TRUE(Confirms());
    EXPECT_TRUE(Shows("收集到的道具"));
    EXPECT_TRUE(Confirms());
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, AMissionStopsThePointsUntilItIsCleared) {
    Enter("10008:road");
    Finish(90000);
    EXPECT_TRUE(Takes("金币 ×1,500"));
    EXPECT_TRUE(Shows("完成它才能继续前进"));
    // The points stop at the mission, however much the play would have brought.
    EXPECT_EQ(FindEvent(event->Id).player.Points, 260);
}

TEST_F(TotalPointResultTest, AMissionCountsWhatThePlayHasDoneForIt) {
    Enter("10008:mission");
    Finish(90000);
    EXPECT_TRUE(Shows("点亮第1盏路灯"));
    EXPECT_TRUE(Offers("确定") && Says("18</color>/30"));
}

TEST_F(TotalPointResultTest, AClearedMissionLightsItsLantern) {
    Enter("10008:mission");
    // One play brings 18 of 30, as the test before shows, so this unseen one is needed for the
    // next to clear the mission. Together they would make 36, but the screen stops at 30.
    Play(90000);
    Finish(90000);
    EXPECT_TRUE(Shows("30</color>/30"));
    Frames(45);
    Look();
    // The text ends in a no-break space; an ordinary blank would not match.
    EXPECT_TRUE(Takes("钻石x\u00A0"));
    // One more than the 260 at which the points wait for the mission.
    EXPECT_EQ(FindEvent(event->Id).player.Points, 261);
}

TEST_F(TotalPointResultTest, AVillainHoldsOutAndThePlayerSeesHowNearHisPrisonersAre) {
    Enter("10009:fight");
    Finish(30000);
    const auto& villain = *finish.Result->EventResult->TotalPointEventResult->EventChallenge;
    // The damage comes from the play, so what is left is worked out from the answer and not
    // written down as a number.
    const int left = villain.HpProgressValue->MaxValue - villain.HpProgressValue->CurrentValue;
    EXPECT_TRUE(left > 0 && Shows("南瓜大王"));
    EXPECT_TRUE(Offers("确定") && Says(fmt::format("{}</color>/220", left)));
    EXPECT_TRUE(Confirms());
    EXPECT_TRUE(Shows("还需4个"));  // 引爆炸弹: 2 of 6
    EXPECT_TRUE(Confirms());
    EXPECT_TRUE(ComesTo(Step::Reward));
    // While the villain still stands, the points stay where he holds them.
    EXPECT_EQ(FindEvent(event->Id).player.Points, 150);
}

TEST_F(TotalPointResultTest, WhoIsFreeHelpsToBeatAVillainAndTheTopTellsOfItOnce) {
    Enter("10009:win");
    Finish(30000);
    const auto& villain = *finish.Result->EventResult->TotalPointEventResult->EventChallenge;
    EXPECT_FLOAT_EQ(villain.DamageRatio, 1.2f);
    EXPECT_TRUE(Shows("伙伴支援"));
    EXPECT_TRUE(Takes("钻石x\u00A0"));
    EXPECT_EQ(FindEvent(event->Id).player.Points, 301);
    Net::EventTopApi top;
    top.Param.EventId = event->Id;
    // The two requests run from left to right: the first tells of the beaten villain, the second
    // no longer does.
    const auto told = AskStandIn(top).TotalPointEvent, later = AskStandIn(top).TotalPointEvent;
    ASSERT_TRUE(told->PrevEventChallenge);
    EXPECT_EQ(told->PrevEventChallenge->BossName, "尖刺队长");
    EXPECT_FALSE(later->PrevEventChallenge);
    EXPECT_EQ(later->NextEventChallenge->BossStep, 3);
}

TEST_F(TotalPointResultTest, ThePointsOfTheParadeComeWithTheirSources) {
    Enter("10010");
    Finish(90000);
    ASSERT_TRUE(Shows("得分加成"));
    EXPECT_TRUE(Takes("金币 ×500"));
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, WhoClearsAMissionJoinsTheParade) {
    Enter("10010:third");
    Finish(90000);
    EXPECT_TRUE(Shows("邀请第3只噗噗登上花车"));
    EXPECT_TRUE(Takes("钻石x\u00A0"));
    Frames(75);
    Look();
    EXPECT_TRUE(Shows("花车准备好啦！"));
    EXPECT_TRUE(Confirms());
    EXPECT_TRUE(ComesTo(Step::Reward));
    // This play is booked after the mission is cleared, and the points must stay at 353.
    Play(90000);  // the parade comes first now
    EXPECT_EQ(FindEvent(event->Id).player.Points, 353);
}

TEST_F(TotalPointResultTest, WhoPlaysOnWhileTheParadeWaitsSeesThatItBringsNothing) {
    Enter("10010:ready");
    Finish(90000);
    EXPECT_TRUE(Shows("0/77"));
    Frames(60);
    Look();
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, WhoPlaysToTheEndOfAnEventIsToldThatItBringsNoPoints) {
    Enter("10010");
    finish.Result = Play(90000);
    finish.Result->EventResult->CanAcquire = false;
    Show();
    EXPECT_TRUE(Shows("不能再得到点数了"));
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, RiceCakesArePoundedForEachReward) {
    Enter("10002");
    Finish(60000);
    EXPECT_TRUE(Shows("合计120块年糕"));
    EXPECT_TRUE(Takes("拿到第1个奖励！"));
    // Of the 120 pieces, 60 went into the first reward, and the other 60 lie in the next one,
    // which takes 90.
    EXPECT_TRUE(Offers("确定") && Says("60</color>/90") && Says("120块年糕"));
    Look();
}

TEST_F(TotalPointResultTest, OneTouchIsEnoughForAllRiceCakes) {
    Enter("10002");
    Finish(60000);
    ASSERT_TRUE(WaitsFor("合计120块年糕"));
    Tap();
    // Gathers each number shown between the touch and the first reward. Only 0 and 60 may turn up;
    // counting on piece by piece would leave other numbers in the set.
    std::set<std::string> counted;
    EXPECT_TRUE(Comes([&] {
        for (const auto& label : screen->Object().FindComponents<Label>())
            if (label->text.ends_with("块年糕") && !label->text.starts_with("合计")) counted.insert(label->text);
        return bool(Seen("收下", true));
    }));
    EXPECT_EQ(counted, (std::set<std::string>{"0块年糕", "60块年糕"}));
}

TEST_F(TotalPointResultTest, TheLastRiceCakeLeavesNothingToFill) {
    Enter("10002:last");
    Finish(90000);
    EXPECT_TRUE(Takes("拿到第6个奖励！"));
    EXPECT_TRUE(Offers("确定") && Says("奖励全部到手啦！"));
    Look();
}

TEST_F(TotalPointResultTest, AllPointsTogetherFillTheTank) {
    Enter("10003");
    Finish(60000);
    EXPECT_TRUE(Takes("第1个奖励"));
    EXPECT_TRUE(Offers("确定") && Says("50pt"));
    Look();
}

TEST_F(TotalPointResultTest, AChallengeCountsItsItemsAndOpensWhereThePointsStop) {
    Enter("10007:before");
    Finish(60000);
    EXPECT_TRUE(Shows("距离下一个奖励"));
    Frames(100);
    Look();
    EXPECT_TRUE(Takes("260pt达成报酬！"));
    EXPECT_TRUE(Shows("特别任务！"));
    Tap();
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, AChallengeIsClearedOnceAllOfItsItemsAreThere) {
    Enter("10007:mission");
    Frames(200);
    Look();
    // This unseen play is why the screen starts at 6 of 10. The next brings 6 more, but the gauge
    // ends at 10 and not at 12.
    Play(0);
    Finish(60000);
    EXPECT_TRUE(Shows("6/10"));
    EXPECT_TRUE(Shows("×6"));
    EXPECT_TRUE(Shows("10/10"));
    EXPECT_TRUE(Takes("钻石x\u00A0"));
    Look();
    Tap();
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, AChallengeAlsoTellsThatAPlayHasBroughtNoItems) {
    Enter("10007:mission");
    finish.Result = Play(0);
    // An answer without items at all, not one with an empty list, still has to bring up the part
    // about items.
    finish.Result->EventItemResult = nullptr;
    Show();
    EXPECT_TRUE(Shows("收集到的道具"));
}

TEST_F(TotalPointResultTest, EachRewardOfTheFestivalFreesAPomm) {
    Enter("10004:before");
    Finish(60000);
    ASSERT_TRUE(Shows("得分加成"));
    EXPECT_TRUE(Takes("第3只噗噗"));
    EXPECT_TRUE(Shows("特别任务！"));
    Tap();
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, FlowersAreCountedUntilTheMissionHasEnough) {
    Enter("10004:mission");
    // Brings flowers ahead of time, so that the play on the screen can fill the mission to 12 of
    // 12.
    Play(0);
    Finish(60000);
    EXPECT_TRUE(Shows("12</color>/12"));
    EXPECT_TRUE(Takes("钻石x\u00A0"));
    Tap();
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(TotalPointResultTest, TheGardenShowsTheWayToOneGateOnly) {
    Enter("10005");
    Finish(200000);
    EXPECT_TRUE(Shows("推开花园的门"));
    EXPECT_TRUE(Takes("金币 ×600"));
    EXPECT_TRUE(Offers("确定"));
    Look();
    EXPECT_EQ(FindEvent(event->Id).player.Points, 223);
}

TEST_F(TotalPointResultTest, StarsOfAMissionAddUpOverThePlays) {
    Enter("10005:mission");
    EXPECT_EQ(stage->inGameData->ClearMission->GetClearStar2Text(), "20,000分");
    Finish(40000);
    EXPECT_TRUE(Shows("20000分"));
    EXPECT_TRUE(Offers("确定"));
    Look();
    EXPECT_EQ(FindEvent(event->Id).player.Points, 320);
    // The first 40,000 leave the points at 320; only with the second play added is the mission
    // cleared, and the points move on by one.
    Play(40000);
    EXPECT_EQ(FindEvent(event->Id).player.Points, 321);
}

TEST_F(TotalPointResultTest, TheCaravanTellsWhoHasBroughtWhat) {
    Enter("10006");
    Play(0);
    Finish(90000);
    EXPECT_TRUE(Shows("队员加成"));
    EXPECT_TRUE(Takes("任务2达成报酬"));
    EXPECT_TRUE(ComesTo(Step::Reward));
    const auto& told = *finish.Result->EventResult->TotalPointEventResult;
    // Without a bonus above zero the sum below would not show that the team has added anything.
    ASSERT_TRUE(told.TeamBonus && told.TeamBonus->TotalBonusPoint > 0);
    // The play itself brings 120, and the rest of the gain has to come from the team.
    EXPECT_EQ(told.Point, told.PreviousPoint + 120 + told.TeamBonus->TotalBonusPoint);
}

TEST_F(TotalPointResultTest, TheWholeTeamPushesTheRockAway) {
    Enter("10006:mission");
    Finish(0);
    EXPECT_TRUE(Shows("队员加成"));
    EXPECT_TRUE(Shows("推开挡路的石头"));
    const auto& told = *finish.Result->EventResult->TotalPointEventResult;
    // The play has a score of 0, yet the gauge stands at 22 and the team's bonus is added on top,
    // out of 40.
    EXPECT_TRUE(Shows(fmt::format("{}</color>/40", 22 + told.TeamBonus->TotalBonusPoint)));
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST(PointWalkTest, EachTurnOfATeamHasItsPartOfTheGauge) {
    // Each turn shows what is left once the bonuses behind it are taken off, from the back: 70,
    // then 70 - 20 = 50, then 50 - 30 = 20. Three turns are then full, and the 99 gets none. With
    // fewer bonuses there are fewer turns, and with nothing filled there are none.
    EXPECT_EQ(FilledByTurns(70, {99, 30, 20}, 3), (std::vector{70, 50, 20}));
    EXPECT_EQ(FilledByTurns(70, {20}, 3), (std::vector{70, 50}));
    EXPECT_EQ(FilledByTurns(0, {20}, 3), std::vector<int>());
}

class EveryGaugeTest : public TotalPointResultTest, public testing::WithParamInterface<const char*> {};

TEST_P(EveryGaugeTest, WhatTheServerLeavesOutKeepsNobodyHere) {
    Enter(GetParam());
    finish.Result = Play(60000);
    // A reference into the answer, so that taking the lists away changes what Show hands to the
    // screen.
    auto& told = *finish.Result->EventResult->TotalPointEventResult;
    told.ResultRewards = nullptr;
    told.Rewards = nullptr;
    Show();
    // The gauges need different numbers of touches, so each round waits a little for the last
    // step, then confirms if it can and taps if not. After 40 rounds it gives up, and a stuck
    // screen fails the test instead of holding it for ever.
    for (int i = 0; i < 40 && !Comes([this] { return screen->CurrentStep() == Step::Reward; }, 1); ++i)
        Seen("确定", true) ? Press("确定") : Tap();
    EXPECT_EQ(screen->CurrentStep(), Step::Reward);
}

INSTANTIATE_TEST_SUITE_P(Editions, EveryGaugeTest,
                         testing::Values("10002", "10003", "10004", "10004:mission", "10005", "10005:mission", "10006",
                                         "10006:mission", "10007", "10007:mission", "10008", "10008:mission", "10010",
                                         "10010:mission", "10010:ready", "10011", "10011:mission"));

TEST_F(TotalPointResultTest, TheScreensOwnPanelShowsWhatItIsTold) {
    Enter("10001");
    // The panel is made by itself, without a play, so its setters are checked apart from the
    // result's steps.
    auto& panel = Instantiate<UIEventTotalPointResult>(world.Root());
    panel.Clean();
    panel.SetGetPointText(1200);
    panel.SetChanceTimeBonusRateText(1.5f);
    EXPECT_TRUE(Has("+1,200pt") && Has("1.5倍"));
    // No animation has been started: the bonus part already counts as ended, the whole as not
    // finished.
    EXPECT_TRUE(panel.IsEndBonusAnim());
    EXPECT_FALSE(panel.IsFinishAnim());
}

TEST_F(TotalPointResultTest, WithoutAGaugeTheScoreTurnsIntoPoints) {
    Enter("10001");
    Finish(90000);
    EXPECT_TRUE(Shows("活动成绩"));
    // Has looks only once, so Comes repeats it until the label reads 150.
    EXPECT_TRUE(Comes([this] { return Has("+150pt"); }));
    EXPECT_TRUE(Takes("金币 ×500"));
    EXPECT_TRUE(Takes("门票 ×1"));
    EXPECT_TRUE(ComesTo(Step::Reward) && Says("150pt"));
    Look();

    const auto panel = Find<UIEventTotalPointResult>();
    // Opened by a direct call with the rewards of the same answer, not through a button.
    panel->OpenRewardList(finish.Result->EventResult->TotalPointEventResult->Rewards);
    EXPECT_TRUE(Shows("奖励一览"));
}

}

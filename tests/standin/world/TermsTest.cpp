/*
 * Checks what happens as terms end: how Term divides time into stretches of equal length, and that
 * rewards which were earned but not fetched come to the box as presents, and only once.
 * LetDaysPass moves the clock and makes a request, at which the server settles what has ended, and
 * Arrived then lists the presents that are new since its last call. EarningTest takes the rows of
 * a table through the same course: earn, look a day before the end, at the end and 60 days later.
 */
#include "data/DataWorld.h"
#include "engine/base/Text.h"
#include "model/account/TimeTopApi.h"
#include "model/edition/YbWeekTreasures.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/jigsaw/JigsawAssistApi.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/inbox/MessageSummary.h"
#include "model/inbox/UserPresent.h"
#include "model/map/AttractionTop.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/User.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"
#include "standin/inbox/Presents.h"
#include "standin/shop/SeasonPass.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

using namespace Orbwell;

namespace {

constexpr int RANKING = 30001, RACE = 60001, MATCH = 90001, JIGSAW = 80001;

class TermsTest : public DataWorld {
protected:
    void LetDaysPass(int days) {
        // However many days are skipped, there is a single request after them, so terms that ended
        // in between are settled at once.
        now += TimeSpan::FromDays(days);
        AskStandIn(Net::TimeTopApi());
    }

    // What such presents he has found in his box since he looked last.
    std::string Arrived(const std::string& comment) {
        std::string arrived;
        // An id enters `seen` only if the comment fits, because && stops before the insert. A
        // present with another comment can still be reported by a later call.
        for (const Net::UserPresent& present : Presents::I().Waiting)
            if (present.Comment.find(comment) != std::string::npos && seen.insert(present.Id).second)
                arrived += fmt::format("{} ×{}, ", present.Name, present.Amount);
        return arrived;
    }
    std::set<std::uint64_t> seen;
};

TEST_F(TermsTest, OneTermFollowsTheOther) {
    // daysBefore puts the beginning into the past: the test starts on day 9 of 28, and 18 days
    // later it is day 27, the last one.
    const Term season{.name = "test", .days = 28, .daysBefore = 9};
    const DateTime first = season.BeganAt();
    std::string terms;
    for (const int days : {18, 1, 0, 60, 400}) {
        now += TimeSpan::FromDays(days);
        EXPECT_TRUE(season.BeganAt() <= now && now < season.EndAt());
        EXPECT_EQ(season.Day(), int((now - season.BeganAt()).TotalDays()));
        terms += fmt::format("{}: {} new, ", (season.BeganAt() - first).Days(), season.Passed());
    }
    // The step of 0 days shows that a term is reported only once. After 60 more it is day 88 since
    // the first beginning, so the current term began on day 84, and of the 3 that have passed 2
    // are new. Day 488 gives 17 terms, thus 476 and 14 new.
    EXPECT_EQ(terms, "0: 0 new, 28: 1 new, 28: 0 new, 84: 2 new, 476: 14 new, ");
    // A negative daysBefore puts the beginning into the future. Passed counts that first beginning
    // too, so it is 1 on day 0 and 1 again three days later.
    const Term later{.name = "later", .days = 3, .daysBefore = -2};
    std::string begins;
    for (int day = 0; day < 6; ++day, now += TimeSpan::FromDays(1))
        begins += fmt::format("{} {} {}, ", later.HasBegun(), later.Day(), later.Passed());
    EXPECT_EQ(begins, "false -2 0, false -1 0, true 0 1, true 1 0, true 2 0, true 0 1, ");
}

TEST_F(TermsTest, WhoWasPaidFindsOneLetterAboutIt) {
    const auto letters = [] {
        Net::AttractionTopApi map;
        map.Param.GuideId = 1;
        AskStandIn(map);
        std::string told;
        for (const auto& letter : AskStandIn(Net::MessageListApi()).MessageSummaries) {
            const bool isAboutIt = letter.Title.find("礼物箱") != std::string::npos;
            told += !isAboutIt ? "other " : letter.UnReadFlag ? "new " : "read ";
        }
        return told;
    };
    EXPECT_EQ(letters(), "other other other ");
    // The list must look the same in the second week: one letter about the box, and not one for
    // each week.
    for (int weeks = 0; weeks < 2; ++weeks) {
        LetDaysPass(7);
        EXPECT_EQ(letters(), "new other other other ");  // the latest first
    }
}

// ---- All that has terms

struct Earning {
    const char* what;
    std::function<void()> earn;
    int daysLeft;  // of the first term
    std::string comment, arrives;
    std::string later = "";
};

class EarningTest : public TermsTest, public testing::WithParamInterface<Earning> {};

TEST_P(EarningTest, WhatWasNotFetchedArrivesAsItsTermEndsAndOnlyOnce) {
    const auto& [what, earn, daysLeft, comment, arrives, later] = GetParam();
    AskStandIn(Net::TimeTopApi());
    earn();
    // A day before the end nothing may have come. For a row with 1 day left this passes 0 days and
    // looks on the same day.
    LetDaysPass(daysLeft - 1);
    EXPECT_EQ(Arrived(comment), "");
    LetDaysPass(1);
    EXPECT_EQ(Arrived(comment), arrives);
    LetDaysPass(60);
    EXPECT_EQ(Arrived(comment), later);
}

void PlayEvent(int eventId) {
    Net::EventTopApi top;
    Net::EventJoinGroupApi join;
    Net::EventFinishApi finish;
    top.Param.EventId = join.Param.EventId = finish.Param.EventId = eventId;
    // The day's id is the event's with a 1 put behind it: 30001 becomes 300011. The race is
    // finished without joining, so there it goes unused.
    join.Param.DailyEventId = eventId * 10 + 1;
    finish.Param.Score = 100000;
    AskStandIn(top);
    if (eventId != RACE) AskStandIn(join);
    AskStandIn(finish);
}

void HelpWithJigsaw() {
    Net::EventTopApi top;
    Net::EventJigsawSendAssistToFriendApi help;
    top.Param.EventId = help.Param.EventId = JIGSAW;
    // This 30001 is a user, although RANKING has the same number.
    help.Param.ToUserId = 30001;
    AskStandIn(top);
    AskStandIn(help);
}

// With the balloons of the friend who still waits there, it is enough for the first present.
void PlayOnTheRing() {
    Net::EventFinishApi finish;
    finish.Param.EventId = 10012;
    AskStandIn(finish);
}

// Two of the three have played, and have the first star.
void BeginRelay() {
    Net::EventFinishApi turn;
    turn.Param.EventId = 20002;
    turn.Param.StageId = 200211001;
    for (const int value : {20, 80}) {
        turn.Param.MissionValue = value;
        AskStandIn(turn);
    }
}

void ComeTo(const char* phase) {
    // When ASSERT_TRUE fails it leaves only this function, and the test goes on with the failure
    // noted. GoToEvent needs the whole text, FindEvent just its leading number, such as 50001.
    ASSERT_TRUE(GoToEvent(phase));
    FindEvent(LeadingNumber(phase));
}

// The lambdas are called within the test, because this table is built before there is a world in
// which stages could be won or events played.
INSTANTIATE_TEST_SUITE_P(
    All, EarningTest,
    testing::Values(
        Earning{"WeekTreasures", [] { WinStages(15); }, 7, "上周的神秘宝藏",
                "金币 ×300, 门票 ×1, 金币 ×500, 钻石 ×20, "},
        Earning{"SeasonPass",
                [] {
                    SeasonPass::I().Season->PassManage->PassRank = 2;
                    ThePlayer().User->PassScore = 130;
                },
                19, "上一季", "钻石 ×10, 门票 ×1, 金币 ×2000, 特技大加速 ×2, 抽取券 ×1, "},
        Earning{"DailyMissions", [] { WinStages(5); }, 1, "每日任务", "金币 ×300, 门票 ×1, "},
        Earning{"SpecialMissions", [] { WinStages(5); }, 1, "限时任务", "钻石 ×20, ",
                "庆典贴纸 ×30, 庆典贴纸 ×50, 金币 ×800, "},
        Earning{"DailyRanking", [] { PlayEvent(RANKING); }, 5, "春风排名赛",
                "金币 ×1500, 金币 ×1500, 门票 ×1, 金币 ×2000, "},
        Earning{"TeamMatch", [] { PlayEvent(MATCH); }, 5, "噗噗团队赛", "金币 ×1000, 金币 ×2000, "},
        Earning{"JigsawHelp", &HelpWithJigsaw, 6, "帮忙拼图", "金币 ×200, "},
        Earning{"StarsOfARelay", &BeginRelay, 6, "森林探险", "金币 ×500, "},
        Earning{"RingBalloons", &PlayOnTheRing, 6, "限时任务", "金币 ×200, 金币 ×800, ", "金币 ×800, "},
        // He has asked for the last cell of a row, and played since then.
        Earning{"BingoOfAFriend", [] { ComeTo("50001:helped"); }, 6, "宾果", "金币 ×800, "},
        Earning{"GreatParade", [] { ComeTo("10010:ready"); }, 6, "热闹大巡游",
                "宝物泡泡 ×1, 宝物泡泡 ×1, 宝物泡泡 ×1, 金币 ×3000, 门票 ×3, "},
        Earning{"Race", [] { PlayEvent(RACE); }, 6, "噗噗大赛车", "金币 ×5000, 门票 ×2, 大赛车B级 ×1, "},
        // The week in which he came can be collected for another one. He stands among the others also later.
        Earning{"MainRanking", [] {}, 11, "排名奖励", "金币 ×1000, 金币 ×1000, ",
                "金币 ×1000, 金币 ×1000, 金币 ×1000, "}),
    [](const auto& info) { return info.param.what; });

}

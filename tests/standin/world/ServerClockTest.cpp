#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include "DiskOf.h"
#include "data/DataWorld.h"
#include "engine/base/DeviceRun.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "model/account/TimeTopApi.h"
#include "model/account/UserLoginBonus.h"
#include "model/account/UserTop.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/edition/YbEgg.h"
#include "model/edition/YbShareUp.h"
#include "model/edition/YbUserShare.h"
#include "model/edition/YbWeekTreasures.h"
#include "model/event/EventTop.h"
#include "model/inbox/UserPresent.h"
#include "model/map/AttractionTop.h"
#include "model/mission/GameMission.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/shop/PaymentsApi.h"
#include "model/social/TicketRequest.h"
#include "model/town/CollectionRoom.h"
#include "model/town/StreetTop.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/shop/Orders.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"
#include "standin/world/Veteran.h"

using namespace Orbwell;

namespace {

// `now` is what the phone's clock says, and `running` for how long it has been on.
class ServerClockTest : public DataWorld {
protected:
    ServerClockTest() {
        SetSteadyClock([this] { return running; });
    }
    // The callback holds `this` and would outlive the fixture, so it is taken out before the
    // object is gone.
    ~ServerClockTest() override { SetSteadyClock({}); }

    // Which reads the clock only then.
    void StartGame() {
        // The clock must be in place before the request, or the server would answer by the one
        // read at the last start.
        SetDeviceClock([this] { return now; });
        AskStandIn(Net::TimeTopApi());
    }
    void SetClockBy(double days) {
        now = now.AddDays(days);
        StartGame();
    }
    // `running` goes first because SetClockBy starts the game at once. The other way round, that
    // start would meet a clock that has moved without any time having passed.
    void LetDaysPass(double days) {
        running = running.AddDays(days);
        SetClockBy(days);
    }

    DateTime running = now;
};

// ---- What there is of a player who has begun everything

void BeginEverything() {
    // Leaves many kinds of records behind, since only a record that exists can show a change.
    MakeVeteran();
    WinStages(3);
    Orders::I().All.Add({.Id = "pass", .ProductId = "season_luxury"});
    Orders::Pay("pass");
    ThePlayer().Give({.Type = Net::ItemType::Treasure, .Amount = 3});
    // Two hours are short enough that a clock two days ahead would let this present expire if it
    // were believed.
    Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", DateTime::UtcNow().AddHours(2));
    Net::CharaQuestFinishOrderApi serve;
    serve.Param.UserCharaId = ThePlayer().Owned(1002)->Id;
    serve.Param.BuildingId = serve.Param.BuyCount = 1;
    AskStandIn(serve);
    for (const int eventId : {30001, 60001, 80001, 90001}) {
        Net::EventTopApi top;
        top.Param.EventId = eventId;
        AskStandIn(top);
    }
    AskStandIn(Net::TicketRequestSendApi());
    AskStandIn(Net::CollectionRoomReceiveDecoRewardApi());
}

// Asks for what a player sees without doing much. Such a look can still write records, as the
// login bonus is handed out on being asked for, so looks also belong before the snapshot.
void LookAround() {
    Net::AttractionTopApi map;
    map.Param.GuideId = 1;
    AskStandIn(Net::UserTopApi());
    AskStandIn(map);
    AskStandIn(Net::StreetTopApi());
    AskStandIn(Net::GameMissionListApi());
    AskStandIn(Net::YbWeekTreasuresInfoApi());
    AskStandIn(Net::YbBattlePassListApi());
    AskStandIn(Net::YbEggEnterApi());
    AskStandIn(Net::ScoreAttackTopApi());
    AskStandIn(Net::PaymentsListApi());
    AskStandIn(Net::UserLoginBonusApi());
}

using Memory = RecordFile::Records;

// Leaves out server_days, the server's own notes on the clock, which may differ after a wrong
// start.
Memory MemoryOfAll() {
    Memory memory = WhatIsSaved();
    memory.erase("server_days");
    return memory;
}

// Names the records that are new or different in `now`. One that is gone from it is not listed.
std::string ChangesIn(const Memory& now, const Memory& before) {
    std::string changes;
    for (const auto& [name, bytes] : now)
        if (!before.contains(name) || before.at(name) != bytes) changes += name + " ";
    return changes;
}

struct WrongClock {
    const char* name;
    std::vector<double> days;  // by which it was wrong at one start after the other
};

class WrongClockTest : public ServerClockTest, public testing::WithParamInterface<WrongClock> {};

TEST_P(WrongClockTest, ChangesNothing) {
    BeginEverything();
    for (int looks = 0; looks < 3; ++looks) LookAround();
    const Memory before = MemoryOfAll();
    for (const double days : GetParam().days) {
        // Counted from `running` and not from the last start: with {30.1, -60} the clock first
        // stands 30.1 days ahead and then jumps back by 90.1.
        now = running.AddDays(days);
        StartGame();
        LookAround();
    }
    now = running;
    StartGame();
    LookAround();
    EXPECT_EQ(ChangesIn(MemoryOfAll(), before), "");

    EXPECT_TRUE(AskStandIn(Net::UserLoginBonusApi()).LoginBonus.empty());
    const int day = AskStandIn(Net::YbEggEnterApi()).Day;
    // A day that really passes must still count, otherwise a server that ignores the clock
    // altogether would pass as well.
    LetDaysPass(1);
    EXPECT_FALSE(AskStandIn(Net::UserLoginBonusApi()).LoginBonus.empty());
    EXPECT_EQ(AskStandIn(Net::YbEggEnterApi()).Day, day + 1);
}

// Right is the control: it shows that starting and looking around change nothing by themselves.
INSTANTIATE_TEST_SUITE_P(All, WrongClockTest,
                         testing::Values(WrongClock{"Right", {0}}, WrongClock{"TwoDaysAhead", {2}},
                                         WrongClock{"Ahead", {30}}, WrongClock{"Behind", {-60}},
                                         WrongClock{"AheadAndBehind", {30.1, -60, -20'000}}),
                         [](const auto& info) { return info.param.name; });

TEST_F(ServerClockTest, WhatIsBoughtWhileItIsWrongIsThereOnceItIsRight) {
    const auto points = [](int bought) {
        ThePlayer().Give({.Type = Net::ItemType::PaymentPoint, .Amount = bought, .Attribute = "1"});
        return AskStandIn(Net::PaymentsListApi()).UserPaymentPoint;
    };
    EXPECT_EQ(points(26), 26u);
    SetClockBy(-60);
    // These 6 are bought while the clock is 60 days behind. Dated by it, they would have run out
    // once it is right again, and 26 would be left instead of 32.
    EXPECT_EQ(points(6), 32u);
    SetClockBy(60);
    EXPECT_EQ(points(0), 32u);
    LetDaysPass(29);
    EXPECT_EQ(points(0), 32u);
    // 29 and 2 make 31 days: both purchases last for at least 29 and are gone after 31, whatever
    // the clock said when they were made.
    LetDaysPass(2);
    EXPECT_EQ(points(0), 0u);
}

// ---- Dates, each by the days that are left

struct Step {
    // Decides two things in the test's loop: whether the steady clock falls back, and whether the
    // game starts after the change. Without a start the change goes unnoticed.
    enum { WhileTheGameRan, BetweenGames, WhileThePhoneWasOff } when;
    double days;  // by which the clock had moved then
};

struct Steps {
    const char* name;
    std::vector<Step> steps;
    int left;  // of 100 days
};

class StepsTest : public ServerClockTest, public testing::WithParamInterface<Steps> {};

TEST_P(StepsTest, CountAsTimeOnlyWhereThePhoneWasOff) {
    Presents::I().Waiting = {};
    Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", now.AddDays(100));
    AskStandIn(Net::TimeTopApi());
    for (const auto& [when, days] : GetParam().steps) {
        // A steady clock that reads less than before is how the server can tell that the phone was
        // off.
        if (when == Step::WhileThePhoneWasOff) running = running.AddHours(-1);  // it has been on for less than before
        now = now.AddDays(days);
        if (when != Step::WhileTheGameRan) StartGame();
    }
    EXPECT_EQ((*Presents::I().Waiting[0].ExpireAt - DateTime::UtcNow()).Days(), GetParam().left);
}

constexpr auto PLAYING = Step::WhileTheGameRan, ON = Step::BetweenGames, OFF = Step::WhileThePhoneWasOff;

// After -60, a step of 66 counts for 6 days and leaves 94, whether taken at once or as 20 and 46,
// and another 30 while the phone stays on adds nothing. Single days while it is off count in full
// even if the clock stays behind, which gives 98.
INSTANTIATE_TEST_SUITE_P(All, StepsTest,
                         testing::Values(Steps{"AwayForWeeks", {{OFF, 21}}, 79},
                                         Steps{"SetWhileTheGameRan", {{PLAYING, 30}}, 100},
                                         Steps{"SetBetweenGames", {{ON, 30}}, 100}, Steps{"Behind", {{OFF, -60}}, 100},
                                         Steps{"BehindForGood", {{OFF, -60}, {OFF, 1}, {OFF, 1}}, 98},
                                         Steps{"BehindAndPutRightWhileOff", {{OFF, -60}, {OFF, 63}}, 97},
                                         Steps{"BehindAndPutRightWhileOn", {{OFF, -60}, {ON, 66}}, 94},
                                         Steps{"BehindAndPutRightInTwoSteps", {{OFF, -60}, {ON, 20}, {ON, 46}}, 94},
                                         Steps{"BehindPutRightAndThenAhead", {{OFF, -60}, {ON, 66}, {ON, 30}}, 94},
                                         Steps{"BehindOnceWhoeverBeganAhead", {{ON, -30}, {OFF, -60}, {ON, 66}}, 94}),
                         [](const auto& info) { return info.param.name; });

// ---- Days

struct Look {
    const char* name;
    int hour;   // at which the player looks in, while his clock
    int ahead;  // is wrong by so many hours
};

class LookTest : public ServerClockTest, public testing::WithParamInterface<Look> {
protected:
    // All that there is today. A share brings a ticket, three times a day.
    void UseUp() {
        bonuses += !AskStandIn(Net::UserLoginBonusApi()).LoginBonus.empty();
        while (AskStandIn(Net::YbShareInitApi()).YbUserShare->Left > 0) {
            AskStandIn(Net::YbShareUpApi());
            ++shares;
        }
    }
    int bonuses = 0, shares = 0;
};

TEST_P(LookTest, HoldsUpNoDayAndBeginsNoneAnew) {
    const auto& [name, hour, ahead] = GetParam();
    // Starts at a local midnight, converted since the clocks run in UTC. The 71 hourly visits then
    // stay within three local days.
    now = running = DateTime(2024, 3, 5, 0, 0, 0, DateTime::Kind::Local).ToUtc();
    StartGame();
    for (int hours = 1; hours < 3 * 24; ++hours) {
        LetDaysPass(1 / 24.);
        if (hours == hour) {
            // Dividing by 24. keeps the fraction, where 3 / 24 would be 0. IntoTheNextDay asks at
            // hour 22 with 3 hours added, thus at 01:00 of the day after, and the clock is right
            // again before UseUp.
            SetClockBy(ahead / 24.);
            AskStandIn(Net::YbShareInitApi());
            SetClockBy(-ahead / 24.);
        }
        UseUp();
    }
    // One bonus and three shares for each of three days: a day held up would give less, one begun
    // twice would give more.
    EXPECT_EQ(std::pair(bonuses, shares), std::pair(3, 3 * 3));
}

INSTANTIATE_TEST_SUITE_P(All, LookTest,
                         testing::Values(Look{"Right", 10, 0}, Look{"IntoTheNextDay", 22, 3}, Look{"Ahead", 10, 11},
                                         Look{"HalfADayAhead", 10, 12}, Look{"FarAhead", 10, 13},
                                         Look{"IntoTheLastDay", 25, -3}, Look{"HalfADayBehind", 34, -12},
                                         Look{"FarBehind", 34, -13}),
                         [](const auto& info) { return info.param.name; });

TEST_F(ServerClockTest, AnotherTimeZoneMovesNoDate) {
    Presents::I().Waiting = {};
    Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", now.AddHours(1).ToLocal());
    AskStandIn(Net::TimeTopApi());
    SetTimeZone([](DateTime) { return TimeSpan::FromHours(-8); });
    AskStandIn(Net::TimeTopApi());
    EXPECT_EQ(Presents::I().Waiting[0].ExpireAt->ToUtc(), now.AddHours(1));
}

TEST_F(ServerClockTest, WhoeverFliesHalfAroundTheEarthHasTheGiftsOfEachDayOnce) {
    const auto landsIn = [](int zone) { SetTimeZone([=](DateTime) { return TimeSpan::FromHours(zone); }); };
    now = running = DateTime(2024, 3, 5, 16, 0, 0, DateTime::Kind::Utc);
    std::string gifts;
    for (const int zone : {-8, 8, 8, 8, -8, -8, -8, 13, 13}) {  // each 12 hours later
        landsIn(zone);
        StartGame();
        gifts += fmt::format("{}: {}, ", DateTime::Now().ToText("dd HH"),
                             AskStandIn(Net::UserLoginBonusApi()).LoginBonus.empty() ? "none" : "gifts");
        now = running = now.AddDays(0.5);
    }
    // The fifth start is at 16:00 UTC on the 7th. In zone -8 that is 08:00 on the 7th, earlier
    // than the 12:00 shown before, and as the 7th has had its gifts there are none until the 8th.
    EXPECT_EQ(gifts,
              "05 08: gifts, 06 12: gifts, 07 00: gifts, 07 12: none, 07 08: none, 07 20: none, 08 08: gifts, "
              "09 17: gifts, 10 05: gifts, ");
}

TEST_F(ServerClockTest, SummerTimeMovesNoDate) {
    // The offset depends on the date it is asked for, so a local date that is moved by whole days
    // can end up an hour off.
    SetTimeZone([](DateTime utc) { return TimeSpan::FromHours(utc.Month() > 3 && utc.Month() < 10 ? 2 : 1); });
    const auto send = [&] {
        Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", now.AddDays(100));
        AskStandIn(Net::TimeTopApi());
    };
    Presents::I().Waiting = {};
    send();
    SetClockBy(120);
    send();  // so that both are saved while the clock is wrong
    SetClockBy(-120);
    // The second present was sent with the clock 120 days ahead, thus for 220 days from the right
    // time, and has to come back by 120 as the clock does.
    for (const auto& present : Presents::I().Waiting) EXPECT_EQ(present.ExpireAt->ToUtc(), now.AddDays(100));
}

// The disk may be full. And whoever has a record in hand keeps it.
TEST_F(ServerClockTest, WhatCouldNotBeSavedMovesAlong) {
    Presents& presents = Presents::I();
    presents.Waiting = {};
    presents.Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", now.AddDays(100));
    {
        // Leaves no room on the disk until the end of this block, so the request that would save
        // the present fails and it is held in memory only.
        const DiskOf room(0);
        EXPECT_EQ(StandIn::I().Answer({.method = "POST", .url = Net::TimeTopApi().Path}).status, 400);
    }
    EXPECT_NE(TakeError(), "no error");
    SetClockBy(30);
    ASSERT_EQ(&Presents::I(), &presents);
    ASSERT_EQ(presents.Waiting.size(), 1u);
    EXPECT_EQ(presents.Waiting[0].ExpireAt->ToUtc(), now.AddDays(100));
}

// ---- An update from a version that knew only days

struct Version {
    const char* name;
    int daysAhead;   // of its own, before the phone's
    int clockAhead;  // in days, as the last request came
};

class UpdateTest : public ServerClockTest, public testing::WithParamInterface<Version> {};

TEST_P(UpdateTest, GoesOnWhereTheClockIsRightAgain) {
    const auto& [name, daysAhead, clockAhead] = GetParam();
    const int today = int(now.ToLocal().Ticks() / TimeSpan::TICKS_PER_DAY), latest = today + daysAhead + clockAhead;
    const auto write = [&](const std::string& name, const nlohmann::json& record) {
        Files::Write(folder.path + "/server/" + name, nlohmann::json::to_msgpack(record));
    };
    write("server_days", {{"latest", latest}, {"ahead", daysAhead}, {"aheadBefore", 0}, {"daysOfDoubt", 1}});
    // The term began three days before the latest day, so it has to be on day 3 however far that
    // day was ahead.
    write("terms", {{"all", {{{"name", "test"}, {"firstDay", latest - 3}, {"terms", 0}}}}});
    // No shares are left until the midnight after the last request, by the clock of that request:
    // with clockAhead 30 it lies 31 dates after today.
    write("shares", {{"left", 0}, {"nextDay", double(now.AddDays(clockAhead + 1).ToLocal().Date().UnixSeconds())}});
    const Term term{.name = "test", .days = 28};
    AskStandIn(Net::TimeTopApi());
    // 25 of the 28 days are left from the beginning of today. The hours of today that are over
    // make it 24 whole ones.
    EXPECT_EQ(std::tuple(term.Day(), term.Passed(), (term.EndAt() - now).Days()), std::tuple(3, 0, 24));
    EXPECT_EQ(AskStandIn(Net::YbShareInitApi()).YbUserShare->Left, 0);
    LetDaysPass(1);
    EXPECT_EQ(AskStandIn(Net::YbShareInitApi()).YbUserShare->Left, 3);
}

INSTANTIATE_TEST_SUITE_P(All, UpdateTest,
                         testing::Values(Version{"Right", 0, 0}, Version{"OnceAhead", 30, 0},
                                         Version{"AheadAtTheEnd", 0, 30}, Version{"AheadTwice", 30, 5}),
                         [](const auto& info) { return info.param.name; });

}

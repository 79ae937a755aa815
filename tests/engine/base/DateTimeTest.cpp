/*
 * Checks dates, time spans, time zones and their texts against known values. The zone and the
 * device clock are functions set for the whole program, so the fixture installs a fixed zone
 * before each test and takes both away afterwards. Tests that need another zone or clock replace
 * them within their own body.
 */
#include <gtest/gtest.h>
#include "engine/base/DateTime.h"

using namespace Engine;

namespace {

constexpr TimeSpan HOUR{TimeSpan::TICKS_PER_HOUR};

class DateTimeTest : public testing::Test {
protected:
    DateTimeTest() {
        // Eight hours ahead at any moment, so the results don't depend on the machine that runs
        // the tests.
        SetTimeZone([](DateTime) { return TimeSpan{8 * HOUR.ticks}; });
    }
    ~DateTimeTest() override {
        // Without this, later tests would go on with the zone and clock of this one, including a
        // clock that refers to a local variable.
        SetTimeZone(nullptr);
        SetDeviceClock(nullptr);
    }
};

TEST_F(DateTimeTest, KnowsTheCalendar) {
    const DateTime date(2024, 2, 29, 23, 59, 58);
    EXPECT_EQ(date.Ticks(), 638448479980000000);
    EXPECT_EQ(date.ToText("yyyy-M-d H:mm:ss"), "2024-2-29 23:59:58");
    // Days count from Sunday as 0, so this Thursday is 4.
    EXPECT_EQ(date.DayOfWeek(), 4);
    EXPECT_EQ(date.Date(), DateTime(2024, 2, 29));
    EXPECT_EQ(date.AddSeconds(2), DateTime(2024, 3, 1));
    EXPECT_EQ(DateTime::MIN, DateTime(1, 1, 1));
    // A second has 10,000,000 ticks, so this is the last tick before the year 10000.
    EXPECT_EQ(DateTime::MAX, DateTime(9999, 12, 31, 23, 59, 59) + TimeSpan{9'999'999});
    EXPECT_EQ(DateTime::UNIX_EPOCH, DateTime(1970, 1, 1));
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
    EXPECT_THROW(DateTime(2023, 1, 1, 24), std::out_of_range);
    EXPECT_THROW(DateTime::MAX + TimeSpan{1}, std::out_of_range);
    EXPECT_THROW(DateTime::MIN - TimeSpan{1}, std::out_of_range);
    // Far more than a 64-bit count of ticks can hold, so the range has to be checked before
    // converting.
    EXPECT_THROW(DateTime::MIN.AddDays(1e300), std::out_of_range);
}

TEST_F(DateTimeTest, MovesBetweenZones) {
    const DateTime utc = DateTime::FromUnixSeconds(1'600'000'000);
    EXPECT_EQ(utc.ToLocal(), DateTime(2020, 9, 13, 20, 26, 40));
    EXPECT_EQ(utc.ToLocal().ToUtc(), utc);
    // Comparing and subtracting go by the moment, not by what the clock shows: the next line gives
    // one hour although the two readings are in different zones.
    EXPECT_EQ(utc.ToLocal(), utc);
    EXPECT_EQ(utc.AddHours(1) - utc.ToLocal(), HOUR);
    EXPECT_LT(utc.ToLocal(), utc.AddSeconds(1));
    EXPECT_EQ(utc.ToLocal().ToLocal(), utc.ToLocal());
    EXPECT_EQ(utc.ToLocal().UnixSeconds(), 1'600'000'000);
    EXPECT_EQ(DateTime::MIN.ToLocal(), DateTime::MIN);
    // Eight hours more would leave the range of dates, but the way there and back still ends at
    // the same moment.
    EXPECT_EQ(DateTime::MAX.ToLocal().ToUtc(), DateTime::MAX);
    EXPECT_THROW(DateTime::FromUnixSeconds(INT64_MIN), std::out_of_range);

    SetDeviceClock([&] { return utc; });
    EXPECT_EQ(DateTime::UtcNow(), utc);
    EXPECT_EQ(DateTime::Now(), utc.ToLocal());
}

TEST_F(DateTimeTest, AsksTheZoneOfThatMoment) {
    const DateTime change(2020, 3, 29, 1, 0, 0, DateTime::Kind::Utc);  // from 1 to 2 hours ahead
    // The zone must be asked for the UTC moment. Midnight UTC reads 1:00 here; taking that reading
    // for UTC would find 2 hours and lead back to 23:00 of the day before.
    SetTimeZone([=](DateTime moment) { return moment < change ? HOUR : TimeSpan{2 * HOUR.ticks}; });
    for (int hours = -3; hours < 3; ++hours)
        EXPECT_EQ(change.AddHours(hours).ToLocal().ToUtc(), change.AddHours(hours)) << hours;
}

TEST_F(DateTimeTest, SpansHavePartsAndTotals) {
    // That is 2 days, 1 hour, 30 minutes and 36 seconds back, as 0.51 hours are 30.6 minutes. Each
    // part carries the sign.
    const TimeSpan span = TimeSpan::FromHours(-49.51);
    EXPECT_EQ(span.Days(), -2);
    EXPECT_EQ(span.Hours(), -1);
    EXPECT_EQ(span.Minutes(), -30);
    EXPECT_EQ(span.Seconds(), -36);
    EXPECT_DOUBLE_EQ(span.TotalMinutes(), -2970.6);
    // FromSeconds rounds to whole milliseconds, and half of one goes up.
    EXPECT_EQ(TimeSpan::FromSeconds(0.0005).TotalSeconds(), 0.001);
    EXPECT_EQ((DateTime(2020, 1, 2) - DateTime(2020, 1, 1, 12)).TotalHours(), 12);
}

TEST_F(DateTimeTest, ReadsInItsCulture) {
    const DateTime date(2020, 1, 5, 15, 4, 9);  // a Sunday
    // A single letter such as d or G stands for a whole standard pattern, and % makes it a plain
    // part of a date instead. Quotes and backslashes keep letters as they are, and a quote left
    // open reaches to the end.
    const struct {
        std::string_view pattern, culture, text;
    } cases[] = {
        {"yyyyMMddHHmmss", "zh-CN", "20200105150409"},
        {"MM月dd日 HH:mm", "zh-CHS", "01月05日 15:04"},
        {"(ddd) HH:mm", "ja-JP", "(日) 15:04"},
        {"dddd tth:mm", "ja-JP", "日曜日 午後3:04"},
        {"ddd", "zh-CN", "周日"},
        {"G", "ja-JP", "2020/01/05 15:04:09"},
        {"", "zh-CN", "2020/1/5 15:04:09"},
        {"d", "zh-CN", "2020/1/5"},
        {"%d'd' \\m", "zh-CN", "5d m"},
        {"'open", "zh-CN", "open"},
    };
    for (const auto& [pattern, culture, text] : cases) EXPECT_EQ(date.ToText(pattern, culture), text) << pattern;
}

}

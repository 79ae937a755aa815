/*
 * Does the calendar arithmetic on ticks, reads the clocks and time zone, and writes dates as text.
 * The current time is a stored start plus the time since the device was switched on; replacing
 * either clock reads that start again. Conversions between UTC and local time ask one zone
 * function, which needs a moment in UTC. For texts, a short pattern is first replaced by the
 * culture's full one, which is then read run by run of equal letters.
 */
#include "engine/base/DateTime.h"
#include <array>
#include <chrono>
#include <cmath>
#include <ctime>
#include <fmt/format.h>
#include <fstream>
#include <stdexcept>
#include "engine/base/DeviceRun.h"

namespace Engine {

namespace {

std::function<DateTime()> deviceClock, steadyClock;
std::function<TimeSpan(DateTime)> timeZone;

using Days = std::chrono::sys_days;
// Day 0 of all ticks. The Unix epoch lies 719,162 days later, as UNIX_EPOCH has it.
const Days FIRST_DAY = std::chrono::year(1) / 1 / 1;

std::chrono::year_month_day CalendarDay(std::int64_t ticks) {
    return FIRST_DAY + std::chrono::days(ticks / TimeSpan::TICKS_PER_DAY);
}

// How far the local time is ahead of UTC at that moment.
TimeSpan ZoneAt(DateTime utc) {
    if (timeZone) return timeZone(utc);
    // The system counts seconds from 1970, ticks start at year 1. The offset that comes back
    // includes daylight saving time.
    const std::time_t seconds = (utc.Ticks() - DateTime::UNIX_EPOCH.Ticks()) / TimeSpan::TICKS_PER_SECOND;
    std::tm local{};
    localtime_r(&seconds, &local);
    return {local.tm_gmtoff * TimeSpan::TICKS_PER_SECOND};
}

// MIN and MAX have no kind, so these comparisons look at the bare ticks and don't call ToUtc,
// which itself asks here.
bool IsNever(DateTime date) { return date == DateTime::MIN || date == DateTime::MAX; }

// The date that is nearest, for one that a time zone moved beyond the calendar.
DateTime Clamped(std::int64_t ticks, DateTime::Kind kind) {
    return DateTime(std::clamp(ticks, DateTime::MIN.Ticks(), DateTime::MAX.Ticks()), kind);
}

}

// ---- Spans

TimeSpan TimeSpan::FromSeconds(double seconds) {
    const double milliseconds = std::round(seconds * 1000);
    // Negated so that NaN throws as well. The limit keeps the product below in 64 bits: 9.2e14
    // milliseconds are 9.2e18 ticks, and the largest integer is about 9.22e18.
    if (!(std::abs(milliseconds) < 9.2e14)) throw std::out_of_range("a span of too many seconds");
    return {std::int64_t(milliseconds) * TICKS_PER_MILLISECOND};
}

// ---- Dates

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind) : kind(kind) {
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    const auto isBelow = [](int value, int limit) { return value >= 0 && value < limit; };
    // The calendar's own check knows leap years: 2024/2/29 passes, 2023/2/29 throws.
    if (year < 1 || year > 9999 || !date.ok() || !isBelow(hour, 24) || !isBelow(minute, 60) || !isBelow(second, 60))
        throw std::out_of_range(
            fmt::format("there is no date {}/{}/{} {}:{:02}:{:02}", year, month, day, hour, minute, second));
    ticks = (Days(date) - FIRST_DAY).count() * TimeSpan::TICKS_PER_DAY + hour * TimeSpan::TICKS_PER_HOUR +
            minute * TimeSpan::TICKS_PER_MINUTE + second * TimeSpan::TICKS_PER_SECOND;
}

DateTime DateTime::operator+(TimeSpan span) const {
    // Compares the span with the room left on either side before anything is added, so the sum
    // can't overflow.
    if (span.ticks < -ticks || span.ticks > MAX.ticks - ticks)
        throw std::out_of_range("a date outside the years 1 to 9999");
    return DateTime(ticks + span.ticks, kind);
}

int DateTime::Year() const { return int(CalendarDay(ticks).year()); }
int DateTime::Month() const { return int(unsigned(CalendarDay(ticks).month())); }
int DateTime::Day() const { return int(unsigned(CalendarDay(ticks).day())); }
// Day 0 was a Monday, hence the 1. For the Unix epoch, 719,163 % 7 is 4, a Thursday.
int DateTime::DayOfWeek() const { return int((ticks / TimeSpan::TICKS_PER_DAY + 1) % 7); }

// ---- The device's clock and zone

static DateTime DeviceClock() {
    if (deviceClock) return deviceClock();
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TICKS_PER_SECOND>>;
    return DateTime::UNIX_EPOCH + TimeSpan{std::chrono::duration_cast<Ticks>(now).count()};
}

// Also while it was asleep.
static TimeSpan SinceDeviceStarted() {
    if (steadyClock) return steadyClock() - DateTime::MIN;
    // With only a device clock set, both readings come from it. If it stands still between them,
    // the start is 0 and UtcNow gives just what that clock says.
    if (deviceClock) return deviceClock() - DateTime::MIN;
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    // A tick is 100 nanoseconds.
    return {time.tv_sec * TimeSpan::TICKS_PER_SECOND + time.tv_nsec / 100};
}

// The clock is read once, as the program begins, and then goes on by itself. So whoever sets it while the game runs
// moves no date there before the next start.
static std::int64_t ReadDeviceStart() { return DeviceClock().Ticks() - SinceDeviceStarted().ticks; }

static std::int64_t& DeviceStart() {
    static std::int64_t ticks = ReadDeviceStart();
    return ticks;
}

DateTime DateTime::UtcNow() { return DateTime(DeviceStart() + SinceDeviceStarted().ticks, Kind::Utc); }

void SetDeviceClock(std::function<DateTime()> utcNow) {
    deviceClock = std::move(utcNow);
    // The start fits only the clocks it was read from. Without reading it again, UtcNow would add
    // the new clock's time to the old one's start.
    DeviceStart() = ReadDeviceStart();
}

void SetSteadyClock(std::function<DateTime()> utcNow) {
    steadyClock = std::move(utcNow);
    // From here on the steady clock alone moves the time. If the device clock says 12:00 while
    // this one stands at 1 hour, the start is 11:00; at 2 hours UtcNow says 13:00, whatever the
    // device clock says by then.
    DeviceStart() = ReadDeviceStart();
}

void SetTimeZone(std::function<TimeSpan(DateTime)> aheadOfUtc) { timeZone = std::move(aheadOfUtc); }

DeviceRun RunOfDevice() {
    if (steadyClock || deviceClock) return {"", SinceDeviceStarted()};
    std::string id;
    // Linux makes up this id anew at each boot. Where it can't be read, the id stays empty.
    std::ifstream("/proc/sys/kernel/random/boot_id") >> id;
    return {id, SinceDeviceStarted()};
}

DateTime DateTime::ToLocal() const {
    if (kind == Kind::Local || IsNever(*this)) return As(Kind::Local);
    return Clamped(ticks + ZoneAt(As(Kind::Utc)).ticks, Kind::Local);
}

DateTime DateTime::ToUtc() const {
    if (kind == Kind::Utc || IsNever(*this)) return As(Kind::Utc);
    // The zone is known by the moment in UTC, which is what we look for: a first guess is right or nearly so.
    const DateTime guess = Clamped(ticks - ZoneAt(As(Kind::Utc)).ticks, Kind::Utc);
    // Asking again matters near a change of the clocks. Say the zone goes from 1 to 2 hours ahead
    // at 01:00 UTC: for 01:30 local, the first look takes 2 hours and guesses 23:30 of the day
    // before; there the zone is 1 hour ahead, which gives the right 00:30.
    return Clamped(ticks - ZoneAt(guess).ticks, Kind::Utc);
}

// Exact: all seconds of the calendar fit into a double.
DateTime DateTime::FromUnixSeconds(std::int64_t seconds) { return UNIX_EPOCH + TimeSpan::FromSeconds(double(seconds)); }

std::int64_t DateTime::UnixSeconds() const { return (ToUtc() - UNIX_EPOCH).ticks / TimeSpan::TICKS_PER_SECOND; }

// ---- Texts

namespace {

struct Culture {
    std::string_view language;
    std::array<std::string_view, 7> days;  // from Sunday
    std::string_view dayPrefix, shortDayPrefix, daySuffix;
    std::string_view morning, afternoon;
    std::string_view shortDate, longDate;
};

constexpr Culture CULTURES[] = {
    {"zh", {"日", "一", "二", "三", "四", "五", "六"}, "星期", "周", "", "上午", "下午", "yyyy/M/d", "yyyy年M月d日"},
    {"ja", {"日", "月", "火", "水", "木", "金", "土"}, "", "", "曜日", "午前", "午後", "yyyy/MM/dd", "yyyy年M月d日"},
};

const Culture& FindCulture(std::string_view name) {
    for (const Culture& culture : CULTURES)
        if (name.starts_with(culture.language)) return culture;
    // The first row serves all unknown languages, so the order of the table matters.
    return CULTURES[0];
}

// The patterns that stand for others.
std::string FullPattern(std::string_view pattern, const Culture& culture) {
    const std::string shortDate(culture.shortDate), longDate(culture.longDate);
    // Only a pattern that is this one letter and nothing else is replaced; "d/M" passes through as
    // it is.
    if (pattern.empty() || pattern == "G") return shortDate + " H:mm:ss";
    if (pattern == "g") return shortDate + " H:mm";
    if (pattern == "d") return shortDate;
    if (pattern == "D") return longDate;
    if (pattern == "t") return "H:mm";
    if (pattern == "T") return "H:mm:ss";
    return std::string(pattern);
}

std::string Number(int value, int digits) { return fmt::format("{:0{}}", value, digits); }

// What a row of equal letters in a pattern stands for.
std::string PartOf(const DateTime& date, char letter, int count, const Culture& culture) {
    const int digits = std::min(count, 2);
    const std::string_view weekday = culture.days[date.DayOfWeek()];
    switch (letter) {
        // Up to two letters drop the century: 2005 is "05" for "yy" and "5" for "y", but "2005"
        // for "yyyy".
        case 'y': return count > 2 ? Number(date.Year(), count) : Number(date.Year() % 100, count);
        case 'M': return count > 2 ? Number(date.Month(), 1) + "月" : Number(date.Month(), count);
        case 'd':
            if (count <= 2) return Number(date.Day(), digits);
            if (count == 3) return fmt::format("{}{}", culture.shortDayPrefix, weekday);
            return fmt::format("{}{}{}", culture.dayPrefix, weekday, culture.daySuffix);
        case 'H': return Number(date.Hour(), digits);
        // Midnight and noon are 12, not 0: hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 %
        // 12 + 1 = 1.
        case 'h': return Number((date.Hour() + 11) % 12 + 1, digits);
        case 'm': return Number(date.Minute(), digits);
        case 's': return Number(date.Second(), digits);
        // Padded to all seven digits before it is cut, so zeros in front survive: 500,000 ticks
        // are "0500000", and "fff" shows "050".
        case 'f': return Number(int(date.Ticks() % TimeSpan::TICKS_PER_SECOND), 7).substr(0, std::min(count, 7));
        case 't': return std::string(date.Hour() < 12 ? culture.morning : culture.afternoon);
        // Separators come out unchanged, and so do the bytes of characters such as 年, which arrive
        // here one by one.
        default: return std::string(count, letter);
    }
}

}

std::string DateTime::ToText(std::string_view pattern, std::string_view cultureName) const {
    const Culture& culture = FindCulture(cultureName);
    const std::string full = FullPattern(pattern, culture);
    std::string text;
    for (std::size_t i = 0; i < full.size();) {
        if (const char quote = full[i]; quote == '\'' || quote == '"') {
            // A quote that is never closed reaches to the end of the pattern.
            const std::size_t end = std::min(full.find(quote, i + 1), full.size());
            text += full.substr(i + 1, end - i - 1);
            i = end + 1;
        } else if (full[i] == '\\') {
            // After a backslash at the very end, substr starts at size() and gives an empty text
            // instead of throwing.
            text += full.substr(i + 1, 1);
            i += 2;
        } else if (full[i] == '%') {  // keeps a single letter from being a pattern of the culture's own
            ++i;
        } else {
            const std::size_t end = std::min(full.find_first_not_of(full[i], i), full.size());
            text += PartOf(*this, full[i], int(end - i), culture);
            i = end;
        }
    }
    return text;
}

}

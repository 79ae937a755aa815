#pragma once
#include <compare>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace Engine {

// A length of time in ticks of 100 nanoseconds; it may be negative.
struct TimeSpan {
    std::int64_t ticks = 0;

    static constexpr std::int64_t TICKS_PER_MILLISECOND = 10'000;
    static constexpr std::int64_t TICKS_PER_SECOND = 1000 * TICKS_PER_MILLISECOND;
    static constexpr std::int64_t TICKS_PER_MINUTE = 60 * TICKS_PER_SECOND;
    static constexpr std::int64_t TICKS_PER_HOUR = 60 * TICKS_PER_MINUTE;
    static constexpr std::int64_t TICKS_PER_DAY = 24 * TICKS_PER_HOUR;

    // To the nearest millisecond. Throw when there is no such span.
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromSeconds(double seconds);

    // Its parts: 25 hours are 1 day and 1 hour.
    int Days() const { return int(ticks / TICKS_PER_DAY); }
    int Hours() const { return int(ticks / TICKS_PER_HOUR % 24); }
    int Minutes() const { return int(ticks / TICKS_PER_MINUTE % 60); }
    int Seconds() const { return int(ticks / TICKS_PER_SECOND % 60); }

    // All of it in one unit: 90 minutes are 1.5 hours.
    double TotalDays() const { return double(ticks) / TICKS_PER_DAY; }
    double TotalHours() const { return double(ticks) / TICKS_PER_HOUR; }
    double TotalMinutes() const { return double(ticks) / TICKS_PER_MINUTE; }
    double TotalSeconds() const { return double(ticks) / TICKS_PER_SECOND; }

    TimeSpan operator-() const { return {-ticks}; }
    friend TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.ticks + b.ticks}; }
    friend TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.ticks - b.ticks}; }
    friend auto operator<=>(TimeSpan, TimeSpan) = default;
};

// A date and time of day, in ticks since the start of year 1. Comparisons and differences are right between zones, too;
// a date of no kind counts as one of the other's.
class DateTime {
public:
    enum class Kind : std::uint8_t { Unspecified, Utc, Local };

    // The smallest date.
    constexpr DateTime() = default;
    constexpr explicit DateTime(std::int64_t ticks, Kind kind = Kind::Unspecified) : ticks(ticks), kind(kind) {}

    // Throws when the calendar has no such day or the day no such time.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);

    // Often stand for "never". They stay what they are in every time zone.
    static const DateTime MIN;
    static const DateTime MAX;
    static const DateTime UNIX_EPOCH;  // UTC

    // From the device's clock.
    static DateTime UtcNow();
    static DateTime Now() { return UtcNow().ToLocal(); }

    static DateTime FromUnixSeconds(std::int64_t seconds);  // UTC
    std::int64_t UnixSeconds() const;                       // of the moment in UTC, toward zero

    // A date of no kind counts as what it isn't yet: ToLocal takes it for UTC, ToUtc for local.
    DateTime ToLocal() const;
    DateTime ToUtc() const;
    DateTime As(Kind other) const { return DateTime(ticks, other); }  // the same date and time of day

    std::int64_t Ticks() const { return ticks; }

    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfWeek() const;  // 0 is Sunday
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    DateTime Date() const { return DateTime(ticks - TimeOfDay().ticks, kind); }
    TimeSpan TimeOfDay() const { return {ticks % TimeSpan::TICKS_PER_DAY}; }

    // All of these throw where the result is no date.
    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }

    friend TimeSpan operator-(DateTime a, DateTime b) { return {a.TicksBeside(b) - b.TicksBeside(a)}; }
    friend bool operator==(DateTime a, DateTime b) { return a.TicksBeside(b) == b.TicksBeside(a); }
    friend auto operator<=>(DateTime a, DateTime b) { return a.TicksBeside(b) <=> b.TicksBeside(a); }

    // In a pattern such as "yyyy/MM/dd HH:mm", or one of the culture's own: "d" short and "D" long date, "t" and "T"
    // time, "g" and "G" both. Names of days come from the culture, as "ja-JP"; one that we don't have reads as "zh-CN".
    std::string ToText(std::string_view pattern = "G", std::string_view culture = "zh-CN") const;

private:
    std::int64_t TicksBeside(DateTime other) const {
        const bool isSameZone = kind == other.kind || kind == Kind::Unspecified || other.kind == Kind::Unspecified;
        return isSameZone ? ticks : ToUtc().ticks;
    }

    std::int64_t ticks = 0;
    Kind kind = Kind::Unspecified;
};

inline constexpr DateTime DateTime::MIN{};
inline constexpr DateTime DateTime::MAX{3'652'059 * TimeSpan::TICKS_PER_DAY - 1};
inline constexpr DateTime DateTime::UNIX_EPOCH{719'162 * TimeSpan::TICKS_PER_DAY, Kind::Utc};

// What the device says. Tests, and runs that must repeat, put their own in place; null brings the device's back.
void SetDeviceClock(std::function<DateTime()> utcNow);
void SetTimeZone(std::function<TimeSpan(DateTime utc)> aheadOfUtc);

}

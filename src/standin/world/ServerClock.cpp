#include "standin/world/ServerClock.h"
#include <cmath>
#include "engine/base/DeviceRun.h"
#include "standin/StandIn.h"

namespace Orbwell::ServerClock {

constexpr std::int64_t SECONDS_OF_DOUBT = 60;  // a clock that is put right by less than that hasn't been set
constexpr std::int64_t SECONDS_OF_A_DAY = 86400;

// Numbers only: dates would move along.
struct ClockNote : Net::Model<ClockNote> {
    std::string PhoneRun;                 // as the last request came, like the next two
    std::int64_t Seconds = 0, Clock = 0;  // that the phone had been on, and by its clock
    std::int64_t SetBy = 0;               // in all
    std::int64_t FellBy = 0;              // when the phone came on, and hasn't been put right since
    int Latest = 0;                       // day that there was
    int Ahead = 0;                        // of the phone's days, where an earlier version has left them so
    std::int64_t Zone = 0, LastZone = 0;  // ahead of UTC: where the player is, and where he was before that

    double DaysSetBy() const { return double(SetBy) / double(SECONDS_OF_A_DAY); }
    int DaysAhead() const { return Ahead - int(std::floor(DaysSetBy() + 0.5)); }
};
SERIALIZER(ClockNote, PhoneRun, Seconds, Clock, SetBy, FellBy, Latest, Ahead, Zone, LastZone)

static ClockNote& Note() { return StandIn::I().Kept<ClockNote>("server_days"); }
static int DayOnPhone() { return int(DateTime::Now().Ticks() / TimeSpan::TICKS_PER_DAY); }

static bool WasOff(const ClockNote& last, const ClockNote& now) {
    return now.PhoneRun != last.PhoneRun || now.Seconds < last.Seconds;
}

// Nobody can know for how long the phone was off. A clock that has gone back since was set. One that has gone on has
// nearly always been right, but first makes up for what it was behind. So does one that comes on with an old date, and
// is put right while the phone is on: the rest of that step is the time for which it was off.
static std::int64_t SetSince(const ClockNote& last, const ClockNote& now) {
    const bool wasOff = WasOff(last, now);
    const std::int64_t step = now.Clock - last.Clock - (wasOff ? 0 : now.Seconds - last.Seconds);
    if (wasOff || last.FellBy > 0)
        for (const std::int64_t behind : {-last.SetBy, last.FellBy})
            if (behind > 0 && step >= behind) return behind;
    return wasOff ? std::min<std::int64_t>(step, 0) : step;
}

static void CountSet(ClockNote& note, const ClockNote& last) {
    const std::int64_t set = SetSince(last, note);
    if (std::abs(set) < SECONDS_OF_DOUBT) return;
    note.SetBy += set;
    if (WasOff(last, note) || last.FellBy > 0) note.FellBy = std::min(last.FellBy - set, -note.SetBy);
    if (note.FellBy < SECONDS_OF_DOUBT) note.FellBy = 0;
}

// Then the last request tells only its day. Where that is yet to come, the clock was ahead.
static void TakeOverFromEarlierVersion(ClockNote& note) {
    note.SetBy = -SECONDS_OF_A_DAY * std::max(0, note.Latest - note.Ahead - DayOnPhone());
}

static void NoteZone(ClockNote& note) {
    const DateTime now = DateTime::UtcNow();
    const std::int64_t zone = (now.ToLocal().Ticks() - now.Ticks()) / TimeSpan::TICKS_PER_SECOND;
    if (zone != note.Zone) note.LastZone = std::exchange(note.Zone, zone);
}

TimeSpan Look() {
    ClockNote& note = Note();
    const ClockNote last = note;
    const DeviceRun run = RunOfDevice();
    note.PhoneRun = run.id;
    note.Seconds = run.time.ticks / TimeSpan::TICKS_PER_SECOND;
    note.Clock = DateTime::UtcNow().UnixSeconds();
    if (last.Clock == 0) TakeOverFromEarlierVersion(note);
    else CountSet(note, last);
    NoteZone(note);
    note.Latest = Today();
    return {note.SetBy * TimeSpan::TICKS_PER_SECOND};
}

// Whole days, so that they go on beginning at midnight.
int Today() { return std::max(Note().Latest, DayOnPhone() + Note().DaysAhead()); }

DateTime MidnightOf(int day) {
    return DateTime((day - Note().DaysAhead()) * TimeSpan::TICKS_PER_DAY, DateTime::Kind::Local).ToUtc();
}

static bool IsMidnight(double days) { return std::abs(days - std::round(days)) * double(SECONDS_OF_A_DAY) < 1; }

// Whoever has flown more than half around the earth has brought along a midnight that is nearer to another one here.
int DayOf(DateTime midnight) {
    const auto days = [](std::int64_t ticks) {
        return double(ticks) / double(TimeSpan::TICKS_PER_DAY) - Note().DaysSetBy();
    };
    const double here = days(midnight.ToLocal().Ticks());
    const double there = days(midnight.ToUtc().Ticks() + Note().LastZone * TimeSpan::TICKS_PER_SECOND);
    const double nearest = IsMidnight(there) && !IsMidnight(here) ? there : here;
    return Note().Ahead + int(std::ceil(nearest - 0.5));
}

}

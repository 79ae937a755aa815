#include "standin/world/ServerClock.h"
#include <cmath>
#include "engine/base/SteadyNow.h"
#include "standin/StandIn.h"

namespace Orbwell::ServerClock {

constexpr std::int64_t SECONDS_OF_DOUBT = 60;  // a clock that is put right by less than that hasn't been set
constexpr double SECONDS_OF_A_DAY = 86400;

// Numbers only: dates would move along.
struct ClockNote : Net::Model<ClockNote> {
    std::string PhoneRun;                 // as the last request came, like the next two
    std::int64_t Seconds = 0, Clock = 0;  // that the phone had been on, and by its clock
    std::int64_t SetBy = 0;               // in all
    int Latest = 0;                       // day that there was
    int Ahead = 0;                        // of the phone's days, where an earlier version has left them so

    int DaysAhead() const { return Ahead - int(std::lround(double(SetBy) / SECONDS_OF_A_DAY)); }
};
SERIALIZER(ClockNote, PhoneRun, Seconds, Clock, SetBy, Latest, Ahead)

static ClockNote& Note() { return StandIn::I().Kept<ClockNote>("server_days"); }
static int DayOnPhone() { return int(DateTime::Now().Ticks() / TimeSpan::TICKS_PER_DAY); }

// Where the phone was off in between, nobody can know. A clock that has gone back was set. One that has gone on has
// nearly always been right, but first makes up for what it was behind.
static std::int64_t SetSince(const ClockNote& last, const ClockNote& now) {
    const std::int64_t moved = now.Clock - last.Clock, ran = now.Seconds - last.Seconds;
    if (now.PhoneRun == last.PhoneRun && ran >= 0) return moved - ran;
    const bool wasBehind = last.SetBy < 0 && moved >= -last.SetBy;
    return moved < 0 ? moved : wasBehind ? -last.SetBy : 0;
}

TimeSpan Look() {
    ClockNote& note = Note();
    const ClockNote last = note;
    const DeviceRun run = RunOfDevice();
    note.PhoneRun = run.id;
    note.Seconds = run.time.ticks / TimeSpan::TICKS_PER_SECOND;
    note.Clock = DateTime::UtcNow().UnixSeconds();
    if (last.Clock == 0) note.Ahead = std::max(0, last.Latest - DayOnPhone());
    else if (const auto set = SetSince(last, note); std::abs(set) >= SECONDS_OF_DOUBT) note.SetBy += set;
    return {note.SetBy * TimeSpan::TICKS_PER_SECOND};
}

// Whole days, so that they go on beginning at midnight.
int Today() {
    ClockNote& note = Note();
    return note.Latest = std::max(note.Latest, DayOnPhone() + note.DaysAhead());
}

DateTime MidnightOf(int day) {
    return DateTime((day - Note().DaysAhead()) * TimeSpan::TICKS_PER_DAY, DateTime::Kind::Local).ToUtc();
}

}

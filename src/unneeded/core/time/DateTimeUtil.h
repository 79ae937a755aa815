#pragma once
#include "engine/base/DateTime.h"

// Dates as they are kept: seconds since 1970, whatever the kind of the date.
namespace Orbwell::DateTimeUtil {

using Engine::DateTime, Engine::TimeSpan;

inline const DateTime NotStarted{1970, 1, 1};  // not yet set
inline constexpr DateTime Default = DateTime::MIN;
inline constexpr DateTime Never = DateTime::MAX;

// To the nearest millisecond. Throws where the result is no date.
inline DateTime FromUnixTimeStamp(double seconds) { return NotStarted.AddSeconds(seconds); }
inline double ToUnixTimeStamp(DateTime time) { return (time - NotStarted).TotalSeconds(); }

inline bool IsValid(DateTime time) { return time != NotStarted && time != Default; }
inline DateTime Max(DateTime a, DateTime b) { return a > b ? a : b; }

// Since that time, by the clock of TimeProvider; nothing for a date not set. Throws where no clock knows the time.
TimeSpan GetElapsed(DateTime time);

}

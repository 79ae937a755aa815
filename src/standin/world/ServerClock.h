#pragma once
#include "engine/base/DateTime.h"

// There is no other clock than the phone's, and that may be wrong for a while. What nobody can set is how long the
// phone has been on. So each request tells by how much its clock was set since the last one: by what it has moved, less
// what the phone has run. All dates that the server keeps move along, each as far away as before
// (StandIn::FollowClock), and no feature needs to know of it.
namespace Orbwell::ServerClock {

// By how much the phone's clock has been set in all. For each request, before all else.
Engine::TimeSpan Look();

int Today();  // counts the days, and never goes back
Engine::DateTime MidnightOf(int day);

// Which began at that midnight. A date that was kept may have moved away from it by hours since.
int DayOf(Engine::DateTime midnight);

}

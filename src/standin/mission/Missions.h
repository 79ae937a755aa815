#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct Mission;
}

// What only events know of, and missions count.
namespace Orbwell {

// ---- For missions that an event shows on a screen of its own

void SetEventMissionCount(int eventId, int count);  // for all of them; with 0 they begin anew
int AchievedEventMissions(int eventId);             // whose rewards wait

// ---- For those that all see

void BeginEventMissions(int eventId);                 // maybe anew, with their event
Net::List<Net::Mission> CountEventPlay(int eventId);  // gives those that it has achieved
void EndEventMissions(int eventId);                   // for good
int CountHelp(int players);  // who have been helped with their jigsaws; gives how many missions that has achieved

}

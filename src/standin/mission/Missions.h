#pragma once

// What only events know of, and missions count.
namespace Orbwell {

// ---- For missions that an event shows on a screen of its own

void SetEventMissionCount(int eventId, int count);  // for all of them; with 0 they begin anew
int AchievedEventMissions(int eventId);             // whose rewards wait

// ---- For those that all see

void BeginEventMissions(int eventId);  // maybe anew, with their event
void CountEventPlay(int eventId);
int CountHelp(int players);  // who have been helped with their jigsaws; gives how many missions that has achieved

}

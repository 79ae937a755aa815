#pragma once

// Missions that an event shows on a screen of its own count what only the event knows.
namespace Orbwell {

void SetEventMissionCount(int eventId, int count);  // for all of them; with 0 they begin anew
int AchievedEventMissions(int eventId);             // whose rewards wait

}

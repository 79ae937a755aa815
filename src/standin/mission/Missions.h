#pragma once
#include <string_view>
#include "net/Model.h"

namespace Orbwell::Net {
struct Mission;
}

// What missions count, also those of the season pass.
namespace Orbwell {

// By the category that their files give them.
ENUM(MissionDeed, int, None, Play, Win, Video, Visit, Help, PlayEvent, Opinion, SeePass)

void CountDeed(MissionDeed deed);
void CountVisit(std::string_view link);  // to where some missions lead, however the player has come there

int WaitingDailyRewards();

// One more, where it counts that and isn't achieved yet.
bool CountTowards(Net::Mission& mission, MissionDeed deed);

// ---- For missions that an event shows on a screen of its own

void SetEventMissionCount(int eventId, int count);  // for all of them; with 0 they begin anew
int AchievedEventMissions(int eventId);             // whose rewards wait

// ---- For those that all see

void BeginEventMissions(int eventId);                 // maybe anew, with their event
void CloseEventMissions(int eventId);                 // until the player comes to it again
Net::List<Net::Mission> CountEventPlay(int eventId);  // gives those that it has achieved
void EndEventMissions(int eventId);                   // until they are brought back, as new as on the first day
void BringBackEventMissions(int eventId);
int CountHelp(int players);  // who have been helped with their jigsaws; gives how many missions that has achieved

}

#pragma once

namespace Orbwell::Net {
struct EventTopResponse;
struct UserEventTeam;
}

// The player's teams for events in which several pomms play in turns.
namespace Orbwell {

struct RunningEvent;

// The team, and who of the player's pomms rests, where the event's kind wants to hear that.
void TellTeam(const RunningEvent& event, Net::EventTopResponse& response);

Net::UserEventTeam& TeamOf(const RunningEvent& event);
void BeginTurns(Net::UserEventTeam& team);  // anew, with nothing won

// The one whose turn it was; then it is the next one's. In a team of one, another pomm of the player's takes his place.
void LetMemberRest(const RunningEvent& event);
void WakeUp(const RunningEvent& event, int charaId);
int NextMember(const RunningEvent& event);

}

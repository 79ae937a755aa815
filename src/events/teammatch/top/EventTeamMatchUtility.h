#pragma once

namespace Orbwell::Net {
struct TeamMatchEventRankUser;
}

// What several screens of a match ask.
namespace Orbwell::EventTeamMatchUtility {

// Of two neighbours in the ranking: a team mate of the player is about to overtake a rival. Neither is the player.
bool IsUserHot(const Net::TeamMatchEventRankUser& upper, const Net::TeamMatchEventRankUser& below,
               const Net::TeamMatchEventRankUser& player, int threshold);

}

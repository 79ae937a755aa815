#pragma once
#include <string>
#include "engine/base/DateTime.h"

namespace Orbwell::Net {
struct TeamMatchEventRankUser;
}

// What several screens of a match ask and do.
namespace Orbwell::EventTeamMatchUtility {

// Of two neighbours in the ranking: a team mate of the player is about to overtake a rival. Neither is the player.
bool IsUserHot(const Net::TeamMatchEventRankUser& upper, const Net::TeamMatchEventRankUser& below,
               const Net::TeamMatchEventRankUser& player, int threshold);

// How long it still lasts, or that it is over.
std::string TimeLeftText(Engine::DateTime until);

void GoBackToMap();

// Tells why there is nothing more to do here, and leads back to the map.
void TellThatItIsOver(const std::string& text);

// ---- Only other editions call these

// The card of a member. Who isn't a friend yet can be asked there.
void OpenFriendDialog(const Net::TeamMatchEventRankUser& user);

}

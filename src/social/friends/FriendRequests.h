#pragma once
#include "core/Game.h"
#include "engine/flow/Action.h"
#include "engine/flow/Answer.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// Asks a player whom he has met to be a friend. `onSeen` is told when the player has read that it went out.
void AskToBeFriend(int userId, const std::string& name, Action<> onSeen = {}, Guard (*wait)() = &Waiting::Shielded);

// The same for somebody whom only the messaging service knows.
void AskToBeExternalFriend(const std::string& koloId, const std::string& name);

// Asks the player whether a friend shall be none any more, twice about a best friend. `onEnded` is told at once,
// `onSeen` when the player has read that it is done.
void EndFriendship(int userId, const std::string& name, bool isBestFriend, Action<> onEnded, Action<> onSeen = {});

// Codes lead to nobody before.
bool KnowsFriendList();

// Asks the player whether he wants the owner of a code as his best friend. Another program has brought it.
void OfferBestFriend(const std::string& code);

// Asks some of those whom the server recommends to be friends, one after the other. Gives the number of requests that
// went out. The player goes on meanwhile, unless `hold` keeps him.
Ask<int> RequestRecommendedFriends(int mostRequests, std::function<Guard()> hold = {});

// Offers that to a player who comes to the town, once for each offer of the server's.
Routine OfferFriendRequests();

}

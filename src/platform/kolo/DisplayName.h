#pragma once
#include "core/Game.h"
#include "engine/flow/Action.h"

namespace Orbwell {

// Tells at once how somebody is called in the game, and then how the messaging service calls him, where both accounts
// are linked.
Routine TellDisplayName(std::string koloId, std::string gameName, Action<std::string> onName);

// Leaves in FetchedDisplayName how another player is called.
template<class User>
Routine FetchNameOf(Shared<User> user) {
    return TellDisplayName(user->KoloId, user->Name,
                           [user](const std::string& name) { user->FetchedDisplayName = name; });
}

}

#pragma once
#include <optional>
#include "engine/reflect/Enum.h"

// Questions about the player that scripts can ask by name.
namespace Orbwell {

ENUM(TutorialFlagType, int, ReleaseInviteSNS, CanReturnEventFromStreet, ReleaseGacha, ReleaseKolo,
     LoginedKoloAndAnyFriends, LoginedKoloAndHasAnyNonGameFriends, LoginedKoloAndHasAnyGameFriendsNode)

bool InterruptFlag(TutorialFlagType type);           // no for what nobody knows
std::optional<int> InterruptFlagId(TutorialFlagType type);  // of what it is about, where that has one

}

#pragma once
#include "core/Game.h"

namespace Orbwell {

// The partner may have a skill that this version of the game doesn't know. Then the player goes on all the same, with
// this sound, or fetches the new version, and only `leave` is called.
void CheckSkillVersion(std::uint32_t goOnSound, Action<> play, Action<> leave = {});

}

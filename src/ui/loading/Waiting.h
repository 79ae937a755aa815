#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Orbwell {

// How the player is kept from doing anything else while he waits, as in api.HoldWhileSent(&Waiting::Shielded). All show
// the pomm that hops.
namespace Waiting {

Guard Plain();     // nothing but the pomm
Guard Shielded();  // by the out-game's shield, or where there is none by a cover that can't be seen
Guard Dimmed(float alpha = 0.4f);

}

}

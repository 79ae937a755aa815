#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Orbwell {

// How the player is kept from doing anything else while he waits, as in api.HoldWhileSent(&Waiting::Shielded).
namespace Waiting {

Guard Plain();                     // the pomm that hops
Guard Covered();                   // a cover that can't be seen, and takes all touches
Guard Shielded();                  // the pomm, and the out-game's shield or, where there is none, that cover
Guard Shaded();                    // the pomm, on the out-game's shade or, where there is none, a darkened screen
Guard Shade();                     // that alone
Guard Dimmed(float alpha = 0.4f);  // the pomm on a darkened screen

}

}

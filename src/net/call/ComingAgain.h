#pragma once
#include "engine/flow/Guard.h"

namespace Orbwell::Net {

// For a call that only keeps up with something, and will soon be made again by itself. While this is held, a lost
// network isn't told to the player; the call just fails:
//
//     api.HoldWhileSent(&ComingAgain);
Engine::Guard ComingAgain();

}

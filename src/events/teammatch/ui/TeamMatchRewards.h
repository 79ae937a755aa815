#pragma once
#include "engine/flow/Routine.h"
#include "engine/object/Shared.h"

namespace Orbwell {

namespace Net {
struct TeamMatchEventTop;
}

// What days, and then the whole match, have brought. Ends when all has been closed, and forgets what has been shown.
Engine::Routine ShowTeamMatchRewards(Engine::Shared<Net::TeamMatchEventTop> event);

}

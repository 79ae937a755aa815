#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct TeamMatchEventReceivedDailyReward;
struct TeamMatchEventReceivedTotalReward;
}

// What days, and then a whole match, have brought, one after the other, on the map or the top. Each ends when all has
// been closed.
Routine ShowTeamMatchDailyRewards(Zelkor::Net::List<Net::TeamMatchEventReceivedDailyReward> rewards);
Routine ShowTeamMatchTotalRewards(Zelkor::Net::List<Net::TeamMatchEventReceivedTotalReward> rewards);

}

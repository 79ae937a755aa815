#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct DailyRankingReceivedReward;
}

// What days or a whole event have brought, one after the other, on the map or the top. Ends when all has been closed.
Routine ShowDailyRankingRewards(Zelkor::Net::List<Net::DailyRankingReceivedReward> rewards);

}

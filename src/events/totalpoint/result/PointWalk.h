#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct TotalPointEventResult;
}

// A piece of the way that the points of a play have gone: from one reward to the next. Gauges paint it.
struct PointWalk {
    int start = 0;         // the points at which its gauge is empty
    int width = 0;         // what fills it
    int from = 0, to = 0;  // how full it is, before and after
    int row = 0;           // of the reward that it leads to, in `Rewards`
    bool isReached = false;
    int rest = 0;  // of the play's points, once it is walked

    float FillAt(double points) const { return float(points / width); }
};

// The first one is there even if the player has gained nothing; there is none once the last reward is behind him.
std::vector<PointWalk> WalkPoints(const Net::TotalPointEventResult& result);

// How full a gauge that stands there was behind each of the team's last turns, the latest first.
std::vector<int> FilledByTurns(int filled, const Zelkor::Net::List<int>& teamPoints, std::size_t most);

}

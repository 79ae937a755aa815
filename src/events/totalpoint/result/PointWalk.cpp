/*
 * Splits the points of a play into stretches between rewards, and works out how full a gauge was
 * before recent team turns. Both functions just read their input and return new lists.
 */
#include "events/totalpoint/result/PointWalk.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"

namespace Orbwell {

std::vector<PointWalk> WalkPoints(const Net::TotalPointEventResult& result) {
    std::vector<PointWalk> walks;
    int points = result.PreviousPoint;
    do {
        const int row = result.GetRewardIndex(points, false);
        // A negative index becomes huge in the cast, so it ends the walk too.
        if (std::size_t(row) >= result.Rewards.size()) break;
        const int start = result.GetPrevPoint(points), end = result.GetNextPoint(points);
        const int reached = std::min(result.Point, end);
        // With bounds at 0, 100 and 250, going from 60 to 180 gives 60 to 100 of 100 with 80 left,
        // then 0 to 80 of 150.
        walks.push_back({.start = start,
                         .width = end - start,
                         .from = points - start,
                         .to = reached - start,
                         .row = row,
                         .isReached = reached == end,
                         .rest = result.Point - reached});
        points = reached;
    } while (points < result.Point);
    return walks;
}

// With 50 filled and turns of 10, 20 and 15, the levels are 50, 35, 15 and 5; `most` may end the
// list sooner.
std::vector<int> FilledByTurns(int filled, const Net::List<int>& teamPoints, std::size_t most) {
    std::vector<int> levels;
    for (std::size_t turn = 0; filled > 0 && turn < most; ++turn) {
        levels.push_back(filled);
        if (turn >= teamPoints.size()) break;  // nobody knows whose the rest is
        filled -= teamPoints[teamPoints.size() - 1 - turn];
    }
    return levels;
}

}

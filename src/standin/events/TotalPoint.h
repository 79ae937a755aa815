#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct PuzzlePlayLog;
struct TotalPointEventResult;
struct TotalPointEventReward;
}

namespace Orbwell {

struct RunningEvent;

// For editions that count their missions in their own way. Such an event's file says nothing of what a play does for
// them.
Shared<Net::TotalPointEventReward> OpenMission(const RunningEvent& event);
void ClearMission(RunningEvent& event, Net::TotalPointEventResult& result);  // the open one
int BrokenIn(const Shared<Net::PuzzlePlayLog>& log, int puzzleItemId);

// The player gets what is next on the way of his points, if that is something to be had without a play.
Shared<Net::TotalPointEventReward> WinWithoutPlay(const RunningEvent& event);

}

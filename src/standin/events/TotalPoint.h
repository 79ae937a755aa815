#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct PuzzlePlayLog;
struct TotalPointEventResult;
struct TotalPointEventReward;
}

// For editions that count their missions in their own way. Such an event's file says nothing of what a play does for
// them.
namespace Orbwell {

struct RunningEvent;

Shared<Net::TotalPointEventReward> OpenMission(const RunningEvent& event);
void ClearMission(RunningEvent& event, Net::TotalPointEventResult& result);  // the open one
int BrokenIn(const Shared<Net::PuzzlePlayLog>& log, int puzzleItemId);

}

#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct TotalPointEventReward;
}

namespace Orbwell {

struct RunningEvent;

// The player gets what is next on the way of his points, if that is something to be had without a play.
Shared<Net::TotalPointEventReward> WinWithoutPlay(const RunningEvent& event);

}

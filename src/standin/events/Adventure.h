#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct ProgressValue;
}

// Adventures lead from stage to stage. The event's file has the stages, and for each a reward, whose points are all that
// the player needs from the start of the event on; a special one is a mission, and wants so many pomms to be sent home.
// Points wait before a mission, and at the end of a picture.
namespace Orbwell {

struct RunningEvent;

int AdventureStage(const RunningEvent& event);  // on which the player stands
bool IsMission(const RunningEvent& event, int stage);
bool IsAdventureOver(const RunningEvent& event);
Net::ProgressValue ProgressInStage(const RunningEvent& event);

}

#pragma once
#include "core/Game.h"

namespace Orbwell::Net {
struct OpeningDirection;
}

// Shows the player what is new, once: a short scene from a bundle, a dialog to confirm it, and a page of news.
namespace Orbwell::OpeningDirectionSequence {

bool IsPlayOpeningDirection(const Net::OpeningDirection& direction);  // still has to be shown
bool IsPlayOpeningDirections();                                       // any of those that the server has named
void SaveDirectionAlreadyWatched(const Net::OpeningDirection& direction);

// As many as the server allows at a time, and then all that tell of completed missions. While the player is where one
// of them has led him, the rest waits, and the locks that keep him from the map are given back.
Routine PlayOpeningDirections(Shared<Guard> locks);

// Waits until nothing else is open.
Routine PlayOpeningDirectionProc(Shared<Net::OpeningDirection> direction, bool isShowNews,
                                 bool isLastDirection = false);

}

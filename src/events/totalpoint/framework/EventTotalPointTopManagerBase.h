#pragma once
#include "events/framework/top/EventTopManagerBase.h"

namespace Orbwell {

// The top of a total-point event that is made of layouts. It keeps the sounds that the event's data name.
class EventTotalPointTopManagerBase : public EventTopManagerBase {
protected:
    Routine OnSetup() override;  // editions await it last
    void OnClose() override;

private:
    REFLECT(EventTotalPointTopManagerBase, EventTopManagerBase)
};

// Which of its directions the player has seen last, on this device: by its number, or -1.
namespace EventTotalPointUtility {

int LoadDirectionProgress(int eventId);
void SaveDirectionProgress(int eventId, int currentDirectionIndex);

}

}

#pragma once
#include "engine/base/DateTime.h"

namespace Engine {

// The device's clock as it was when the program began, and all the time that has gone by since, also while the phone
// was asleep. Whoever sets the clock doesn't change it: lengths of time are measured here, and dates told by UtcNow.
DateTime SteadyNow();

// For tests. Without one, a clock from SetDeviceClock counts here, too.
void SetSteadyClock(std::function<DateTime()> utcNow);

}

#pragma once
#include "engine/base/DateTime.h"

namespace Engine {

// The device's clock as it was when the program began, and all the time that has gone by since, also while the phone
// was asleep. Whoever sets the clock doesn't change it: lengths of time are measured here, and dates told by UtcNow.
DateTime SteadyNow();

// Since when the device has been on, and for how long.
struct DeviceRun {
    std::string id;  // another one after each start
    TimeSpan time;
};
DeviceRun RunOfDevice();

// For tests. Without one, a clock from SetDeviceClock counts here, too.
void SetSteadyClock(std::function<DateTime()> utcNow);

}

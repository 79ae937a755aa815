#pragma once
#include "engine/base/DateTime.h"

namespace Engine {

// Since when the device has been on, and for how long.
struct DeviceRun {
    std::string id;  // another one after each start
    TimeSpan time;
};
DeviceRun RunOfDevice();

// For tests. Without one, a clock from SetDeviceClock counts here, too.
void SetSteadyClock(std::function<DateTime()> utcNow);

}

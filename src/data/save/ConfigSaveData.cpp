/*
 * Switches power saving on and off, keeping the saved state and the monitoring of the brightness
 * in step.
 */
#include "data/save/ConfigSaveData.h"
#include "platform/device/ScreenBrightnessController.h"

namespace Orbwell {

void ConfigSaveData::SetPowerSavingOn() {
    if (IsPowerSaving()) return;
    PowerSavingState = powerSavingON;
    Save();
    StartMonitoring();
}

void ConfigSaveData::SetPowerSavingOff() {
    if (PowerSavingState == powerSavingOFF) return;
    PowerSavingState = powerSavingOFF;
    Save();
    ScreenBrightnessController::StopMonitoring();
}

// Doesn't look at PowerSavingState; that is for the caller to check.
void ConfigSaveData::StartMonitoring() const { ScreenBrightnessController::StartMonitoring(PowerSavingMaxBrightness); }

}

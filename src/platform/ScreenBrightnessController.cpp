/*
 * Caps the device's brightness on each frame while a component kept in the world exists, and puts
 * the earlier brightness back when it is stopped.
 */
#include "platform/ScreenBrightnessController.h"
#include "engine/device/Device.h"

namespace Orbwell {

static Ref<ScreenBrightnessController> Running() {
    return World::I().Kept().FindComponent<ScreenBrightnessController>();
}

void ScreenBrightnessController::StartMonitoring(float maxBrightness) {
    Ref<ScreenBrightnessController> controller = Running();
    if (!controller) {
        controller =
            World::I().Kept().AddChild("ScreenBrightnessController").AddComponent<ScreenBrightnessController>();
        // Noted on creation alone: a second start would otherwise take the capped value for the
        // player's own.
        controller->before = Device::I().brightness;
    }
    controller->maxBrightness = std::clamp(maxBrightness, 0.f, 1.f);
}

void ScreenBrightnessController::StopMonitoring() {
    const Ref<ScreenBrightnessController> controller = Running();
    if (!controller) return;
    Device::I().brightness = controller->before;
    controller->Object().Destroy();
}

// With a maximum of 0.4, 0.9 becomes 0.4 and 0.2 stays.
void ScreenBrightnessController::OnFrame() { Device::I().brightness = std::min(Device::I().brightness, maxBrightness); }

}

/*
 * Sets the brightness of the game's window through a Java helper, and holds it down to a threshold
 * while monitoring is on. Brightness, SetBrightness and StartMonitoring create the kept component
 * when it is needed, and OnWake readies the Java methods that the rest depends on.
 * mCurrentBrightness holds the game's wish without the threshold, so that StopMonitoring can bring
 * it back. A pause sends the startup value; a resume brings back the wish and the monitoring.
 */
#include "platform/device/ScreenBrightnessController.h"
#include "platform/java/JavaNames.h"

namespace Orbwell {

constexpr float MONITORING_INTERVAL = 1;

ScreenBrightnessController& ScreenBrightnessController::GetOrCreateController() {
    if (!mController)
        World::I().Kept().AddChild("ScreenBrightnessController").AddComponent<ScreenBrightnessController>();
    // OnWake has to have set mController by the time AddComponent is done.
    return *mController;
}

void ScreenBrightnessController::OnWake() {
    mController = this;
    mScreenBrightness = {Zelkor::Plugins::JavaNames::SCREEN_BRIGHTNESS, CurrentActivity()};
    mMethodGetSystemBrightness = mScreenBrightness.CreateMethodCache<float>("getSystemBrightness");
    mMethodGetBrightness = mScreenBrightness.CreateMethodCache<float>("getBrightness");
    mMethodSetBrightness = mScreenBrightness.CreateMethodCache<void, float>("setBrightness");
    mMethodIsAutoMode = mScreenBrightness.CreateMethodCache<bool>("isAutoMode");
    // Window calls through mMethodGetBrightness, so this comes after the methods are resolved.
    mStartupBrightness = mCurrentBrightness = Window();
    World::I().onPause.Add(this, &ScreenBrightnessController::OnApplicationPause);
    World::I().onQuit.Add(this, &ScreenBrightnessController::Reset);
}

// ---- The game's own brightness

float ScreenBrightnessController::Brightness() {
    const ScreenBrightnessController& self = GetOrCreateController();
    const float window = self.Window();
    return window < 0 ? self.System() : window;
}

void ScreenBrightnessController::SetBrightness(float brightness) {
    ScreenBrightnessController& self = GetOrCreateController();
    self.mIsChange = true;
    self.mCurrentBrightness = std::clamp(brightness, 0.f, 1.f);
    // Asking for 0.8 under a threshold of 0.5 sends 0.5, but 0.8 stays noted for later.
    self.Send(std::min(self.mCurrentBrightness, self.mIsMonitoring ? self.mMonitorThreshold : 1));
}

void ScreenBrightnessController::ResetBrightness() {
    if (mController) mController->Reset();
}

void ScreenBrightnessController::Reset() {
    if (!std::exchange(mIsChange, false)) return;
    mCurrentBrightness = mStartupBrightness;
    // A startup value below 0 can't be compared with the threshold, so the phone's setting stands
    // in. With a threshold of 0.5, a setting of 0.9 sends 0.5, while 0.3 sends the negative value
    // and the window follows the phone again.
    const float seen = mCurrentBrightness > 0 ? mCurrentBrightness : System();
    Send(mIsMonitoring && seen > mMonitorThreshold ? mMonitorThreshold : mCurrentBrightness);
}

// ---- Saving power

void ScreenBrightnessController::StartMonitoring(float brightness) {
    ScreenBrightnessController& self = GetOrCreateController();
    self.mMonitorThreshold = std::clamp(brightness, 0.f, 1.f);
    if (!std::exchange(self.mIsMonitoring, true)) self.BeginMonitoring();
}

// A phone that finds its brightness by itself is left alone.
void ScreenBrightnessController::BeginMonitoring() {
    if (!mScreenBrightness.Call(mMethodIsAutoMode)) RestartRoutine(mMonitoringRoutine, Monitor());
}

Routine ScreenBrightnessController::Monitor() {
    for (;;) {
        if (Brightness() > mMonitorThreshold) Send(mMonitorThreshold);
        co_await Seconds(MONITORING_INTERVAL);
    }
}

void ScreenBrightnessController::StopMonitoring() {
    // Asking this first also keeps a stop without a start from creating the controller.
    if (!IsMonitoring()) return;
    mController->mMonitoringRoutine.Stop();
    mController->mIsMonitoring = false;
    mController->Send(mController->mCurrentBrightness);
}

// ---- The background

void ScreenBrightnessController::OnApplicationPause(bool pauseStatus) {
    if (pauseStatus) {
        // mIsMonitoring stays set, which is how the resume knows to start the routine again.
        mMonitoringRoutine.Stop();
        return Send(mStartupBrightness);
    }
    if (mIsChange) SetBrightness(mCurrentBrightness);
    if (mIsMonitoring) BeginMonitoring();
}

}

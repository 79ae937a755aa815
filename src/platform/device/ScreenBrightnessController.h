#pragma once
#include "platform/java/CachedJava.h"

namespace Orbwell {

// The brightness of the game's window, from 0 to 1. While power is saved it is kept below a threshold; in the
// background the phone has its own back.
class ScreenBrightnessController : public Behaviour {
public:
    static float Brightness();
    static void SetBrightness(float brightness);

    static void StartMonitoring(float brightness);  // again: only with another threshold
    static void StopMonitoring();
    static bool IsMonitoring() { return mController && mController->mIsMonitoring; }

    // ---- Only other editions call these

    static void ResetBrightness();

private:
    static ScreenBrightnessController& GetOrCreateController();

    void OnWake() override;
    void OnDestroy() override { Reset(); }
    void OnApplicationPause(bool pauseStatus);
    void Reset();
    void BeginMonitoring();
    Routine Monitor();

    float Window() const { return mScreenBrightness.Call(mMethodGetBrightness); }
    float System() const { return mScreenBrightness.Call(mMethodGetSystemBrightness); }
    void Send(float brightness) const { mScreenBrightness.Call(mMethodSetBrightness, brightness); }

    inline static Ref<ScreenBrightnessController> mController;

    Zelkor::Plugins::CachedJavaObject mScreenBrightness;
    const Zelkor::Plugins::JavaMethod<float>*mMethodGetSystemBrightness = nullptr, *mMethodGetBrightness = nullptr;
    const Zelkor::Plugins::JavaMethod<void, float>* mMethodSetBrightness = nullptr;
    const Zelkor::Plugins::JavaMethod<bool>* mMethodIsAutoMode = nullptr;

    // Below 0, the window follows the phone's setting.
    float mStartupBrightness = -1;
    float mCurrentBrightness = -1;  // what the game wants
    bool mIsChange = false;

    bool mIsMonitoring = false;
    float mMonitorThreshold = 1;
    RoutineHandle mMonitoringRoutine;

    REFLECT(ScreenBrightnessController, Behaviour)
};

}

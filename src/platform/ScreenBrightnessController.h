#pragma once
#include "core/Game.h"

namespace Orbwell {

// Keeps the screen from being brighter than it should be while power is saved.
class ScreenBrightnessController : public Behaviour {
public:
    static void StartMonitoring(float maxBrightness);
    static void StopMonitoring();

private:
    void OnFrame() override;

    float maxBrightness = 1;
    float before = 1;

    REFLECT(ScreenBrightnessController, Behaviour)
};

}

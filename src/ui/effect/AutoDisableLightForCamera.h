#pragma once
#include "core/Game.h"

namespace Engine {
class Light;
}

namespace Orbwell {

// On a camera: what that draws isn't lit by the light of the scene.
class AutoDisableLightForCamera : public Behaviour {
protected:
    void OnWake() override;

private:
    void SwitchOff();
    void SwitchOn();

    Ref<Light> targetLight;

    REFLECT(AutoDisableLightForCamera, Behaviour)
};

}

#pragma once
#include "core/Game.h"

namespace Engine {
class Light;
}

namespace Orbwell {

// On a camera: what that draws isn't lit by the light of the scene, but by one of its own, if it has that.
class AutoDisableLightForCamera : public Behaviour {
protected:
    void OnWake() override;

private:
    void SwitchOff();
    void SwitchOn();

    Ref<Light> targetLight, ownLight;

    REFLECT(AutoDisableLightForCamera, Behaviour, Optional(ownLight))
};

}

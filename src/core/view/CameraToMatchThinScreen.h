#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

// Widens a camera's view on screens that are thinner than the design, so that nothing is lost at the sides.
class CameraToMatchThinScreen : public Behaviour {
public:
    // Takes the camera of its object if it has none. A negative value leaves the rate as it is.
    void InitCamera(float value = -1);

    // How much of the difference is made up for, above 0 and up to 1.
    float Rate() const { return rate; }
    void SetRate(float value) { rate = std::clamp(value, 0.01f, 1.f); }

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    Ref<Camera> target;
    float rate = 1;
    float cacheFov = -1;  // the target's own; negative until it is known

    REFLECT(CameraToMatchThinScreen, Behaviour, Optional(target), rate)
};

}

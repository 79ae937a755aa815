/*
 * Widens the target's field of view once, on the first frame, starting from the value it had
 * before. Without a camera the behaviour switches itself off until InitCamera finds one.
 */
#include "core/view/CameraToMatchThinScreen.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

// Screens that differ by less are the design's own.
constexpr float THIN_FROM = 1.002f;

void CameraToMatchThinScreen::InitCamera(float value) {
    if (value >= 0) SetRate(value);
    if (target) return;
    target = Object().GetComponent<Camera>();
    if (target) SetEnabled(true);
}

void CameraToMatchThinScreen::OnWake() {
    if (target) cacheFov = target->fieldOfView;
    else SetEnabled(false);
}

void CameraToMatchThinScreen::OnFirstFrame() {
    if (!target) return SetEnabled(false);
    // Still negative if the camera came only after waking.
    if (cacheFov < 0) cacheFov = target->fieldOfView;
    const float thinness = Utility::GetAspectRatioCoeff();
    // With a coefficient of 1.2 and a rate of 0.5 the factor is 1.1, so 60 becomes 66.
    if (thinness > THIN_FROM) target->fieldOfView = cacheFov * ((thinness - 1) * rate + 1);
}

}

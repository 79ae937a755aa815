/*
 * Turns clouds around the ring in an endless loop and fades them by the same progress.
 */
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGCloud.h"
#include <numbers>
#include "engine/draw/Renderer.h"

namespace Orbwell {

void EventTop10012RoundBGCloud::OnWake() {
    TweenFromTo(this, 0.f, 1.f, duration, [this](float way) { Turn(way); }).SetEase(Ease::Linear).SetLoops(-1);
}

void EventTop10012RoundBGCloud::Turn(float way) {
    Object().Transform().SetEulerAngles({0, fromValue + (toValue - fromValue) * way, 0});
    // With cycle 1 a cloud is invisible at both ends and full halfway; whole numbers keep the
    // loop's seam at alpha 0.
    for (const auto& cloud : sprite) cloud->color.a = std::abs(std::sin(way * std::numbers::pi_v<float> * cycle));
}

}

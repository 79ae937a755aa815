/*
 * Reads and writes the gauge value in an image's material. Without an image or material, reading
 * gives 0 and writing does nothing.
 */
#include "unneeded/ingame/item/BubbleMachine.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

constexpr std::string_view GAUGE_RATE = "_GaugeRate";

float BubbleMachine::gauge() const {
    return targetRenderer && targetRenderer->material ? targetRenderer->material->GetFloat(GAUGE_RATE) : 0;
}

void BubbleMachine::SetGauge(float rate) {
    if (targetRenderer && targetRenderer->material) targetRenderer->material->SetFloat(GAUGE_RATE, rate);
}

}

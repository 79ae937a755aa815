#pragma once
#include "engine/base/Math.h"

namespace Orbwell {

// Hue, saturation and value, each from 0 to 1.
struct ColorHSV {
    float H = 0;
    float S = 0;
    float V = 0;
};

ColorHSV RGB2HSV(Engine::Color color);
Engine::Color HSV2RGB(ColorHSV hsv);

}

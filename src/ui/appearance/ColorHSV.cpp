/*
 * Converts colours between RGB and hue, saturation and value; alpha is dropped on the way in and
 * comes back as 1.
 */
#include "ui/appearance/ColorHSV.h"
#include <algorithm>

namespace Orbwell {

using Engine::Color;

ColorHSV RGB2HSV(Color color) {
    const float max = std::max({color.r, color.g, color.b});
    const float range = max - std::min({color.r, color.g, color.b});
    // Greys have no hue, and the divisions below would be by 0.
    if (range <= 0) return {0, 0, max};
    float sixths = 0;
    // Adding 6 keeps the hue from going negative: magenta (1, 0, 1) gives -1 + 6 = 5, a hue of
    // 5/6.
    if (color.r == max) sixths = (color.g - color.b) / range + (color.g < color.b ? 6 : 0);
    else if (color.g == max) sixths = (color.b - color.r) / range + 2;
    else sixths = (color.r - color.g) / range + 4;
    return {sixths / 6, range / max, max};
}

// Each channel follows the hue in the same way, a third of the circle apart.
Color HSV2RGB(ColorHSV hsv) {
    const auto channel = [&](float shift) {
        // For a pure green, H = 1/3, red gets 7 mod 6 = 1 and blue 3, both with part 1 and so 0;
        // green gets 5, where part is clamped to 0 and the full V stays.
        const float sixths = std::fmod(hsv.H * 6 + shift, 6.f);
        const float part = std::clamp(std::min(sixths, 4 - sixths), 0.f, 1.f);
        return hsv.V * (1 - hsv.S * part);
    };
    return {channel(5), channel(3), channel(1), 1};
}

}

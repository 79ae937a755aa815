/*
 * Bakes three curves into a lookup texture once on waking, and filters pictures through it.
 */
#include "unneeded/ui/filter/ColorCorrectionCurve.h"

namespace Orbwell {

constexpr int VALUES = 256;
constexpr int ROWS = 2;  // the same, so that a smooth look between them changes nothing

void ColorCorrectionCurve::OnWake() {
    Picture table{.width = VALUES, .height = ROWS};
    for (int i = 0; i < VALUES * ROWS; ++i) {
        // Divides by 255, so the first column stands for 0 and the last for exactly 1.
        const float share = float(i % VALUES) / (VALUES - 1);
        for (const Curve& channel : {redChannel, greenChannel, blueChannel})
            table.pixels.push_back(std::uint8_t(std::lround(std::clamp(channel.At(share), 0.f, 1.f) * 255)));
        table.pixels.push_back(255);
    }
    rgbChannelTex.Set(std::move(table));
    material.shader = "Custom/ImageEffect/ColorCorrectionCurve";
    material.SetTexture("_RgbTex", rgbChannelTex);
}

void ColorCorrectionCurve::Filter(const RenderTexture& source, RenderTexture& destination) {
    destination.Cover(source, material);
}

}

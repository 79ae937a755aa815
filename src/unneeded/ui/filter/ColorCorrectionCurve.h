#pragma once
#include "engine/animation/Curve.h"
#include "engine/draw/Texture.h"
#include "ui/filter/ImageFilter.h"

namespace Orbwell {

// Gives each share of red, green and blue another one. Changes of the curves after it has woken aren't seen.
class ColorCorrectionCurve : public ImageFilter {
protected:
    void OnWake() override;
    void Filter(const RenderTexture& source, RenderTexture& destination) override;

private:
    static constexpr CurveKey START{0, 0, 0, 0};
    static constexpr CurveKey END{1, 1, 0, 0};

    Curve redChannel{{START, END}};
    Curve greenChannel{{START, END}};
    Curve blueChannel{{START, END}};

    Material material;
    Texture rgbChannelTex;

    REFLECT(ColorCorrectionCurve, ImageFilter, redChannel, greenChannel, blueChannel)
};

}

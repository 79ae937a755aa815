/*
 * Draws the source over the destination with a material that gets an offset and an alpha.
 */
#pragma once
#include "engine/draw/Texture.h"
#include "ui/filter/ImageFilter.h"

namespace Orbwell {

// Shifts and fades a camera's picture; animations move its values.
class Stretching : public ImageFilter {
public:
    void SetStretchingX(float x) { stretching_x = x; }
    void SetStretchingY(float y) { stretching_y = y; }
    void SetAlpha(float value) { alpha = value; }

protected:
    void OnWake() override { material.shader = "Custom/ImageEffect/Stretching"; }
    void Filter(const RenderTexture& source, RenderTexture& destination) override {
        // Handed over on each run, so values changed by a setter or an animation take effect with
        // the next picture. They aren't clamped here.
        material.SetColor("_UVAdditive", {stretching_x, stretching_y, 0, 0});
        material.SetFloat("_Alpha", alpha);
        destination.Cover(source, material);
    }

private:
    float stretching_x = 0;  // 1 is the whole width
    float stretching_y = 0;
    float alpha = 1;
    Material material;

    REFLECT(Stretching, ImageFilter, stretching_x, stretching_y, alpha)
};

}

#pragma once
#include "engine/draw/Texture.h"
#include "ui/filter/ImageFilter.h"

namespace Orbwell {

class GaussBlur : public ImageFilter {
public:
    float NowResolution() const { return resolution; }
    void SetResolution(float newResolution) { resolution = newResolution; }

protected:
    void OnWake() override { material.shader = "Custom/ImageEffect/GaussianBlur"; }
    void Filter(const RenderTexture& source, RenderTexture& destination) override;

    // On a picture that is so many times smaller.
    void Blur(const RenderTexture& source, RenderTexture& destination, float smaller, bool across = true,
              bool upAndDown = true);

private:
    float resolution = 0;  // how many pixels of the screen become one; 0 leaves the picture as it is
    Material material;

    REFLECT(GaussBlur, ImageFilter, resolution)
};

}

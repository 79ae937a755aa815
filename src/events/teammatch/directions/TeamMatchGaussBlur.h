#pragma once
#include "ui/filter/GaussBlur.h"

namespace Orbwell {

ENUM(BlurMode, int, Normal, VerticalOnly, HorizontalOnly)

// Blurs all that a camera sees, or only up and down, as in a fall.
class TeamMatchGaussBlur : public GaussBlur {
public:
    void SetParameters(float strength, BlurMode newMode) {
        SetResolution(strength);
        mode = newMode;
    }

protected:
    void Filter(const RenderTexture& source, RenderTexture& destination) override;

private:
    BlurMode mode = BlurMode::Normal;
    float compression = 2;  // of the picture that it works on

    REFLECT(TeamMatchGaussBlur, GaussBlur, mode, compression)
};

}

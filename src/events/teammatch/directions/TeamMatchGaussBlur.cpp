/*
 * Caps the blur's resolution at 10 before each filtering, then blurs along one axis or both, by
 * mode.
 */
#include "events/teammatch/directions/TeamMatchGaussBlur.h"

namespace Orbwell {

constexpr float STRONGEST = 10;

void TeamMatchGaussBlur::Filter(const RenderTexture& source, RenderTexture& destination) {
    SetResolution(std::min(NowResolution(), STRONGEST));
    Blur(source, destination, compression, mode != BlurMode::VerticalOnly, mode != BlurMode::HorizontalOnly);
}

}

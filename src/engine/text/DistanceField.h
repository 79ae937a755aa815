#pragma once
#include "engine/text/Font.h"

namespace Engine {

// How far each pixel is from the edge of a shape, as GlyphTexture keeps it.
struct DistanceField {
    int left = 0;  // from the pen to the lower left corner
    int bottom = 0;
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> values;

    // `growth` makes the shape larger, in pixels.
    DistanceField(const std::vector<Edge>& outline, float growth);
};

}

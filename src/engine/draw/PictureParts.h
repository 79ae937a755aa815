#pragma once
#include <algorithm>
#include "engine/draw/Picture.h"

namespace Engine {

// The part of that size whose bottom left corner lies there. All of it lies in the picture.
inline Picture CutOut(const Picture& picture, int left, int bottom, int width, int height) {
    Picture part{width, height, {}};
    part.pixels.reserve(std::size_t(width) * height * 4);
    for (int y = bottom; y < bottom + height; ++y) {
        const auto row = picture.pixels.begin() + (std::ptrdiff_t(y) * picture.width + left) * 4;
        part.pixels.insert(part.pixels.end(), row, row + std::ptrdiff_t(width) * 4);
    }
    return part;
}

// By a quarter.
inline Picture TurnedLeft(const Picture& picture) {
    Picture turned{picture.height, picture.width, std::vector<std::uint8_t>(picture.pixels.size())};
    const auto* pixel = picture.pixels.data();
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x, pixel += 4)
            std::copy_n(pixel, 4, &turned.pixels[(std::size_t(x) * turned.width + turned.width - 1 - y) * 4]);
    return turned;
}

}

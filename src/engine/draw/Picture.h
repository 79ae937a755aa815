#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

// Pixels in memory: red, green, blue and alpha from 0 to 255, not premultiplied, rows from the bottom up.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    // From PNG or JPEG. Throws when the bytes are neither, or want more memory than a picture that can be shown. Larger
    // photos come smaller.
    static Picture Decode(std::span<const std::uint8_t> bytes);
    std::vector<std::uint8_t> ToPng() const;
};

}

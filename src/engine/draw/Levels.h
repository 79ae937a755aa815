#pragma once
#include "engine/draw/Picture.h"

namespace Engine {

// A picture as the graphics library takes it. Colours are multiplied by their alpha, so that they blend, shrink and
// stretch without dark edges, and smaller copies follow. The packer makes these, so that the game only hands them on.
struct Levels {
    // Sprites on a page have 4 pixels of space around them, which lasts for this many.
    static constexpr int MOST = 3;

    Levels() = default;
    explicit Levels(Picture picture, int most = MOST);

    // The pixels, then width, height and count in four bytes each. Throws what is wrong with them.
    static Levels Unpack(std::vector<std::uint8_t> bytes);
    std::vector<std::uint8_t> Pack() const;

    // Each has half the size of the one before.
    int Width(int level) const;
    int Height(int level) const;
    std::size_t Start(int level) const;

    Picture ToPicture() const;

    int width = 0;
    int height = 0;
    int count = 0;
    std::vector<std::uint8_t> pixels;
};

}

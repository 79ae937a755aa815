/*
 * Makes a chain of ever smaller copies of a picture, stored one after another in a single array
 * with four bytes a pixel. Colours are multiplied by alpha before shrinking, so that transparent
 * pixels don't tint the means. Pack and Unpack carry the chain as bytes with its sizes at the end,
 * and ToPicture divides the alpha out of the largest copy again.
 */
#include "engine/draw/Levels.h"
#include <algorithm>
#include <array>
#include <bit>
#include <cstring>
#include <stdexcept>

namespace Engine {

constexpr std::uint32_t MAX_SIZE = 8192;

using Tail = std::array<std::uint32_t, 3>;

// The number of halvings down to one pixel, plus the picture itself: 256 gives 9. The 1u makes an
// empty picture count as one level.
static int MostFor(unsigned width, unsigned height) { return int(std::bit_width(std::max({width, height, 1u}))); }

// The shorter side stops at 1 while the longer goes on: 8 x 2 becomes 4 x 1, then 2 x 1.
int Levels::Width(int level) const { return level ? std::max(1, width >> level) : width; }
int Levels::Height(int level) const { return level ? std::max(1, height >> level) : height; }

// For 4 x 4 the levels start at 0, 64 and 80. Start(count) is the size of them all.
std::size_t Levels::Start(int level) const {
    return level ? Start(level - 1) + std::size_t(Width(level - 1)) * Height(level - 1) * 4 : 0;
}

// ---- From a picture, and back

static void Premultiply(std::vector<std::uint8_t>& pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const std::uint32_t alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (std::size_t k = i; k < i + 3; ++k) pixels[k] = std::uint8_t((pixels[k] * alpha + 127) / 255);
    }
}

// Each pixel is the mean of four in the level before.
static void Shrink(Levels& levels, int level) {
    const int width = levels.Width(level - 1), height = levels.Height(level - 1);
    // In bytes. A side of one pixel gets a step of 0, so the same pixel is taken twice instead of
    // one beyond the edge. Of an odd side the last row or column is left out: 5 becomes 2 from the
    // first 4.
    const std::size_t right = width > 1 ? 4 : 0, up = height > 1 ? std::size_t(width) * 4 : 0;
    const std::uint8_t* larger = &levels.pixels[levels.Start(level - 1)];
    std::uint8_t* to = &levels.pixels[levels.Start(level)];
    for (int y = 0, rows = levels.Height(level), columns = levels.Width(level); y < rows; ++y)
        for (int x = 0; x < columns; ++x)
            for (int part = 0; part < 4; ++part) {
                const std::uint8_t* from = larger + 2 * (y * up + x * right) + part;
                *to++ = std::uint8_t((from[0] + from[right] + from[up] + from[up + right] + 2) / 4);
            }
}

Levels::Levels(Picture picture, int most)
    : width(picture.width), height(picture.height), pixels(std::move(picture.pixels)) {
    count = pixels.empty() ? 1 : std::min(most, MostFor(width, height));
    Premultiply(pixels);
    // Before any shrinking, as Shrink writes through pointers into this array.
    pixels.resize(Start(count));
    for (int level = 1; level < count; ++level) Shrink(*this, level);
}

Picture Levels::ToPicture() const {
    Picture picture{width, height, {pixels.begin(), pixels.begin() + std::ptrdiff_t(Start(1))}};
    for (std::size_t i = 0; i < picture.pixels.size(); i += 4) {
        const std::uint32_t alpha = pixels[i + 3];
        // Under alpha 0 the colour is lost, and dividing would fail. Elsewhere rounding may cost a
        // little: 200 at alpha 128 is stored as 100 and comes back as 199.
        if (alpha == 255 || alpha == 0) continue;
        for (std::size_t k = i; k < i + 3; ++k)
            picture.pixels[k] = std::uint8_t(std::min(255u, (pixels[k] * 255 + alpha / 2) / alpha));
    }
    return picture;
}

// ---- In a bundle

std::vector<std::uint8_t> Levels::Pack() const {
    const Tail tail{std::uint32_t(width), std::uint32_t(height), std::uint32_t(count)};
    // The sizes go last, so that Unpack can cut them off without moving the pixels.
    std::vector<std::uint8_t> bytes = pixels;
    bytes.resize(pixels.size() + sizeof(tail));
    std::memcpy(&bytes[pixels.size()], &tail, sizeof(tail));
    return bytes;
}

Levels Levels::Unpack(std::vector<std::uint8_t> bytes) {
    Tail tail;
    if (bytes.size() <= sizeof(tail)) throw std::invalid_argument("the texture is empty");
    std::memcpy(&tail, &bytes[bytes.size() - sizeof(tail)], sizeof(tail));
    bytes.resize(bytes.size() - sizeof(tail));
    const auto [width, height, count] = tail;
    // Checked while still unsigned, before the sizes become int and are multiplied. The bound on
    // count also bounds the recursion in Start.
    if (width > MAX_SIZE || height > MAX_SIZE || count > unsigned(MostFor(width, height)))
        throw std::invalid_argument("the texture is too large");

    Levels levels;
    levels.width = int(width), levels.height = int(height), levels.count = int(count);
    // A count of 0 fails here too: Start(0) is 0, but there is at least one byte.
    if (!width || !height || bytes.size() != levels.Start(levels.count))
        throw std::invalid_argument("a texture's pixels don't match its size");
    levels.pixels = std::move(bytes);
    return levels;
}

}

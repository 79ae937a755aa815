/*
 * Draws the pictures of SVG files in rows on a page of fixed width and writes it as a PNG. A first
 * pass gives each picture its place, since the page's height is known only after the last row. A
 * second one paints each picture twice, once on either ground, with the dark half below the light
 * one.
 */
#include "Sheet.h"
#include <stdexcept>
#include "Source.h"
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>

namespace Pack {

constexpr int WIDTH = 1200;
constexpr int GAP = 12;
constexpr unsigned char GROUNDS[2][3] = {{236, 240, 246}, {88, 78, 110}};

void DrawSheet(const Path& output, const std::vector<Path>& files, const Path& content) {
    struct Place {
        Picture picture;
        int x, y;
    };
    const Surroundings surroundings = FindSurroundings(content);
    std::vector<Place> places;
    int x = GAP, y = GAP, rowHeight = 0;
    for (const Path& file : files)
        for (Picture& picture : DrawPictures(Source(file, ReadText(file)), surroundings)) {
            // A picture that would pass the right edge begins a new row: at x = 1000, one that is
            // 190 wide would need 1202. One that already stands at the row's start stays there,
            // however wide, and the painting below cuts it off.
            if (x + picture.wholeWidth + GAP > WIDTH && x > GAP) x = GAP, y += rowHeight + GAP, rowHeight = 0;
            places.push_back({std::move(picture), x, y});
            x += places.back().picture.wholeWidth + GAP;
            rowHeight = std::max(rowHeight, places.back().picture.wholeHeight);
        }

    const int height = y + rowHeight + GAP;
    std::vector<unsigned char> pixels(std::size_t(WIDTH) * std::size_t(height) * 2 * 3);
    for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i] = GROUNDS[i / (pixels.size() / 2)][i % 3];
    for (const auto& [picture, left, top] : places)
        for (int row = 0; row < picture.height; ++row)
            for (int column = 0; column < picture.width; ++column)
                for (const int half : {0, 1}) {
                    const int toX = left + picture.left + column, toY = top + picture.top + row + half * height;
                    if (toX >= WIDTH) continue;
                    const auto* from = &picture.pixels[std::size_t(row * picture.width + column) * 4];
                    unsigned char* to = &pixels[std::size_t(toY * WIDTH + toX) * 3];
                    // Alpha weighs the picture against the ground, in whole numbers: a 0 at alpha
                    // 128 over 236 gives 236 * 127 / 255 = 117.
                    const int alpha = static_cast<unsigned char>(from[3]);
                    for (int i = 0; i < 3; ++i)
                        to[i] = static_cast<unsigned char>(
                            (to[i] * (255 - alpha) + static_cast<unsigned char>(from[i]) * alpha) / 255);
                }
    if (!stbi_write_png(output.c_str(), WIDTH, height * 2, 3, pixels.data(), WIDTH * 3))
        throw std::runtime_error(output.string() + ": can't be written");
}

}

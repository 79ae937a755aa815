/*
 * Turns the closed outline of a glyph into a picture of distances, one byte per pixel. Each edge
 * lowers the squared distances of the pixels near it and notes where it crosses their rows. A last
 * pass sums the crossings along each row to tell inside from outside, and joins sign and distance
 * into a value.
 */
#include "engine/text/DistanceField.h"
#include "engine/draw/Texture.h"

namespace Engine {

namespace {

constexpr int SPREAD = int(GlyphTexture::SPREAD);

// Lowers each squared distance in a row of pixels to that from this edge, if that is nearer.
void Approach(std::span<float> row, const Edge& edge, Vec2 first) {
    const Vec2 along = edge.to - edge.from;
    // Needs an edge with a length; Pen leaves out those without.
    const float scale = 1 / glm::dot(along, along);
    const Vec2 start = first - edge.from;
    float* const squares = row.data();
    const int count = int(row.size());
#pragma clang loop vectorize(enable)
    for (int i = 0; i < count; ++i) {
        const float x = start.x + float(i);
        const float place = std::min(std::max((x * along.x + start.y * along.y) * scale, 0.f), 1.f);
        const float awayX = x - place * along.x, awayY = start.y - place * along.y;
        squares[i] = std::min(squares[i], awayX * awayX + awayY * awayY);
    }
}

}

DistanceField::DistanceField(const std::vector<Edge>& outline, float growth) {
    if (outline.empty()) return;
    Vec2 min(INFINITY), max(-INFINITY);
    for (const Edge& edge : outline) {
        // The start points are enough, as in a closed outline each end is the start of another
        // edge.
        min = glm::min(min, edge.from);
        max = glm::max(max, edge.from);
    }
    left = int(std::floor(min.x)) - SPREAD;
    bottom = int(std::floor(min.y)) - SPREAD;
    width = int(std::ceil(max.x)) + SPREAD - left;
    height = int(std::ceil(max.y)) + SPREAD - bottom;

    const Vec2 corner(left + 0.5f, bottom + 0.5f);  // the middle of the first pixel
    // Pixels farther away than SPREAD keep this limit.
    std::vector<float> squares(width * height, float(SPREAD * SPREAD));
    std::vector<int> turns(width * height);  // how often the outline runs around, as changes along each row
    for (const Edge& edge : outline) {
        const Vec2 a = edge.from - corner, b = edge.to - corner;
        const auto from = [](float x) { return std::max(int(std::ceil(x)), 0); };
        const int firstColumn = from(std::min(a.x, b.x) - SPREAD);
        const int endColumn = std::min(int(std::max(a.x, b.x)) + SPREAD + 1, width);
        const int endRow = std::min(int(std::max(a.y, b.y)) + SPREAD + 1, height);
        for (int y = from(std::min(a.y, b.y) - SPREAD); y < endRow; ++y)
            Approach(std::span(squares).subspan(y * width + firstColumn, endColumn - firstColumn), {a, b},
                     Vec2(firstColumn, y));

        const int change = a.y < b.y ? 1 : -1;
        // The upper end is left out, so a corner where the outline goes on upwards isn't counted
        // twice, and a level edge has no rows, which avoids dividing by zero. From (2.5, 0) to
        // (2.5, 3), rows 0, 1 and 2 get 1 at column 3.
        for (int y = from(std::min(a.y, b.y)); float(y) < std::max(a.y, b.y); ++y)
            turns[y * width + from(std::lerp(a.x, b.x, (float(y) - a.y) / (b.y - a.y)))] += change;
    }

    values.resize(width * height);
    for (int y = 0; y < height; ++y) {
        for (int i = y * width, around = 0; i < (y + 1) * width; ++i) {
            around += turns[i];
            const float depth = std::sqrt(squares[i]) * (around ? 1 : -1) + growth;
            // Without growth, the edge gives 127, SPREAD pixels outside 0 and SPREAD inside 255.
            values[i] = std::uint8_t(std::clamp(127.5f * (1 + depth / SPREAD), 0.f, 255.f));
        }
    }
}

}
